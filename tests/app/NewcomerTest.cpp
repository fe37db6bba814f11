// Newcomers who tap fast, go ahead, use up what the lesson is about, leave and come back. In the end they do what the hand
// shows, and then the lessons of all boards must let them through, whatever they did before. More of them:
//
//	WENDLOW_SEED=100 WENDLOW_NEWCOMERS=500 test_app --gtest_filter='*Newcomer*'
#include "../events/PlannedEvents.h"
#include "TutorialGame.h"
#include "board/items/BaseItem.h"
#include "board/travel/Travel.h"
#include "framework/BuildInSceneName.h"
#include "framework/Hud.h"
#include "framework/data/MetaDataManager.h"

#include <random>

// Puts a player who errs at random through the lessons of the main board, the map and an island,
// and checks that he gets to the end of them. LearnAll begins with random touches from
// DoAsHeLikes, then Obey follows the hand until no lesson is running, and up to 20 further rounds
// repeat this with PlayOnAlone in front. The choices made here come from one generator seeded with
// the test parameter, so adding, dropping or moving an UpTo call changes the rest of the run for
// that seed.
static int Setting(const char* name, int fallback) {
	const char* text = std::getenv(name);
	return text ? std::atoi(text) : fallback;
}

struct Newcomer : TutorialGame, testing::WithParamInterface<int> {
	// Has to stay declared before pace, whose initialiser already draws from it. UpTo(13) gives 0
	// to 12, so pace lies between 0.2 and 1.4.
	std::mt19937 chance{unsigned(GetParam())};
	// Between two taps of a thumb that goes on tapping.
	const float pace = 0.2f + 0.1f * float(UpTo(13));

	// Never gives most itself: UpTo(3) is 0, 1 or 2. Zero would divide by zero.
	int UpTo(int most) { return int(chance() % unsigned(most)); }

	// Whatever opened may have led to the story of how it all began.
	void Return() {
		game.RunUntil(
				[this] {
					// The condition itself taps, so a cutscene is pushed on whenever it is
					// checked.
					if (game.Find("CutScene"))
						game.Tap(game.IsVisible("CutScene/Skip") ? HeadlessGame::Place("CutScene/Skip") : Vec2(540, 960));
					const GamePlaySceneInitializer* board = GamePlaySceneInitializer::Instance();
					return board && board->IsInit() && !Travel::IsUnderWay();
				},
				30);
	}
	void GoOnTapping() {
		if (!Shown() || !Shown()->from || Shown()->to)
			return;
		// Taken once, because the hand may move on after the first tap while the thumb goes on
		// hitting the old place.
		const Vec2 spot = Shown()->Start();
		for (int taps = 1 + UpTo(10); taps > 0; --taps) {
			game.Tap(spot);
			game.Run(pace);
		}
	}
	void Go(const HandWay& way) {
		const auto gesture = way.Find();
		if (!gesture || !gesture->from)
			return;
		gesture->to ? game.Drag(gesture->Start(), gesture->End(), 0.3f) : game.Tap(gesture->Start());
	}
	// What one of the next steps is about.
	void GoAhead() {
		const TutorialMono* tutorial = Tutorial().CurrentTutorial();
		if (!tutorial)
			return;
		// Adds 0 to 4, so it can also be the current step. A sum past the last step fails the
		// check below and nothing is touched.
		const size_t step = size_t(Tutorial().CurrentStep() + UpTo(5));
		if (step < tutorial->steps.size() && !tutorial->steps[step].show.empty())
			Go(tutorial->steps[step].show.back());
	}
	void Merge() {
		HandWay any;
		any.merge = "*";
		Go(any);
	}
	void TapSomething() {
		const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
		game.Tap(Gesture::PointOf(cells[size_t(UpTo(int(cells.size())))]->Object()));
	}
	void ComeBack() {
		// Two times in three he is away for 0 to 899 minutes, otherwise for no time at all.
		const TimeSpan away = TimeSpan::FromMinutes(UpTo(3) ? UpTo(900) : 0);
		UpTo(2) ? game.Leave(away) : game.Restart(away, UpTo(2));
		Return();
		game.Run(2);
	}
	void DoAsHeLikes(int touches) {
		for (; touches > 0 && !GameMode::Current().IsTutorialPlayed(); --touches) {
			switch (UpTo(14)) {
			case 0: case 1: case 2: case 3: GoOnTapping(); break;
			case 4: case 5: case 6: GoAhead(); break;
			case 7: case 8: Merge(); break;
			case 9: TapSomething(); break;
			case 10: if (!BaseView::openView.empty()) CloseView(); break;
			// Together with the one chance in 14 of this case, he leaves about once in 84 touches,
			// on an island once in 280.
			case 11: if (UpTo(GameMode::Current().kind == GameMode::Island ? 20 : 6) == 0) ComeBack(); break;
			default: DoWhatTheHandShows();
			}
			game.Run(0.1f * float(UpTo(20)));
			Return();
		}
	}
	// Who knows the main board already.
	void TravelTo(const std::string& scene) {
		Return();
		Tutorial().MakeTutorialPlayed();
		DataManager::Level().SetValue(12);
		game.Run(3);
		while (!BaseView::openView.empty())
			CloseView();
		Travel::To(scene);
		game.RunUntil([] { return !Travel::IsUnderWay(); });
		WaitForLesson();
	}
	// As many lessons as come by themselves.
	void Obey() {
		for (int touches = 0; Tutorial().CurrentTutorial(); ++touches) {
			// Touch 249 is the last that passes the limit below, so the picture shows the game
			// just before the test gives up.
			if (const char* folder = std::getenv("WENDLOW_PICTURES"); folder && touches == 249)
				game.SavePicture(std::filesystem::path(folder) / "stuck.png");
			// Leaves only this function, which is why LearnAll asks for HasFatalFailure in its
			// loop.
			ASSERT_LT(touches, 250) << "stuck in " << Tutorial().CurrentTutorial()->tutorialId << ", " << Tutorial().CurrentStep();
			DoWhatTheHandShows();
			Return();
		}
	}
	void LearnAll(Currency& level, XP& experience, const std::function<void()>& meanwhile = [] {}) {
		DoAsHeLikes(20 + UpTo(120));
		Obey();
		for (int lessons = 0; lessons < 20 && !GameMode::Current().IsTutorialPlayed() && !HasFatalFailure(); ++lessons) {
			if (level.Value() < 6)
				experience.ForceUpdateLevel();
			meanwhile();
			PlayOnAlone();
			DoAsHeLikes(UpTo(40));
			Obey();
		}
		EXPECT_TRUE(GameMode::Current().IsTutorialPlayed()) << "waits in " << Code().first << ", " << Code().second;
	}
};

