// Rewards may belong to another board than the one on which they are won: they are parked in the player's data until their
// board is opened. Chains say where they belong.
#pragma once

#include "board/items/RewardConfig.h"

enum class GameType { MainGame, MetaGame };
ENUM_NAMES(GameType, MainGame, MetaGame)

struct ParkedRewards {
	using Rewards = std::vector<RewardConfig>;

	static bool IsMetaGameItem(int itemId);
	static GameType GameOf(const RewardConfig& reward) { return IsMetaGameItem(reward.itemID) ? GameType::MetaGame : GameType::MainGame; }
	// That game's board is open. Nothing belongs to an island.
	static bool IsHere(GameType game);

	static void GiveAllRewardToOtherGameScene(const Rewards& rewards);
	// Parks the reward unless it belongs here. True if it was parked.
	static bool CanRewardToOtherGameRewardBubble(const RewardConfig& reward);
	// An item of the map game can't stand on the main board: parks it then.
	static bool DivertToMapGame(int itemId, int level);

	// Takes out what is parked for that game.
	static Rewards LoadData(GameType gameType);
	static Rewards GetAllRewardBySceneName(const std::string& sceneName);

	// Rewards or a free chest wait on another board.
	static bool IsAnythingWaitingElsewhere();
};
