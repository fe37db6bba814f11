/*
 * Sorts rewards by the board they belong to and keeps those for other boards in the player's saved
 * data. GameOf decides the board from the item's chain or the currency, IsHere compares it with
 * the open one, and the parking methods append to one saved list per game. LoadData and
 * TakeForHere remove what they return, while GetAllRewardBySceneName and
 * IsAnythingWaitingElsewhere only look. Each change reads the whole record, edits a copy and sets
 * it again.
 */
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

static const ItemContainer* ChainOf(const RewardConfig& reward) {
	// Null for currencies, which have no chain; callers have to check.
	return reward.isCurruncyReward ? nullptr : ResourceManager::Instance()->GetItemContainer(reward.itemID);
}

bool ParkedRewards::IsMetaGameItem(int itemId) {
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(itemId);
	return chain && chain->isOfMap;
}

GameType ParkedRewards::GameOf(const RewardConfig& reward) {
	const ItemContainer* chain = ChainOf(reward);
	// The map is asked first, so a chain marked for both the map and an island counts as the
	// map's.
	if (chain && chain->isOfMap)
		return GameType::MetaGame;
	const bool isIslandEnergy = reward.isCurruncyReward && reward.currencyType == CurrencyType::EventEnergy;
	// What is left falls to the main game, also currencies other than event energy. Coins
	// therefore don't count as here while the map is open.
	return isIslandEnergy || (chain && !chain->island.empty()) ? GameType::Island : GameType::MainGame;
}

static GameType OpenGame() {
	const GameMode::Kind board = GameMode::Current().kind;
	return board == GameMode::MapGame ? GameType::MetaGame : board == GameMode::Island ? GameType::Island : GameType::MainGame;
}

// Energy is of use on any island.
static bool IsOfIsland(const RewardConfig& reward, const std::string& island) {
	const ItemContainer* chain = ChainOf(reward);
	return !chain || chain->island == island;
}

bool ParkedRewards::IsHere(const RewardConfig& reward) {
	const GameType game = GameOf(reward);
	// Islands share one GameType, so the name has to match as well. An item of another island
	// isn't here even though an island is open.
	return game == OpenGame() && (game != GameType::Island || IsOfIsland(reward, GameMode::Current().title));
}

void ParkedRewards::Park(const RewardConfig& reward) {
	OtherGameSaveRewardBubble parked = Parked();
	// The index creates the game's list if this is its first reward. Nothing is merged, so equal
	// rewards stay separate entries.
	parked.data[GameOf(reward)].push_back(reward);
	Place().Set(parked);
}

bool ParkedRewards::CanRewardToOtherGameRewardBubble(const RewardConfig& reward) {
	if (IsHere(reward))
		return false;
	Park(reward);
	return true;
}

bool ParkedRewards::KeepFor(const std::string& sceneName, const RewardConfig& reward) {
	return SceneManager::IsAvailable(sceneName) && CanRewardToOtherGameRewardBubble(reward);
}

Rewards ParkedRewards::ParkOthers(Rewards& rewards) {
	// Moves what belongs here to the front and keeps the order within both groups.
	const auto others = std::ranges::stable_partition(rewards, IsHere);
	// Copied before the erase, since others points into rewards itself.
	const Rewards parked(others.begin(), others.end());
	rewards.erase(others.begin(), others.end());
	std::ranges::for_each(parked, Park);
	return parked;
}

bool ParkedRewards::DivertFromMainBoard(int itemId, int level) {
	return GameMode::Current().kind == GameMode::MainBoard && CanRewardToOtherGameRewardBubble({.itemID = itemId, .level = level});
}

Rewards ParkedRewards::LoadData(GameType gameType) {
	OtherGameSaveRewardBubble parked = Parked();
	const auto found = parked.data.find(gameType);
	if (found == parked.data.end())
		return {};
	const Rewards rewards = std::move(found->second);
	parked.data.erase(found);
	// From here on the saved data no longer has these rewards; the caller must give them out or
	// park them again.
	Place().Set(parked);
	return rewards;
}

Rewards ParkedRewards::TakeForHere() {
	Rewards rewards = LoadData(OpenGame());
	// Matters for islands: if the list holds items for two islands and some energy, the open
	// island keeps its own items and the energy, and the other's go back into the saved list.
	ParkOthers(rewards);
	return rewards;
}

static Rewards WaitingFor(GameType game) {
	const OtherGameSaveRewardBubble parked = Parked();
	const auto found = parked.data.find(game);
	// A copy for looking; the saved list stays as it is.
	return found == parked.data.end() ? Rewards() : found->second;
}

Rewards ParkedRewards::GetAllRewardBySceneName(const std::string& sceneName, const std::string& island) {
	if (sceneName == BuildInSceneName::GAMEPLAY_SCENE)
		return WaitingFor(GameType::MainGame);
	if (sceneName == BuildInSceneName::META_GAMEPLAY_SCENE)
		return WaitingFor(GameType::MetaGame);
	// Any other scene is taken for an island, and without a name nothing is listed. Rewards for
	// other islands are dropped from this copy only.
	Rewards rewards = island.empty() ? Rewards() : WaitingFor(GameType::Island);
	std::erase_if(rewards, [&](const RewardConfig& reward) { return !IsOfIsland(reward, island); });
	return rewards;
}

bool ParkedRewards::IsAnythingWaitingElsewhere() {
	const auto waits = [](GameType game, const char* sceneName) {
		// The open board is left out, as its rewards aren't elsewhere. Islands aren't asked about
		// at all.
		return game != OpenGame() && (!WaitingFor(game).empty() || CrossSceneNotificationManager::IsChestAvailable(sceneName));
	};
	return waits(GameType::MainGame, BuildInSceneName::GAMEPLAY_SCENE) ||
		   waits(GameType::MetaGame, BuildInSceneName::META_GAMEPLAY_SCENE);
}
