// Rewards may belong to another board than the one on which they are won: they are parked in the player's data until their
// board is opened. Chains say where they belong.
#pragma once

#include "board/items/RewardConfig.h"

// Islands share a list: each takes out what is of use there.
enum class GameType { MainGame, MetaGame, Island };
ENUM_NAMES(GameType, MainGame, MetaGame, Island)

struct ParkedRewards {
	using Rewards = std::vector<RewardConfig>;

	static bool IsMetaGameItem(int itemId);
	static GameType GameOf(const RewardConfig& reward);
	// The board where it belongs is open.
	static bool IsHere(const RewardConfig& reward);

	static void GiveAllRewardToOtherGameScene(Rewards rewards) { ParkOthers(rewards); }
	// Wherever it is: on its own board, it comes in a bubble soon.
	static void Park(const RewardConfig& reward);
	// Parks the reward unless it belongs here. True if it was parked.
	static bool CanRewardToOtherGameRewardBubble(const RewardConfig& reward);
	// The same for what was bought on that board, as long as it is there.
	static bool KeepFor(const std::string& sceneName, const RewardConfig& reward);
	// Takes out what belongs elsewhere, parks it and answers it.
	static Rewards ParkOthers(Rewards& rewards);
	// An item of the map game or of an island can't stand on the main board: parks it then.
	static bool DivertFromMainBoard(int itemId, int level);

	// Takes out what is parked for that game.
	static Rewards LoadData(GameType gameType);
	// The same for the board that is open.
	static Rewards TakeForHere();
	// An island also needs its name.
	static Rewards GetAllRewardBySceneName(const std::string& sceneName, const std::string& island = {});

	// Rewards or a free chest wait on another board.
	static bool IsAnythingWaitingElsewhere();
};
