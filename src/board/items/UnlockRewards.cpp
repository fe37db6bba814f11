/*
 * Looks up what reaching a level gives, and pays, lists or animates it. GiveReward changes the
 * balances, while PlayAnimaion and ShowIn only show the amounts, so a caller combines them as
 * needed. The two tables, for levels and for map levels, share one lookup and are each read once,
 * on first use.
 */
#include "board/items/UnlockRewards.h"

#include "board/hud/ItemRewardseparateHelper.h"
#include "engine/store/LaterContent.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "services/analytics/AnalyticsEventManager.h"

std::string UnlockRewardsConfig::GetRewardString() const {
	std::string text;
	// Amounts of zero are left out together with their icon and spacing.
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
	GameMode::Current().PayExperience(xp);
	if (gems > 0) {
		DataManager::Gems().Add(gems);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(gems), "reward", "progress");
	}
	// Goes to the energy of the current mode; a mode without any gets none.
	if (CurrencyTimeBase* boardEnergy = GameMode::Current().energy; boardEnergy && energy > 0)
		boardEnergy->Add(energy);
	// Makes one reward per hammer: three hammers are three items of level 0.
	if (hammers > 0)
		ItemRewardseparateHelper::GiveAllRewardWithRewardScreen(std::vector<RewardConfig>(size_t(hammers), {.itemID = ItemIDConstant::InstantWorker}), false);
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
	// Experience flies only where the mode counts it.
	fly(effects->XpAnimation(), GameMode::Current().experience ? xp : 0);
	fly(effects->GemsAnimation(), gems);
	fly(effects->EnergyAnimation(), energy);
}

void UnlockRewardsConfig::ShowIn(SceneObject& row) const {
	// Cleared first, so that the same row can be filled again for another level.
	row.DestroyChildren();
	const auto add = [&row](const char* picture, int amount) {
		if (amount > 0)
			Ui(row).Panel(Look::Card).Size(200, 220).LetsTouchThrough().With([&](Ui card) {
				card.Icon(picture).Size(120, 120).At(Anchor::Top, {0, 22});
				card.Text(std::to_string(amount), TextRole::Amount).Size(170, 56).At(Anchor::Bottom, {0, -16});
			});
	};
	add("experience", xp);
	add("energy", energy);
	add("coin", coins);
	add("gem", gems);
	add("golden hammer", hammers);
}

using RewardTable = std::map<int, UnlockRewardsConfig>;

static UnlockRewardsConfig Find(const RewardTable& table, int level) {
	if (table.empty())
		return {};
	const auto found = table.find(level);
	// A level without an entry gets that of the highest one: with entries for 1, 2 and 5, level 9
	// gets that of 5, and so does level 3.
	return found == table.end() ? table.rbegin()->second : found->second;
}

UnlockRewardsConfig UnlockRewards::GetUnlockReward(int level) {
	static const auto table = ContentFile("level-rewards.json").Read<RewardTable>();
	return Find(table, level);
}

UnlockRewardsConfig UnlockRewards::OfMapLevel(int level) {
	static const auto table = ContentFile("mapgame/level-rewards.json").Read<RewardTable>();
	return Find(table, level);
}
// The call is there to fill the static table; its result is dropped, so the level doesn't matter.
static const LaterContent later{[] { UnlockRewards::OfMapLevel(0); }};
