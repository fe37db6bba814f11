/*
 * Checks which rewards the drawing rules give and how the result changes with what the player has
 * found and reached. Each rule is written as JSON, drawn many times and reduced to the least and
 * most of each item, so random rules can be compared with fixed bounds. Discoveries and the player
 * level are set between draws to see a rule move on to the next chain or end in coins. The last
 * test covers the rewards for reaching a level.
 */
#include "TestBoard.h"

#include "board/items/DecorationManager.h"
#include "board/items/RewardData.h"
#include "board/items/UnlockRewards.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

// Draws a table of one rule many times and tells what came of it: for each item, the least and the most at once.
using Range = std::pair<int, int>;
// Keys are id and level, so "21 1" is an item with id 21 at level 1, and "all" is the total of a
// draw. With 400 draws a bound that has a fair chance is very unlikely to be missed, but the
// result remains random.
static std::map<std::string, Range> Drawn(const std::string& rule) {
	const Json settings = *ParseJson(rule);
	RewardData table;
	table.rewards.push_back(BaseItemReward::Create(settings["rule"], settings));
	std::vector<std::map<std::string, int>> draws(400);
	std::map<std::string, Range> ranges;
	// Naming the key in ranges is enough to create its entry, so the result lists just the items
	// that were drawn. Wood with a weight of 0 must not appear at all.
	for (auto& draw : draws)
		for (const RewardConfig& reward : table.GetRewards())
			ranges[fmt::format("{} {}", reward.itemID, reward.level)], ++draw[fmt::format("{} {}", reward.itemID, reward.level)], ++draw["all"];
	// Makes sure there is a total even if nothing was ever drawn. A rule that gives nothing then
	// reads as zero to zero.
	ranges["all"] = {};
	for (auto& [item, range] : ranges) {
		// Starts above any count the tables can reach, so that the first draw sets the minimum.
		range.first = 1000;
		// Looking up an item that a draw lacks adds it with 0, which is how the least becomes 0
		// for items that don't come each time.
		for (auto& draw : draws)
			range = {std::min(range.first, draw[item]), std::max(range.second, draw[item])};
	}
	return ranges;
}

static void Discover(int itemId, int level) {
	DataManager::Instance()->discovery.AddToDiscovery(itemId, level, {});
}

