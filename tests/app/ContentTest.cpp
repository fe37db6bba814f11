/*
 * Makes a copy of the game's content inside a small installation of its own, damages that copy and
 * reads what the game's own checker prints about it. SetUp builds the installation anew for each
 * test and TearDown removes it, so no mistake reaches the next test. Change edits a file by
 * regular expression, Check runs the linked program as a child process and returns its output, and
 * Tells searches that output for one line that holds several parts. All edits have to be on disk
 * before Check is called, since the child process knows nothing but the files.
 */
#include "engine/core/ContentFolder.h"

#include <gtest/gtest.h>

#include <fstream>
#include <regex>

// The check itself is a test of its own, `wendlow --check-content`. Here, many mistakes are made at once in a copy of all
// content, each of them by itself, and the check has to tell each where it stands.
struct ContentTest : testing::Test {
	// An installed game reads what was installed with it.
	const std::filesystem::path build = std::filesystem::read_symlink("/proc/self/exe").parent_path(), installed = build / fmt::format("mistaken-{}", getpid()),
								content = installed / "share/wendlow/content";

	void SetUp() override {
		// The folder's name ends in the process id, so test processes that run side by side don't
		// disturb each other's copy.
		std::filesystem::create_directories(installed / "bin");
		// The recursive copy creates the content directory itself, but not the ones above it.
		std::filesystem::create_directories(content.parent_path());
		std::filesystem::copy(ContentFolder(), content, std::filesystem::copy_options::recursive);
		// A program started by a hard link finds installed/bin in /proc/self/exe, where a symbolic
		// link would lead it back to the build directory. Hard links need one file system, which
		// is why the installation lies inside build.
		std::filesystem::create_hard_link(build / "wendlow", installed / "bin/wendlow");
	}
	// The next test of this process uses the same path, and making the hard link would throw if
	// the old one were still there. The program in build stays, as only one of its two names goes.
	void TearDown() override { std::filesystem::remove_all(installed); }

	// A file that can't be opened gives an empty text, just like an empty file.
	std::string TextOf(const std::string& file) const {
		std::ostringstream text;
		text << std::ifstream(content / file).rdbuf();
		return text.str();
	}
	// The first place that fits.
	void Change(const std::string& file, const std::string& from, const std::string& to) const {
		// As `from` is a regular expression, brackets that are meant literally must be escaped in
		// it; in `to` they are plain, but a dollar sign would have a meaning.
		const std::string text = TextOf(file), changed = std::regex_replace(text, std::regex(from), to, std::regex_constants::format_first_only);
		// A row that no longer fits the content fails here, by name, and not later as a mistake
		// that the checker seems to have missed.
		EXPECT_TRUE(changed != text) << file << " has no " << from;
		// The temporary stream is closed at the end of this statement, so the child process finds
		// the whole text on disk.
		std::ofstream(content / file) << changed;
	}
	// None is let through.
	std::string Check() const {
		// Beside the content and not in it, where the checker would meet it as one more file.
		const std::string output = installed / "told.txt";
		// The quotes keep a path with spaces together, and the error stream follows the output
		// into the same file. An exit code of 0 would mean that the checker found nothing wrong.
		EXPECT_NE(0, std::system(fmt::format("'{}' --check-content >'{}' 2>&1", (installed / "bin/wendlow").string(), output).c_str()));
		std::ostringstream text;
		text << std::ifstream(output).rdbuf();
		return text.str();
	}
	// A line that holds all of them.
	static bool Tells(const std::string& told, const std::vector<std::string>& parts) {
		// The parts may stand in any order and are plain pieces of text, so "areas[" fits an area
		// of any number. Parts that are spread over two lines don't count.
		std::istringstream lines(told);
		for (std::string line; std::getline(lines, line);)
			if (std::ranges::all_of(parts, [&](const std::string& part) { return line.find(part) != std::string::npos; }))
				return true;
		return false;
	}
};

