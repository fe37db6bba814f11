// The event islands as players meet them: the way there and back, and what must hold on it.
#include "IslandGame.h"

#include "board/FindAction.h"
#include "board/hands/CameraMovement.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "engine/draw/BoardCamera.h"
#include "engine/store/Assets.h"
#include "engine/store/ContentFile.h"
#include "engine/core/Clock.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/LoadingView.h"
#include "island/board/BurstTimerBubbleItem.h"
#include "island/events/ActiveEventHelper.h"
#include "island/events/ActiveEventRewardProgressData.h"
#include "progression/quests/BaseQuest.h"
#include "progression/quests/QuestManager.h"
#include "tutorial/TutorialManager.h"

struct CoralBayTest : IslandGame {};

TEST_F(CoralBayTest, ThePlayerFliesThereAndBackAndFindsAllAsItWasLeft) {
	// The island has an energy of its own, so this must be the same after all that is spent there.
	const int mainEnergy = DataManager::Energy().Value();
	Arrive();
	EXPECT_EQ(Here(), coralBay);
	EXPECT_EQ(Energy().Value(), 30);
	// Spending goes through the current mode, which on the island takes from the island's energy:
	// 30 less 3 leaves the 27 shown below.
	EXPECT_TRUE(GameMode::Current().SpendEnergy(3, {}));
	game.Run(1);
	EXPECT_TRUE(game.Shows("27/30"));
	const BaseCell* cell = Put("Boats 3");
	// The ids find the cell again on a board that is built anew; the pointer belongs to the board
	// of now.
	const auto place = std::pair(cell->myArea->AreaId(), cell->CellId());
	game.Run();

	// A kill in the middle of the flight: one of the two boards opens, and nothing is lost.
	Travel::To(home);
	// Asked for right after the trip home, without a run between the two.
	Travel::To(coralBay);
	game.Run(0.9f);
	game.Restart(TimeSpan::FromSeconds(300), true);
	WaitForBoard(game);
	// Which of the two it is depends on how far the flight had come, and both are right.
	EXPECT_TRUE(Here() == home || Here() == coralBay) << Here();
	TravelTo(home);
	EXPECT_EQ(DataManager::Energy().Value(), mainEnergy);
	TravelTo(coralBay);
	// 27 were left, and two have come back in the five minutes away.
	EXPECT_EQ(Energy().Value(), 29);
	cell = AreaManager::Instance()->FindCell(place.first, place.second);
	// Ends the test here if the boat is gone, as the next line reaches into the item.
	ASSERT_TRUE(cell->HasItem());
	EXPECT_EQ(cell->Item()->Level(), 3);

	// Closed and opened again, the game is still there; when the island has gone, it opens at home.
	game.Restart();
	WaitForBoard(game);
	EXPECT_EQ(Here(), coralBay);
	// Long enough for the island's time to be over.
	game.Restart(TimeSpan::FromDays(12));
	WaitForBoard(game);
	EXPECT_EQ(Here(), home);
}

TEST_F(CoralBayTest, OnEveryDayThereIsOrWasAnIslandWithinTwoWeeks) {
	// Each turn of an island saves under its own key, so the number of different keys is the
	// number of turns.
	std::set<std::string> ids;
	for (int day = 0; day < 60; ++day) {
		const std::vector<ActiveEventRemoteAssetData> events = ActiveEventHelper::Events();
		EXPECT_FALSE(events.empty()) << "day " << day;
		for (const ActiveEventRemoteAssetData& event : events)
			ids.insert(event.DataSaveKey());
		game.Leave(TimeSpan::FromDays(1));
	}
	// The bounds catch both islands that hardly change and keys that change from day to day within
	// one turn.
	EXPECT_GE(ids.size(), 4u);
	EXPECT_LE(ids.size(), 6u);
}

TEST_F(CoralBayTest, AllIslandsOpenWithoutMistakesInTheirContent) {
	for (const std::string& scene : ActiveEventHelper::SceneNames()) {
		// Gives up after sixty days, so a scene whose turn doesn't come fails below instead of
		// holding up the test.
		for (int day = 0; day < 60 && !ActiveEventHelper::IsActiveSceneAvailable(scene); ++day)
			game.Leave(TimeSpan::FromDays(1));
		TravelTo(scene);
		EXPECT_EQ(Here(), scene);
	}
	// Compared with an empty list rather than asked whether it is empty, so that a failure prints
	// the mistakes themselves.
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>());
}

