/*
 * Splits rewards by where they belong and hands each part over. Give pays currencies first and
 * passes only the items on; GiveAllRewardWithRewardScreen parks those of other boards, puts the
 * others in a bubble, and may show a reward screen before they arrive.
 */
#include "board/hud/ItemRewardseparateHelper.h"

#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/hud/YourRewardPopUp.h"
#include "framework/GameplayUIManager.h"
#include "framework/effects/BubbleFxView.h"

using Rewards = ItemRewardseparateHelper::Rewards;

std::vector<std::string> ItemRewardseparateHelper::Pictures(const Rewards& rewards) {
	std::vector<std::string> pictures;
	for (const RewardConfig& reward : rewards)
		pictures.push_back(reward.GetRewardSprite());
	return pictures;
}

// Without a starting point the currencies are paid all the same, just with no flight.
Rewards ItemRewardseparateHelper::GiveCurrencies(const Rewards& rewards, std::optional<Vec2> from) {
	Rewards items;
	for (const RewardConfig& reward : rewards) {
		if (!reward.isCurruncyReward) {
			items.push_back(reward);
			continue;
		}
		reward.GiveCurrencyReward();
		if (from)
			reward.ShowCurrencyAnimation(*from);
	}
	return items;
}

void ItemRewardseparateHelper::Give(const Rewards& rewards, std::optional<Vec2> from, bool canShowRewardScreen) {
	if (const Rewards items = GiveCurrencies(rewards, from); !items.empty())
		GiveAllRewardWithRewardScreen(items, canShowRewardScreen);
}

// Of the map, or of all other boards.
static Rewards Part(Rewards rewards, bool isOfMap) {
	// Works on its own copy, so the caller can take both parts from the same list.
	std::erase_if(rewards, [=](const RewardConfig& reward) {
		return (ParkedRewards::GameOf(reward) == GameType::MetaGame) != isOfMap;
	});
	return rewards;
}

void ItemRewardseparateHelper::ShowParking(const Rewards& rewards) {
	if (BubbleFxView* effect = GameplayUIManager::GetView<BubbleFxView>())
		effect->Show(Pictures(Part(rewards, false)), Pictures(Part(rewards, true)));
}

void ItemRewardseparateHelper::GiveAllRewardWithRewardScreen(const Rewards& rewards, bool canShowRewardScreen) {
	Rewards here = rewards;
	std::erase_if(here, [](const RewardConfig& reward) { return reward.isCurruncyReward; });
	// From here on, here holds what the open board takes, and away what was parked.
	const Rewards away = ParkOthers(here);
	Ref<RewardBubble> bubble;
	if (!here.empty()) {
		bubble = RewardBubbleHelper::Instance()->GetEmptyBubble();
		bubble->InitWithReward(here);
	}

	// Captures by value, because the screen may call it after this function has returned. The
	// bubble is empty if nothing belongs here.
	const auto arrive = [=] {
		if (bubble)
			bubble->Object().SetActive(true);
		ShowParking(away);
	};
	YourRewardPopUp* screen = GameplayUIManager::GetView<YourRewardPopUp>();
	// With no screen wanted or available, one already showing, or nothing to show, the items
	// arrive at once.
	if (!canShowRewardScreen || !screen || screen->ShowCalled() || (here.empty() && away.empty()))
		return arrive();
	here.insert(here.end(), away.begin(), away.end());
	screen->Show(Part(here, false), Part(here, true), arrive);
}
