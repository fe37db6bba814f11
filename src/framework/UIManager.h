// Knows the views of one scene by their type. It stands on the scene's canvas and takes in every view that was built
// below it.
//
//	if (InfoView* info = GlobalUIManager::GetView<InfoView>())
//		info->Show("Language", "Language changed SuccesFully..!!", true);
#pragma once

#include "framework/Manager.h"
#include "framework/views/BaseView.h"

#include <typeindex>
#include <unordered_map>

template <class T> class UIManager : public Manager<T> {
public:
	// Only the exact type counts; none if there is no such scene now, or it has no such view.
	template <class View> static View* GetView() {
		const UIManager* manager = Manager<T>::Instance();
		if (!manager)
			return nullptr;
		const auto found = manager->mapViews.find(typeid(View));
		return found == manager->mapViews.end() ? nullptr : static_cast<View*>(found->second);
	}
	template <class View> static void ShowView() {
		if (View* view = GetView<View>())
			static_cast<BaseView*>(view)->Show();
	}
	template <class View> static void HideView() {
		if (View* view = GetView<View>(); view && view->IsActive())
			view->Hide();
	}

	void OnCreate() override {
		Manager<T>::OnCreate();
		this->Object().template ForEachComponent<BaseView>(
				[this](BaseView& view) {
					if (mapViews.emplace(typeid(view), &view).second)
						view.Init();
				},
				true);
	}

private:
	std::unordered_map<std::type_index, BaseView*> mapViews;
};
