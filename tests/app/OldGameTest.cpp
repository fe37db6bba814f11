// A game that was played for nine days before there were islands, events and a map: whatever changes, it opens, and nothing
// in it gets lost.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "engine/core/ContentFolder.h"
#include "engine/core/Pace.h"
#include "engine/store/StoredSettings.h"
#include "events/core/EventCalendar.h"
#include "events/points/PassiveEventManager.h"
#include "events/season/SeasonalEventHelper.h"
#include "events/tourney/LeaderBoardManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/views/BaseView.h"
#include "island/events/ActiveEventHelper.h"
#include "island/events/ActiveEventManager.h"

#include <gtest/gtest.h>

#include <regex>

// Starts the real game on a copy of a stored save and plays on from there: what was recorded must
// survive, the screen must come to rest, events must appear, and whoever returns must be greeted
// without a flood of windows. SetUp puts day9.db into a folder named after the process, and a test
// that wants another save calls Take again before it creates its HeadlessGame. Record reads the
// same settings file without the game, which allows a comparison of before and after. Several
// tests judge a visit by the window names that CloseWhatOpens returns.
struct OldGameTest : testing::Test {
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-old-{}", getpid());

	void SetUp() override {
		// A static that outlives the test, so TearDown sets it to false again.
		DataManager::startTutorial = true;
		std::filesystem::create_directories(folder);
		Take("day9.db");
	}
	// Overwrites what is there, so a second call replaces the save from SetUp. The game works on
	// the copy and the stored save stays as it is.
	void Take(const char* save) const {
		std::filesystem::copy_file(ContentFolder().parent_path() / "tests/saves" / save, folder / "settings.db",
								   std::filesystem::copy_options::overwrite_existing);
	}
	void TearDown() override {
		DataManager::startTutorial = false;
		std::filesystem::remove_all(folder);
	}

	// Text that cannot be parsed gives an empty Json instead of an error.
	Json Record() const { return ParseJson(StoredSettings(folder / "settings.db").GetString("PlayerData")).value_or(Json()); }
};

TEST_F(OldGameTest, NothingInItGetsLost) {
	const Json before = Record();
	// Makes sure that there is something to compare, since the loops below would pass over an
	// empty record without a single check.
	ASSERT_GT(before["cellData"].size(), 3u);
	{
		// Lives in a block of its own, so that the game is gone before the record is read a second
		// time.
		HeadlessGame game(StartGame, {.dataFolder = folder});
		WaitForBoard(game);
		EXPECT_EQ(DataManager::Level().Value(), 13);
		// Lower bounds from here on: income during the start is fine, a loss is not.
		EXPECT_GE(DataManager::Coin().Value(), 122);
		EXPECT_GE(DataManager::Gems().Value(), 15);
		EXPECT_GE(DataManager::Keys().Value(), 630);
		EXPECT_TRUE(DataManager::Instance()->IsTutorialComplete());
		// Areas and cells are keyed by their numbers as text, hence the stoi. Cells saved without
		// an item are passed over.
		for (const auto& [area, cells] : before["cellData"].items())
			for (const auto& [cell, saved] : cells.items())
				if (const Json item = Member<Json>(saved, "itemData"); !item.is_null()) {
					const BaseCell* there = AreaManager::Instance()->FindCell(std::stoi(area), std::stoi(cell));
					// Ends the test at a missing cell or item, because the next two checks would
					// go through a null pointer.
					ASSERT_TRUE(there && there->HasItem()) << area << ", " << cell;
					EXPECT_EQ(there->Item()->itemID, Member<int>(item, "ItemID")) << area << ", " << cell;
					EXPECT_EQ(there->Item()->Level(), Member<int>(item, "Level")) << area << ", " << cell;
				}
	}
	const Json after = Record();
	// Arrays are compared by length only and objects by their keys, so values may change. An
	// inventory array of 5 entries must still have 5 or more, whichever they are.
	for (const char* section : {"mineData", "castleData", "unlockArea", "discoveries", "inventory", "seasonalEventData"})
		for (const auto& [key, value] : before[section].items())
			EXPECT_TRUE(before[section].is_array() ? after[section].size() >= before[section].size() : after[section].contains(key))
					<< section << ", " << key;
}

