// Gives rewards that may belong to another board: what belongs here comes in a reward bubble, the rest is parked.
#pragma once

#include "board/items/ParkedRewards.h"

struct ItemRewardseparateHelper : ParkedRewards {
	// Currencies are the caller's to pay, and to leave out on an island: everything is parked there.
	static void GiveAllRewardWithRewardScreen(const Rewards& rewards, bool canShowRewardScreen);

	static std::vector<std::string> Pictures(const Rewards& rewards);
};
