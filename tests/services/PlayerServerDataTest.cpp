/*
 * Checks how the game's save is cut into text rows for the account and put together again on
 * another device. Changes in DataManager and MetaDataManager queue rows in saveData, NextRows
 * gives those the account lacks, and Confirm records what has arrived. The way back is
 * SaveServerDataToLocal, which reads playerTitleData and either takes over the whole save or
 * leaves the device alone. No upload happens here: tests fill playerTitleData by hand and restart
 * the game to read back what was stored.
 */
#include "services/backend/PlayerServerData.h"

#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/store/StoredSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/backend/PlayfabManager.h"

#include <gtest/gtest.h>

struct PlayerServerDataTest : testing::Test {
	using Rows = std::map<std::string, std::string>;

	HeadlessGame game{[](Engine& engine) {
		engine.scenes.ActiveScene().AddChild("Data", [](SceneObject& data) {
			data.AddComponent<DataManager>();
			data.AddComponent<MetaDataManager>();
			data.AddComponent<PlayfabManager>();
		});
		// Rows are queued only for a known account, so without an id saveData would stay empty.
		PlayfabManager::playfabId = "Player";
	}};

	static DataManager& Data() { return *DataManager::Instance(); }
	static PlayfabManager& Account() { return *PlayfabManager::Instance(); }
	static PlayerServerData& Server() { return *Account().playerServerData; }
	static std::shared_ptr<CellConfig> Cell(int itemId) {
		return std::make_shared<CellConfig>(CellConfig{true, 0, {{"ItemID", itemId}}});
	}
	// Each bubble's text is that long.
	static Json Bubbles(int count, size_t size) { return std::vector<Json>(count, std::string(size - 2, 'x')); }
};

TEST_F(PlayerServerDataTest, AChangedSectionIsQueuedWhole) {
	// One changed cell queues the row of its whole area. Both boards have an area 4, and the
	// prefix "Meta" keeps their rows apart.
	Data().SaveCellData(4, 1, Cell(3));
	MetaDataManager::Instance()->SaveCellData(4, 1, Cell(95));
	Data().SaveSection("marketData", "{}");
	Data().SaveSection("leaderboardCurrentLeauge", 3);
	EXPECT_EQ(Server().saveData, (Rows{{"Area-4", R"({"1":{"isCellLock":true,"healCount":0,"itemData":{"ItemID":3}}})"},
									   {"MetaArea-4", R"({"1":{"isCellLock":true,"itemData":{"ItemID":95}}})"},
									   {"Market", "{}"},
									   {"LeaderboardLeaugeNum", "3"}}));
}

// A pending choice between two copies holds back even a forced row. Saving that is switched off
// holds back only rows that aren't forced. A missing account id, key or text stops a row in either
// case.
TEST_F(PlayerServerDataTest, SomeRowsAreHeldBack) {
	const struct {
		const char *player, *key, *text;
		bool isChoicePending, isSaving, forced, isQueued;
	} cases[] = {
		{"Player", "Mine", "{}", false, true, false, true},	  {"Player", "Mine", "{}", true, true, true, false},
		{"Player", "Mine", "{}", false, false, false, false}, {"Player", "Mine", "{}", false, false, true, true},
		{"", "Mine", "{}", false, true, true, false},		  {"Player", "", "{}", false, true, true, false},
		{"Player", "Mine", "", false, true, true, false},
	};
	for (const auto& c : cases) {
		Server().saveData.clear();
		PlayfabManager::playfabId = c.player;
		Account().dataSyncNeed = c.isChoicePending;
		PlayerPrefbsHelper::SetSaveData(c.isSaving);
		Server().SaveData(c.key, c.text, c.forced);
		// The pointer difference prints the index of the failing case.
		EXPECT_EQ(!Server().saveData.empty(), c.isQueued) << &c - cases;
	}
}