TEST_P(Newcomer, IsLetThroughTheLessonsOfTheMainBoard) {
	LearnAll(DataManager::Level(), DataManager::XP(), [] {
		const auto tower = ResourceManager::Instance()->FindItem("Manor Parts 4");
		// With the piece on the board already, later rounds add no second one.
		if (DataManager::Level().Value() < 5 || IsOnBoard("Manor Parts 4"))
			return;
		// Where three parts have just made it.
		for (BaseCell* cell : AreaManager::Instance()->GetArea(1)->Cells())
			if (!cell->IsBlock() && cell->HasItem() && cell->Item()->CanMoveItem() && cell->Item()->CanMergeItem()) {
				cell->RemoveItem();
				cell->AddItem(tower->id, tower->level);
				return;
			}
	});
	EXPECT_TRUE(IsOnBoard("Characters 0"));
	EXPECT_TRUE(AreaManager::Instance()->IsUNlockArea(2));
}

TEST_P(Newcomer, IsLetThroughTheLessonsOfTheMap) {
	TravelTo(BuildInSceneName::META_GAMEPLAY_SCENE);
	LearnAll(MetaDataManager::MetaPlayerLevel(), MetaDataManager::MetaXP());
	EXPECT_TRUE(Hud::Place("market")->IsActive() && Hud::Place("storage")->IsActive());
}

TEST_P(Newcomer, IsLetThroughTheLessonsOfAnIsland) {
	// Odd seeds get Coral Bay and even ones Aurora Peak. Planned before the restart, so that the
	// game starts with these events.
	PlanEvents("island", {{"C", "Coral Bay"}, {"A", "Aurora Peak"}}, {GetParam() % 2 ? "CCCCCCC" : "AAAAAAA", "......."});
	game.Restart();
	TravelTo("ActiveEventScene-0");
	LearnAll(DataManager::Level(), DataManager::XP());
}

// The end is exclusive: seed 100 with 500 newcomers runs seeds 100 to 599.
INSTANTIATE_TEST_SUITE_P(Any, Newcomer, testing::Range(Setting("WENDLOW_SEED", 1), Setting("WENDLOW_SEED", 1) + Setting("WENDLOW_NEWCOMERS", 4)));
