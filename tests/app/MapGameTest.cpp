// The map game as it is played: water and animals, keys and habitats, and what a restart finds of it.
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "engine/app/HeadlessGame.h"
#include "framework/BuildInSceneName.h"
#include "framework/GameMode.h"
#include "framework/Visit.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "mapgame/cells/MetaAreaUnlockerKey.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/cells/MetaCell.h"
#include "mapgame/feeding/MetaFeedManager.h"
#include "mapgame/landmarks/MetaLandmarkItem.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"
#include "mapgame/landmarks/MetaLandmarkStorageManager.h"

#include <gtest/gtest.h>

// Plays the map game at two levels: some steps tap the screen, others call the items and managers
// directly to get quickly to the state in question. The constructor travels from the main board to
// the map, and Restart loads the map again from its record. Water feeds animals and fills a
// basket, while a level together with a grown animal opens a habitat and brings keys and
// landmarks. Most tests restart in the middle, to show that nothing is lost or given twice.
// Pointers to cells and items are fetched anew after a restart.
struct MapGameTest : testing::Test {
	// Area numbers, as FindCell, GetArea and IsUNlockArea take them.
	static constexpr int spring = 3, lagoon = 5;

	HeadlessGame game{StartGame};

	MapGameTest() {
		Wait();
		Travel::To(BuildInSceneName::META_GAMEPLAY_SCENE);
		game.RunUntil([] { return !Travel::IsUnderWay(); });
		Wait();
	}
	void Wait() {
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); }, 20);
		game.Run(2);
	}
	void Restart(TimeSpan away = {}) {
		game.Restart(away, true);
		Wait();
	}
	static AreaManager& Board() { return *AreaManager::Instance(); }
	static const std::vector<MetaAreaUnlockerKey*>& Keys() { return MetaAreaUnlockerKeyHelper::Instance()->Keys(); }
	// Counts one kind at one level. Cells under the mist are included, so tests that mean the open
	// land must filter them out themselves.
	static size_t Count(const char* item) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		return Board().FindItemCell(place->id, place->level).size();
	}
	// Uses the first empty open cell of the spring. A full area is recorded as a failure but
	// doesn't stop the test, and the caller then gets null.
	static BaseCell* Put(const char* item) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		for (BaseCell* cell : Board().GetArea(spring)->GetUnlockCell())
			if (cell->IsEmpty()) {
				cell->AddItem(place->id, place->level);
				return cell;
			}
		ADD_FAILURE() << "no room";
		return nullptr;
	}
	// The forced step is followed by 6 * 2 = 12 seconds, during which the window is claimed
	// whenever it shows. The rest of the time goes to what the level brings, such as keys.
	void LevelUp() {
		MetaDataManager::MetaXP().ForceUpdateLevel();
		for (int i = 0; i < 6; ++i) {
			game.Run(2);
			if (game.IsVisible("LevelUpView/Claim"))
				game.Tap("LevelUpView/Claim");
		}
	}
	size_t FoggedCells() const {
		return size_t(std::ranges::count_if(Board().CellsOfKind<MetaCell>(), [](const MetaCell* cell) { return cell->IsBlock(); }));
	}
};