TEST(Reward, EachRuleGivesWhatItShall) {
	TestBoard board({"e"});
	using Drawings = std::map<std::string, Range>;
	// In the rule with a total of 3, eggs range from 1 to 3 and wood from 0 to 2, yet each draw
	// adds up to three: one egg comes with two wood, three eggs with none.
	const struct {
		const char* rule;
		Drawings expected;
	} cases[]{
			{R"({"rule": "FixItemReward", "items": [{"item": "Eggs 1"}, {"item": "Coins 0", "count": 2}]})",
			 {{"21 1", {1, 1}}, {"0 0", {2, 2}}, {"all", {3, 3}}}},
			{R"({"rule": "RandomItemReward", "count": [1, 3], "items": [{"item": "Eggs 1"}, {"item": "Seeds 0"}, {"item": "Wood 0", "weight": 0}]})",
			 {{"21 1", {0, 3}}, {"20 0", {0, 3}}, {"all", {1, 3}}}},
			{R"({"rule": "RandomItemReward", "chance": 50, "count": [2, 2], "items": [{"item": "Eggs 1"}]})",
			 {{"21 1", {0, 2}}, {"all", {0, 2}}}},
			// Only eggs of the first level are known.
			{R"({"rule": "UnlockRandomReward", "count": [1, 1], "items": [{"item": "Eggs 0"}, {"item": "Wool 3"}]})",
			 {{"21 0", {1, 1}}, {"all", {1, 1}}}},
			{R"({"rule": "UnlockRandomReward", "count": [1, 1], "items": [{"item": "Wool 3"}]})", {{"all", {0, 0}}}},
			// No decorations are handed out before their level.
			{R"({"rule": "DecorationReward", "count": [1, 1], "items": [{"item": "Meadow Animals 0"}]})", {{"all", {0, 0}}}},
			{R"({"rule": "FixedDropRandomRewardForSources", "total": 3, "items": [{"item": "Eggs 0", "count": [1, 3]}, {"item": "Wood 0", "count": [0, 2]}]})",
			 {{"21 0", {1, 3}}, {"23 0", {0, 2}}, {"all", {3, 3}}}},
			{R"({"rule": "CharacterReward", "items": [{"item": "Clover's Things 1"}]})", {{"40 1", {1, 1}}, {"all", {1, 1}}}},
	};
	for (const auto& [rule, expected] : cases)
		EXPECT_EQ(Drawn(rule), expected) << rule;
}

TEST(Reward, WhatLeadsToAFriendFollowsTheNextOneAndEndsInCoins) {
	TestBoard board({"e"});
	const char* rule = R"({"rule": "CharacterReward", "items": [{"item": "Clover's Things 2"}]})";
	// With the first character found, the reward moves from chain 40 to 41 and keeps its level 2.
	Discover(ItemIDConstant::Character, 0);
	EXPECT_TRUE(Drawn(rule).contains("41 2"));
	for (int level = 1; level <= ResourceManager::Instance()->GetItemMaxLevel(ItemIDConstant::Character); ++level)
		Discover(ItemIDConstant::Character, level);
	// Nobody is left to lead to, so a coin of level 1 is given instead.
	EXPECT_TRUE(Drawn(rule).contains("0 1"));
}

TEST(Reward, ItemsThatDontExistBecomeOthers) {
	TestBoard board({"e"});
	const auto validated = [](int itemID, int level) {
		const RewardConfig config = RewardData::ValidateItem({.itemID = itemID, .level = level});
		return std::pair(config.itemID, config.level);
	};
	// An unknown id becomes the coin of level 0.
	EXPECT_EQ(validated(-1, 5), std::pair(0, 0));
	const int last = ResourceManager::Instance()->GetItemMaxLevel(21);
	EXPECT_EQ(validated(21, last), std::pair(21, last));
	// One past the last level falls back to level 0 of the same chain, while the last level itself
	// is kept.
	EXPECT_EQ(validated(21, last + 1), std::pair(21, 0));
}

TEST(Reward, ChancesAreToldInPercent) {
	TestBoard board({"e"});
	const Json settings = *ParseJson(R"({"chance": 50, "count": [1, 2], "items": [{"item": "Eggs 0", "weight": 30}, {"item": "Seeds 0", "weight": 10}]})");
	const RewardProbabilityConfig table = BaseItemReward::Create("ExtraReward", settings)->GetRewardProbabilityConfig();
	ASSERT_EQ(table.rewardWithProbabilities.size(), 2);
	// The weights share out the chance: 50 * 30 / 40 is 37.5 and 50 * 10 / 40 is 12.5, so together
	// they give the 50 percent that anything comes.
	EXPECT_FLOAT_EQ(table.rewardWithProbabilities[0].probablityInPercentage, 37.5f);
	EXPECT_FLOAT_EQ(table.rewardWithProbabilities[1].probablityInPercentage, 12.5f);
	EXPECT_EQ(table.maxRange, 2);
}

TEST(Decorations, ACompleteChainGivesWayToTheNext) {
	TestBoard board({"..."});
	// The rule and the test both need the manager, which earlier tests did without and so got no
	// decorations.
	NewObject("Decorations", [](SceneObject& object) { object.AddComponent<DecorationManager>(); });
	board.game->Run();
	const char* rule = R"({"rule": "DecorationReward", "count": [1, 1], "items": [{"item": "Meadow Animals 1"}]})";
	EXPECT_EQ(Drawn(rule)["all"], Range(0, 0));
	// Reaching the unlock level is enough; it need not be passed.
	DataManager::Level().SetValue(DecorationManager::Instance()->unlockLevel);
	EXPECT_TRUE(Drawn(rule).contains("50 1"));

	TestBoard::Cell(0, 0)->AddItem(50, 4);
	// The last step completes the chain. The piece of level 4 in cell 0 is then of no more use and
	// turns into a coin of level 2, and the rule goes on to chain 51.
	TestBoard::Cell(1, 0)->AddItem(50, 5);
	EXPECT_EQ(TestBoard::Cell(0, 0)->Item()->MyItemID(), ItemIDConstant::Coin);
	EXPECT_EQ(TestBoard::Cell(0, 0)->Item()->Level(), 2);
	EXPECT_TRUE(Drawn(rule).contains("51 1"));
}

TEST(LevelRewards, AreWrittenWithTheirIconsAndGoOnBeyondTheTable) {
	// The order is fixed and differs from that of the fields: energy 10, coins 100, gems 2. The
	// experience of zero is left out.
	EXPECT_EQ((UnlockRewardsConfig{.coins = 100, .xp = 0, .gems = 2, .energy = 10}).GetRewardString(),
			  "<sprite=0> 10  <sprite=3> 100  <sprite=4> 2");
	EXPECT_EQ(UnlockRewardsConfig().GetRewardString(), "");
	EXPECT_GT(UnlockRewards::GetUnlockReward(2).coins, 0);
	// Levels far beyond the table get the reward of level 60. The two are compared as text, which
	// covers their written fields at once.
	EXPECT_EQ(ToText(UnlockRewards::GetUnlockReward(999)), ToText(UnlockRewards::GetUnlockReward(60)));
}