// One run of the checker has to tell all of these, so each change must leave its file readable as
// JSON: a file that can't be parsed would be told alone and hide the others.
TEST_F(ContentTest, EachMistakeIsToldWhereItStands) {
	struct Mistake {
		// The first three go to Change, with the file relative to the content. The line that is
		// expected must hold the file, the place and the what.
		const char *file, *from, *to, *place, *what;
	};
	// Rows are applied from top to bottom, each to the text that the rows before it left. For
	// example, "resetHour": 6 becomes 60, and a line with market.json, resetHour and "at most 23"
	// must follow.
	const Mistake mistakes[]{
			{"rewards.json", R"("item": "Eggs 0", "weight")", R"("item": "Egs 0", "weight")", "chest 0[1]", "Egs 0"},
			{"rewards.json", R"("chance": 50)", R"("chance": 4000)", "chest 0[2].chance", "at most 100"},
			{"chains.json", "\"silver coin\"", "\"silvr coin\"", "Coins.levels[1].picture", "silvr coin"},
			{"chains/castles.json", "\"meadow manor 1\"", "\"meadow manr 1\"", "Castles.levels[0].settings.stars", "meadow manr 1"},
			{"chains/castles.json", R"("at": \[20, 20\])", R"("at": [60, 60])", "Castles.levels[0].settings.at", "the sky"},
			{"boards/map.json", "\"animal\": \"Ducks 3\"", "\"animal\": \"Ducks 33\"", "areas[", "Ducks 33"},
			{"boards/main.json", R"("at": \[23, 16\])", R"("at": [20, 16])", "areas[1].at", "cover"},
			{"mapgame/animals.json", "\"Ducks\"", "\"Duks\"", "Bird", "Duks"},
			{"mapgame/landmarks.json", R"("cell": \d+)", R"("cell": 999)", "places[0].cell", "number of a cell"},
			{"quests.json", "\"from\": \"builder\"", "\"from\": \"bulider\"", "quests.1.from", "friends.json"},
			{"quests.json", "\"nextQuest\": 4", "\"nextQuest\": 444", "quests.3.nextQuest", "number of a quest"},
			{"quests.json", "\"Hatch a Chick\"", "\"Hatch a Chik\"", "quests.2.title", "texts.json"},
			{"quests.json", "\"targetCount\": 3", "\"targetCont\": 3", "quests.3", "targetCont"},
			{"texts/quests.json", R"("de": "[^"]*", )", "", "terms.", "in German"},
			{"texts/market.json", R"("de": ")", "\"de\": \"➜ ", "terms.", "➜"},
			{"stories.json", "\"animation\": \"hop\"", "\"animation\": \"hopp\"", "animation", "hopp"},
			{"tutorials.json", "\"orders\": \"orders\"", "\"orders\": \"ordres\"", "MainBoard.hidden.orders", "teaches"},
			{"events/calendar.json", "\"MergeRush\"", "\"MergeRusch\"", "points.letters.M", "events/points.json"},
			{"events/points.json", "\"energy\": 10", "\"energy\": -10", "MergeRush.stages[0].energy", "-10"},
			{"events/points.json", "\"points\": 240", "\"points\": -240", "MergeRush.stages[1].points", "more than 0"},
			{"events/points.json", "\"IapOfferID\": 40", "\"IapOfferID\": 41", "MergeRush.IapOfferID", "offers.json"},
			{"events/train.json", "\"wendlow.train.1\"", "\"wendlow.train.11\"", "iapId", "store.json"},
			{"energy-shop.json", "\"coinValue\"", "\"coinValu\"", "energyAdvancePackBuyConfigs", "coinValu"},
			{"spin-windows.json", "\"endTime\": 11", "\"endTime\": 5", "[0].endTime", "after"},
			{"sound-map.json", "\"coin\"", "\"coyn\"", "effects.Coin", "sounds.json"},
			{"islands.json", "\"energyOffer\": 51", "\"energyOffer\": 151", "Coral Bay.energyOffer", "offers.json"},
			{"credits.json", "\"role\"", "\"roll\"", "[0]", "roll"},
			// What kinds and buttons are called
			{"quests.json", "\"FindMergeableItem\"", "\"FindMergableItem\"", "findActions[", "FindMergableItem"},
			{"quests/wishes.json", R"("items": \["Mines 0")", R"("itmes": ["Mines 0")", "findActions[", "no member \"itmes\""},
			{"quests/wishes.json", "\"needs\": \"Mines 0\"", "\"needs\": \"Mine 0\"", ".needs", "Mine 0"},
			{"daily-tasks.json", "\"place\": \"market\"", "\"place\": \"markt\"", ".place", "markt"},
			{"ad-pass.json", "\"amount\"", "\"amuont\"", "tasks[2].action", "amuont"},
			{"notifications.json", "\"BuilderTimeNotify\"", "\"BulderTimeNotify\"", "[0].kind", "BulderTimeNotify"},
			{"events/boost-shop.json", "\"eventId\": 3", "\"eventId\": 33", "[1].eventId", "33"},
			{"remote/PremiumSpinConfig.json", R"("itemId": 20,\s*"level": 2)", R"("itemId": 20, "level": 22)", ".level", "Seeds have"},
			{"island/coral bay market.json", R"("items": \[)", R"("items": ["Eggs", )", "items[0]", "belongs to that board"},
			{"offers/islands.json", R"("offerId": \d+)", "\"offerId\": 3", "[0].offerId", "another one"},
			// Numbers
			{"level-rewards.json", "\"coins\": 40,", "\"coins\": 4000000,", "2.coins", "at most"},
			{"events/tourney.json", "\"40 energy\"", "\"4000000 energy\"", ".normal", "at most"},
			{"recipes.json", "\"timeInSeconds\": 20", "\"timeInSeconds\": 20000000", "Fireside Popcorn.timeInSeconds", "at most"},
			{"market.json", "\"resetHour\": 6", "\"resetHour\": 60", "resetHour", "at most 23"},
			{"mapgame/feeding.json", "\"maxPoint\": 16", "\"maxPoint\": 1", "maxPoint", "after firstPoint"},
	};
	for (const Mistake& mistake : mistakes)
		Change(mistake.file, mistake.from, mistake.to);
	// Not a row of the table, because the file that is changed isn't the one that is told: the
	// chest is renamed in rewards.json, and chains.json still asks for the old name.
	Change("rewards.json", "\"friends chest 1\"", "\"friends chset 1\"");
	// Readable JSON, but under a name that the game doesn't ask for.
	std::ofstream(content / "markett.json") << "{}";
	// The element is opened and not closed, so this is no complete picture.
	std::ofstream(content / "pictures/egg.svg") << "<svg>";

	const std::string told = Check();
	for (const Mistake& mistake : mistakes)
		EXPECT_TRUE(Tells(told, {mistake.file, mistake.place, mistake.what})) << mistake.file << ": " << mistake.to;
	EXPECT_TRUE(Tells(told, {"chains.json", "Friends' Chests.rewards", "friends chest 1"}));
	EXPECT_TRUE(Tells(told, {"markett.json", "nothing in the game"}));
	EXPECT_TRUE(Tells(told, {"pictures/egg.svg", "can't be read"}));
	if (HasFailure())
		std::cerr << told;
}

