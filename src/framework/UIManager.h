// Knows the views of one scene by their type. It takes in every view that was built below it, and makes others when they are
// first asked for.
//
//	if (InfoView* info = GlobalUIManager::GetView<InfoView>())
//		info->Show("Language", "Language changed SuccesFully..!!", true);
#pragma once

#include "engine/core/Log.h"
#include "framework/Manager.h"
#include "framework/views/BaseView.h"

#include <typeindex>
#include <unordered_map>

template <class T> class UIManager : public Manager<T> {
public:
	// Only the exact type counts; none if there is no such scene now, or it has no such view.
	template <class View> static View* GetView() {
		T* manager = Manager<T>::Instance();
		return manager ? static_cast<View*>(manager->Get(typeid(View))) : nullptr;
	}
	// By the name of its class.
	static BaseView* GetView(std::string_view className) {
		T* manager = Manager<T>::Instance();
		if (!manager)
			return nullptr;
		for (const auto& [type, view] : manager->mapViews)
			if (view->TypeName() == className)
				return view;
		const auto maker = manager->makers.find(className);
		return maker == manager->makers.end() ? nullptr : manager->Get(maker->second.type);
	}
	template <class View> static void ShowView() {
		if (View* view = GetView<View>())
			static_cast<BaseView*>(view)->Show();
		else
			LogError("There is no {} here", ClassName(typeid(View)));
	}
	template <class View> static void HideView() {
		T* manager = Manager<T>::Instance();
		if (!manager)
			return;
		const auto found = manager->mapViews.find(typeid(View));
		if (found != manager->mapViews.end() && found->second->IsActive())
			found->second->Hide();
	}

	// The scene has such a view, too.
	template <class View> void Offer() {
		makers[ClassName(typeid(View))] = {typeid(View), [this] { return BaseView::Create<View>(this->Object()); }};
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
	struct Maker {
		std::type_index type = typeid(void);
		std::function<BaseView*()> make;
	};

	BaseView* Get(std::type_index type) {
		if (const auto found = mapViews.find(type); found != mapViews.end())
			return found->second;
		const auto maker = std::ranges::find(makers, type, [](const auto& entry) { return entry.second.type; });
		if (maker == makers.end() || this->Object().IsDestroyed())
			return nullptr;
		BaseView* view = mapViews[type] = maker->second.make();
		view->Init();
		return view;
	}

	std::unordered_map<std::type_index, BaseView*> mapViews;
	std::map<std::string, Maker, std::less<>> makers;
};