TEST_F(MapGameTest, WaterMakesAnimalsHappyAndFillsABasket) {
	BaseCell* well = Board().FindCell(spring, 56);
	ASSERT_TRUE(well->HasItem());
	const int experience = MetaDataManager::MetaXP().Value(), playersOwn = DataManager::XP().Value();
	well->Item()->OnItemClicked();
	EXPECT_EQ(well->Item()->GetSaveData()["HarvestCount"], 2);
	EXPECT_TRUE(well->Item()->GetSaveData().contains("EndDate"));

	// It is ripe again when the player comes back, and has paid once.
	Restart(TimeSpan::FromMinutes(10));
	well = Board().FindCell(spring, 56);
	// Ten minutes are longer than the well needs: the saved EndDate is gone after loading.
	EXPECT_FALSE(well->Item()->GetSaveData().contains("EndDate"));
	const int paid = MetaDataManager::MetaXP().Value() - experience;
	EXPECT_GT(paid, 0);
	Restart();
	// A second restart without any time away must add nothing to what the harvest paid.
	EXPECT_EQ(MetaDataManager::MetaXP().Value() - experience, paid);
	// The map has its own experience, and the player's on the main board stays as it was.
	EXPECT_EQ(DataManager::XP().Value(), playersOwn);

	// One drop that is tapped brings all of them.
	MetaFeedManager* feeding = MetaFeedManager::Instance();
	const auto drop = ResourceManager::Instance()->FindItem("Water Drops 0");
	const size_t drops = Count("Water Drops 0");
	std::vector<BaseCell*> open = Board().FindItemCell(drop->id, 0);
	// Drops under the mist can't be collected, so they would spoil the expected sum.
	std::erase_if(open, [](const BaseCell* cell) { return cell->IsBlock(); });
	// At least three are needed, one for each drink below.
	ASSERT_GE(open.size(), 3u) << drops;
	open.front()->Item()->OnItemClicked();
	game.Run(3);
	const int water = feeding->GetIngredientSize();
	// One tap gathered all the open drops at one water each: with five of them, the stock is 5.
	EXPECT_EQ(water, int(open.size()));

	// The first basket takes three drinks.
	BaseItem* fawn = Board().FindCell(spring, 48)->Item();
	for (int drinks = 1; drinks <= 3; ++drinks) {
		EXPECT_FALSE(feeding->IsRewardAvalible());
		// 16 seconds are enough for the fawn to drink again. With 5 water the stock goes 4, 3, 2,
		// as the second click of each round takes nothing.
		game.Run(16);
		fawn->OnItemClicked();
		// It has had enough for a while.
		fawn->OnItemClicked();
		EXPECT_EQ(feeding->GetIngredientSize(), water - drinks);
	}
	EXPECT_TRUE(feeding->IsRewardAvalible());
	EXPECT_EQ(feeding->MaxPoint(), feeding->config.maxPoint);
	feeding->GiveReward();
	EXPECT_FALSE(feeding->IsRewardAvalible());
	// The reward was given but not yet collected. It has to come back from the record as exactly
	// one bubble.
	Restart();
	ASSERT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	RewardBubbleHelper::Instance()->Bubbles().front()->OnClick();
	// Blocked cells are left out, so the item that is found is one the player can reach.
	EXPECT_EQ(std::ranges::count_if(Board().GetAllItems(), [](const BaseItem* item) { return item->itemID == 108 && !item->MyCell()->IsBlock(); }), 1);
}

// A visit is done when the wells are emptied and no drop lies on open land. The two conditions are
// met one after the other, and time away then undoes the first.
TEST_F(MapGameTest, AVisitEndsWithTheWater) {
	const int drops = ResourceManager::Instance()->FindItem("Water Drops 0")->id;
	// Clicking the open items that hold rewards empties the wells onto the board.
	for (BaseItem* item : Board().GetAllItems())
		if (!item->MyCell()->IsBlock() && item->GetComponent<PendingRewards>())
			item->OnItemClicked();
	game.Run(1);
	EXPECT_FALSE(Visit::isDone) << "it lies about";
	// The drops are taken off the board directly, without being collected. Those under the mist
	// stay and don't hold the visit open.
	for (BaseCell* cell : Board().GetUnlockCell())
		if (cell->HasItem() && cell->Item()->itemID == drops)
			cell->RemoveItem();
	game.Run(1);
	EXPECT_TRUE(Visit::isDone);
	EXPECT_TRUE(game.IsVisible("next-goal/Time"));
	game.Leave(TimeSpan::FromMinutes(10));
	game.Run(1);
	EXPECT_FALSE(Visit::isDone) << "the wells are full again";
}

