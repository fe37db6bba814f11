/*
 * Checks how JSON becomes records and text again, and how content files tell their mistakes. The
 * same field lists serve both ways of reading: FromText silently keeps the default of a field it
 * can't read, while ContentFile also notes the place and the reason. These notes gather in one
 * static list, so the content tests start and end with it empty.
 */
#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

#include <fstream>
#include <set>

// The gap between 0 and 5 matters: 3 lies between the values but names no tool, and must be
// refused.
enum class Tool { Axe, Spade = 5 };
ENUM_NAMES(Tool, Axe, Spade)

struct Thing {
	int itemId = -1;
	// A thing holds things, so reading and the places in messages have to work at any depth, as in
	// things.Axe.parts[1].itemId.
	std::vector<Thing> parts;
};
JSON_FIELDS(Thing, itemId, parts)

struct RecordBase {
	bool isLocked = true;
};
struct Record : RecordBase {
	float share = 0.5f;
	std::string title = "none";
	Tool tool = Tool::Spade;
	DateTime end;
	uint8_t small = 3;
	std::optional<int> maybe;
	OrderedMap<Tool, Thing> things;
	std::map<int, std::set<std::string>> groups;
	std::array<int, 2> pair{1, 2};
	Json open;
};
// The text is written in this order, and fullText has to follow it. The inherited isLocked must be
// listed like the record's own fields.
JSON_FIELDS(Record, isLocked, share, title, tool, end, small, maybe, things, groups, pair, open)

static const std::string fullText =
		R"({"isLocked":false,"share":0.1,"title":"ä","tool":0,"end":"2026-05-09T08:30:00.000","small":200,"maybe":4,)"
		R"("things":{"Spade":{"itemId":2,"parts":[{"itemId":3,"parts":[]}]},"Axe":{"itemId":1,"parts":[]}},)"
		R"("groups":{"-3":["a","b"],"12":[]},"pair":[8,9],"open":{"z":null,"a":[true,1.5]}})";

TEST(Json, NestedTooDeepIsNoJson) {
	EXPECT_TRUE(ParseJson(std::string(150, '[') + std::string(150, ']')));
	// Brackets within a text are no nesting, even after an escaped quote, which does not end the
	// text.
	EXPECT_TRUE(ParseJson("\"\\\"" + std::string(1000, '[') + "\""));
	EXPECT_FALSE(ParseJson(std::string(100'000, '[') + std::string(100'000, ']')));
}

TEST(Json, ARecordComesBackAsItWasInTheSameOrder) {
	const Record record = FromText<Record>(fullText);
	// Spade stands first in the text though Axe has the lower value, so the map must keep the
	// order it was read in.
	EXPECT_EQ(record.things.begin()->first, Tool::Spade);
	EXPECT_EQ(record.things.Get(Tool::Spade)->parts.at(0).itemId, 3);
	EXPECT_EQ(record.groups.at(-3).count("b"), 1u);
	EXPECT_EQ(record.end, DateTime(2026, 5, 9, 8, 30));
	// The share must come out as 0.1 again, without the long tail a float gets when it is widened
	// to a double.
	EXPECT_EQ(ToText(record), fullText);
}

// Each text spoils one field or more; all of them keep their own defaults.
TEST(Json, WhatIsMissingOrOfAnotherTypeKeepsItsDefault) {
	// Comparing the written texts compares all fields at once.
	const std::string defaults = ToText(Record());
	// Numbers that don't fit are refused and not cut: 256, -1, 2.5 and 1e300 all leave small at 3.
	// An entry whose name is unknown is dropped, so the map stays empty.
	for (const char* text : {"",
							 "{",
							 "[1]",
							 "true",
							 "{}",
							 R"({"isLocked":1})",
							 R"({"share":"0.1"})",
							 R"({"title":7})",
							 R"({"title":null})",
							 R"({"tool":3})",
							 R"({"tool":"Saw"})",
							 R"({"tool":99999999999})",
							 R"({"small":256})",
							 R"({"small":-1})",
							 R"({"small":2.5})",
							 R"({"small":1e300})",
							 R"({"maybe":"x"})",
							 R"({"things":[]})",
							 R"({"things":{"Saw":{}}})",
							 R"({"groups":{"1x":[]}})",
							 R"({"pair":5})",
							 R"({"end":"soon"})",
							 R"({"end":5})",
							 R"({"unknown":5})"})
		EXPECT_EQ(ToText(FromText<Record>(text)), defaults) << text;

	// A number with nothing behind the point counts as whole.
	EXPECT_EQ(FromText<int>("5.0"), 5);
	EXPECT_EQ(FromText<bool>("true"), true);
	EXPECT_EQ(FromText<int>("?", 7), 7);
	EXPECT_EQ(FromText<int>("[]", 7), 7);
	EXPECT_EQ(FromText<Tool>("\"Spade\""), Tool::Spade);
	EXPECT_EQ(Member<int>(*ParseJson(R"({"a":1})"), "a", 7), 1);
	// A plain number has no members, so asking it for one gives the fallback.
	EXPECT_EQ(Member<int>(Json(5), "a", 7), 7);
}

TEST(Json, NothingThatIsWrittenBreaksTheText) {
	Record record;
	// The byte ff is never part of valid UTF-8, and JSON has no way to write infinity, yet the
	// result must still be readable.
	record.title = "broken \xff text";
	record.share = std::numeric_limits<float>::infinity();
	EXPECT_TRUE(ParseJson(ToText(record)));
}

struct ContentFileTest : testing::Test {
	// XDG_DATA_HOME must be set, and its folder must exist, before the fixture is made.
	std::string file = std::string(getenv("XDG_DATA_HOME")) + "/things.json";

	void SetUp() override {
		ContentFile::Mistakes().clear();
		// The mistakes are made on purpose, so their lines in the log are swallowed.
		logSink = [](const std::string&, bool) {};
	}
	void TearDown() override {
		ContentFile::Mistakes().clear();
		logSink = nullptr;
	}
	// Writes the text to the file, reads it as a record and adds one rule that types can't
	// express. Taking the list away empties it, so each call returns its own mistakes only. The
	// record stays in the fixture for further checks.
	std::vector<std::string> MistakesIn(const std::string& text) {
		std::ofstream(file) << text;
		ContentFile content(file);
		record = content.Read<Record>();
		content.Expect(record.share <= 1, "share", "a part of 1");
		return std::exchange(ContentFile::Mistakes(), {});
	}
	Record record;
};

TEST_F(ContentFileTest, EachMistakeIsToldWithItsPlace) {
	EXPECT_EQ(MistakesIn(fullText), std::vector<std::string>{});

	// Mistakes follow the order of the text. A share of 2 is a proper number and breaks only the
	// rule that is checked after reading, so it comes last.
	EXPECT_EQ(MistakesIn(R"({"things": {"Axe": {"parts": [{}, {"itemId": "x"}]}, "Saw": {}}, "titel": "Hut", "share": 2,
							"tool": "Saw", "small": 300, "end": "soon", "pair": [1]})"),
			  (std::vector<std::string>{
					  file + ": things.Axe.parts[1].itemId: expected a whole number, found \"x\"",
					  file + ": things.Saw: expected one of Axe, Spade as name",
					  file + ": there is no member \"titel\"",
					  file + ": tool: expected one of Axe, Spade, found \"Saw\"",
					  file + ": small: expected a whole number from 0 to 255, found 300",
					  file + ": end: expected a date like 2026-05-09T08:30:00, found \"soon\"",
					  file + ": pair: expected a list of 2, found a list of 1",
					  file + ": share: expected a part of 1",
			  }));
	// Axe stays although one of its parts was spoiled; only the unknown Saw is left out.
	EXPECT_EQ(record.things.size(), 1u);

	const auto syntax = MistakesIn("{\n\t\"share\": 1,\n}");
	ASSERT_EQ(syntax.size(), 1u);
	EXPECT_TRUE(syntax[0].starts_with(file + ": line 3, column 1: ")) << syntax[0];

	EXPECT_EQ(MistakesIn(R"({"things": {"Axe": {"parts": [{}, {"itemId": 1, "itemId": 2}]}}, "share": 0, "share": 1})"),
			  (std::vector<std::string>{file + ": things.Axe.parts[1].itemId: stands there twice", file + ": share: stands there twice"}));

	// Without the file there is just one mistake: a rule that fails afterwards adds no second one.
	std::filesystem::remove(file);
	ContentFile missing(file);
	missing.Read<Record>();
	missing.Expect(false, "share", "anything");
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>{file + ": the file is missing or empty"});
}

