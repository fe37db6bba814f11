// The counter of the island's trading houses, a tab for each: what they ask, how much of it is there, and what they pay.
#pragma once

#include "framework/views/PopupView.h"
#include "island/trading/Order.h"

class BaseEventTradingItem;
class Tabs;

class EventTradingView : public PopupView {
public:
	EventTradingView() { manageQueue = true; }

	void Build() override;
	using BaseView::Show;
	void Show(BaseEventTradingItem& house);
	void OnShowStart() override;

private:
	void AddTabs();
	void SetTab(int number);
	static void SetOrder(SceneObject& row, const std::vector<Order>& orders, bool isReward);
	void OnExchangeButtonClick();
	// Shows where the missing things come from.
	void OnFindButtonClick();

	Ref<BaseEventTradingItem> selected;
	int openTab = -1;
	SceneObject* panelObject = nullptr;
	Tabs* tabs = nullptr;
	struct TabPicture {
		Icon *house, *lock;
	};
	std::vector<TabPicture> tabPictures;
	Icon* logoImage = nullptr;
	Label* wishText = nullptr;
	SceneObject *eventOrder = nullptr, *eventReward = nullptr;
	Button *exchangeButton = nullptr, *findButton = nullptr;
};