TEST_F(MapGameTest, AHabitatBringsAKeyAndTheKeyDrivesTheMistAway) {
	EXPECT_TRUE(Keys().empty());
	const int coins = DataManager::Coin().Value();
	LevelUp();
	ASSERT_EQ(Keys().size(), 1u);
	EXPECT_TRUE(Keys().front()->Object().IsActive());
	EXPECT_GT(DataManager::Coin().Value(), coins);
	// The level alone brings the key but doesn't open the lagoon, which still waits for its
	// animal.
	EXPECT_FALSE(Board().IsUNlockArea(lagoon));
	Restart();
	ASSERT_EQ(Keys().size(), 1u) << "each habitat brings one";

	// A tap on the mist tells what drives it away.
	const auto tapMist = [&] {
		const MetaCell& cell = *MetaAreaUnlockerKeyHelper::NextCells().front();
		CameraMovement::Instance()->SetCameraPosition(cell.Position());
		game.Run(1);
		game.Tap(cell.Object());
		game.Run(0.8f);
	};
	tapMist();
	EXPECT_TRUE(game.Shows("A golden key drives the mist away. Tap it!"));
	const size_t fogged = FoggedCells();
	// Kept from before the key is used: afterwards NextCells names other cells, and the size is
	// needed for the count after the restart.
	const std::vector<MetaCell*> next = MetaAreaUnlockerKeyHelper::NextCells();
	for (const MetaCell* cell : next)
		EXPECT_EQ(cell->GetHealPriority(), 1);
	Keys().front()->OnClick();
	EXPECT_TRUE(Keys().empty());
	game.Run(3);
	tapMist();
	EXPECT_TRUE(game.Shows("The next golden key comes at level 5."));
	Restart();
	EXPECT_TRUE(Keys().empty());
	// Just the cells that were next are cleared, and they stay clear: 40 in the mist with 6 next
	// would leave 34.
	EXPECT_EQ(FoggedCells(), fogged - next.size());
	EXPECT_TRUE(GameMode::Current().record->discovery.IsTypeDiscovered(ResourceManager::Instance()->FindItem("Maples 0")->id));

	// Without mist, a key is kept.
	while (!MetaAreaUnlockerKeyHelper::NextCells().empty()) {
		MetaAreaUnlockerKeyHelper::Instance()->GetEmptyKeyObject({});
		Keys().front()->OnClick();
	}
	// One key more than the mist needs: clicking it must not use it up.
	MetaAreaUnlockerKeyHelper::Instance()->GetEmptyKeyObject({})->OnClick();
	EXPECT_EQ(Keys().size(), 1u);
}

// Whichever comes first, the level or the animal.
TEST_F(MapGameTest, TheAnimalMovesIntoItsHabitatOnce) {
	for (const bool isAnimalFirst : {true, false}) {
		SCOPED_TRACE(isAnimalFirst);
		if (!isAnimalFirst) {
			// The second round begins the map anew. The emptied data is saved before the restart,
			// or the old progress would be loaded again, and then the level comes before the duck.
			MetaDataManager::Instance()->SetPlayerDataNull();
			MetaDataManager::Instance()->SavePlayerData();
			MetaDataManager::MetaPlayerLevel().SetValue(0);
			Restart();
			LevelUp();
		}
		Put("Ducks 3");
		game.Run(1);
		// With the animal first, the land stays closed until LevelUp below. With the level first,
		// the duck opens it within the second.
		EXPECT_EQ(Board().IsUNlockArea(lagoon), !isAnimalFirst);
		if (isAnimalFirst)
			LevelUp();
		game.Run(6);
		ASSERT_TRUE(Board().IsUNlockArea(lagoon));
		EXPECT_EQ(Count("Ducks 3"), 1u);
		// Taken after the move, so a restart or another duck that paid for it once more would
		// show.
		const int gems = DataManager::Gems().Value();
		Restart();
		game.Run(6);
		EXPECT_EQ(Count("Ducks 3"), 1u);
		EXPECT_EQ(DataManager::Gems().Value(), gems);
		// The duck is expected on one fixed cell of the lagoon, not just somewhere on the map.
		const BaseCell* home = Board().FindCell(lagoon, 101);
		ASSERT_TRUE(home->HasItem());
		EXPECT_EQ(home->Item()->itemID, ResourceManager::Instance()->FindItem("Ducks 3")->id);
		Put("Ducks 3");
		game.Run(6);
		EXPECT_EQ(DataManager::Gems().Value(), gems) << "only the first one moves in";
	}
}

