/*
 * Writes faulty JSON to a file, has the game's loaders read it, and compares the mistakes they
 * collect, word by word and in order. MistakesIn does this for chains, reward tables and boards
 * alike; the caller only hands it the text and the loader. The list of mistakes is shared by all
 * readers, so it is emptied before each read and again after each test. The last test plays on a
 * board without any area.
 */
#include "TestBoard.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

#include <fstream>

// What designers get wrong is told with its file and place, and the game goes on.
struct ContentMistakesTest : testing::Test {
	TestBoard board{"e"};
	std::string file = std::string(getenv("XDG_DATA_HOME")) + "/content.json";

	// Keeps the expected messages out of the log. It is set after the fixture and its board were
	// built and taken away in TearDown, so it covers only the test's own body.
	void SetUp() override { logSink = [](const std::string&, bool) {}; }
	void TearDown() override {
		ContentFile::Mistakes().clear();
		logSink = nullptr;
	}

	// With what reads the file: all that is told, without the file's name.
	template <class Read> std::vector<std::string> MistakesIn(const std::string& text, Read read) {
		// The stream is a temporary that closes at the end of this statement, so the whole text is
		// in the file before read opens it.
		std::ofstream(file) << text;
		ContentFile::Mistakes().clear();
		read();
		std::vector<std::string> found = ContentFile::Mistakes();
		for (std::string& mistake : found) {
			EXPECT_TRUE(mistake.starts_with(file + ": ")) << mistake;
			// Cuts off the path and the two signs of ": ", so that "Hats.id: ..." is left to
			// compare.
			mistake.erase(0, file.size() + 2);
		}
		return found;
	}
	using Mistakes = std::vector<std::string>;
};

TEST_F(ContentMistakesTest, Chains) {
	// One mistake doesn't end the reading: three chains give four messages, two of them from the
	// settings of the same level.
	EXPECT_EQ(MistakesIn(R"({
		"Hats": {"id": 0, "levels": [{"name": "Hat"}]},
		"Boots": {"id": 9001, "kind": "ChestItme", "levels": [{"name": "Boot"}]},
		"Boxes": {"id": 9002, "kind": "ChestItem", "levels": [{"name": "Box", "settings": {"gemms": 2, "coins": "many"}}]}})",
						 [&] { ResourceManager::Instance()->LoadChains(file); }),
			  (Mistakes{"Hats.id: expected a number of its own; Coins has 0, too", "Boots.kind: expected a kind of item, not ChestItme",
						"Boxes.levels[0].settings: there is no member \"gemms\"",
						"Boxes.levels[0].settings.coins: expected a whole number, found \"many\""}));
	// The chain that claimed the taken number 0 has not replaced the coins.
	EXPECT_EQ(ResourceManager::Instance()->GetItemName(0, 0), "Copper Coin");
}

TEST_F(ContentMistakesTest, RewardTables) {
	// The first rule is right and gives no message, so the mistakes begin at index 1. The misspelt
	// member of the third rule doesn't keep its items from being checked.
	EXPECT_EQ(MistakesIn(R"({"box 0": [{"rule": "FixItemReward", "items": [{"item": "Eggs 0"}]},
									   {"rule": "FixedItemReward"},
									   {"rule": "RandomItemReward", "cuont": [1, 2], "items": [{"item": "Egg 0"}]}]})",
						 [&] { ResourceManager::Instance()->LoadRewardTables(file); }),
			  (Mistakes{"box 0[1].rule: expected a reward rule, not FixedItemReward", "box 0[2]: there is no member \"cuont\"",
						"box 0[2].items: expected name and level of a chain, not Egg 0"}));
}

TEST_F(ContentMistakesTest, Boards) {
	const auto read = [&] { BoardMap::Read(file); };
	// A board without mistakes comes first: it shows that the messages below aren't given for
	// sound content.
	EXPECT_EQ(MistakesIn(R"({"areas": [{"id": 1, "open": true, "map": ["e.~"], "items": {"e": "Eggs 0"}}]})", read), Mistakes{});
	// The order of the messages isn't that of the text. The sign that stands twice comes before
	// all others, and the kinds of keyHelp.make come after the areas.
	EXPECT_EQ(MistakesIn(R"({
		"keyHelp": {"colect": [], "make": [{"kind": "FindNothing"}, {"kind": "FindSpecificItemTypeQuest", "item": "Eggs 0"}]},
		"areas": [
			{"id": 1, "ground": "gras", "map": ["e?"], "items": {"e": "Eggs 0", "e": "Eggs 1", "f": "Flour 0"}},
			{"id": 1, "map": ["  "], "kind": "AreaUnlocker"},
			{"id": 2, "at": [5, 0], "map": ["."], "unlock": {"keys": 1, "levle": 2}}]})",
						 read),
			  (Mistakes{"areas[0].items.e: stands there twice", "keyHelp: there is no member \"colect\"",
						"areas[0].ground: expected one of grounds.json, not gras",
						"areas[0].unlock: expected what it takes to open this land",
						"areas[0].items.f: expected name and level of a chain, not Flour 0",
						"areas[0].map: expected signs that items or cells explains, not ?", "areas[1].id: expected a number of its own",
						"areas[1].kind: expected a kind of area unlocker, not AreaUnlocker", "areas[1].unlock: expected what it takes to open this land",
						"areas[1].map: expected at least one cell", "areas[2].unlock: there is no member \"levle\"",
						"areas[2].unlock.character: expected the friend who has to be found first, or -1 for land that is still to come", "areas: expected one that is open from the start",
						"keyHelp.make[0].kind: expected a find action, not FindNothing",
						"keyHelp.make[1]: there is no member \"item\""}));
}

TEST(EmptyBoardTest, ABoardThatCantBeReadIsEmptySky) {
	TestBoard empty(std::vector<AreaMap>{});
	empty.game->Run(1);
	// A drag with no cell anywhere under the finger must pass without harm.
	empty.game->Drag(Vec2{500, 900}, Vec2{200, 400});
	empty.game->Run(1);
	EXPECT_TRUE(AreaManager::Instance()->GetUnlockCell().empty());
}
