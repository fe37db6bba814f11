// Shelves with items, in the order of content.
#pragma once

#include "economy/market/MarketDataConfig.h"
#include "economy/market/MarketPage.h"

#include <vector>

// A market page for one type of goods, which keeps the cards it laid out for later searches.
class MarketSlotView;
class ScrollList;

class MarketTab : public MarketPage {
public:
	// Must be set before Init, which finds the slots by it.
	MarketTabType tabType{};

	void Build() override;
	void Init() override;
	bool HasNews() const override;
	bool ChangesGoods() const override { return true; }
	void ScrollToFreeChest() override;

	const std::vector<MarketSlotView*>& MarketSlotViews() const { return marketSlotViews; }

private:
	ScrollList* list = nullptr;
	// Owned by the list's content; valid until the next Init.
	std::vector<MarketSlotView*> marketSlotViews;
};