// The café's first order: two halves of a coconut for a picnic hamper.
TEST_F(CoralBayTest, TheCafeTakesWhatItAskedForAndPaysOnce) {
	Arrive();
	Clear();
	// One more than the order needs: the third has to stay.
	for (int i = 0; i < 3; ++i)
		Put("Coconuts 1");
	Cafe().ShowPopUp();
	game.Run(1);
	game.Tap("Exchange");
	game.Run(3);
	EXPECT_EQ(Count("Coconuts 1"), 1);
	EXPECT_EQ(Count("Picnic Hampers 0"), 1);
	// The list starts with one order, and the next is added once that one is filled.
	EXPECT_EQ(Cafe().GetOrderData().size(), 2u);

	// The same three numbers must hold after a restart, which shows that the trade was saved as a
	// whole.
	Reopen();
	EXPECT_EQ(Count("Coconuts 1"), 1);
	EXPECT_EQ(Count("Picnic Hampers 0"), 1);
	EXPECT_EQ(Cafe().GetOrderData().size(), 2u);
}

TEST_F(CoralBayTest, AKillInTheMiddleOfATradeLosesAndDoublesNothing) {
	Arrive();
	// The moments run from early to late through the trade, with two close around the first
	// second.
	for (const float seconds : {0.3f, 0.95f, 1.05f, 1.3f, 1.5f}) {
		Clear();
		for (int i = 0; i < 2; ++i)
			Put("Coconuts 1");
		game.Run(1);
		// One order means that no trade has gone through yet. Once one has, the café no longer
		// asks for coconuts, and the later moments can't be tried.
		const bool isFirst = Cafe().GetOrderData().size() == 1;
		if (!isFirst)
			break;
		Cafe().ExchangeItem();
		game.Run(seconds);
		Reopen({}, true);
		// The kill can fall between taking the coconuts and handing out the hamper. The café then
		// remembers what it owes and gives it when it is tapped.
		if (Cafe().IsRewardPending()) {
			Cafe().OnItemClicked();
			game.Run(1);
		}
		// Either both halves are there (2 / 2 + 0) or the hamper is (0 / 2 + 1). A loss would give
		// 0, and goods kept along with the pay would give 2.
		EXPECT_EQ(Count("Coconuts 1") / 2 + Count("Picnic Hampers 0"), 1) << "killed after " << seconds;
		// The order may count as filled only if the coconuts have been taken, and the other way
		// round.
		EXPECT_EQ(Cafe().GetOrderData().size() == 1, Count("Coconuts 1") == 2);
	}
}

TEST_F(CoralBayTest, NothingIsPaidForWhatHasGoneMeanwhile) {
	Arrive();
	Clear();
	Put("Coconuts 1");
	BaseCell* second = Put("Coconuts 1");
	Cafe().ExchangeItem();
	game.Run(0.5f);
	// Half a second into the trade, one of the two halves disappears from the board, as if
	// something else had used it up.
	second->RemoveItem();
	game.Run(3);
	// The other half is still the player's, and the order stays open.
	EXPECT_EQ(Count("Coconuts 1"), 1);
	EXPECT_EQ(Count("Picnic Hampers 0"), 0);
	EXPECT_EQ(Cafe().GetOrderData().size(), 1u);
	// The player may touch everything again.
	game.Tap("trading 0");
	game.Run(1);
	// The café's window has opened again and offers the way to what is missing.
	EXPECT_TRUE(game.Shows("Where?"));
}

TEST_F(CoralBayTest, WhoCannotPayInTheFirstLessonIsTold) {
	Arrive();
	// The message depends on a lesson that is under way, so the test waits for one.
	game.RunUntil([] { return TutorialProgress::IsTutorialRunning(); });
	// Asks for one gem more than there is, whatever the player owns.
	DataManager::Gems().Add(-DataManager::Gems().Value() - 1);
	game.Run(0.5f);
	EXPECT_TRUE(game.Shows("Please complete Tutorial first"));
}

