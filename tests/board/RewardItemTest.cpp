/*
 * Checks items that hold rewards or currency: chests that give out their contents as room allows,
 * coins, gems and keys that are collected on a click, and the popup that sells an opening. Opened
 * chests are built from the same JSON they are saved as, so a test can choose exactly what waits
 * inside. Clicking or GiveReward then moves the contents to free cells, and the chest's own cell
 * is the last to be used.
 */
#include "TestBoard.h"

#include "board/Deeds.h"
#include "board/items/CollectablesItems.h"
#include "board/items/PendingRewardItem.h"
#include "board/items/PendingRewardView.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

static constexpr int chests = 12, eggs = 21, coins = 0, gems = 1, keys = 2;

static BaseCell* Cell(int column, int row) {
	return TestBoard::Cell(column, row);
}

// Null both for an empty cell and for another kind of item, so the tests can use it to see that a
// chest is gone.
static PendingRewardItem* Chest(int column, int row) {
	return dynamic_cast<PendingRewardItem*>(Cell(column, row)->Item());
}

// The state of a chest that is already open, in the form AddItem takes as an item's data.
static Json Waiting(std::vector<RewardConfig> rewards) {
	return {{"IsOpen", true}, {"PendingReward", ToJson(rewards)}};
}

static std::vector<RewardConfig> Eggs(std::initializer_list<int> levels) {
	std::vector<RewardConfig> rewards;
	for (const int level : levels)
		rewards.push_back({.itemID = eggs, .level = level});
	return rewards;
}

// One free cell, four rewards.
TEST(RewardItem, WhatFindsNoRoomWaitsAndIsSaved) {
	// The chest goes into cell 2, which leaves cell 0 as the free one between the flowers.
	TestBoard board({".f.ff"});
	Cell(2, 0)->AddItem(chests, 0, Waiting(Eggs({1, 2, 3, 4})));
	Chest(2, 0)->OnItemClicked();
	EXPECT_EQ(Cell(0, 0)->Item()->Level(), 1);

	board.Restart();
	ASSERT_TRUE(Chest(2, 0));
	// The level 1 egg has left the chest, and the other three must come back from the save.
	EXPECT_EQ(Chest(2, 0)->PendingReward().size(), 3);
	EXPECT_TRUE(Chest(2, 0)->Object().GetComponentInChildren<PendingRewardView>());
	// An open chest with things still waiting can't be merged, unlike the closed one in the next
	// test.
	EXPECT_FALSE(Chest(2, 0)->CanMergeItem());
	EXPECT_FALSE(Chest(2, 0)->IsItemReadyToGiveAnySystem());

	// Two freed cells for three rewards: the last one takes the place of the chest itself. Which
	// of the freed cells gets which egg is left open, hence the multiset, but level 4 must end in
	// cell 2.
	Cell(1, 0)->RemoveItem();
	Cell(3, 0)->RemoveItem();
	Chest(2, 0)->OnItemClicked();
	std::multiset<int> levels{Cell(1, 0)->Item()->Level(), Cell(2, 0)->Item()->Level(), Cell(3, 0)->Item()->Level()};
	EXPECT_EQ(levels, (std::multiset{2, 3, 4}));
	EXPECT_EQ(Cell(2, 0)->Item()->Level(), 4);
}

TEST(RewardItem, AChestIsOpenedOnceAndTellsIt) {
	TestBoard board({"....", "....", "...."});
	struct : Tracked {
		int opened = 0;
	} listener;
	Deeds::onDeed.Add(&listener, [&listener](const Deed& deed) { listener.opened += deed.kind == Deed::ChestOpened; });
	Cell(1, 1)->AddItem(chests, 0);
	EXPECT_TRUE(Chest(1, 1)->CanMergeItem());
	// The chest has no data, so it starts closed. With plenty of room one click opens it and gives
	// out everything, and the chest disappears.
	Chest(1, 1)->OnItemClicked();
	EXPECT_EQ(listener.opened, 1);
	EXPECT_FALSE(Chest(1, 1));
	EXPECT_GE(AreaManager::Instance()->GetAllItems().size(), 3);
}

TEST(RewardItem, AThingWhoseChainIsGoneBecomesACoin) {
	TestBoard board({"..."});
	// Ids without a chain turn into coins, while the eggs keep their id although level 99 does not
	// exist. Three rewards fill three cells, the chest's own included.
	Cell(1, 0)->AddItem(chests, 0, Waiting({{.itemID = 9999}, {.itemID = eggs, .level = 99}, {.itemID = 9999}}));
	Chest(1, 0)->GiveReward();
	std::multiset<int> given;
	for (int column = 0; column < 3; ++column)
		given.insert(Cell(column, 0)->Item()->MyItemID());
	EXPECT_EQ(given, (std::multiset{coins, coins, eggs}));
}

