/*
 * Checks a key-value store that has two layers: a cache, which the plain getters and setters use,
 * and the saved data behind it, which the GetSaved getters and HasKey look at. SetSaveData decides
 * whether a set reaches the saved layer at once. Both the switch and the cache are static, so the
 * fixture turns saving on before each test.
 */
#include "engine/app/HeadlessGame.h"
#include "framework/PlayerPrefbsHelper.h"

#include <fstream>
#include <gtest/gtest.h>

using Store = PlayerPrefbsHelper;

struct PlayerPrefbsHelperTest : testing::Test, Tracked {
	HeadlessGame game;

	PlayerPrefbsHelperTest() { Store::SetSaveData(true); }
	static std::filesystem::path Write(const std::string& content) {
		const std::filesystem::path file = Engine::DataFolder() / "import.txt";
		std::ofstream(file) << content;
		return file;
	}
};

TEST_F(PlayerPrefbsHelperTest, WhatIsCachedWins) {
	EXPECT_EQ(Store::GetInt("Tries", 5), 5);
	// The first call cached its default 5, so the default 7 no longer counts. A cached default is
	// not a saved key.
	EXPECT_EQ(Store::GetInt("Tries", 7), 5);
	EXPECT_FALSE(Store::HasKey("Tries"));

	Store::SetInt("Both", 1);
	Store::GetString("Both", "text");
	// One name can be cached as a number and as a text, and deleting it must clear both.
	Store::DeleteKey("Both");
	EXPECT_EQ(Store::GetInt("Both", 2), 2);
	EXPECT_EQ(Store::GetString("Both", "new"), "new");
}

TEST_F(PlayerPrefbsHelperTest, WithTheSwitchOffOnlyTheCacheChanges) {
	std::string record = "old";
	Store::SetInt("Coin", 1);
	// A function is passed instead of the text, so that the text is made only when it is needed.
	Store::SetString("Record", [&] { return record; });
	Store::SetSaveData(false);
	record = "new";
	Store::SetInt("Coin", 3);
	Store::SetString("Record", [&] { return record; });
	EXPECT_EQ(Store::GetInt("Coin"), 3);
	EXPECT_EQ(Store::GetSavedInt("Coin"), 1);
	EXPECT_EQ(Store::GetString("Record"), "new");
	EXPECT_EQ(Store::GetSavedString("Record"), "old");

	// Writes the cache out although the switch is still off.
	Store::SaveAllData();
	EXPECT_EQ(Store::GetSavedInt("Coin"), 3);
	EXPECT_EQ(Store::GetSavedString("Record"), "new");
	game.Restart();
	EXPECT_EQ(Store::GetInt("Coin"), 3);
	EXPECT_EQ(Store::GetString("Record"), "new");
}

TEST_F(PlayerPrefbsHelperTest, ABigTextIsMadeOnceForAllChangesOfAFrame) {
	int made = 0;
	for (int i = 1; i <= 7; ++i)
		Store::SetString("Record", [&made, i] { return ++made, std::to_string(i); });
	game.Run();
	EXPECT_EQ(Store::GetSavedString("Record"), "7");
	EXPECT_EQ(Store::GetString("Record"), "7");
	// Seven sets in one frame leave one pending text, that of the last set, and reading it
	// afterwards must not make it again.
	EXPECT_EQ(made, 1);
}

TEST_F(PlayerPrefbsHelperTest, ListenersHearEverySet) {
	std::vector<int> heard;
	Store::onValueChange["Coin"].Add(this, [&] { heard.push_back(Store::GetInt("Coin")); });
	Store::SetInt("Coin", 4);
	Store::SetInt("Gem", 9);
	Store::SetSaveData(false);
	Store::SetInt("Coin", 4);
	Store::DeleteAllLocalSaveKey();
	Store::SetInt("Coin", 5);
	// Setting the same value counts, and so does a set that is not saved. The 5 is missing because
	// deleting the local keys also dropped the listeners.
	EXPECT_EQ(heard, (std::vector{4, 4}));
}

TEST_F(PlayerPrefbsHelperTest, ASealedStoreKeepsWhatWasRestored) {
	Store::SetString("PlayerData", "from the server");
	Store::DeleteAllKey();
	Store::Seal();
	Store::SetString("PlayerData", [] { return std::string("of the old board"); });
	Store::SetInt("Coin", 3);
	// Even the default of a read must not find its way into a sealed store.
	Store::GetInt("Gem", 50);
	Store::SaveAllData();
	Store::DeleteKey("PlayerData");
	EXPECT_EQ(Store::GetString("PlayerData"), "from the server");

	Store::Unseal();
	EXPECT_EQ(Store::GetSavedString("PlayerData"), "from the server");
	EXPECT_FALSE(Store::HasKey("Coin"));
	EXPECT_FALSE(Store::HasKey("Gem"));
	Store::SetInt("Coin", 4);
	EXPECT_EQ(Store::GetSavedInt("Coin"), 4);
}

TEST_F(PlayerPrefbsHelperTest, AnExportCanBeReadBack) {
	Store::SetInt("Coin", 12);
	Store::SetFloat("Zoom", 0.1f);
	Store::SetString("Name", "Jörg: \"…\"");
	Store::SetSaveData(false);
	Store::SetInt("Unsaved", 1);
	const std::filesystem::path file = Store::SaveDataInFile();
	// Windows allows no colon in file names, which a written time would easily bring in.
	EXPECT_EQ(file.filename().string().find(':'), std::string::npos);

	Store::DeleteAllLocalSaveKey();
	Store::SetInt("Later", 1);
	ASSERT_TRUE(Store::SaveDataToPrefabs(file));
	EXPECT_EQ(Store::GetSavedInt("Coin"), 12);
	EXPECT_EQ(Store::GetSavedFloat("Zoom"), 0.1f);
	EXPECT_EQ(Store::GetSavedString("Name"), "Jörg: \"…\"");
	EXPECT_FALSE(Store::HasKey("Unsaved"));
	EXPECT_EQ(Store::GetInt("Later"), 0);
}

TEST_F(PlayerPrefbsHelperTest, ABadImportChangesNothing) {
	Store::SetInt("Coin", 12);
	EXPECT_FALSE(Store::SaveDataToPrefabs("missing.txt"));
	// In turn: no JSON, no object, an inner text without its last brace, an object where a text
	// belongs, and good numbers beside a bad text. The last one shows that everything is checked
	// before anything is written.
	for (const char* content : {"", "[]", R"({"intPrefab":"{\"Coin\":1"})", R"({"intPrefab":{"Coin":1}})",
								R"({"intPrefab":"{\"Coin\":1}","stringPrefab":"{\"Name\":2}"})"}) {
		EXPECT_FALSE(Store::SaveDataToPrefabs(Write(content))) << content;
		EXPECT_EQ(Store::GetSavedInt("Coin"), 12);
	}
	EXPECT_TRUE(Store::SaveDataToPrefabs(Write(R"({"stringPrefab":"{\"Name\":\"Ann\"}"})")));
	// An import replaces the whole store, so a key the file lacks is gone.
	EXPECT_FALSE(Store::HasKey("Coin"));
}
