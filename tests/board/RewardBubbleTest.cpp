// Rewards that wait in bubbles, and those that belong to another board.
#include "TestBoard.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"

#include <gtest/gtest.h>

// The name holds both chain and level, so "Eggs 2" gives the eggs' id and level 2. The result of
// the search is used unchecked, so the name must exist.
static RewardConfig Item(const char* name) {
	const auto place = ResourceManager::Instance()->FindItem(name);
	return {.itemID = place->id, .level = place->level};
}
static RewardConfig Coins(int amount) {
	return {.isCurruncyReward = true, .currencyType = CurrencyType::Coin, .curruncyValue = amount};
}

// Shells belong to the map game.
struct MapChains : Component {
	// Marks the whole chain in the container the resource manager hands out. That container is
	// const, hence the cast, and whoever asks for the chain afterwards sees the mark.
	void OnCreate() override {
		const_cast<ItemContainer*>(ResourceManager::Instance()->GetItemContainer(Item("Shells 1").itemID))->isOfMap = true;
	}
};

struct RewardBubbleTest : testing::Test {
	// From the next start on.
	bool hasMapChains = false;
	// Of eight cells only (1, 1) is free, so a single item fills the board. The callback reads
	// hasMapChains while a scene is set up, so the flag is declared, and thereby initialised,
	// before the board.
	TestBoard board{{"BBBB", "B.BB"}, [this](SceneObject& scene) {
		if (hasMapChains)
			scene.AddComponent<MapChains>();
	}};
	// Belongs to the board of the first start. After a restart the tests fetch the cell anew
	// instead of using this pointer.
	BaseCell* const freeCell = TestBoard::Cell(1, 1);

	void SetUp() override { AddBubbles(); }

	// Kept apart from SetUp because a restart of the game needs these objects added again. The two
	// seconds let the helper get going before a test uses it.
	void AddBubbles() {
		NewObject("Views", [](SceneObject& canvas) {
			canvas.AddComponent<Canvas>(10);
			canvas.AddComponent<GameplayUIManager>();
		});
		NewObject("Bubbles", [](SceneObject& bubbles) { bubbles.AddComponent<RewardBubbleHelper>(); });
		board.game->Run(2);
	}
	static std::vector<RewardBubble*> Bubbles() { return RewardBubbleHelper::Instance()->Bubbles(); }
	// Looks at the first bubble alone and gives an empty list if there is none, so a test can
	// compare sizes without checking first.
	static std::vector<RewardConfig> Waiting() {
		return Bubbles().empty() ? std::vector<RewardConfig>() : Bubbles().front()->pendingRewards;
	}
};

TEST_F(RewardBubbleTest, GivesWhatFindsRoomAndKeepsTheRestThroughAKill) {
	const int coins = DataManager::Coin().Value();
	// Rewards are given in order until one finds no room. The egg takes the free cell and the 50
	// coins are paid, then the flower stops the round, so the 7 coins behind it wait too although
	// they need no cell.
	RewardBubbleHelper::Instance()->AddNewBubble({Item("Eggs 2"), Coins(50), Item("Flowers 1"), Coins(7)});
	board.game->Run(1);
	Bubbles().front()->OnClick();
	board.game->Run(0.3f);
	ASSERT_TRUE(freeCell->Item());
	EXPECT_EQ(freeCell->Item()->Level(), 2);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 50);
	EXPECT_EQ(Waiting().size(), 2u);
	EXPECT_TRUE(board.game->Shows("Area is Full"));

	// This restarts the game rather than the board, so the area must be initialised and the
	// bubbles added by hand, and that has to wait until the area manager exists.
	board.game->Restart({}, true);
	board.game->RunUntil([] { return AreaManager::Instance(); });
	AreaManager::Instance()->Init();
	AddBubbles();
	ASSERT_EQ(Waiting().size(), 2u);
	// The egg from before still fills the cell, so this click gives nothing and loses nothing.
	Bubbles().front()->OnClick();
	EXPECT_EQ(Waiting().size(), 2u);
	TestBoard::Cell(1, 1)->RemoveItem();
	board.game->Run(1);
	Bubbles().front()->OnClick();
	board.game->Run(1);
	EXPECT_TRUE(Bubbles().empty());
	// The 50 coins from before the restart and the 7 that waited, each paid once.
	EXPECT_EQ(DataManager::Coin().Value(), coins + 57);
	// The saved record has to be emptied with the bubble, or its rewards would come back at the
	// next start.
	EXPECT_TRUE(GameMode::Current().record->GetAllBubbleData().empty());
}

TEST_F(RewardBubbleTest, ARewardWhoseChainIsGoneBecomesACoin) {
	RewardBubbleHelper::Instance()->AddNewBubble({{.itemID = 9999}});
	Bubbles().front()->OnClick();
	board.game->Run(1);
	EXPECT_TRUE(Bubbles().empty());
	// An empty cell is accepted if the configuration has no coin of level 0 that could stand in.
	ASSERT_TRUE(freeCell->Item() || !ResourceManager::Instance()->HasItem(ItemIDConstant::Coin, 0));
}

TEST_F(RewardBubbleTest, WhatLedToAFoundCharacterLeadsToTheNext) {
	const RewardConfig first = Item("Clover's Things 1");
	RewardBubbleHelper::Instance()->AddNewBubble({first});
	// The bubble is already waiting when the character is discovered, so its reward must change
	// from Clover's chain to Basil's after the fact.
	GameMode::Current().record->discovery.AddToDiscovery(ItemIDConstant::Character, 0, {});
	EXPECT_EQ(Waiting().front().itemID, Item("Basil's Things 1").itemID);
}