TEST(RewardItem, AnEmptyOneIsGone) {
	TestBoard board({"..."});
	Cell(1, 0)->AddItem(chests, 0, Waiting({}));
	Chest(1, 0)->GiveReward();
	EXPECT_FALSE(Cell(1, 0)->HasItem());
}

TEST(RewardItem, WaitingThingsOfAFoundFriendLeadToTheNext) {
	TestBoard board({"f.f"});
	Cell(1, 0)->AddItem(chests, 0, Waiting({{.itemID = 40, .level = 3}, {.itemID = eggs, .level = 3}}));
	DataManager::Instance()->discovery.AddToDiscovery(ItemIDConstant::Character, 0, {});
	// The chest already held this reward when the character was discovered. Its chain moves on
	// from 40 to 41, and the eggs beside it are left alone.
	EXPECT_EQ(Chest(1, 0)->PendingReward()[0].itemID, 41);
	EXPECT_EQ(Chest(1, 0)->PendingReward()[1].itemID, eggs);
	// With the remaining characters found as well there is no next chain, so the thing turns into
	// a coin of level 1.
	for (int level = 1; level <= 7; ++level)
		DataManager::Instance()->discovery.AddToDiscovery(ItemIDConstant::Character, level, {});
	EXPECT_EQ(Chest(1, 0)->PendingReward()[0].itemID, coins);
	EXPECT_EQ(Chest(1, 0)->PendingReward()[0].level, 1);
}

TEST(Collectables, AreCollectedMergedOrAskedFor) {
	// Outcomes after two clicks. With asking switched on, coins of level 1 are collected at player
	// level 2 but not at 3; with it off they are collected at 3 too. Coins of level 5 are
	// collected even with asking on, and coins and gems of level 0 stay on the board.
	const struct {
		int itemId, level, playerLevel;
		bool asksFirst, isCollected;
	} cases[]{
			{coins, 0, 0, false, false}, {gems, 0, 5, false, false}, {keys, 0, 2, true, true}, {coins, 1, 2, true, true},
			{coins, 1, 3, true, false},	 {coins, 1, 3, false, true}, {coins, 5, 9, true, true}, {keys, 0, 3, true, false},
	};
	for (const auto& [itemId, level, playerLevel, asksFirst, isCollected] : cases) {
		TestBoard board({".."});
		SCOPED_TRACE(fmt::format("item {} {} at level {}", itemId, level, playerLevel));
		DataManager::Level().SetValue(playerLevel);
		// Level and setting are written before the clicks, since both decide whether the item is
		// collected.
		StoredSettings::Main().SetInt("CurrencyCollect", asksFirst);
		Currency& currency = itemId == coins ? DataManager::Coin() : itemId == gems ? DataManager::Gems() : DataManager::Keys();
		const int before = currency.Value();
		Cell(0, 0)->AddItem(itemId, level);
		auto* item = dynamic_cast<CollectablesItems*>(Cell(0, 0)->Item());
		ASSERT_TRUE(item);
		item->OnItemClicked();
		item->OnItemClicked();
		EXPECT_EQ(currency.Value() - before, isCollected ? item->size : 0);
		EXPECT_EQ(Cell(0, 0)->HasItem(), !isCollected);
	}
}

// Shows the popup and counts how often it grants the opening. The callback keeps a pointer to this
// object, so it must stay in place for as long as the popup can be used.
struct Asked : Tracked {
	OpenChestPopup* popup = nullptr;
	int opened = 0;

	explicit Asked(TestBoard& board, const ChestPrice& price) {
		NewObject("Popups", [this](SceneObject& canvas) {
			canvas.AddComponent<Canvas>(10);
			popup = BaseView::Create<OpenChestPopup>(canvas);
		});
		popup->Show(chests, 0, {{"🥕"}, {"🍎"}}, price, [this] { ++opened; });
		board.game->Run(1);
	}
};

TEST(OpenChestPopup, OpensForItsPriceOnly) {
	TestBoard board({"e"});
	// One gem short of the price: the tap must not open the chest, and the popup stays for another
	// try.
	DataManager::Gems().SetValue(4);
	Asked asked(board, {.gems = 5});
	board.game->Tap("GemButton");
	board.game->Run(1);
	EXPECT_EQ(asked.opened, 0);
	EXPECT_TRUE(asked.popup->IsActive());
	DataManager::Gems().SetValue(7);
	board.game->Tap("GemButton");
	board.game->Run(1);
	EXPECT_EQ(asked.opened, 1);
	// Seven gems less the price of five.
	EXPECT_EQ(DataManager::Gems().Value(), 2);
	EXPECT_FALSE(asked.popup->IsActive());
}
