// The market's shelf with boosts. One that runs shows how long it still does, and is sold again afterwards.
#pragma once

#include "economy/market/MarketPage.h"

class ScrollList;
class Ui;
struct BoosterEventShopConfig;

class BoosterEventMarketTab : public MarketPage {
public:
	void Build() override;
	void Init() override;
	bool HasNews() const override;
	bool IsOpen() const override;

private:
	void AddSlot(SceneObject& shelf, const BoosterEventShopConfig& offer);
	void Buy(const BoosterEventShopConfig& offer);

	ScrollList* list = nullptr;
};
