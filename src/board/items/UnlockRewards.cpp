#include "board/items/UnlockRewards.h"

#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "services/analytics/AnalyticsEventManager.h"

std::string UnlockRewardsConfig::GetRewardString() const {
	std::string text;
	auto add = [&text](const char* icon, int amount, const char* after) {
		if (amount > 0)
			text += fmt::format("{} {}{}", icon, amount, after);
	};
	add(Constant::XPIcon, xp, "  ");
	add(Constant::EnergyIcon, energy, "  ");
	add(Constant::CoinIcon, coins, "  ");
	add(Constant::GemsIcon, gems, "");
	return text;
}

void UnlockRewardsConfig::GiveReward() const {
	if (coins > 0)
		DataManager::Coin().Add(coins);
	if (xp > 0 && GameMode::Current().paysExperience)
		DataManager::XP().Add(xp);
	if (gems > 0) {
		DataManager::Gems().Add(gems);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(gems), "reward", "progress");
	}
	if (CurrencyTimeBase* boardEnergy = GameMode::Current().energy; boardEnergy && energy > 0)
		boardEnergy->Add(energy);
}

void UnlockRewardsConfig::PlayAnimaion(Vec2 from) const {
	VFXView* effects = VFXView::Instance();
	if (!effects)
		return;
	auto fly = [from](CurrencyAnimation& flight, int amount) {
		if (amount > 0)
			flight.UIStartAnimation(from, amount);
	};
	fly(effects->CoinAnimation(), coins);
	fly(effects->XpAnimation(), GameMode::Current().paysExperience ? xp : 0);
	fly(effects->GemsAnimation(), gems);
	fly(effects->EnergyAnimation(), energy);
}

UnlockRewardsConfig UnlockRewards::GetUnlockReward(int level) {
	static const auto table = ContentFile("level-rewards.json").Read<std::map<int, UnlockRewardsConfig>>();
	if (table.empty())
		return {};
	const auto found = table.find(level);
	return found == table.end() ? table.rbegin()->second : found->second;
}
