/*
 * Shows and pays out a single reward. A currency is paid to its counter in DataManager or to the
 * island's energy, while an item is only named and pictured here. Paying and the flight of icons
 * are separate calls, and neither starts the other.
 */
#include "board/items/RewardConfig.h"

#include "board/items/ResourceManager.h"
#include "board/items/WaitingReward.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "services/analytics/AnalyticsEventManager.h"

std::string RewardConfig::GetRewardSprite() const {
	const ResourceManager& resources = *ResourceManager::Instance();
	if (isCurruncyReward)
		return resources.GetCurrencySprite(currencyType);
	// An item that has lost its use is shown as what it would turn into now. The reward itself
	// stays unchanged, so a later call may show something else.
	const RewardConfig now = UsefulRewards::Now(*this);
	return resources.GetItemRender(now.itemID, now.level);
}

std::string RewardConfig::GetRewardName() const {
	if (isCurruncyReward)
		return EnumName(currencyType);
	const RewardConfig now = UsefulRewards::Now(*this);
	return ResourceManager::Instance()->GetItemName(now.itemID, now.level);
}

// None elsewhere.
static CurrencyTimeBase* IslandEnergy() {
	const GameMode& mode = GameMode::Current();
	// May be null on an island, too, if the mode has no energy; then the payment goes to the usual
	// energy.
	return mode.kind == GameMode::Island ? mode.energy : nullptr;
}

void RewardConfig::GiveCurrencyReward() const {
	// Mails and saves may say anything, but a reward takes nothing away.
	if (!isCurruncyReward || curruncyValue <= 0)
		return;
	if (currencyType == CurrencyType::Coin)
		DataManager::Coin().Add(curruncyValue);
	else if (currencyType == CurrencyType::Energy)
		DataManager::Energy().Add(curruncyValue);
	// The island may have gone since it was won or bought.
	else if (currencyType == CurrencyType::EventEnergy)
		(IslandEnergy() ? *IslandEnergy() : DataManager::Energy()).Add(curruncyValue);
	else if (currencyType == CurrencyType::Gems) {
		DataManager::Gems().Add(curruncyValue);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(curruncyValue), "reward", "progress");
	}
}

// Null for items, for currencies without a flight and when there is no effects view. The callers
// then show nothing, and the payment doesn't depend on it.
static CurrencyAnimation* FlightOf(const RewardConfig& reward) {
	VFXView* effects = reward.isCurruncyReward ? VFXView::Instance() : nullptr;
	if (!effects)
		return nullptr;
	switch (reward.currencyType) {
	case CurrencyType::Coin:
		return &effects->CoinAnimation();
	case CurrencyType::Gems:
		return &effects->GemsAnimation();
	case CurrencyType::Energy:
	case CurrencyType::EventEnergy:
		return &effects->EnergyAnimation();
	default:
		return nullptr;
	}
}

void RewardConfig::ShowCurrencyAnimation(Vec3 worldPosition) const {
	if (CurrencyAnimation* flight = FlightOf(*this))
		flight->StartAnimation(worldPosition, curruncyValue);
}

void RewardConfig::ShowCurrencyAnimation(Vec2 point) const {
	if (CurrencyAnimation* flight = FlightOf(*this))
		flight->UIStartAnimation(point, curruncyValue);
}