// Nothing that it asks for lies around any more: the palm gives it again, and so do the last steps of tidying up.
TEST_F(CoralBayTest, OnABareBeachAllWaysLeadToThePalm) {
	Arrive();
	// Opened again afterwards, so that no lesson stands in the way of the taps below.
	TutorialManager::Instance()->MakeTutorialPlayed();
	Reopen();
	// Each heap that goes frees what lies below the mist around it.
	const int heaps = ResourceManager::Instance()->FindItem("Washed Ashore 0")->id;
	// The list is fetched anew in each round, because removing a heap can free others that an
	// older list wouldn't hold.
	for (auto cells = AreaManager::Instance()->GetItemsWithItemId(heaps, false); !cells.empty(); cells = AreaManager::Instance()->GetItemsWithItemId(heaps, false))
		cells.front()->RemoveItem();
	// Only after the heaps, so that what they freed goes as well.
	Clear();
	const BaseCell& palm = *Put("Coconut Palms 0");
	game.Run(1);
	// The camera counts as being there when it looks at a point less than 1 away from the palm.
	const auto isShown = [&] { return Distance(BoardCamera::Main().target, palm.Position()) < 1; };
	// About 7 away, from 5 to each side. Without this the camera might stand there already, and
	// the test would prove nothing.
	CameraMovement::Instance()->SetCameraPosition(palm.Position() + Vec3{5, 0, 5});
	game.Run(1);
	ASSERT_FALSE(isShown());
	Cafe().ShowPopUp();
	game.Run(1);
	game.Tap("Where?");
	game.Run(1.5f);
	EXPECT_TRUE(isShown());

	const QuestConfig& tidy = *QuestManager::Instance()->Book().Get(5);
	// Away again, since the first half of the test has just brought it to the palm.
	CameraMovement::Instance()->SetCameraPosition(palm.Position() + Vec3{5, 0, 5});
	game.Run(1);
	EXPECT_TRUE(FindAction::FindFirst(FindAction::Create(tidy.GetFindActions())));
	game.Run(1.5f);
	EXPECT_TRUE(isShown());
	// The palm is a useful answer only if work done on it counts for this quest.
	EXPECT_GT(BaseQuest::RuleOf(tidy).Counts(tidy, {QuestType::Deed, 1, palm.Item()->itemID, 0, "EnergyWorkedOff"}), 0);
}

// Older maps had stars there, and a full board left them no room.
TEST_F(CoralBayTest, AHouseKeepsItsPlaceWhateverLiesThere) {
	Arrive();
	Clear();
	// Put takes the first free cell it finds, so one call for each free cell leaves none to which
	// a displaced star could move.
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (cell->IsEmpty())
			Put("Boats 3");
	const std::vector<BaseCell*> covered = Cafe().Cells();
	const auto star = ResourceManager::Instance()->FindItem("Sea Stars 0");
	const BaseCell& own = *covered.front();
	auto saved = std::make_shared<CellConfig>();
	saved->itemData = {{"ItemID", star->id}, {"Level", star->level}};
	// Writes a star straight into the saved game under each cell of the café, as a game saved with
	// an older map would have it.
	for (const BaseCell* cell : covered)
		ActiveEventDataManager::Instance()->SaveCellData(cell->myArea->AreaId(), cell->CellId(), saved);
	// Copied, because the cell it comes from is gone after the restart.
	const Vec3 place = own.Position();
	// The second start shows that the stars aren't handed out again.
	for (int start = 0; start < 2; ++start) {
		Reopen({}, true);
		ASSERT_EQ(ActiveEventTradingItemHelper::Instance()->Houses().size(), 3u);
		EXPECT_EQ(Cafe().MyCell()->Position(), place);
		ASSERT_FALSE(RewardBubbleHelper::Instance()->Bubbles().empty());
		// The last bubble holds four stars after the first start, and still four after the second.
		EXPECT_EQ(std::ranges::count(RewardBubbleHelper::Instance()->Bubbles().back()->pendingRewards, star->id, &RewardConfig::itemID), 4);
	}
}

TEST_F(CoralBayTest, AFriendOpensNewLandForGood) {
	Arrive();
	Clear();
	// The land is closed before, so that the friend is what opens it.
	EXPECT_FALSE(AreaManager::Instance()->IsUNlockArea(1));
	Put("Beach Friends 2");
	game.Run(3);
	game.Tap("OpenArea");
	game.Run(3);
	EXPECT_TRUE(AreaManager::Instance()->IsUNlockArea(1));
	Reopen();
	EXPECT_TRUE(AreaManager::Instance()->IsUNlockArea(1));
	// One friend opens one piece of land and not the one after it.
	EXPECT_FALSE(AreaManager::Instance()->IsUNlockArea(2));
}

