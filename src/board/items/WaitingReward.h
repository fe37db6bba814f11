// Of a reward that comes out now, what is of use now: a coin if its chain is gone meanwhile, so that nothing jams or is lost;
// coins for wands when all land that they could open is open. Floors above add what they know:
//
//	UsefulRewards::rules.push_back(KeepPartsUseful);
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/core/RunEnd.h"

#include <functional>

struct UsefulRewards {
	static inline std::vector<std::function<void(RewardConfig&)>> rules;
	static inline const RunEnd clear{[] { rules.clear(); }};

	// Rewards still bring such a thing, and no coins in its place.
	static bool IsGiven(int itemId);
	// More than the player has, for all land that is still locked.
	static bool AreKeysNeeded();
	// What comes out for it, which is also what the player is promised.
	static RewardConfig Now(RewardConfig reward);
	// Instead of something of that level which nobody needs.
	static RewardConfig Coins(int level);
};

RewardConfig WaitingReward(RewardConfig reward);