TEST_F(ContentFileTest, PartsAreReadAsIfTheyStoodAtTheEnd) {
	// The parts lie in a folder beside the file, named like it but without the ending.
	const std::filesystem::path folder = std::filesystem::path(file).replace_extension();
	std::filesystem::create_directories(folder);
	std::ofstream(folder / "tools.json") << R"({"Axe": {"sharp": 1}, "Hut": {"doors": 2, "roof": "x"}, "list": [3, "x"]})";
	// The comma before the end spoils this part, so nothing of it may arrive, neither the 5 doors
	// nor the lion.
	std::ofstream(folder / "zoo.json") << R"({"Hut": {"doors": 5}, "Lion": "x",})";
	std::ofstream(file) << R"({"Hut": {"doors": 1}, "list": [1, "x"]})";
	ContentFile content(file);
	// Objects are joined member by member and lists are put one after the other. Where both give a
	// value, the file itself wins, so the hut keeps 1 door and gains a roof.
	EXPECT_EQ(content.Root(), Json::parse(R"({"Hut": {"doors": 1, "roof": "x"}, "list": [1, "x", 3, "x"], "Axe": {"sharp": 1}})"));
	for (const char* place : {"Axe.sharp", "Hut.doors", "Hut.roof", "list[1]", "list[3]"})
		content.Expect(false, place, "more");

	const std::string part = (folder / "tools.json").string();
	std::vector<std::string> found = ContentFile::Mistakes();
	// Two mistakes come from reading, the doubled doors and the broken zoo, and five from the
	// failed rules above.
	ASSERT_EQ(found.size(), 7u);
	EXPECT_EQ(found[0], part + ": Hut.doors: stands in " + file + " too");
	EXPECT_TRUE(found[1].starts_with((folder / "zoo.json").string() + ": line 1, column ")) << found[1];
	found.erase(found.begin(), found.begin() + 2);
	// Each message names the file a value came from and counts places as they stand there: list[3]
	// of the whole is list[1] in tools.json, after the two entries of the main file.
	EXPECT_EQ(found, (std::vector<std::string>{part + ": Axe.sharp: expected more", file + ": Hut.doors: expected more",
											   part + ": Hut.roof: expected more", file + ": list[1]: expected more",
											   part + ": list[1]: expected more"}));
	std::filesystem::remove_all(folder);
}
