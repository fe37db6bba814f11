#include "economy/EconomyKinds.h"

#include "economy/market/MarketItemSlotConfig.h"

void RegisterEconomyKinds() {
	MarketRule::Register("MarketFixItemSelectConfig", {.isFix = true});
	MarketRule::Register("MarketRandomItemSelectConfig", {});
}
