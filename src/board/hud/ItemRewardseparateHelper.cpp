#include "board/hud/ItemRewardseparateHelper.h"

#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/hud/YourRewardPopUp.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/effects/BubbleFxView.h"

using Rewards = ItemRewardseparateHelper::Rewards;

std::vector<std::string> ItemRewardseparateHelper::Pictures(const Rewards& rewards) {
	std::vector<std::string> pictures;
	for (const RewardConfig& reward : rewards)
		pictures.push_back(reward.GetRewardSprite());
	return pictures;
}

void ItemRewardseparateHelper::GiveAllRewardWithRewardScreen(const Rewards& rewards, bool canShowRewardScreen) {
	Rewards main, meta;
	for (const RewardConfig& reward : rewards)
		if (!reward.isCurruncyReward)
			(GameOf(reward) == GameType::MetaGame ? meta : main).push_back(reward);

	Ref<RewardBubble> bubble;
	if (GameMode::Current().kind == GameMode::Island) {
		GiveAllRewardToOtherGameScene(rewards);
	} else {
		const bool isMap = GameMode::Current().kind == GameMode::MapGame;
		if (const Rewards& here = isMap ? meta : main; !here.empty()) {
			bubble = RewardBubbleHelper::Instance()->GetEmptyBubble();
			bubble->InitWithReward(here);
		}
		GiveAllRewardToOtherGameScene(isMap ? main : meta);
	}

	const auto arrive = [=] {
		if (bubble)
			bubble->Object().SetActive(true);
		if (BubbleFxView* effect = GameplayUIManager::Instance()->GetView<BubbleFxView>())
			effect->Show(IsHere(GameType::MainGame) ? BubbleFxView::Pictures() : Pictures(main),
						 IsHere(GameType::MetaGame) ? BubbleFxView::Pictures() : Pictures(meta));
	};
	YourRewardPopUp* screen = GameplayUIManager::Instance()->GetView<YourRewardPopUp>();
	if (!canShowRewardScreen || !screen || screen->ShowCalled() || (main.empty() && meta.empty()))
		arrive();
	else
		screen->Show(main, meta, arrive);
}