TEST_F(CoralBayTest, PalmsHampersAndHutsWorkOnWhileThePlayerIsAway) {
	Arrive();
	const BaseCell* palm = Find("Coconut Palms 0");
	palm->Item()->OnItemClicked();
	game.Run(1);
	game.Tap("Work");
	game.Run(1);
	EXPECT_EQ(Energy().Value(), 29);
	// The palm's work ends in these thirty seconds, while the game is closed.
	Reopen(TimeSpan::FromSeconds(30), true);
	// Clear leaves what can't be moved, so it also serves as the test of whether the palm has
	// become loose.
	Clear();
	game.Run(1);
	// It went with the rest.
	EXPECT_EQ(Find("Coconut Palms 0"), nullptr);

	BaseCell* hamper = Put("Picnic Hampers 0");
	// Three taps use the hamper up. Each needs something in the cell, hence the check before
	// reaching into it.
	for (int tap = 0; tap < 3; ++tap) {
		ASSERT_TRUE(hamper->HasItem());
		hamper->Item()->OnItemClicked();
		game.Run(0.5f);
	}
	EXPECT_EQ(Count("Picnic Hampers 0"), 0);
	// The hamper's cell isn't left bare when it goes.
	EXPECT_TRUE(hamper->HasItem());

	Clear();
	BaseCell* hut = Put("Beach Huts 1");
	// A hut can't be merged before it is built, which is how the test tells the two states apart.
	EXPECT_FALSE(hut->Item()->CanMergeItem());
	hut->Item()->OnItemClicked();
	game.Run(1);
	game.Tap("Build");
	game.Run(1);
	EXPECT_EQ(Energy().Value(), 27);
	// Building goes on while the game is closed and is done after seventy seconds.
	Reopen(TimeSpan::FromSeconds(70));
	EXPECT_TRUE(Find("Beach Huts 1")->Item()->CanMergeItem());
}

TEST_F(CoralBayTest, ABubbleIsOpenedInTimeOrBursts) {
	Arrive();
	Clear();
	BaseCell* cell = Put("Pearl Bubbles 0");
	game.Run(1);
	cell->Item()->OnItemClicked();
	game.Run(1);
	const int coins = DataManager::Coin().Value();
	game.Tap("Coins");
	game.Run(2);
	EXPECT_EQ(DataManager::Coin().Value(), coins - 60);
	EXPECT_EQ(Count("Pearl Bubbles 0"), 0);
	EXPECT_EQ(Count("Beach Friends 1"), 1);

	Clear();
	Put("Pearl Bubbles 0");
	// Nobody opened it within three hours, so it bursts and the friend inside is lost with it.
	Reopen(TimeSpan::FromHours(3));
	game.Run(1);
	EXPECT_EQ(Count("Pearl Bubbles 0"), 0);
	EXPECT_EQ(Count("Beach Friends 1"), 0);

	// It waits for the end of an ad that opens it.
	const auto bubble = [this] { return dynamic_cast<BurstTimerBubbleItem*>(Find("Pearl Bubbles 0")->Item()); };
	// Sees an ad through to its end and closes it, which is what earns the reward.
	const auto thank = [this] {
		game.RunUntil([this] { return game.IsVisible("AdView/Thank you!"); });
		game.Tap("AdView/Thank you!");
		game.Run(1);
	};
	Put("Pearl Bubbles 0");
	game.Run(1);
	bubble()->WatchAd();
	thank();
	// One ad isn't enough: the bubble is still closed.
	ASSERT_TRUE(Find("Pearl Bubbles 0"));
	const TimeSpan left = bubble()->EndTime() - Clock::Now();
	// Returns with just eight seconds left on the bubble. The first ad must still count after the
	// restart.
	Reopen(left - TimeSpan::FromSeconds(8));
	ASSERT_TRUE(Find("Pearl Bubbles 0"));
	bubble()->WatchAd();
	// The ad runs for twelve seconds, longer than the eight that were left, so the bubble's time
	// ends under it and it has to wait.
	game.Run(12);
	thank();
	EXPECT_EQ(Count("Pearl Bubbles 0"), 0);
	EXPECT_EQ(Count("Beach Friends 1"), 1);

	// Not for one that was closed early.
	Put("Pearl Bubbles 0");
	game.Run(1);
	bubble()->WatchAd();
	// The ad is broken off before its end, so the bubble gets no help and bursts like any other.
	game.RunUntil([this] { return game.IsVisible("AdView/Close"); });
	game.Tap("AdView/Close");
	game.Leave(TimeSpan::FromHours(3));
	game.Run(3);
	EXPECT_EQ(Count("Pearl Bubbles 0"), 0);
}

TEST_F(CoralBayTest, WhoRunsOutOfEnergyCanGoOnLater) {
	Arrive();
	BaseCell* seaweed = Find("Washed Ashore 0");
	// Just enough for one step of work.
	Energy().SetValue(1);
	seaweed->Item()->OnItemClicked();
	game.Run(1);
	game.Tap("Work");
	game.Run(1);
	EXPECT_EQ(Energy().Value(), 0);
	// What it gave has come out, and the next step can't be paid.
	if (!game.IsVisible("Work"))
		seaweed->Item()->OnItemClicked();
	game.Run(1);
	game.Tap("Work");
	game.Run(2);
	// The step that can't be paid takes nothing, and the energy doesn't fall below zero.
	EXPECT_EQ(Energy().Value(), 0);
	// That is when the island's friend offers some.
	game.Tap("Close");
	game.Run(1);
	// The same window must go on working once there is energy again, without being closed and
	// opened.
	Energy().SetValue(30);
	game.Tap("Work");
	game.Run(1);
	EXPECT_EQ(Energy().Value(), 29);
}

