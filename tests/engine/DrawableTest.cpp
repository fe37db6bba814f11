/*
 * Checks what things on the board hand to the draw list: running clips, particles, who covers
 * whom, and the camera's way from world to canvas and back. Put makes an object with one
 * component, the headless game lets time pass, and Drawn collects the sorted quads from back to
 * front. The drawables in the scene and the main camera are shared state that a test has to leave
 * as it found it.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Log.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/PartAnimator.h"
#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

struct DrawableTest : testing::Test {
	// The main camera outlives the fixture, so a turn left in it would tilt the next test.
	~DrawableTest() override { BoardCamera::Main() = {}; }

	// The position is set before the component is added, so the component finds it in place. The
	// pointer belongs to the scene object and is good only while that object lives.
	template <class T, class... Args> T* Put(Vec3 at, Args&&... args) {
		T* made = nullptr;
		NewObject("Thing", [&](SceneObject& object) {
			object.position = at;
			made = object.AddComponent<T>(std::forward<Args>(args)...);
		});
		return made;
	}
	// The result refers into the list, which the next call clears and fills anew.
	const std::vector<DrawQuad>& Drawn() {
		list.Clear({1080, 1920});
		Drawable::DrawBoard(list);
		list.Sort();
		return list.Quads();
	}

	HeadlessGame game;
	DrawList list;
};

TEST_F(DrawableTest, ClipsRunAndReturnToIdle) {
	auto* balloon = Put<PartAnimator>({}, "balloon");
	EXPECT_EQ(balloon->Playing(), "idle");
	EXPECT_EQ(Drawn().size(), 4u);
	EXPECT_TRUE(balloon->Play("hop"));
	EXPECT_FLOAT_EQ(balloon->ClipLength("hop"), 0.6f);
	EXPECT_FLOAT_EQ(balloon->ClipLength("no such clip"), 0);
	// Canvas y grows downwards, so a balloon in the air has a smaller y than this.
	const float ground = Drawn()[0].corners[0].y;
	// 0.32 seconds is about the middle of the 0.6 second clip; with 0.4 more it is over and idle
	// plays again.
	game.Run(0.32f);
	EXPECT_LT(Drawn()[0].corners[0].y, ground - 10);
	game.Run(0.4f);
	EXPECT_EQ(balloon->Playing(), "idle");

	// At speed 0 the clip stands still and so never reaches its end.
	balloon->speed = 0;
	balloon->Play("hop");
	game.Run(1);
	EXPECT_EQ(balloon->Playing(), "hop");

	logSink = [](const std::string&, bool) {};
	// A clip that is not there is refused and leaves the running one alone.
	EXPECT_FALSE(balloon->Play("no such clip"));
	logSink = nullptr;
	EXPECT_EQ(balloon->Playing(), "hop");
}

TEST_F(DrawableTest, ParticlesFlyOutAndEnd) {
	auto* sparks = Put<Particles>({}, ParticleStyle{.burst = 10, .rate = 100, .duration = 0.5f, .life = 1});
	game.Run(0.4f);
	// The burst of 10 and 0.4 seconds at 100 a second make about 50 particles, so more than 30
	// leaves room.
	EXPECT_GT(Drawn().size(), 30u);
	EXPECT_TRUE(sparks->IsPlaying());
	// New ones come until 0.5 and live 1 second, so the last is gone by about 1.5, before the 1.6
	// reached here.
	game.Run(1.2f);
	EXPECT_FALSE(sparks->IsPlaying());
	EXPECT_EQ(Drawn().size(), 0u);
	// A duration of 0 means no end of its own. After Stop the particles in flight still live out
	// their second.
	sparks->style.duration = 0;
	sparks->Play();
	game.Run(3);
	EXPECT_TRUE(sparks->IsPlaying());
	sparks->Stop();
	game.Run(1.1f);
	EXPECT_FALSE(sparks->IsPlaying());
}

TEST_F(DrawableTest, NearerThingsCoverFartherOnesAndGroupsStayTogether) {
	for (const float turn : {0.f, 45.f, 200.f}) {
		SCOPED_TRACE(turn);
		BoardCamera::Main().turn = turn;
		// Down the canvas, laid flat on the ground, is the way to the viewer whatever the turn.
		// The red circle put there must cover the group at the origin.
		const Vec3 toViewer = BoardCamera::Main().Up() * -1;
		Sprite* near = Put<Sprite>(Vec3{toViewer.x, 0, toViewer.z}, "circle");
		near->tint = Color::Hex(0xff0000);
		SceneObject* group = NewObject("Group", [](SceneObject& object) {
			object.AddComponent<DrawGroup>()->tint = Color{}.WithAlpha(0.5f);
			// The star is added first but has the higher order, so it must come after the circle.
			object.AddComponent<Sprite>("star")->order = 1;
			object.AddComponent<Sprite>("circle")->order = 0;
		});
		const auto& quads = Drawn();
		ASSERT_EQ(quads.size(), 3u);
		EXPECT_EQ(quads[0].picture, Picture::Find("circle").number);
		EXPECT_EQ(quads[1].picture, Picture::Find("star").number);
		EXPECT_FLOAT_EQ(quads[1].tint.a, 0.5f);
		EXPECT_EQ(quads[2].tint, Color::Hex(0xff0000));
		near->Object().Destroy();
		group->Destroy();
		// The frame lets the destroyed objects leave the running drawables, so the next turn
		// starts with an empty board.
		game.Run();
		EXPECT_TRUE(Drawable::Running().empty());
	}
}

TEST(BoardCamera, FindsTheGroundUnderAPoint) {
	for (const float turn : {0.f, 45.f, -130.f}) {
		BoardCamera camera;
		camera.turn = turn;
		camera.tilt = 35;
		camera.target = {3, 0, -2};
		const Vec3 there{5, 0.5f, 7};
		// Going to the canvas and back to the ground at the same height of 0.5 must end at the
		// same point.
		EXPECT_NEAR(Distance(camera.CanvasToGround(camera.WorldToCanvas(there), 0.5f), there), 0, 1e-3f);
		const Affine ground = camera.GroundPlacement(there);
		// On the ground placement y runs against world z, so {2, 1} lies 2 along x and -1 along z.
		EXPECT_NEAR((ground * Vec2{2, 1} - camera.WorldToCanvas(there + Vec3{2, 0, -1})).Length(), 0, 0.01f);
		EXPECT_EQ(camera.WorldToViewport(camera.target), (Vec2{0.5f, 0.5f}));
		// Viewport y grows upwards, unlike canvas y.
		EXPECT_GT(camera.WorldToViewport(camera.target + Vec3{0, 1, 0}).y, 0.5f);
		// A point nearer to the viewer has the greater depth, and the draw list puts greater depth
		// later, thus on top.
		EXPECT_GT(camera.Depth(there - camera.Forward()), camera.Depth(there));
	}
}

TEST(DrawContent, HasNoMistakes) {
	// Mistakes are noted while content is read, so an icon and an animator are asked for first.
	Picture::Icon(0);
	PartAnimator animator("balloon");
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>());
}