TEST_F(PlayerServerDataTest, LongListsTakeSeveralRows) {
	// Bubble text of up to 300,000 characters shares a row, with brackets and commas on top. Three
	// bubbles of 100,000 give 300,000 + 2 commas + 2 brackets = 300,004, and the seventh is left
	// alone with 100,002. An empty list still takes one row, "[]", so that it can replace an older
	// list.
	const struct {
		int count;
		size_t size;
		std::vector<size_t> chunks;
	} cases[] = {
		{0, 100, {2}},
		{1, 299'998, {300'000}},
		{2, 150'000, {300'003}},
		{7, 100'000, {300'004, 300'004, 100'002}},
	};
	for (const auto& c : cases) {
		std::vector<size_t> chunks;
		for (const std::string& text : PlayerServerData::GetBubbleSplitData(Bubbles(c.count, c.size)))
			chunks.push_back(text.size());
		EXPECT_EQ(chunks, c.chunks);
	}

	// The new list needs only row 0, so the leftover row 1 is emptied, or its bubble would come
	// back on another device. Row 2 is empty already and isn't sent again, and MetaBubble-1
	// belongs to the other board.
	Account().playerTitleData = {{"Bubble-0", "[1]"}, {"Bubble-1", "[2]"}, {"Bubble-2", "[]"}, {"MetaBubble-1", "[3]"}};
	Data().SaveBubbleData(0, "x");
	EXPECT_EQ(Server().saveData, (Rows{{"Bubble-0", R"(["x"])"}, {"Bubble-1", "[]"}}));
}