// A window that shows every frame though nobody looks empties a phone's battery.
TEST_F(OldGameTest, ComesToRestWhenNobodyTouchesIt) {
	{
		// Friends cook and gnomes build.
		StoredSettings saved(folder / "settings.db");
		// The raw string needs its own delimiter, because the pattern contains a bracket followed
		// by a quote, which would end a plain one. The leading quote makes it match whole keys
		// only, not a longer name that ends in EndTime.
		const std::regex end(R"re("(RecipeEndTime|EndTime)":"[^"]*")re");
		// $1 puts back whichever key matched, so only the times change. The block ends before the
		// game opens the same file.
		saved.SetString("PlayerData", std::regex_replace(saved.GetString("PlayerData"), end, R"("$1":"2026-05-04T12:00:00.000")"));
	}
	HeadlessGame game(StartGame, {.dataFolder = folder});
	WaitForBoard(game);
	const auto framesThatMove = [&] {
		// Time to settle, which is not counted.
		game.Run(30);
		int moving = 0;
		for (int i = 0; i < 600; ++i) {
			game.Run();
			moving += Pace::IsAnythingMoving();
		}
		return moving;
	};
	// Of 600 frames fewer than a fifth may move, first with whatever window the start has opened,
	// then on the bare board.
	EXPECT_LT(framesThatMove(), 120) << "with " << (BaseView::openView.empty() ? "no window" : BaseView::openView.back()->Object().Name());
	// The limit of ten keeps a window that opens again and again from holding the test forever.
	for (int i = 0; i < 10 && game.IsVisible("Close"); ++i) {
		game.Tap("Close");
		game.Run(3);
	}
	EXPECT_LT(framesThatMove(), 120) << "on the board";
}

TEST_F(OldGameTest, WhoNeverClosesItMissesNoEvent) {
	HeadlessGame game(StartGame, {.dataFolder = folder});
	WaitForBoard(game);
	for (int day = 0; day < 21; ++day) {
		game.Leave(TimeSpan::FromHours(24));
		game.Run(11);
		// Asks for an event only while it is running and still worth joining, so one that is about
		// to end may be absent.
		const auto expect = [&](const char* feature, const auto& isThere) {
			const DateTime now = Clock::Now();
			for (const EventDates& dates : EventCalendar::Between(feature, now, now))
				EXPECT_TRUE(!dates.IsRunning() || !dates.IsWorthJoining() || isThere(dates)) << feature << " " << dates.eventID << ", " << day;
		};
		expect("points", [](const EventDates& dates) { return PassiveEventManager::Instance()->GetEvent(dates.eventID); });
		expect("tourney", [](const EventDates& dates) { return LeaderBoardManager::Instance()->GetLeaderBoard(dates.eventID); });
		expect("season", [](const EventDates& dates) { return SeasonalEventHelper::Instance()->GetEvent(dates.eventID); });
		// Two things have to hold: the island is among the known ones by its event number, and the
		// manager has an event under that island's save key.
		expect("island", [](const EventDates& dates) {
			return std::ranges::any_of(ActiveEventHelper::Events(), [&](const ActiveEventRemoteAssetData& island) {
				return island.dates.eventID == dates.eventID && ActiveEventManager::Instance()->GetEvent(island.DataSaveKey());
			});
		});
	}
}

// On a computer that sleeps at night, which no program is told of.
TEST_F(OldGameTest, WhoNeverClosesItIsGreetedAndPaidEachMorning) {
	Take("day20.db");
	HeadlessGame game(StartGame, {.dataFolder = folder});
	WaitForBoard(game);
	CloseWhatOpens(game, 30);
	std::set<int> joined;
	int paid = 0;
	for (int day = 0; day < 21; ++day) {
		// Gives the player points in whatever is running, so that there is something to settle
		// once it ends.
		if (PassiveEvent* event = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent())
			event->AddPoints(100, {});
		if (LeaderBoardEvent* tourney = LeaderBoardManager::Instance()->GetCurrentRunningLeaderBoard()) {
			tourney->AddPoint(100, {});
			joined.insert(tourney->dates.eventID);
		}
		CloseWhatOpens(game, 20);
		// Moves the clock alone, without Leave, so the game has to notice the lost night by
		// itself.
		Clock::SetNow(Clock::Now() + TimeSpan::FromHours(24));
		const std::vector<std::string> opened = CloseWhatOpens(game, 60);
		ASSERT_FALSE(opened.empty()) << day;
		EXPECT_EQ(opened.front(), "WelcomeBackView") << day;
		EXPECT_EQ(std::ranges::count(opened, "WelcomeBackView"), 1) << day;
		paid += int(std::ranges::count(opened, "LeaderBoardRewardPopup"));
		for (const EventDates& dates : LeaderBoardEvent::Unpaid())
			EXPECT_FALSE(dates.HasEnded()) << dates.eventID << ", " << day;
		// One hour more than the jump, which lies before the night. An event that ended 26 hours
		// ago must have lost its button, while one that ended 3 hours ago may still show it.
		const DateTime yesterday = Clock::Now() - TimeSpan::FromHours(25);
		for (const auto& [feature, button] : std::map<std::string, std::string>{{"points", "PassiveEvent"}, {"tourney", "Tourney"}, {"island", "ActiveEvent"}})
			for (const EventDates& dates : EventCalendar::Between(feature, yesterday - TimeSpan::FromDays(14), yesterday))
				EXPECT_TRUE(dates.endDate > yesterday || !Hud::Place(fmt::format("{} {}", button, dates.eventID))) << feature << " " << dates.eventID << ", " << day;
	}
	// The set holds a tourney once, however many days it was joined, so five days in the same one
	// allow for a single reward window.
	EXPECT_EQ(paid, int(joined.size()));
}

TEST_F(OldGameTest, WhoComesBackIsSoonOnTheBoard) {
	HeadlessGame game(StartGame, {.dataFolder = folder});
	std::set<std::string> seen;
	for (int visit = 0; visit < 4; ++visit) {
		// The first visit is the plain start, the second comes after 4 hours, the last two after
		// 14 hours each.
		if (visit > 0)
			game.Restart(TimeSpan::FromHours(visit == 1 ? 4 : 14));
		const std::vector<std::string> opened = CloseWhatOpens(game, 40);
		EXPECT_LE(opened.size(), 2u) << fmt::format("{}", fmt::join(opened, ", "));
		seen.insert(opened.begin(), opened.end());
	}
	// Four visits with at most two windows each must bring four different ones, so the same pair
	// every time would fail.
	EXPECT_GE(seen.size(), 4u) << "each time something else calls";
}

// A game of twenty days, full of events. The friend comes first, then what a quest pays, and of all that ended or began meanwhile
// at most one shows itself.
TEST_F(OldGameTest, WhoComesBackAfterDaysIsGreetedAndThenLeftAlone) {
	Take("day20.db");
	HeadlessGame game(StartGame, {.dataFolder = folder});
	const auto look = [&](const std::string& when) {
		// The check for an empty list has to come before front() and begin() + 1, which both need
		// at least one window.
		const std::vector<std::string> opened = CloseWhatOpens(game, 60);
		const std::string all = fmt::format("{}: {}", when, fmt::join(opened, ", "));
		ASSERT_FALSE(opened.empty()) << all;
		EXPECT_EQ(opened.front(), "WelcomeBackView") << all;
		std::set<std::string> others(opened.begin() + 1, opened.end());
		// What a quest pays, and what follows when the player closes the road of an event that is over, or the first window of a
		// tourney's results.
		for (const char* follows : {"QuestComplateView", "PasiveEventOneTimeOffer", "YourRewardPopUp", "LeaderBoardRewardRoadPopUp", "LeaderBoardRewardPopup"})
			others.erase(follows);
		// The greeting and the names erased above do not count: WelcomeBackView, QuestComplateView
		// and one other window leave one, which passes.
		EXPECT_LE(others.size(), 1u) << all;
	};
	look("the next morning");
	// Three absences, each once with the game closed and once in the background, all in the same
	// game, so that each return builds on the one before.
	for (const double hours : {10., 96., 240.})
		for (const bool wasClosed : {true, false}) {
			if (PassiveEvent* event = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent())
				event->AddPoints(100, {});
			if (LeaderBoardEvent* tourney = LeaderBoardManager::Instance()->GetCurrentRunningLeaderBoard())
				tourney->AddPoint(100, {});
			// Whatever is still open goes before he leaves, or it would be counted as part of the
			// next greeting.
			CloseWhatOpens(game, 20);
			wasClosed ? game.Restart(TimeSpan::FromHours(hours)) : game.Leave(TimeSpan::FromHours(hours));
			look(fmt::format("after {} hours, {}", hours, wasClosed ? "closed" : "in the background"));
		}
}
