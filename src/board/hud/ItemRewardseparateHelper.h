// Rewards may belong to another board than the one on which they are won. This gives what belongs here in a reward bubble
// and parks the rest in the player's data until its board is opened.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/core/Signal.h"

#include <set>

enum class GameType { MainGame, MetaGame };
ENUM_NAMES(GameType, MainGame, MetaGame)

struct ItemRewardseparateHelper {
	using Rewards = std::vector<RewardConfig>;

	// The chains of the map game, which adds them before the first board opens. All others belong to the main board.
	static inline std::set<int> metaItemMapping;
	static bool IsMetaGameItem(int itemId) { return metaItemMapping.contains(itemId); }

	// Currencies are the caller's to pay, and to leave out on an island: everything is parked there.
	static void GiveAllRewardWithRewardScreen(const Rewards& rewards, bool canShowRewardScreen);
	static void GiveAllRewardToOtherGameScene(const Rewards& rewards);
	// Parks the reward unless it belongs here. True if it was parked.
	static bool CanRewardToOtherGameRewardBubble(const RewardConfig& reward);

	// An item of the map game can't stand on the main board: parks it then.
	static bool DivertToMapGame(int itemId, int level);

	// Takes out what is parked for that game.
	static Rewards LoadData(GameType gameType);
	static Rewards GetAllRewardBySceneName(const std::string& sceneName);

	// Rewards or a free chest wait on another board; for the badge of the way there, which listens.
	static bool IsAnythingWaitingElsewhere();
	static inline Signal<> onParkedChange;

	static std::vector<std::string> Pictures(const Rewards& rewards);
};
