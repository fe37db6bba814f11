// Packs of coins for gems.
#pragma once

#include "economy/market/MarketPage.h"

// A market page that fills a scrolling list with coin packs and asks for confirmation before a
// pack is bought.
struct MarketCoinSlotConfig;
class Icon;
class ScrollList;

class MarketCoinTab : public MarketPage {
public:
	void Build() override;
	void Init() override;

private:
	void AddPack(SceneObject& grid, const MarketCoinSlotConfig& pack);
	void Buy(const MarketCoinSlotConfig& pack, Icon& from);

	ScrollList* list = nullptr;
};
