// The one way for whatever is bought, won or sent: currencies are paid at once, what belongs on the board that is open comes
// in a reward bubble, and the rest is parked until its own board is opened.
//
//	ItemRewardseparateHelper::Give(mail.Rewards(), {}, false);
#pragma once

#include "board/items/ParkedRewards.h"
#include "engine/core/Vec.h"

struct ItemRewardseparateHelper : ParkedRewards {
	// Pays the currencies, which fly from that point of the canvas if there is one, and answers the items.
	static Rewards GiveCurrencies(const Rewards& rewards, std::optional<Vec2> from);
	// The same, and hands over the items in the same frame.
	static void Give(const Rewards& rewards, std::optional<Vec2> from, bool canShowRewardScreen = true);
	// Just the items: currencies are left out.
	static void GiveAllRewardWithRewardScreen(const Rewards& rewards, bool canShowRewardScreen);

	static std::vector<std::string> Pictures(const Rewards& rewards);
	// Things fly to where one travels.
	static void ShowParking(const Rewards& rewards);
};