TEST_F(MapGameTest, LandmarksAreExchangedAndNoneIsLostOrDoubled) {
	// Asks for the helper at each use, so no pointer from before a restart is kept.
	const auto landmarks = [] { return MetaLandmarkItemHelper::Instance(); };
	// What stands in the spring, or a default config when there is nothing. ASSERT_GE below relies
	// on that default having a negative id.
	const auto stands = [&] {
		const MetaLandmarkItem* here = landmarks()->Find(spring);
		return here ? ItemIdAndLevelConfig{here->itemID, here->level} : ItemIdAndLevelConfig();
	};
	const auto stored = [](const ItemIdAndLevelConfig& which) { return MetaLandmarkStorageManager::Instance()->GetItemCount(which.itemId, which.level); };
	const auto place = ResourceManager::Instance()->FindItem("Landmarks 6");
	const ItemIdAndLevelConfig gift{place->id, place->level}, first = stands();
	ASSERT_GE(first.itemId, 0);
	EXPECT_EQ(landmarks()->Find(spring)->Cells().size(), 4u);

	EXPECT_EQ(stored(gift), 0);
	// The level and the duck open new land together, and the land puts the landmark into the
	// storage: from 0 to 1.
	LevelUp();
	Put("Ducks 3");
	game.Run(6);
	EXPECT_EQ(stored(gift), 1) << "new land brings one";

	// Tried out, and not kept.
	for (const bool isKilled : {false, true}) {
		landmarks()->Exchange(*landmarks()->Find(spring));
		landmarks()->Try(gift);
		EXPECT_EQ(stands(), gift);
		isKilled ? Restart() : landmarks()->End(false);
		EXPECT_EQ(stands(), first);
		EXPECT_EQ(stored(gift), 1);
		EXPECT_EQ(stored(first), 0);
	}
	// The same trial, now confirmed. The two change places: the gift goes from 1 to 0 in the
	// storage and the first from 0 to 1, before and after a restart.
	landmarks()->Exchange(*landmarks()->Find(spring));
	landmarks()->Try(gift);
	game.Run(1);
	game.Tap("Popup/OK");
	for (const bool isRestarted : {false, true}) {
		if (isRestarted)
			Restart();
		EXPECT_EQ(stands(), gift);
		EXPECT_EQ(stored(gift), 0);
		EXPECT_EQ(stored(first), 1);
	}

	// Who lay there in an older game moves aside.
	const size_t pandas = Count("Pandas 3");
	const auto panda = ResourceManager::Instance()->FindItem("Pandas 3");
	const auto saved = std::make_shared<CellConfig>();
	saved->isCellLock = false;
	saved->itemData = {{"ItemID", panda->id}, {"Level", panda->level}};
	// Writes a panda straight into the record, on a cell that the landmark covers. Loading has to
	// settle the conflict: the landmark stays and the panda is found elsewhere, so the count rises
	// by one.
	GameMode::Current().record->SaveCellData(spring, landmarks()->Find(spring)->Cells().back()->cellId, saved);
	Restart();
	EXPECT_EQ(Count("Pandas 3"), pandas + 1);
	EXPECT_EQ(stands(), gift);
}

TEST_F(MapGameTest, BasketsHoldLittleOnesOfKnownKinds) {
	// Draws a table once, checks that each reward is a known kind at level 0, and returns how many
	// there are of each id.
	const auto kinds = [](const char* table) {
		std::map<int, int> counts;
		for (const RewardConfig& reward : RewardData::Draw(table)) {
			EXPECT_TRUE(MetaDataManager::Instance()->discovery.IsTypeDiscovered(reward.itemID)) << reward.itemID;
			EXPECT_EQ(reward.level, 0);
			++counts[reward.itemID];
		}
		return counts;
	};
	// The contents can differ from draw to draw, so the least number of kinds is checked on 20 of
	// them.
	for (int i = 0; i < 20; ++i) {
		const auto counts = kinds("wildlife basket 0");
		EXPECT_GE(counts.size(), 3u);
	}
	int all = 0;
	// Here the sum over the kinds matters, not how the 15 are spread.
	for (const auto& [id, count] : kinds("wildlife basket 1"))
		all += count;
	EXPECT_EQ(all, 15);
}
