// Knows the views of one scene by their type. It stands on the scene's canvas and takes in every view that was built
// below it.
//
//	GlobalUIManager::Instance()->GetView<ToastMessageView>()->Show("Coming Soon!", 1, true);
#pragma once

#include "framework/Manager.h"
#include "framework/views/BaseView.h"

#include <typeindex>
#include <unordered_map>

template <class T> class UIManager : public Manager<T> {
public:
	// Only the exact type counts; none if the scene has no such view.
	template <class View> View* GetView() const {
		const auto found = mapViews.find(typeid(View));
		return found == mapViews.end() ? nullptr : static_cast<View*>(found->second);
	}
	template <class View> void ShowView() {
		if (View* view = GetView<View>())
			static_cast<BaseView*>(view)->Show();
	}
	template <class View> void HideView() {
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
