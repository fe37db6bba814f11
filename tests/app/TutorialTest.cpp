// A player who does what the hand shows, and one who doesn't. To look for rare faults, try other seeds:
// WENDLOW_SEED=7 test_app --gtest_filter='Tutorial*'
#include "TutorialGame.h"
#include "board/Deeds.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseBuilding.h"
#include "board/items/BaseItem.h"
#include "board/travel/Travel.h"
#include "engine/core/Random.h"
#include "framework/BuildInSceneName.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/data/TutorialsAhead.h"
#include "mapgame/storage/MetaStorageManager.h"

#include <random>

// Plays the lessons by the shown hand and checks what they leave behind: land, friends, finished
// steps and saved progress. Several tests save a lesson and step first and restart, so that the
// game picks up from there. For later lessons levels are forced, PlayOnAlone bridges the pause
// until a lesson begins and Play carries it out. Others disturb the pupil with restarts, wrong
// drops, missing energy or a full board.
struct TutorialTest : TutorialGame {};

TEST_F(TutorialTest, TheHandLeadsToTheFirstFriendDinnerLandAndQuest) {
	EXPECT_EQ(Code(), std::pair(0, 0));
	EXPECT_TRUE(GameMode::Current().InMainTutorial());
	// Play goes on while the lesson number is at most the one given, so this covers lessons 0 to
	// 3.
	Play(3);
	EXPECT_TRUE(IsOnBoard("Characters 0"));
	EXPECT_TRUE(AreaManager::Instance()->IsUNlockArea(2));
	EXPECT_TRUE(TutorialProgress::IsTutorialStepComplete(3, 4));
	EXPECT_TRUE(game.IsVisible("quest 2"));
}

// What he is to make may lie on the board from the start, or come out of a chest.
struct TutorialPupil : TutorialGame, testing::WithParamInterface<int> {
	std::set<std::string> heard;

	// Runs beside the game and collects the texts on the screen four times a second of game time.
	// The set keeps each text once; a line shown for less than a quarter of a second could be
	// missed.
	static Routine Listen(Component&, TutorialPupil& pupil) {
		for (;;) {
			co_await Seconds(0.25f);
			for (const std::string& text : pupil.game.Texts())
				pupil.heard.insert(text);
		}
	}
};

TEST_P(TutorialPupil, WhoOnlyObeysHearsEachLineAboutMerging) {
	// The game has already started when the seed is set, so it steers what is drawn by chance from
	// here on.
	Random::Seed(uint64_t(GetParam()));
	Listen(Tutorial(), *this);
	Play(3);
	// The pupil may have risen by himself in the first lessons; levels are forced only as far as
	// they are missing.
	while (DataManager::Level().Value() < 2)
		DataManager::XP().ForceUpdateLevel();
	for (int lesson : {4, 5}) {
		// Play returns at once when no lesson is running, so the next one must have begun before
		// it is called.
		PlayOnAlone();
		Play(lesson);
	}
	for (const char* line : {"Push those three carrots together", "Three make one better thing", "More carrots!", "Three baskets!",
							 "Crumbs! Somebody bakes here!", "A flower for the table!", "Three little corn patches"})
		EXPECT_TRUE(std::ranges::any_of(heard, [=](const std::string& text) { return text.find(line) != std::string::npos; })) << line;
}

// Range leaves out its end, so the seeds are 1, 2, 3 and 4.
INSTANTIATE_TEST_SUITE_P(Any, TutorialPupil, testing::Range(1, 5));

TEST_F(TutorialTest, TheFirstNewLandIsCelebratedWhereItLies) {
	const Area& orchard = *AreaManager::Instance()->GetArea(2);
	// Single touches instead of Play make the test stop right when the land opens, before the hand
	// leads elsewhere.
	for (int touches = 0; !orchard.IsAreaUnlock(); ++touches) {
		ASSERT_LT(touches, 100);
		ASSERT_TRUE(DoWhatTheHandShows());
	}
	game.RunUntil([this] { return game.Shows("New land!"); });
	game.Run(1);
	EXPECT_LT(Distance(CameraMovement::Instance()->Position(), orchard.Position()), 1);
}