// Which board is open, and what becomes of things of the main board, the map game and an island.
struct RouterCase {
	GameMode::Kind board;
	const char* name;
	// The number of rewards waiting in the first bubble, then the number stored for each of the
	// other places.
	size_t inBubble, parkedForMain, parkedForMap, parkedForIsland;
};
struct RewardRouterTest : RewardBubbleTest, testing::WithParamInterface<RouterCase> {};

TEST_P(RewardRouterTest, PaysCurrenciesGivesWhatBelongsHereAndParksTheRest) {
	// Called directly to mark the shells at once, without putting the component into a scene.
	MapChains().OnCreate();
	const_cast<ItemContainer*>(ResourceManager::Instance()->GetItemContainer(Item("Flowers 1").itemID))->island = "Reef";
	GameMode::Current().kind = GetParam().board;
	GameMode::Current().title = GetParam().name;
	const int coins = DataManager::Coin().Value();
	// The coins are paid on whichever board is open. Of the items, the egg belongs to the main
	// board, the shell to the map game and the flower, through the line above, to the island Reef.
	ItemRewardseparateHelper::Give({Coins(100), Item("Eggs 1"), Item("Shells 1"), Item("Flowers 1")}, {}, false);
	EXPECT_EQ(Waiting().size(), GetParam().inBubble);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 100);
	EXPECT_EQ(ItemRewardseparateHelper::GetAllRewardBySceneName("GamePlay").size(), GetParam().parkedForMain);
	EXPECT_EQ(ItemRewardseparateHelper::GetAllRewardBySceneName("MetaGamePlayScene").size(), GetParam().parkedForMap);
	EXPECT_EQ(ItemRewardseparateHelper::GetAllRewardBySceneName("ReefScene", "Reef").size(), GetParam().parkedForIsland);
	EXPECT_TRUE(ItemRewardseparateHelper::GetAllRewardBySceneName("PeakScene", "Peak").empty());

	// Loading takes the stored rewards out, so a second call finds nothing.
	EXPECT_EQ(ItemRewardseparateHelper::LoadData(GameType::MainGame).size(), GetParam().parkedForMain);
	EXPECT_TRUE(ItemRewardseparateHelper::LoadData(GameType::MainGame).empty());
}
// On the main board the egg goes into the bubble while shell and flower are parked, giving 1, 0,
// 1, 1. On the island Peak nothing belongs, so the bubble stays empty and each of the three places
// gets one.
INSTANTIATE_TEST_SUITE_P(Boards, RewardRouterTest,
						 testing::Values(RouterCase{GameMode::MainBoard, "", 1, 0, 1, 1}, RouterCase{GameMode::MapGame, "", 1, 1, 0, 1},
										 RouterCase{GameMode::Island, "Reef", 1, 1, 1, 0}, RouterCase{GameMode::Island, "Peak", 0, 1, 1, 1}));

TEST_F(RewardBubbleTest, ParkedRewardsArriveInOneBubbleWhenTheBoardOpens) {
	// Rewards handed over while an island is open are parked, here the coins along with the egg.
	GameMode::Current().kind = GameMode::Island;
	ItemRewardseparateHelper::GiveAllRewardToOtherGameScene({Item("Eggs 1"), Coins(5)});
	GameMode::Current().kind = GameMode::MainBoard;
	// Raises by hand the event that fetches parked rewards. They are moved into the bubble, so
	// their storage must be empty afterwards.
	AreaManager::Instance()->onAllAreaItemLoad();
	EXPECT_EQ(Waiting().size(), 2u);
	EXPECT_TRUE(Bubbles().front()->Object().IsActive());
	EXPECT_TRUE(ItemRewardseparateHelper::GetAllRewardBySceneName("GamePlay").empty());
}

TEST_F(RewardBubbleTest, NothingOfTheMainBoardArrivesOnAnIsland) {
	GameMode::Current().kind = GameMode::Island;
	ItemRewardseparateHelper::GiveAllRewardToOtherGameScene({Item("Eggs 1")});
	AreaManager::Instance()->onAllAreaItemLoad();
	EXPECT_TRUE(Bubbles().empty());
	// The egg stays stored until the main board opens.
	EXPECT_EQ(ItemRewardseparateHelper::GetAllRewardBySceneName("GamePlay").size(), 1u);
}

TEST_F(RewardBubbleTest, AnItemOfTheMapGameLeavesTheMainBoardOnce) {
	const RewardConfig shell = Item("Shells 1");
	// The chain is not marked yet, so the shell stays on the board at first.
	ASSERT_TRUE(freeCell->AddItem(shell.itemID, shell.level));
	const auto parked = [] { return ItemRewardseparateHelper::GetAllRewardBySceneName("MetaGamePlayScene").size(); };
	// The first restart moves the shell from its cell to storage. The second must find the cell
	// empty and the count still at 1, or the item would be multiplied at each start.
	for (int start = 0; start < 2; ++start) {
		hasMapChains = true;
		board.Restart();
		EXPECT_TRUE(TestBoard::Cell(1, 1)->IsEmpty());
		EXPECT_EQ(parked(), 1u);
	}
	// Once the chain is marked, adding a shell still answers true although the cell stays empty,
	// because the item goes straight to storage.
	EXPECT_TRUE(TestBoard::Cell(1, 1)->AddItem(shell.itemID, shell.level));
	EXPECT_TRUE(TestBoard::Cell(1, 1)->IsEmpty());
	EXPECT_EQ(parked(), 2u);
}
