#include "board/items/ParkedRewards.h"

#include "board/items/ResourceManager.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/GameMode.h"
#include "framework/SceneManager.h"
#include "framework/data/Saved.h"

using Rewards = ParkedRewards::Rewards;

struct OtherGameSaveRewardBubble {
	OrderedMap<GameType, Rewards> data;
};
JSON_FIELDS(OtherGameSaveRewardBubble, data)

static Saved<OtherGameSaveRewardBubble> Place() {
	return Saved<OtherGameSaveRewardBubble>("otherGameSaveRewardBubble", ofPlayer);
}

static OtherGameSaveRewardBubble Parked() {
	return *Place();
}

bool ParkedRewards::IsMetaGameItem(int itemId) {
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(itemId);
	return chain && chain->isOfMap;
}

bool ParkedRewards::IsHere(GameType game) {
	const GameMode::Kind board = GameMode::Current().kind;
	return game == GameType::MetaGame ? board == GameMode::MapGame : board == GameMode::MainBoard;
}

void ParkedRewards::GiveAllRewardToOtherGameScene(const Rewards& rewards) {
	for (const RewardConfig& reward : rewards)
		CanRewardToOtherGameRewardBubble(reward);
}

bool ParkedRewards::CanRewardToOtherGameRewardBubble(const RewardConfig& reward) {
	const GameType game = GameOf(reward);
	if (IsHere(game))
		return false;
	OtherGameSaveRewardBubble parked = Parked();
	parked.data[game].push_back(reward);
	Place().Set(parked);
	return true;
}

bool ParkedRewards::DivertToMapGame(int itemId, int level) {
	return GameMode::Current().kind == GameMode::MainBoard && IsMetaGameItem(itemId) &&
		   CanRewardToOtherGameRewardBubble({.itemID = itemId, .level = level});
}

Rewards ParkedRewards::LoadData(GameType gameType) {
	OtherGameSaveRewardBubble parked = Parked();
	const auto found = parked.data.find(gameType);
	if (found == parked.data.end())
		return {};
	const Rewards rewards = std::move(found->second);
	parked.data.erase(found);
	Place().Set(parked);
	return rewards;
}

static Rewards WaitingFor(GameType game) {
	const OtherGameSaveRewardBubble parked = Parked();
	const auto found = parked.data.find(game);
	return found == parked.data.end() ? Rewards() : found->second;
}

Rewards ParkedRewards::GetAllRewardBySceneName(const std::string& sceneName) {
	if (sceneName == BuildInSceneName::GAMEPLAY_SCENE)
		return WaitingFor(GameType::MainGame);
	return sceneName == BuildInSceneName::META_GAMEPLAY_SCENE ? WaitingFor(GameType::MetaGame) : Rewards();
}

bool ParkedRewards::IsAnythingWaitingElsewhere() {
	const auto waits = [](GameType game, const char* sceneName) {
		return !IsHere(game) && (!WaitingFor(game).empty() || CrossSceneNotificationManager::IsChestAvailable(sceneName));
	};
	return waits(GameType::MainGame, BuildInSceneName::GAMEPLAY_SCENE) ||
		   waits(GameType::MetaGame, BuildInSceneName::META_GAMEPLAY_SCENE);
}