TEST_F(ContentTest, AFileThatCantBeReadIsAllThatIsTold) {
	// Without the comma, the file is no longer JSON.
	Change("chains.json", R"("id": 20,)", R"("id": 20)");
	// The whole output has to fit, and a dot doesn't match a line break: one line for the file and
	// one for the count. Mistakes that merely follow from the missing chains would add lines and
	// fail this.
	EXPECT_TRUE(std::regex_match(Check(), std::regex(R"(chains\.json: line \d+, column \d+: .*\n1 to mend.*\n)")));
	// Mended first, so that the second half has just one broken file again.
	Change("chains.json", R"("id": 20)", R"("id": 20,)");
	std::filesystem::remove(content / "texts.json");
	EXPECT_TRUE(std::regex_match(Check(), std::regex("texts\\.json: the file is missing or empty\\n1 to mend.*\\n")));
}

TEST_F(ContentTest, WhatNobodyCanReachIsTold) {
	// Only a habitat wishes for them.
	Change("chains/wildlife.json", R"(^\{)", R"({"Unicorns": {"id": 9999, "isOfMap": true, "levels": [{"name": "Mandarin Duck", "picture": "mandarin duck"}, {"name": "Mandarin Duck", "picture": "mandarin duck"}]},)");
	// The new chain is marked as one of the map, and now an area there asks for it.
	Change("boards/map.json", "\"Ducks 3\"", "\"Unicorns 1\"");
	Change("boards/coral bay.json", "\"Beach Friends 2\"", "\"Eggs 2\"");
	Change("boards/main.json", R"("level": 2,)", "\"level\": 199,");
	// The area now waits for its own number, 4 in place of 3.
	Change("boards/main.json", R"("keys": 10, "after": \[3\])", R"("keys": 10, "after": [4])");
	// This closes a ring: Duck Pond and Coral Coast each wait for the other, so neither can open.
	Change("boards/main.json", R"("keys": 5, "after": \[1\])", R"("keys": 5, "after": [10])");
	// Quest 5 is skipped, and nothing else leads to it.
	Change("island/coral bay quests.json", "\"nextQuest\": 5", "\"nextQuest\": 6");
	const std::string told = Check();
	// Seven lines are expected. The closing line that counts what is to mend makes the eighth in
	// the count below.
	for (const std::vector<std::string>& parts : std::vector<std::vector<std::string>>{
				 {"chains/wildlife.json", "Unicorns"}, {"boards/map.json", "Lily Lagoon", "Unicorns 1"}, {"boards/coral bay.json", "Palm Grove", "Eggs 2"},
				 {"boards/main.json", "Apple Orchard", "199"}, {"boards/main.json", "Golden Fields", "itself"},
				 {"boards/main.json", "Duck Pond", "Coral Coast, which waits for Duck Pond"}, {"island/coral bay quests.json", "quests.5"}})
		EXPECT_TRUE(Tells(told, parts)) << parts.back();
	// What lies behind is no mistake.
	EXPECT_EQ(std::ranges::count(told, '\n'), 8) << told;
}
