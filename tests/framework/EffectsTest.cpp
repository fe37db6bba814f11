/*
 * Checks effects that fly, burst, blink and shrink, above all when their callbacks come, since
 * game code waits for them. The fixture builds the manager of board effects, the views that carry
 * flights and bubbles, a counter to fly to and a cell to play on. Tests start an effect, run the
 * game for a set time or until something lands, and count the calls. The last test draws the
 * effects into picture sheets for a person to look at.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/Sprite.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/effects/AnimateObject.h"
#include "framework/effects/BubbleFxView.h"
#include "framework/effects/MoveWithCurve.h"
#include "framework/effects/ObjectShineAnimation.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/effects/ScaleWithCurve.h"
#include "framework/effects/SpinWheelLightAnimation.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"

#include <gtest/gtest.h>

// Being Tracked lets the fixture itself own the listeners that its tests add.
class EffectsTest : public testing::Test, public Tracked {
protected:
	HeadlessGame game;
	SceneObject* cell = nullptr;
	SceneObject* counter = nullptr;

	EffectsTest() {
		NewObject("Effects", [](SceneObject& effects) { effects.AddComponent<VFXManager>(); });
		NewObject("Views", [this](SceneObject& views) {
			views.AddComponent<Canvas>(10);
			BaseView::Create<VFXView>(views);
			BaseView::Create<BubbleFxView>(views);
			views.AddComponent<GameplayUIManager>();
			counter = &static_cast<Icon*>(Ui(views).Icon("coin").At(Anchor::TopLeft, {300, 60}))->Object();
		});
		// Flights that are started without a target look up this place, so it has to be set before
		// the first of them.
		Hud::SetPlace("coin", *counter);
		cell = NewObject("Cell", [](SceneObject& object) {
			object.AddComponent<Sprite>("🥕", 0.9f);
		});
	}
};

static CurrencyAnimation& Coins() {
	return VFXView::Instance()->CoinAnimation();
}

TEST_F(EffectsTest, EachIconBringsItsShareAndTheLastToLandIsTheLast) {
	struct {
		int amount;
		// At most three icons fly, and what division leaves over goes to one of them: 10 is 3, 3
		// and 4. Zero and negative amounts still send one icon with the whole amount, so that
		// listeners always hear an end.
		std::vector<int> shares;
	} const cases[]{{10, {3, 3, 4}}, {2, {1, 1}}, {1, {1}}, {0, {0}}, {-5, {-5}}, {1000, {333, 333, 334}}};
	std::vector<int> shares;
	std::vector<bool> last;
	Coins().onObjectAnimationComplete.Add(this, [&](int share, bool isLast) {
		shares.push_back(share);
		last.push_back(isLast);
	});
	// Often enough that icons overtake one another.
	for (int repeat = 0; repeat < 5; ++repeat)
		for (const auto& [amount, expected] : cases) {
			shares.clear(), last.clear();
			Coins().StartAnimation({0, 0, 0}, amount);
			EXPECT_TRUE(Coins().IsAnimationInProgress());
			game.RunUntil([] { return !Coins().IsAnimationInProgress(); });
			// Sorted because the icons may land in any order. The mark for the last one must go by
			// landing and not by start, so it is true once and in the final place.
			std::sort(shares.begin(), shares.end());
			EXPECT_EQ(shares, expected);
			EXPECT_EQ(std::count(last.begin(), last.end(), true), 1);
			EXPECT_TRUE(last.back());
		}
}

TEST_F(EffectsTest, OnlyListenersOfTheFlightsKeyHearOfItAndBeforeTheOthers) {
	std::string heard;
	Coins().onObjectAnimationComepleted["7"].Add(this, [&](int, bool) { heard += "7"; });
	Coins().onObjectAnimationComepleted["8"].Add(this, [&](int, bool) { heard += "8"; });
	Coins().onObjectAnimationComplete.Add(this, [&](int, bool) { heard += "*"; });
	Coins().StartAnimation("7", {}, 1, *counter);
	Coins().StartAnimation("9", {}, 1, *counter);
	game.RunUntil([] { return !Coins().IsAnimationInProgress(); });
	// The first flight is heard under its key and then by the general listener. The second has a
	// key nobody listens for, so it adds just a star.
	EXPECT_EQ(heard, "7**");
}

TEST_F(EffectsTest, IconsFlyToTheCounterWhereverItIsByThen) {
	int landed = 0;
	Coins().onObjectAnimationComplete.Add(this, [&](int, bool) { ++landed; });
	Coins().UIStartAnimation({500, 900}, "🥕", 1);
	AnimateObject* icon = nullptr;
	Vec2 seen;
	game.RunUntil([&] {
		// The counter moves with every check, so an icon that aimed at its place at the start
		// would miss it.
		counter->position.x += 1;
		if (AnimateObject* flying = Coins().Object().GetComponentInChildren<AnimateObject>(); flying && landed == 0) {
			icon = flying;
			// Noted until the landing, because the icon may be gone afterwards; what remains is
			// its last place in the air.
			seen = Canvas::Place(icon->Object()).Center();
			EXPECT_EQ(icon->PictureName(), "🥕");
		}
		return landed > 0;
	});
	EXPECT_LT((seen - Canvas::Place(*counter).Center()).Length(), 60);
	game.Run(1);
	EXPECT_FLOAT_EQ(counter->scale.x, 1) << "the counter has come to rest";
}

TEST_F(EffectsTest, NobodyWaitsForFlightsThatWereSwitchedOff) {
	Coins().StartAnimation({}, 10);
	game.Run(0.3f);
	VFXView::Instance()->Object().SetActive(false);
	// Switched off, the flight can't go on, so it has to count as over at once, or whoever waits
	// for it would wait for ever. Switching on again must not bring its icons back.
	EXPECT_FALSE(Coins().IsAnimationInProgress());
	VFXView::Instance()->Object().SetActive(true);
	game.Run(0.1f);
	EXPECT_EQ(Coins().Object().GetComponentInChildren<AnimateObject>(), nullptr);
}

TEST_F(EffectsTest, SheetsOfEffectsNeverKeepPopupsWaiting) {
	EXPECT_TRUE(VFXView::Instance()->IsActive());
	// The sheet is active all the time. If it were listed as open, queued views would never get
	// their turn.
	EXPECT_TRUE(BaseView::openView.empty());
	EXPECT_FALSE(BaseView::isViewOpen);
}

TEST_F(EffectsTest, AnEffectCallsBackWhenItIsOverEvenIfItsCellHasGone) {
	int done = 0;
	VFXManager::Instance()->PlaySpwanParticle(*cell->GetComponent<Sprite>(), [&] { ++done; }, 0.5f);
	game.Run(1);
	EXPECT_TRUE(cell->GetComponentInChildren<ParticleEffect>());
	// The effect hangs below the cell, but its callback must outlive it: it comes between 3.3 and
	// 3.7 seconds after the start, as though the cell were still there.
	cell->Destroy();
	game.Run(2.3f);
	EXPECT_EQ(done, 0);
	game.Run(0.4f);
	EXPECT_EQ(done, 1);
}

TEST_F(EffectsTest, OneOfManyCloversCallsBack) {
	int done = 0;
	VFXManager::Instance()->MagicCloverAniamtion({-2, 0, 0}, {2, 0, 0}, 3, [&] { ++done; });
	VFXManager::Instance()->MagicCloverAniamtion({-2, 0, 0}, {2, 0, 0}, 0, [&] { ++done; });
	game.Run(4);
	// Three clovers give one call between them, and none at all give no call.
	EXPECT_EQ(done, 1);
}

TEST_F(EffectsTest, EachBubbleWithRewardsArrivesOnce) {
	auto* bubbles = GameplayUIManager::Instance()->GetView<BubbleFxView>();
	int arrived = 0;
	bubbles->Show({"coin"}, {"gem", "key"}, [&] { ++arrived; });
	bubbles->Show({}, {"gem"}, [&] { ++arrived; });
	bubbles->ShowTravelToGameAnimation({"coin"}, {}, [&] { ++arrived; });
	game.Run(2);
	// Two calls for gem and key, one for the single gem and one from the travel. The coin in the
	// first list of the first Show brings none.
	EXPECT_EQ(arrived, 4);
}

TEST_F(EffectsTest, CopiesStartOneAfterAnotherAndTheLastCallsBack) {
	MoveWithCurve* fly = nullptr;
	NewObject("Fly", [&](SceneObject& object) { fly = object.AddComponent<MoveWithCurve>("Bubble"); });
	int made = 0, done = 0;
	fly->objectToAnimate = [&](SceneObject&) { ++made; };
	// Copies start at 0, 0.5 and 1 second and fly for one second each, so two are made by 0.6 and
	// the last arrives at 2. The call therefore comes between 1.9 and 2.2.
	fly->tuning.interval = 0.5f;
	fly->tuning.time = 1;
	fly->Animate(3, {5, 0, 0}, [&] { ++done; });
	// Neither a count of zero nor the default animation, with nothing more set up, makes a copy or
	// calls back in that time.
	fly->Animate(0, {5, 0, 0}, [&] { ++done; });
	fly->DefaultAnimation([&] { ++done; });
	game.Run(0.6f);
	EXPECT_EQ(made, 2);
	game.Run(1.3f);
	EXPECT_EQ(done, 0);
	game.Run(0.3f);
	EXPECT_EQ(made, 3);
	EXPECT_EQ(done, 1);

	fly->Animate(1, {5, 0, 0}, [&] { ++done; });
	// Switching off in mid-flight drops the callback and clears away the copies.
	fly->Object().SetActive(false);
	game.Run(2);
	EXPECT_EQ(done, 1);
	EXPECT_TRUE(fly->Object().Children().empty());
}

TEST_F(EffectsTest, ADarkLampRunsAroundTheWheelUntilItStops) {
	SpinWheelLightAnimation* wheel = nullptr;
	NewObject("Wheel", [&](SceneObject& object) {
		wheel = object.AddComponent<SpinWheelLightAnimation>();
		for (int i = 0; i < 4; ++i)
			wheel->lights.push_back(object.AddChild("Lamp"));
	});
	auto dark = [&] {
		std::string which;
		for (size_t i = 0; i < 4; ++i)
			which += wheel->lights[i]->IsActiveSelf() ? "" : std::to_string(i);
		return which;
	};
	wheel->StartLightAnimation();
	std::string seen;
	for (int i = 0; i < 6; ++i) {
		game.Run(0.5f);
		// Called again at each step on purpose: if it restarted the run, lamp 0 would stay dark
		// and the round trip past lamp 3 would never be seen.
		wheel->StartLightAnimation();
		seen += dark() + " ";
	}
	EXPECT_EQ(seen, "0 1 2 3 0 1 ") << "a second start changes nothing";
	wheel->StopLightAnimation();
	EXPECT_EQ(dark(), "");
}

TEST_F(EffectsTest, AHintShrinksAwayOnceAndThenCallsBack) {
	auto* scale = cell->AddComponent<ScaleWithCurve>();
	// The curve rises from 0 to 1 and is played backwards, so the scale ends at 0.
	scale->scaleCurveX = scale->scaleCurveY = {{0, 0}, {1, 1}};
	scale->interval = 0.5f;
	int done = 0;
	scale->StartReversAnimation([&] { ++done; });
	game.Run(1.2f);
	EXPECT_FLOAT_EQ(cell->scale.x, 0);
	// Being gone isn't the end yet: the callback comes later than the moment the scale reaches 0.
	EXPECT_EQ(done, 0);
	game.Run(3);
	EXPECT_EQ(done, 1);
}

TEST_F(EffectsTest, ContentOfEffectsHasNoMistakes) {
	// These are started first so that what they look up in the content is covered by the check.
	Coins().StartAnimation({}, 1);
	VFXManager::Instance()->MetaKeyAniamtion({}, {1, 0, 0});
	VFXManager::Instance()->PlayHealingParticles({});
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>());
}

// To look at the effects: WENDLOW_PICTURES=/tmp build/test_framework --gtest_filter='EffectsTest.Look*'
TEST_F(EffectsTest, Look) {
	const char* folder = std::getenv("WENDLOW_PICTURES");
	// Without a folder there is nowhere to save, so an ordinary run skips the drawing.
	if (!folder)
		GTEST_SKIP();
	BoardCamera& camera = BoardCamera::Main();
	for (int x = -6; x < 7; ++x)
		for (int z = -6; z < 7; ++z)
			NewObject("Tile", [&](SceneObject& tile) {
				tile.position = {float(x), 0, float(z)};
				auto* sprite = tile.AddComponent<Sprite>("tile", 1.03f);
				sprite->lying = true;
				sprite->layer = Layer::Ground;
				sprite->tint = (x + z) & 1 ? Color::Hex(0xa6dc5c) : Color::Hex(0x94d04e);
			});
	auto* sprite = cell->GetComponent<Sprite>();
	sprite->layer = Layer::ItemLayer;
	sprite->pivot = {0.5f, 0.86f};

	// Starts an effect and takes a picture every step seconds. The whole canvas is drawn at the
	// given scale, and part, given in canvas units, is cut out of it and put into a grid.
	auto sheet = [&](const char* name, std::function<void()> start, int frames, float step, Rect part, int columns, float scale = 1) {
		game.Run(0.2);
		start();
		const int width = int(part.width * scale), height = int(part.height * scale);
		// The number of rows is rounded up: 14 frames in 7 columns take (14 + 6) / 7 = 2 rows, and
		// 12 in 4 take 3.
		Image all(width * columns, height * ((frames + columns - 1) / columns));
		for (int i = 0; i < frames; ++i) {
			game.Run(step);
			ImageTarget target(int(camera.canvasSize.x * scale), int(camera.canvasSize.y * scale));
			target.Draw(game.engine->Draw(), Color::Hex(0x8fd3ff));
			Image shot = target.Result();
			// Column and row follow from the frame's number: with 5 columns, frame 7 goes to
			// column 2 of row 1.
			for (int y = 0; y < height; ++y)
				for (int x = 0; x < width; ++x)
					all.At(x + i % columns * width, y + i / columns * height) = shot.At(x + int(part.x * scale), y + int(part.y * scale));
		}
		all.SavePng(std::filesystem::path(folder) / (std::string(name) + ".png"));
		// Lets the effect die down, so that it doesn't show up in the next sheet.
		game.Run(4);
	};
	const Vec2 middle = camera.WorldToCanvas({0, 0.4f, 0});
	// Reaches 190 up and 150 down from the middle, which leaves more room above the cell than
	// below.
	const Rect near{middle.x - 170, middle.y - 190, 340, 340};
	VFXManager& effects = *VFXManager::Instance();
	Sprite& on = *sprite;
	sheet("spwan", [&] { effects.PlaySpwanParticle(on); }, 10, 0.066f, near, 5);
	sheet("preSpwan", [&] { effects.PlayPreSpwanParticle(on); }, 10, 0.066f, near, 5);
	sheet("sourceClick", [&] { effects.PlaySourceClickParticle(on); }, 10, 0.066f, near, 5);
	sheet("chopReady", [&] { effects.PlayChopReadyParticle(on); }, 10, 0.1f, near, 5);
	sheet("pixiReward", [&] { effects.PlayPixirewardParticle(on); }, 10, 0.1f, near, 5);
	sheet("healing", [&] { effects.PlayHealingParticles({}); }, 10, 0.12f, near, 5);
	sheet("heart", [&] { effects.PlayHeartFeedBackParticles({}); }, 10, 0.12f, near, 5);
	sheet("harvest", [&] {
		// Removed after 2 seconds, well after the 0.8 that are pictured and before the next sheet
		// begins.
		cell->AddChild("Harvest", [](SceneObject& leaves) { leaves.AddComponent<ParticleEffect>("harvest"); })->Destroy(2);
	}, 10, 0.08f, near, 5);
	sheet("clovers", [&] { effects.MagicCloverAniamtion({-2, 0, 3}, {1, 0, -3}, 3); }, 10, 0.15f,
		  {140, 500, 800, 800}, 5, 0.4f);
	sheet("bubble", [] { GameplayUIManager::Instance()->GetView<BubbleFxView>()->Show({"coin", "gem"}, {}); }, 14, 0.1f,
		  {0, 600, 800, 1320}, 7, 0.3f);
	sheet("stars", [&] { VFXView::Instance()->PlayParticle({0, 0.4f, 0}, *counter); }, 20, 0.1f, {100, 0, 800, 1200}, 10,
		  0.35f);
	NewObject("Views", [&](SceneObject& views) {
		views.AddComponent<Canvas>(12);
		Button* button = Ui(views).Button("Claim").At(Anchor::Center, {0, 0});
		button->Object().AddComponent<ScaleWithCurve>();
		button->Object().AddComponent<ObjectShineAnimation>();
	});
	// Nothing has to be started here, as the two components on the button move by themselves.
	sheet("small", [] {}, 12, 0.1f, {140, 760, 800, 360}, 4, 0.6f);
	sheet("coins", [&] { VFXView::Instance()->CoinAnimation().StartAnimation({0, 0.4f, 0}, 10); }, 20, 0.1f,
		  {100, 0, 700, 1200}, 10, 0.4f);
}