TEST_F(PlayerServerDataTest, AnotherDeviceGetsTheSameGame) {
	// Whatever sections there are.
	for (BoardRecord* board : {static_cast<BoardRecord*>(&Data()), static_cast<BoardRecord*>(MetaDataManager::Instance())})
		for (const DataSection& section : board->Sections()) {
			// The sample value has the same JSON type as the section's empty value but differs
			// from it, so a section that gets lost on the way shows up in the comparison.
			const Json empty = Json::parse(section.empty);
			if (section.form == DataSection::Text)
				board->SaveSection(section.field, "text");
			else if (section.form == DataSection::Value)
				board->SaveSection(section.field, empty.is_object() ? Json{{"7", 1}} : empty.is_array() ? Json::array({7}) : Json(7));
		}
	Data().SaveCellData(4, 1, Cell(3));
	Data().AddToUnlockArea(4);
	Data().SaveSection("marketData", "stock");
	// At three bubbles a row, 33 fill the rows 0 to 10, and "last" opens Bubble-11. Going past ten
	// matters because Rows is sorted as text, with Bubble-10 before Bubble-2, while the list must
	// come back in its own order.
	Data().SaveSection("bubbleData", Bubbles(33, 100'000));
	Data().SaveAt("bubbleData", -1, "last");
	Data().SaveQuestDataToLocalData({{"completeQuestCount", 2}});
	Data().SaveTutorialDataToLocalData({3, 4, true, 1});
	MetaDataManager::Instance()->SaveCellData(4, 1, Cell(95));
	DataManager::Coin().SetValue(12);
	PlayerPrefbsHelper::SetString("playerUsername", "Mia");
	PlayerPrefbsHelper::SetInt("CurrentRecipeIndex", 4);
	PlayerPrefbsHelper::SetFloat("Luck", 2);
	StoredSettings::Main().SetString("Language", "German");
	DataManager::Energy().SetValue(5, Clock::Now());
	game.Run();
	const std::string saved = StoredSettings::Main().GetString("PlayerData"), ofMap = StoredSettings::Main().GetString("MetaPlayerData");
	Server().saveData.clear();
	Server().PackLocalSaveData();
	Rows rows = Server().saveData;
	rows["Currency"] = ToText(Data().GetCurrencyData());
	EXPECT_TRUE(rows.contains("Bubble-11"));

	// From here on this is the other device, with a little progress of its own. The cell and
	// "Theirs" must give way to the account's save. The language is written straight to
	// StoredSettings and must stay, so it is neither sent nor replaced.
	StoredSettings::Main().DeleteAll();
	game.Restart();
	Data().SaveCellData(9, 9, Cell(9));
	PlayerPrefbsHelper::SetInt("Theirs", 1);
	StoredSettings::Main().SetString("Language", "Spanish");
	Account().playerTitleData = rows;
	SceneManager::SetCurrentScene("an island that may not be theirs");
	ASSERT_TRUE(Server().SaveServerDataToLocal());
	EXPECT_EQ(SceneManager::CurrentScene(), BuildInSceneName::GAMEPLAY_SCENE);
	// Only a new start shows that the save was written to the store and can be read from there.
	game.Restart();
	// Compared inside EXPECT_TRUE because the text is over three million characters long, and
	// EXPECT_EQ would print both sides on a failure.
	EXPECT_TRUE(StoredSettings::Main().GetString("PlayerData") == saved);
	EXPECT_EQ(StoredSettings::Main().GetString("MetaPlayerData"), ofMap);
	EXPECT_EQ(MetaDataManager::Instance()->GetCellData(4, 1)->itemData["ItemID"], 95);
	EXPECT_EQ(JsonText(Data().GetLocalSaveQuestData()), R"({"completeQuestCount":2})");
	EXPECT_TRUE(Data().IsTutorialComplete());
	EXPECT_EQ(DataManager::Coin().Value(), 12);
	EXPECT_EQ(PlayerPrefbsHelper::GetString("playerUsername"), "Mia");
	EXPECT_EQ(PlayerPrefbsHelper::GetInt("CurrentRecipeIndex"), 4);
	EXPECT_EQ(PlayerPrefbsHelper::GetFloat("Luck"), 2);
	EXPECT_FALSE(PlayerPrefbsHelper::HasKey("Theirs"));
	EXPECT_EQ(StoredSettings::Main().GetString("Language"), "Spanish");
	EXPECT_EQ(DataManager::Energy().Value(), 5);
}

TEST_F(PlayerServerDataTest, ADamagedRowLeavesTheDeviceAsItIs) {
	Data().AddInventory(5, 3);
	for (const char* key :
		 {"Area-4", "Bubble-0", "Mine", "LeaderboardLeaugeNum", "MetaInventory", "TutorialData", "Currency"}) {
		// The text breaks off in the middle of an object. One such row among good ones is enough
		// to refuse the save, whichever kind of section it belongs to, so all rows must be parsed
		// before the first is stored.
		Account().playerTitleData = {{"Castle", "{}"}, {"UnloackArea", "[]"}, {key, "{\"1\":"}};
		EXPECT_FALSE(Server().SaveServerDataToLocal()) << key;
	}
	game.Restart();
	EXPECT_EQ(Data().GetInventory(5), 3);
	// 100 coins is what a new game starts with.
	EXPECT_EQ(DataManager::Coin().Value(), 100);

	// A save that didn't arrive whole is none.
	Account().playerTitleData = {{"Castle", "{}"}};
	EXPECT_FALSE(Server().SaveServerDataToLocal());
	EXPECT_EQ(Data().GetInventory(5), 3);
}

TEST_F(PlayerServerDataTest, WhatWasDeletedHereDoesNotComeBackWithTheAccount) {
	PlayerPrefbsHelper::SetInt("Sold", 1);
	// "Sold" is the same on both sides and needs no sending. "Sold last week" exists only in the
	// account, so it was deleted here, and an empty text tells the account to remove its row.
	Account().playerTitleData = {{PlayerServerData::wholeMark, "{}"}, {"Store-Sold", "1"}, {"Store-Sold last week", "1"}};
	Server().PackLocalSaveData();
	const Rows rows = Server().NextRows();
	EXPECT_FALSE(rows.contains("Store-Sold"));
	ASSERT_TRUE(rows.contains("Store-Sold last week"));
	EXPECT_EQ(rows.at("Store-Sold last week"), "");
}

TEST_F(PlayerServerDataTest, WhatChangesWhileItIsSentIsSentAgain) {
	Server().SaveData("a", "x");
	Server().SaveData("b", "x");
	const Rows first = Server().NextRows();
	Server().SaveData("a", "newer");
	// Confirm goes by the rows that were sent, not by what is queued now. So "b" is done, while
	// "a" has changed since and stays queued as "newer".
	Server().Confirm(first);
	EXPECT_EQ(Server().NextRows(), (Rows{{"a", "newer"}}));
	// "x" is what the account got with the first rows, so going back to it cancels the change.
	Server().SaveData("a", "x");
	EXPECT_TRUE(Server().NextRows().empty()) << "the account has it";
}
