/*
 * Checks what becomes of an item once it is found: whether it counts as discovered, whether a gift
 * waits for it, and what claiming pays. Find() feeds levels of a chain into the
 * DiscoveryCollection held by DataManager, and the tests then question that collection or
 * DiscoveryManager. MetaDataManager holds a second record, that of the map game, which the
 * collection takes into account.
 */
#include "../board/TestBoard.h"

#include "framework/Constant.h"
#include "framework/data/MetaDataManager.h"
#include "production/ProductionKinds.h"
#include "progression/discovery/DiscoveryManager.h"

#include <gtest/gtest.h>

struct DiscoveryTest : testing::Test {
	TestBoard board{{"..."}, [](SceneObject& scene) {
						RegisterProductionKinds();
						scene.AddComponent<MetaDataManager>();
						scene.AddComponent<DiscoveryManager>();
					}};

	static DiscoveryCollection& Collection() { return DataManager::Instance()->discovery; }
	// A chain's id is that of its first item, so "Seeds" is looked up as "Seeds 0".
	static int Id(const std::string& chain) { return ResourceManager::Instance()->FindItem(chain + " 0")->id; }
	static void Find(const std::string& chain, std::vector<int> levels) {
		for (const int level : levels)
			Collection().AddToDiscovery(Id(chain), level, {});
	}
};

TEST_F(DiscoveryTest, GiftsWaitUntilTheyAreClaimed) {
	const int seeds = Id("Seeds");
	std::vector<std::pair<int, int>> changes;
	// Five calls follow but three changes are expected: finding level 0 again and claiming level 1
	// again must both stay silent.
	Collection().onUnClaimedItemValueChange.Add(DiscoveryManager::Instance(),
												[&](int itemId, int level) { changes.emplace_back(itemId, level); });
	EXPECT_TRUE(Collection().IsItemClaimed(seeds, 0)) << "what was never found has no gift";
	Find("Seeds", {0, 1, 0});
	Collection().AddRewardClaim(seeds, 1);
	Collection().AddRewardClaim(seeds, 1);
	EXPECT_EQ(changes, (std::vector<std::pair<int, int>>{{seeds, 0}, {seeds, 1}, {seeds, 1}}));
	// The listener writes to a local vector and is tied to the present manager, so it is removed
	// before the restart.
	Collection().onUnClaimedItemValueChange.Clear();
	board.Restart();
	EXPECT_FALSE(Collection().IsItemClaimed(seeds, 0));
	EXPECT_TRUE(Collection().IsItemClaimed(seeds, 1));
	EXPECT_TRUE(Collection().HasUnClaimedItem());

	// Clearing the gifts of a chain never found must not make it discovered.
	DiscoveryManager::Instance()->RemoveAllFromUnClaimItem(Id("Eggs"));
	EXPECT_FALSE(Collection().IsTypeDiscovered(Id("Eggs")));
	DiscoveryManager::Instance()->RemoveAllFromUnClaimItem(seeds);
	EXPECT_FALSE(Collection().HasUnClaimedItem());
	// Only levels 0 and 1 were found, yet level 7 is known now: removing the gifts marks the
	// higher levels as discovered too.
	EXPECT_TRUE(Collection().IsItemDiscovered(seeds, 7));
}

TEST_F(DiscoveryTest, WhatHasNoPageHasNoGift) {
	Find("Recipes", {3});
	EXPECT_TRUE(Collection().IsItemDiscovered(ItemIDConstant::Recipe, 3));
	EXPECT_FALSE(Collection().HasUnClaimedItem());
}

TEST_F(DiscoveryTest, WhatTheMapGameHasFoundIsKnown) {
	MetaDataManager::Instance()->discovery.AddToDiscovery(Id("Coins"), 2, {});
	Find("Coins", {2});
	EXPECT_TRUE(Collection().IsItemDiscovered(Id("Coins"), 2));
	// The item counts as known through the other record, while this collection has not entered its
	// type and offers no gift.
	EXPECT_FALSE(Collection().IsTypeDiscovered(Id("Coins")));
	EXPECT_FALSE(Collection().HasUnClaimedItem());
}

TEST_F(DiscoveryTest, AFriendPaysWhenFoundAndWhenGreeted) {
	const int coins = DataManager::Coin().Value();
	// Two coins come at once and two more with the claim, four in all.
	Find("Characters", {0});
	EXPECT_EQ(DataManager::Coin().Value(), coins + 2);
	Collection().AddRewardClaim(ItemIDConstant::Character, 0);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 4);
}

// Meadow Animals stop at 2 because 3 is missing, and Gems give -1 without a level 0. The run alone
// doesn't decide: Crystals end at 1 although 2 is found, and Sacks give -1 despite level 0. Each
// case has its own chain, as finds are not cleared in between.
TEST_F(DiscoveryTest, TheUnbrokenRunOfLevels) {
	struct Case {
		const char* chain;
		std::vector<int> found;
		int highest;
	} cases[]{{"Coins", {0}, 0},		 {"Meadow Animals", {0, 1, 2, 4}, 2}, {"Crystals", {0, 1, 2}, 1},
			  {"Gems", {1, 2}, -1}, {"Sacks", {0}, -1}};
	for (const Case& each : cases) {
		Find(each.chain, each.found);
		EXPECT_EQ(DiscoveryManager::Instance()->GetMaxLevelDiscoverItem(Id(each.chain)), each.highest) << each.chain;
	}
}
