// The market's window: tabs with goods, the time until new ones come, and a bubble that gathers what was bought.
#pragma once

#include "economy/market/MarketDataConfig.h"
#include "economy/market/MarketPage.h"
#include "framework/views/PopupView.h"

class CountdownLabel;
class ExclamationMarkAnimationView;
class PriceButton;
class RewardCollector;
class Tabs;

class MarketView : public PopupView {
public:
	MarketView() { fadesHud = true; }

	// Floors above add pages of their own.
	static inline Signal<MarketView&> onAddPages;

	void Build() override;
	using BaseView::Show;
	void Show(MarketTabType tab);
	void OnShowStart() override;

	// While the scene is built. Pages stand in the order of their types; the picture is the tab's.
	template <class Page> Page* AddPage(MarketTabType type, std::string picture) {
		Page* page = AddSubView<Page>(*pageArea);
		pages.push_back({type, std::move(picture), page});
		return page;
	}

	RewardCollector& Bought() const { return *rewardBubbleObject; }
	// The badges of the tabs.
	void UpdateNews();

private:
	struct PageEntry {
		MarketTabType type;
		std::string picture;
		MarketPage* page;
		ExclamationMarkAnimationView* badge = nullptr;
	};
	void AddTabs();
	void InitMarketView();
	void ChoosePage(int number);
	void OnResetButtonClick();

	std::vector<PageEntry> pages;
	Frame* window = nullptr;
	SceneObject* pageArea = nullptr;
	SceneObject* resetMarketTimerinfoBar = nullptr;
	Tabs* tabs = nullptr;
	CountdownLabel* timerText = nullptr;
	PriceButton* resetButton = nullptr;
	RewardCollector* rewardBubbleObject = nullptr;
	MarketTabType openTab = MarketTabType::Ingredients;
};
