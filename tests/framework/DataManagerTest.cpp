/*
 * Checks the player's record from the call that saves something to the text on the device and
 * back. A save changes the record in memory and announces the row that changed; the text reaches
 * the stored settings as the game runs, so tests run it before they read or restart. The main
 * board and the map each have a manager with a record of its own. Damaged texts, the write switch,
 * the wipe and values of single features build on the same path.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "engine/store/StoredSettings.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/Saved.h"
#include "framework/data/SavedRecord.h"

#include <gtest/gtest.h>

struct DataManagerTest : testing::Test {
	// The managers are made by the game's set-up function and not by the fixture, so they are
	// there again after a restart.
	HeadlessGame game{[](Engine& engine) {
		engine.scenes.ActiveScene().AddChild("Data", [](SceneObject& data) {
			data.AddComponent<DataManager>();
			data.AddComponent<MetaDataManager>();
		});
	}};
	Tracked listener;
	// The rows that changed.
	std::string rows;

	DataManagerTest() {
		// The event is static and hears both records. The area is added just for sections made of
		// cells, as in "Area-7".
		BoardRecord::onSectionChange.Add(&listener, [this](const BoardRecord* board, const DataSection& section, int areaId) {
			rows += board->Row(section) + (section.HasCells() ? std::to_string(areaId) : std::string()) + " ";
		});
	}
	// Looked up anew at each call, so no test has to keep a pointer across a restart.
	static DataManager& Data() { return *DataManager::Instance(); }
	static std::shared_ptr<CellConfig> Cell(int itemId) {
		return std::make_shared<CellConfig>(CellConfig{false, 0, {{"ItemID", itemId}, {"Level", 1}}});
	}
	std::string Saved(const char* key) {
		// Without this run the settings could still hold the text from before the last save.
		game.Run();
		return StoredSettings::Main().GetString(key);
	}
};

TEST_F(DataManagerTest, ANewRecordHasAllMembersInOrder) {
	EXPECT_EQ(Saved("PlayerData"), "");
	Data().SavePlayerData();
	// Compared as one text, so a renamed key or a moved member fails here. The keys are what
	// stored records are read by, so even the oddly spelled ones have to stay.
	EXPECT_EQ(Saved("PlayerData"),
			  R"({"cellData":{},"mineData":{},"castleData":{},"bubbleData":[],"passiveEventData":{},)"
			  R"("passiveEventPoint":{},"otherData":{},"otherGameSaveRewardBubble":null,"seasonalEventCloverData":[],)"
			  R"("seasonalEventData":{},"unlockArea":[],"energyShopData":null,"marketData":null,"extraWorkerData":null,)"
			  R"("iapOfferDataConfig":null,"piggyBankData":null,"leaderboardCurrentLeauge":0,)"
			  R"("leaderBoardServerData":{"allTimeHighestLeauge":0,"currentRank":0},"discoveries":{},"inventory":{},"features":{}})");
}

TEST_F(DataManagerTest, WhatFeaturesSaveOutlivesAKilledGame) {
	const auto cell = Cell(3);
	Data().SaveCellData(7, 12, cell);
	EXPECT_EQ(Data().GetCellData(7, 12), cell);
	game.Run();
	// The record holds this very object, so it sees the change at once; saving it again is what
	// announces it. After the restart the cell has level 2.
	cell->itemData["Level"] = 2;
	Data().SaveCellData(7, 12, cell);
	Data().SaveCellData(7, 13, Cell(4));
	Data().AddToUnlockArea(7);
	Data().AddToUnlockArea(7);
	Data().AddInventory(5, 3);
	Data().AddInventory(5, -1);
	Data().SaveEntry("mineData", "2", {{"Left", 4}});
	Data().SaveEntry("castleData", "1", {{"Left", 4}});
	Data().RemoveEntry("castleData", "1");
	Data().SaveSection("marketData", "{\"slots\":\"\xc3\xa4\"}");
	Data().SaveSection("leaderboardCurrentLeauge", 3);
	MetaDataManager::Instance()->SaveCellData(7, 1, Cell(95));
	DataManager::Coin().Add(20);
	// Unlocking the area twice is announced twice but stored once. Removing the castle entry adds
	// no row, so Castle stands here a single time.
	EXPECT_EQ(rows, "Area-7 Area-7 Area-7 UnloackArea UnloackArea Inventory Inventory Mine Castle Market "
					"LeaderboardLeaugeNum MetaArea-7 ");
	// A killed game can't save on its way out, so the record has to be written before.
	game.Run();
	game.Restart({}, true);

	EXPECT_EQ(ToText(*Data().GetCellData(7, 12)),
			  R"({"isCellLock":false,"healCount":0,"itemData":{"ItemID":3,"Level":2}})");
	EXPECT_TRUE(Data().GetCellData(7, 13));
	EXPECT_FALSE(Data().GetCellData(7, 14));
	EXPECT_FALSE(Data().GetCellData(8, 12));
	EXPECT_EQ(Data().GetSection("unlockArea"), Json({7}));
	EXPECT_TRUE(Data().IsAreaUnlock(7));
	EXPECT_EQ(Data().GetInventory(5), 2);
	EXPECT_EQ(Data().GetInventory(6), 0);
	EXPECT_EQ(Data().GetEntry("mineData", "2"), Json({{"Left", 4}}));
	EXPECT_TRUE(Data().GetEntry("castleData", "1").is_null());
	EXPECT_EQ(Data().GetText("marketData"), "{\"slots\":\"\xc3\xa4\"}");
	EXPECT_EQ(Data().GetSection("leaderboardCurrentLeauge"), 3);
	EXPECT_EQ(DataManager::Coin().Value(), 120);
	EXPECT_EQ(GameMode::Current().record, &Data());
	// The map's cells are written without the healCount that the main record's have.
	EXPECT_TRUE(Saved("MetaPlayerData").starts_with(
		R"({"cellData":{"7":{"1":{"isCellLock":false,"itemData":{"ItemID":95,"Level":1}}}},"discoveries":{})"));
}

TEST_F(DataManagerTest, BubblesAreReplacedAppendedAndRemovedByIndex) {
	// -1 appends, and so does an index equal to the length, such as 1 for a list of one; 0
	// replaces the first. Removing at 9 or -1 leaves the list alone but is still announced.
	const struct {
		int index;
		const char *value, *list;
	} cases[] = {{-1, "a", R"(["a"])"},			  {1, "b", R"(["a","b"])"},		{0, "c", R"(["c","b"])"},
				 {9, nullptr, R"(["c","b"])"},	  {-1, nullptr, R"(["c","b"])"}, {0, nullptr, R"(["b"])"}};
	for (const auto& c : cases) {
		rows.clear();
		if (c.value)
			Data().SaveBubbleData(c.index, c.value);
		else
			Data().RemoveBubbleData(c.index);
		EXPECT_EQ(JsonText(Data().GetAllBubbleData()), c.list);
		EXPECT_EQ(rows, "Bubble- ");
	}
}

TEST_F(DataManagerTest, SeasonPassesKeepTheirRecord) {
	Data().SaveEntry("seasonalEventData", "Spring", {{"isPassBuy", true}});
	EXPECT_EQ(rows, "SeasonalEvent ");
	EXPECT_EQ(JsonText(Data().GetEntry("seasonalEventData", "Spring")), R"({"isPassBuy":true})");
	EXPECT_EQ(Data().GetSeasonalEventItemIds(), std::vector<std::string>{"Spring"});
	Data().RemoveEntry("seasonalEventData", "Spring");
	EXPECT_TRUE(Data().GetSeasonalEventItemIds().empty());
}

TEST_F(DataManagerTest, DamagedTextIsKeptAndTheGameGoesOn) {
	// A text that is cut off or isn't an object gives an empty record. Where just one section or
	// cell is bad the inventory still comes through with 2. A null section and an unknown one
	// don't count as damage.
	const struct {
		const char* text;
		bool isDamaged;
		int inventory;
	} cases[] = {
		{R"({"cellData":{"7":{"12":)", true, 0},
		{"[]", true, 0},
		{R"({"mineData":[],"inventory":{"5":2}})", true, 2},
		{R"({"cellData":{"7":{"12":{"isCellLock":true},"x":{}}},"inventory":{"5":2}})", true, 2},
		{R"({"cellData":{"7":7},"inventory":{"5":2}})", true, 2},
		{R"({"cellData":{"7":{"1":{"itemData":{"ItemID":"3","Level":1}}}},"inventory":{"5":2}})", true, 2},
		{R"({"mineData":null,"futureData":{"a":1},"inventory":{"5":2}})", false, 2},
		{R"({"unlockArea":[1]})", false, 0},
	};
	for (const auto& c : cases) {
		SCOPED_TRACE(c.text);
		// Also removes the copy kept in the round before, which the search below would otherwise
		// find.
		StoredSettings::Main().DeleteAll();
		StoredSettings::Main().SetString("PlayerData", c.text);
		StoredSettings::Main().Flush();
		game.Restart();
		EXPECT_EQ(Data().GetInventory(5), c.inventory);
		// Makes the game write the record again, over the damaged text, so that the copy is the
		// last place to find it.
		Data().AddInventory(5, 1);
		game.Run();
		std::string kept;
		for (const std::string& key : StoredSettings::Main().Keys())
			if (key.starts_with("PlayerData_Damaged_"))
				kept = StoredSettings::Main().GetString(key);
		EXPECT_EQ(kept, c.isDamaged ? c.text : "");
		// A section this game doesn't know has to survive the rewrite, or an older game would
		// erase what a newer one saved.
		EXPECT_EQ(Saved("PlayerData").find("futureData") != std::string::npos, std::string(c.text).find("futureData") != std::string::npos);
	}
}

TEST_F(DataManagerTest, ADamagedDiscoveryIsMadeAnew) {
	for (const char* entry : {"7", "[]", "\"x\"", "null"}) {
		// Doubled braces are fmt's way to write one; for 7 the text is {"discoveries":{"5":7}}.
		StoredSettings::Main().SetString("PlayerData", fmt::format(R"({{"discoveries":{{"5":{}}}}})", entry));
		StoredSettings::Main().Flush();
		game.Restart();
		Data().discovery.AddToDiscovery(5, 1, {});
		EXPECT_EQ(JsonText(Data().GetSection("discoveries")), R"({"5":{"1":false}})");
	}
}

TEST_F(DataManagerTest, WhileTheWriteSwitchIsOffTheDeviceKeepsTheOlderRecord) {
	Data().AddInventory(5, 1);
	DataManager::Gems().SetValue(7);
	PlayerPrefbsHelper::SetSaveData(false);
	Data().AddInventory(5, 1);
	DataManager::Gems().SetValue(9);
	game.Run();
	// Memory goes on with 2 while the device stays at 1, and the 7 gems stay there as well.
	// SaveAllData then writes although the switch is still off.
	EXPECT_EQ(Data().GetInventory(5), 2);
	EXPECT_EQ(JsonText(Data().GetLocalSavePlayerData()->Get("inventory")), R"({"5":1})");
	EXPECT_EQ(Data().GetCurrencyData().gems, 7);
	PlayerPrefbsHelper::SaveAllData();
	EXPECT_EQ(JsonText(Data().GetLocalSavePlayerData()->Get("inventory")), R"({"5":2})");
}

TEST_F(DataManagerTest, AfterTheWipeTheOldBoardSavesNothing) {
	Data().SaveCellData(7, 12, Cell(3));
	Data().SetCutScenePlayed(true);
	game.Run();
	Data().ClearAllDataAndRestartGame();
	// The old board is still alive after the wipe and goes on saving. None of it may reach the
	// device, or the wiped player would be back at the next start; after the restart saving works
	// again.
	Data().SaveCellData(7, 12, Cell(3));
	DataManager::Coin().Add(500);
	game.Run();
	EXPECT_FALSE(StoredSettings::Main().Has("PlayerData"));
	game.Restart();
	EXPECT_FALSE(Data().GetCellData(7, 12));
	EXPECT_EQ(DataManager::Coin().Value(), 100);
	EXPECT_FALSE(Data().IsCutScenePlayed());
	Data().SaveCellData(7, 12, Cell(3));
	EXPECT_NE(Saved("PlayerData"), "");
}

TEST_F(DataManagerTest, RecordsBesideTheMainOne) {
	EXPECT_TRUE(Data().GetLocalSaveQuestData().is_null());
	Data().SaveQuestDataToLocalData({{"completeQuestCount", 2}});
	EXPECT_EQ(JsonText(Data().GetLocalSaveQuestData()), R"({"completeQuestCount":2})");

	const Json tasks = {{"taskData", {{"1", "state"}}}, {"dailyTaskDataConfig", {{"currentProgressIndex", 1}}}};
	Data().SaveDailyTaskToLocalData(tasks);
	EXPECT_EQ(Data().GetLocalSavedDailyTaskData(), tasks);
	Data().RemoveLocalDailyTaskData();
	// Removing the daily tasks empties their configuration but keeps the state of the tasks.
	EXPECT_EQ(JsonText(Data().GetLocalSavedDailyTaskData()), R"({"taskData":{"1":"state"},"dailyTaskDataConfig":{}})");

	Data().SaveTutorialDataToLocalData({3, 4, true, 1});
	EXPECT_TRUE(Data().IsTutorialComplete());
	EXPECT_EQ(Data().GetLocalSaveTutorialData().tutorialStep, 4);
	// Each manager keeps its own tutorial, so finishing the one on the main board doesn't finish
	// the map's.
	EXPECT_FALSE(MetaDataManager::Instance()->IsTutorialComplete());
	Data().RemoveLocalTutorialData();
	EXPECT_EQ(ToText(Data().GetLocalSaveTutorialData()),
			  R"({"tutorialId":0,"tutorialStep":0,"isTutorialPlayed":false,"tutorialVersion":0})");
}

// The initial values are what a reader gets when nothing was saved or the text can't be read,
// hence the 3 in the tests below.
struct SavedThing {
	int amount = 3;
	std::string name;
};
JSON_FIELDS(SavedThing, amount, name)

TEST_F(DataManagerTest, AValueKnowsWhoseItIs) {
	// A text of its own section, and something new that shares one; both travel with the account.
	for (const char* name : {"marketData", "somethingNew"}) {
		::Saved<SavedThing> ofMain{name}, everywhere{name, ofPlayer}, ofMap{name};
		EXPECT_FALSE(ofMain.WasSaved());
		EXPECT_EQ(ofMain->amount, 3);
		rows.clear();
		ofMain.Change([](SavedThing& thing) { thing.amount = 5; });
		// A name that is a section of the record is announced under its own row; other names share
		// the features section.
		EXPECT_EQ(rows, name == std::string("marketData") ? "Market " : "Features ");
		GameMode::Current().record = MetaDataManager::Instance();
		// Made while the main record was current, yet it reads the map's: the record is looked up
		// on use, not on construction. With ofPlayer the value stays with the main one and still
		// gives 5.
		EXPECT_EQ(ofMap->amount, 3);
		ofMap.Set({7, "map"});
		EXPECT_EQ(everywhere->amount, 5);
		// The leading colons are needed because inside the fixture Saved means its own function.
		EXPECT_EQ(::Saved<SavedThing>{name}->name, "map");
		GameMode::Current().record = &Data();
		EXPECT_EQ(::Saved<SavedThing>{name}->amount, 5);
		ofMain.Forget();
		EXPECT_FALSE(::Saved<SavedThing>{name}.WasSaved());
	}
	// What can't be read isn't lost.
	Data().SaveSection("marketData", "{broken");
	EXPECT_EQ(::Saved<SavedThing>{"marketData"}->amount, 3);
	// The key ends in the time of the reading, so the clock must not move between the read and
	// this lookup.
	const auto copy = [](const std::string& name) { return PlayerPrefbsHelper::GetString(name + "_Damaged_" + Clock::Now().ToText()); };
	EXPECT_EQ(copy("marketData"), "{broken");
	PlayerPrefbsHelper::SetString("balloons", "{torn");
	// The extra parentheses keep the macro from splitting its arguments at the comma inside the
	// braces.
	EXPECT_EQ((::Saved<SavedThing>{"balloons", besideBoard}->amount), 3);
	EXPECT_EQ(copy("balloons"), "{torn");
	PlayerPrefbsHelper::SetString("MailData", "[1, 2");
	EXPECT_TRUE(ReadRecord<std::vector<int>>("MailData").empty());
	EXPECT_EQ(copy("MailData"), "[1, 2");
}