TEST_F(TutorialTest, WhoHasNoEnergyIsHelpedInLessonsToo) {
	DataManager::Energy().SetValue(0);
	EXPECT_FALSE(GameMode::Current().HasEnergy(1));
	// Asking for energy and spending it must both be refused at 0, even during a lesson, and the
	// shop has to come up as help.
	EXPECT_FALSE(GameMode::Current().SpendEnergy(1, {}));
	game.Run(1);
	EXPECT_TRUE(game.Shows("Big pack"));
}

TEST_F(TutorialTest, OnAFullBoardTheHandMakesRoomFirst) {
	constexpr int chestStep = 9;
	DataManager::Instance()->SaveTutorialDataToLocalData({.tutorialId = 0, .tutorialStep = chestStep, .tutorialVersion = 1});
	game.Run();
	game.Restart();
	WaitForLesson();
	const auto chest = ResourceManager::Instance()->FindItem("Chests 1"), wood = ResourceManager::Instance()->FindItem("Wood 0");
	AreaManager& board = *AreaManager::Instance();
	board.AddItem(board.GetArea(1)->Position(), chest->id, chest->level);
	// The chest was placed first to be sure of a cell. Wood then fills the board until AddItem
	// returns false because nothing more fits.
	while (board.AddItem(board.GetArea(1)->Position(), wood->id, wood->level)) {}
	game.Run(1);
	ASSERT_TRUE(Shown());
	// A drag as the first gesture means that the hand merges something instead of pointing at the
	// chest.
	EXPECT_TRUE(Shown()->IsDrag());
	for (int touches = 0; Code() == std::pair(0, chestStep); ++touches) {
		ASSERT_LT(touches, 20);
		ASSERT_TRUE(DoWhatTheHandShows());
	}
}

TEST_F(TutorialTest, LaterLessonsComeWithTheLevelsAndEndForGood) {
	DataManager::Instance()->SaveTutorialDataToLocalData({.tutorialId = 3, .tutorialStep = 5, .tutorialVersion = 1});
	// The story of how it all began leads away from the board.
	TutorialsAhead().Set({{12, 1}});
	constexpr int farLand = 4;
	GameMode::Current().record->AddToUnlockArea(farLand);
	game.Run();
	game.Restart();
	WaitForLesson();
	EXPECT_FALSE(GameMode::Current().InMainTutorial());
	const auto part = ResourceManager::Instance()->FindItem("Manor Parts 4");
	// On a land far from the first, where three parts made it.
	for (BaseCell* cell : AreaManager::Instance()->GetArea(farLand)->Cells())
		if (!cell->IsBlock() && cell->HasItem() && cell->Item()->CanMoveItem() && !dynamic_cast<BaseBuilding*>(cell->Item()))
			cell->RemoveItem();
	ASSERT_TRUE(AreaManager::Instance()->AddItem(AreaManager::Instance()->GetArea(farLand)->Position(), part->id, part->level));
	bool isHammerUsed = false;
	// The result is gathered with an or, so later deeds of another kind can't undo it.
	Deeds::onDeed.Add(&Tutorial(), [&](const Deed& deed) { isHammerUsed |= deed.kind == Deed::BuildingFinished; });
	for (int level = 1; level <= 5; ++level)
		DataManager::XP().ForceUpdateLevel();
	for (int lessons = 0; lessons < 10 && !GameMode::Current().IsTutorialPlayed(); ++lessons) {
		PlayOnAlone();
		Play(11);
		// Play also ends when no lesson is running. One that is running here would have started
		// without leaving time for playing.
		EXPECT_FALSE(Tutorial().CurrentTutorial()) << "the next one follows at once";
	}
	EXPECT_TRUE(GameMode::Current().IsTutorialPlayed()) << Code().first << ", " << Code().second;
	EXPECT_TRUE(isHammerUsed);
	// After another start the finished lessons must not begin again.
	game.Restart();
	WaitForLesson();
	EXPECT_FALSE(Tutorial().CurrentTutorial());
}

