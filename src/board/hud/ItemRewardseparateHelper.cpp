#include "board/hud/ItemRewardseparateHelper.h"

#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/hud/YourRewardPopUp.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/BubbleFxView.h"

using Rewards = ItemRewardseparateHelper::Rewards;

struct OtherGameSaveRewardBubble {
	OrderedMap<GameType, Rewards> data;
};
JSON_FIELDS(OtherGameSaveRewardBubble, data)

static OtherGameSaveRewardBubble Parked() {
	return FromText<OtherGameSaveRewardBubble>(DataManager::Instance()->GetOtherGameSaveReward());
}

static void SaveParked(const OtherGameSaveRewardBubble& parked) {
	DataManager::Instance()->SaveOtherGameSaveReward(ToText(parked));
	ItemRewardseparateHelper::onParkedChange();
}

static GameType GameOf(const RewardConfig& reward) {
	return ItemRewardseparateHelper::IsMetaGameItem(reward.itemID) ? GameType::MetaGame : GameType::MainGame;
}

// Nothing belongs to an island.
static bool IsHere(GameType game) {
	const GameMode::Kind board = GameMode::Current().kind;
	return game == GameType::MetaGame ? board == GameMode::MapGame : board == GameMode::MainBoard;
}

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

void ItemRewardseparateHelper::GiveAllRewardToOtherGameScene(const Rewards& rewards) {
	for (const RewardConfig& reward : rewards)
		CanRewardToOtherGameRewardBubble(reward);
}

bool ItemRewardseparateHelper::CanRewardToOtherGameRewardBubble(const RewardConfig& reward) {
	const GameType game = GameOf(reward);
	if (IsHere(game))
		return false;
	OtherGameSaveRewardBubble parked = Parked();
	parked.data[game].push_back(reward);
	SaveParked(parked);
	return true;
}

bool ItemRewardseparateHelper::DivertToMapGame(int itemId, int level) {
	return GameMode::Current().kind == GameMode::MainBoard && IsMetaGameItem(itemId) &&
		   CanRewardToOtherGameRewardBubble({.itemID = itemId, .level = level});
}

Rewards ItemRewardseparateHelper::LoadData(GameType gameType) {
	OtherGameSaveRewardBubble parked = Parked();
	const auto found = parked.data.find(gameType);
	if (found == parked.data.end())
		return {};
	const Rewards rewards = std::move(found->second);
	parked.data.erase(found);
	SaveParked(parked);
	return rewards;
}

static Rewards WaitingFor(GameType game) {
	const OtherGameSaveRewardBubble parked = Parked();
	const auto found = parked.data.find(game);
	return found == parked.data.end() ? Rewards() : found->second;
}

Rewards ItemRewardseparateHelper::GetAllRewardBySceneName(const std::string& sceneName) {
	if (sceneName == BuildInSceneName::GAMEPLAY_SCENE)
		return WaitingFor(GameType::MainGame);
	return sceneName == BuildInSceneName::META_GAMEPLAY_SCENE ? WaitingFor(GameType::MetaGame) : Rewards();
}

bool ItemRewardseparateHelper::IsAnythingWaitingElsewhere() {
	const auto waits = [](GameType game, const char* sceneName) {
		return !IsHere(game) && (!WaitingFor(game).empty() || CrossSceneNotificationManager::IsChestAvailable(sceneName));
	};
	return waits(GameType::MainGame, BuildInSceneName::GAMEPLAY_SCENE) ||
		   waits(GameType::MetaGame, BuildInSceneName::META_GAMEPLAY_SCENE);
}