TEST_F(CoralBayTest, WhoCompletedAStageMayComeBackAfterTheEnd) {
	struct Case {
		const char* what;
		// Counted from the start of the event, so -1 is the day before it.
		double day;
		bool hasStage, isComplete, isCurrent;
	};
	const EventDates dates = ActiveEventHelper::GetEvent(coralBay)->dates;
	const double length = (dates.endDate - dates.startDate).TotalDays();
	// Two hours and a bit before the end (0.1 days), newcomers are no longer let in, while those
	// who have begun still are. After the end, only a stage that isn't settled keeps the event
	// current, and 13 days later not even that.
	for (const Case& c : {Case{"announced", -1, false, false, true}, {"open", 1, false, false, true}, {"nearly over", length - 0.1, false, false, false},
						  {"nearly over, begun", length - 0.1, true, false, true}, {"over", length + 1, false, false, false},
						  {"over, begun", length + 1, true, false, true}, {"settled", length + 1, true, true, false},
						  {"forgotten", length + 13, true, false, false}}) {
		Clock::SetNow(dates.startDate + TimeSpan::FromDays(c.day));
		ActiveEventRewardProgressData progress;
		progress.isFirstTimeSetRewardRoad = progress.isFirstTimeStart = c.hasStage;
		progress.isEventComplete = c.isComplete;
		EXPECT_EQ(progress.IsAddToCurrentEventData(dates), c.isCurrent) << c.what;
	}
	// A saved text that can't be read counts as a fresh start with no points, and doesn't stop the
	// game.
	PlayerPrefbsHelper::SetString("Island-1_rewardRoadData", "{not JSON");
	EXPECT_EQ(ActiveEventRewardProgressData::Load("Island-1").curruntPoint, 0);
}

TEST_F(CoralBayTest, WhoCannotFetchTheIslandStaysAndIsTold) {
	// What is already loaded would need no network, so it is dropped first. With a size set and
	// the source offline, the trip has something to fetch and no way to get it.
	Assets::Clear();
	Assets::bundleSize = 1000;
	Assets::Source().offline = true;
	Travel::To(coralBay);
	game.Run(1);
	EXPECT_TRUE(game.Shows("This place can't be opened now"));
	game.RunUntil([] { return !Travel::IsUnderWay(); });
	game.Run(4);
	EXPECT_EQ(Here(), home);
	EXPECT_FALSE(GlobalUIManager::GetView<LoadingView>()->IsActive());

	// The failed trip must leave nothing behind that stops the next one.
	Assets::Source().offline = false;
	TravelTo(coralBay);
	EXPECT_EQ(Here(), coralBay);
	// This value is static and would otherwise slow or stop the trips of later tests in the same
	// process.
	Assets::bundleSize = 0;
}

TEST_F(CoralBayTest, WhoComesBackIsGreetedAsAFriendAndTaughtNothingTwice) {
	Arrive();
	EXPECT_FALSE(GameMode::Current().IsTutorialPlayed());
	TutorialManager::Instance()->MakeTutorialPlayed();
	// The next turn of the same island has another key, by which the two can be told apart.
	const std::string first = ActiveEventDataManager::Instance()->event.DataSaveKey();
	TravelTo(home);
	game.Leave(TimeSpan::FromDays(12));
	// The scene comes round again after other islands have had their turn.
	while (!ActiveEventHelper::IsActiveSceneAvailable(coralBay))
		game.Leave(TimeSpan::FromDays(1));
	TravelTo(coralBay);
	// If this were still the first turn, the checks below would hold without proving anything.
	ASSERT_NE(ActiveEventDataManager::Instance()->event.DataSaveKey(), first);
	// Having been taught carries over from one turn to the next, although the new turn saves under
	// its own key.
	EXPECT_TRUE(GameMode::Current().IsTutorialPlayed());
	game.RunUntil([this] { return game.IsVisible("Skip"); });
	game.Run(2);
	EXPECT_TRUE(game.Shows("There you are again, little wave. I kept your hammock warm."));
	game.Tap("Skip");
	game.Run(10);
	// After the greeting nothing more is said: no lesson begins.
	EXPECT_FALSE(game.IsVisible("Skip"));
}