TEST_F(TutorialTest, GoesOnAfterKillsWrongDropsAndLevels) {
	const char* seed = std::getenv("WENDLOW_SEED");
	// Without a seed from outside it is 5, so an ordinary run makes the same choices each time.
	std::mt19937 chance(seed ? unsigned(std::atoi(seed)) : 5);
	// Gives a number from 0 to most - 1, so comparing with 0 hits once in most times.
	const auto upTo = [&](int most) { return int(chance() % unsigned(most)); };
	std::pair<int, int> before = Code();
	Play(1, [&] {
		// Pairs compare by lesson first and then by step: (1, 0) is further on than (0, 9).
		EXPECT_GE(Code(), before);
		before = Code();
		// The cases are tried in turn: a restart in 4 of 24 rounds, experience in 5, a wrong drop
		// in 5, and in the other 10 the pupil isn't disturbed.
		if (upTo(6) == 0) {
			game.Restart({}, true);
			WaitForLesson();
			EXPECT_GE(Code(), before) << "no step comes again that was done";
		} else if (upTo(4) == 0) {
			DataManager::XP().Add(5);
		} else if (upTo(3) == 0) {
			const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
			const auto anyCell = [&] { return Gesture::PointOf(cells[size_t(upTo(int(cells.size())))]->Object()); };
			game.Drag(anyCell(), anyCell(), 0.3f);
			game.Run(0.3f);
		}
	});
	EXPECT_TRUE(TutorialProgress::IsTutorialStepComplete(1, 6));
}

TEST_F(TutorialTest, AStepThatNobodyCanDoPasses) {
	const auto carrot = ResourceManager::Instance()->FindItem("Clover's Things 0");
	// With its carrots turned into coins the first step can't be done any more. It has to pass by
	// itself within six seconds, without a touch.
	AreaManager::Instance()->ConvertAllItemToCoin(carrot->id);
	game.Run(6);
	EXPECT_GE(Code(), std::pair(0, 1));
}

TEST_F(TutorialTest, WhoPlayedBeforeThereWereLessonsIsLeftInPeace) {
	DataManager::Instance()->SaveTutorialDataToLocalData({});
	// Empty lesson data together with some experience marks an earlier player, whose lessons must
	// all count as done.
	DataManager::XP().Add(15);
	game.Run();
	game.Restart();
	WaitForLesson();
	EXPECT_TRUE(GameMode::Current().IsTutorialPlayed());
	EXPECT_FALSE(Tutorial().CurrentTutorial());
	EXPECT_TRUE(TutorialProgress::IsTutorialStepComplete(11, 1));
}

TEST_F(TutorialTest, AnotherVersionOfTheLessonsCostsNothing) {
	DataManager::Instance()->SaveTutorialDataToLocalData({.tutorialId = 2, .tutorialStep = 2, .tutorialVersion = 99});
	DataManager::Coin().Add(1000);
	game.Run();
	game.Restart();
	game.Run(1);
	WaitForLesson();
	// Version 99 doesn't match, so step 2 isn't trusted and the same lesson begins at its step 0,
	// with the coins kept.
	EXPECT_EQ(Code(), std::pair(2, 0));
	EXPECT_GE(DataManager::Coin().Value(), 1000);
	EXPECT_TRUE(Tutorial().CurrentTutorial());
}

TEST_F(TutorialTest, OnTheMapTheHandLeadsToWaterTheMarketAndTheBarn) {
	// The lessons of the board are marked as played first, so that those of the map are the next
	// to come.
	Tutorial().MakeTutorialPlayed();
	Travel::To(BuildInSceneName::META_GAMEPLAY_SCENE);
	game.RunUntil([] { return !Travel::IsUnderWay(); });
	WaitForLesson();
	EXPECT_FALSE(game.IsVisible("market") || game.IsVisible("storage"));
	Play(5);
	EXPECT_TRUE(game.IsVisible("market"));
	EXPECT_FALSE(game.IsVisible("storage"));

	// The lesson about the barn waits for a level of the map, not of the board.
	MetaDataManager::MetaXP().ForceUpdateLevel();
	PlayOnAlone();
	Play(6);
	EXPECT_TRUE(TutorialProgress::IsTutorialStepComplete(6, 3));
	EXPECT_EQ(MetaStorageManager::Instance()->GetAllItemsCount(), 0);
	game.Run(5);
	EXPECT_TRUE(GameMode::Current().IsTutorialPlayed());
	EXPECT_TRUE(game.IsVisible("storage"));
}
