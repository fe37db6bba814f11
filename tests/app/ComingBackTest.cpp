// What a player sees who comes back after a night.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "engine/ui/Label.h"
#include "framework/Hud.h"
#include "framework/Visit.h"
#include "framework/data/DataManager.h"
#include "framework/views/BaseView.h"
#include "production/TimedJob.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "tutorial/TutorialManager.h"

#include <gtest/gtest.h>

// Ten hours away with a restart and nine hours without one both bring the greeting; one hour does
// not. The greeting also counts as given when the game is killed before it is closed.
TEST(ComingBackTest, AFriendGreetsOnceAfterANightAndNotAfterAMeal) {
	HeadlessGame game{StartGame};
	WaitForBoard(game);
	TutorialManager::Instance()->MakeTutorialPlayed();
	game.Restart(TimeSpan::FromHours(10));
	WaitForBoard(game);
	ASSERT_TRUE(game.Shows("Welcome back!"));
	EXPECT_TRUE(game.Shows("Tomorrow"));
	game.Tap("WelcomeBackView/Let's go!");
	game.Run(1);
	// Unlike Restart, this keeps the same game and only lets time pass while the player is away.
	game.Leave(TimeSpan::FromHours(1));
	game.Run(2);
	EXPECT_FALSE(game.Shows("Welcome back!"));
	game.Leave(TimeSpan::FromHours(9));
	game.Run(2);
	EXPECT_TRUE(game.Shows("Welcome back!"));
	// Killed while it is open.
	game.Restart({}, true);
	WaitForBoard(game);
	EXPECT_FALSE(game.Shows("Welcome back!"));
}

TEST(ComingBackTest, WhatANewLevelOpensComesWithoutARestart) {
	// Must be set before the game is made, so that it starts with the lessons. It is shared by all
	// tests, so it goes back to false before the first check.
	DataManager::startTutorial = true;
	HeadlessGame game{StartGame};
	WaitForBoard(game);
	const auto isThere = [](const std::string& name) { return Hud::Place(name) != nullptr; };
	const std::vector<std::string> news{"PassiveEvent 20260504", "train", "Tourney 20260508", "ActiveEvent 20260504", "piggyBankGems"};
	DataManager::startTutorial = false;
	EXPECT_TRUE(std::ranges::none_of(news, isThere));
	TutorialManager::Instance()->MakeTutorialPlayed();
	DataManager::Level().SetValue(12);
	game.Run(12);
	for (const std::string& name : news)
		EXPECT_EQ(isThere(name), !name.starts_with("Tourney")) << name;
	// The tourney carries its day in its name, so noon on 8 May 2026 brings it, again without a
	// restart.
	Clock::SetNow({2026, 5, 8, 12});
	game.Run(12);
	EXPECT_TRUE(isThere("Tourney 20260508"));
}

TEST(ComingBackTest, TheNextLargeThingComesNearerWithEachWand) {
	HeadlessGame game{StartGame};
	WaitForBoard(game);
	TutorialManager::Instance()->MakeTutorialPlayed();
	game.Restart();
	WaitForBoard(game);
	const auto percent = [&] {
		game.Run(0.6f);
		// Stays -1 if no label ends with a percent sign, which the check for at least 0 then
		// reports. For a label like 45% stoi stops at the sign and gives 45.
		int value = -1;
		game.Find("next-goal")->ForEachComponent<Label>([&](const Label& label) {
			if (label.Text().ends_with("%"))
				value = std::stoi(label.Text());
		});
		return value;
	};
	DataManager::Keys().SetValue(0);
	const int before = percent();
	EXPECT_GE(before, 0);
	DataManager::Keys().SetValue(1000);
	EXPECT_GT(percent(), before);
}

// Marks the lessons as played and starts again, so that none of them stands in the way of the goal
// button. The castle is fetched only after that restart, because one fetched earlier would belong
// to the old board.
struct GoalTest : testing::Test {
	HeadlessGame game{StartGame};
	CastleBeauty* castle = nullptr;

	void SetUp() override {
		WaitForBoard(game);
		TutorialManager::Instance()->MakeTutorialPlayed();
		game.Restart();
		WaitForBoard(game);
		castle = CastleAndMineHelper::Instance()->GetCastle(0);
	}
	// Puts a ready part on the empty cell nearest to the castle, but not into the castle. The
	// caller gets the cell and decides what becomes of the part.
	BaseCell* PutPart() {
		BaseCell* cell = castle->MyCell()->myArea->FindNearestEmpty(castle->MyCell());
		cell->AddItem(castle->PutItemID(), castle->PutItemLevel(), {}, {}, 0, true);
		game.Run(1);
		return cell;
	}
	bool IsHandShown() { return game.IsVisible("GoalHand"); }
};

