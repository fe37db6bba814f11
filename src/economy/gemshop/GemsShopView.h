// Packs of gems, as the record "GemShopConfig" lists them.
#pragma once

#include "economy/purchases/StorePack.h"
#include "framework/views/PopupView.h"

struct GemShopConfig {
	std::string productId;
	int coinValue = 0, gemValue = 0, energyValue = 0;
	bool isBigSlot = false;

	// StorePack takes energy, gems and coins in this order, the reverse of the fields above; all
	// are ints, so a swap would still compile.
	StorePack Goods() const { return {productId, energyValue, gemValue, coinValue, ""}; }
};
JSON_FIELDS(GemShopConfig, productId, coinValue, gemValue, energyValue, isBigSlot)

class GemsShopView : public PopupView {
public:
	static std::vector<GemShopConfig> Packs();

	void Build() override;
	void OnShowStart() override;

private:
	// Emptied and filled again by OnShowStart.
	ScrollList* list = nullptr;
};