TEST_F(GoalTest, ItsButtonShowsHowThePartGoesIntoTheCastle) {
	// Leaves exactly one part missing: the count goes from 3 to 2 to 1, and the castle is not
	// finished yet.
	while (castle->BuildingCount() > 1)
		castle->AddItemInCastle(*PutPart()->Item());
	game.Run(3);
	game.Tap("next-goal");
	game.Run(1);
	EXPECT_TRUE(game.IsVisible("BuildCastlePopUp")) << "no part is there yet, and the castle tells which";
	game.Tap("BuildCastlePopUp/OK");
	game.Run(1);
	const BaseCell* part = PutPart();
	game.Tap("next-goal");
	game.Run(1.5f);
	EXPECT_TRUE(IsHandShown());
	// The hand only points; pressing the button must not move the part.
	EXPECT_TRUE(part->HasItem()) << "the player does it";
	// The last part goes in, the goal is reached, and the hand has nothing left to show.
	castle->AddItemInCastle(*part->Item());
	game.Run(1);
	EXPECT_FALSE(IsHandShown());
}

TEST_F(GoalTest, ItsButtonLeadsToAPartThatLiesFarAway) {
	while (castle->BuildingCount() > 1)
		castle->AddItemInCastle(*PutPart()->Item());
	const auto way = [this](const BaseCell* cell) { return Distance(cell->Position(), castle->Object().WorldPosition()); };
	const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
	BaseCell* cell = *std::ranges::max_element(cells, {}, way);
	// isSeen below counts a cell as seen within 9 units of the camera. The camera starts at the
	// castle, so a nearer cell would pass without the button doing anything.
	ASSERT_GT(way(cell), 9);
	if (cell->HasItem())
		cell->RemoveItem();
	const auto isSeen = [&cell] { return (CameraMovement::Instance()->Position() - cell->Position()).Length() < 9; };
	// First a part that still needs work, then a ready one; the button must lead to both.
	for (const bool isReady : {false, true}) {
		cell->AddItem(castle->PutItemID(), castle->PutItemLevel(), {}, {}, 0, isReady);
		// Back to the castle in each round, or the second would begin where the first has ended.
		CameraMovement::Instance()->SetCameraPosition(castle->Object().WorldPosition());
		game.Run(2);
		game.Tap("next-goal");
		game.Run(2);
		EXPECT_TRUE(isSeen());
		// The button moves the camera here and opens no window, as the part is already on the
		// board.
		EXPECT_TRUE(BaseView::openView.empty());
		cell->RemoveItem();
	}
}

TEST_F(GoalTest, AVisitEndsWithWhatIsFinishedNext) {
	// A visit is done when there is neither energy to spend nor a worker free, so the energy goes
	// first and the loop then gives each worker a job.
	DataManager::Energy().SetValue(0);
	const auto manor = ResourceManager::Instance()->FindItem("Manor Parts 4");
	while (WorkerHelper::Instance()->AvailableWorker() > 0) {
		EXPECT_FALSE(Visit::isDone);
		BaseCell* cell = AreaManager::Instance()->GetArea(1)->FindEmptyCell();
		ASSERT_TRUE(cell->AddItem(manor->id, manor->level));
		// The job starts in the callback, which looks the item up in its cell at that moment
		// instead of keeping a pointer to it.
		WorkerHelper::Work(*cell->Item(), [cell] { cell->Item()->Object().GetComponent<TimedJob>()->Start(); });
		game.Run(1);
	}
	EXPECT_TRUE(Visit::isDone);
	// With nothing left to do, the button shows a time, and tapping it opens no window.
	EXPECT_TRUE(game.IsVisible("next-goal/Time"));
	game.Tap("next-goal");
	game.Run(1);
	EXPECT_TRUE(BaseView::openView.empty()) << "nothing is sold";
	// Energy alone is enough to reopen the visit, though all workers are still busy.
	DataManager::Energy().SetValue(50);
	game.Run(1);
	EXPECT_FALSE(Visit::isDone);
	EXPECT_FALSE(game.IsVisible("next-goal/Time"));
}
