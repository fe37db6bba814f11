/*
 * Builds a small island, paints it from two camera positions into an image and checks that no gap
 * shows and nothing logs an error. The Add functions only place children on the board. What covers
 * what is left to their layers, orders and depths, so the test runs through the same sorting as
 * the game.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Log.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Font.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/PartAnimator.h"
#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"

#include <gtest/gtest.h>

// A small island with all that a board shows. To look at it:
//
//	WENDLOW_PICTURES=/tmp build/test_engine --gtest_filter='Look*'

static void AddGround(SceneObject& board, int x, int z) {
	// Each field gets three tiles above one another. The two lower ones are darker and have lower
	// orders, so they show only where no other tile covers them, as the island's edge.
	auto addTile = [&](float height, int order, Color tint) {
		board.AddChild("Tile", [&](SceneObject& tile) {
			tile.position = {float(x), height, float(z)};
			// A little larger than the field, so that neighbours overlap and no seam of sky shows.
			auto* sprite = tile.AddComponent<Sprite>("tile", 1.03f);
			sprite->lying = true;
			sprite->layer = Layer::Ground;
			sprite->order = order;
			sprite->tint = tint;
		});
	};
	addTile(-0.28f, -2, Color::Hex(0x9c6a3c));
	addTile(-0.14f, -1, Color::Hex(0xb98250));
	// Colours alternate like a chequerboard. The last bit is right for negative sums too, where a
	// remainder would give -1.
	addTile(0, 0, (x + z) & 1 ? Color::Hex(0xa6dc5c) : Color::Hex(0x94d04e));
}

static void AddItem(SceneObject& board, int x, int z, const char* picture, bool inBubble) {
	board.AddChild("Item", [&](SceneObject& item) {
		item.position = {float(x), 0, float(z)};
		// The group keeps shadow, figure and bubble together, so a neighbouring item can't slip
		// between them. Their orders 0, 1 and 2 count within the group.
		item.AddComponent<DrawGroup>(Layer::ItemLayer);
		auto* shadow = item.AddComponent<Sprite>("spot");
		shadow->lying = true;
		shadow->tint = Color::Hex(0x24500c, 0.5f);
		auto* figure = item.AddComponent<PartAnimator>(picture, 0.92f);
		figure->order = 1;
		// The pivot lies near the lower edge, so the figure stands on its field and does not float
		// around its middle.
		figure->pivot = {0.5f, 0.86f};
		if (!inBubble)
			return;
		auto* bubble = item.AddComponent<Sprite>("bubble", 1.1f);
		bubble->order = 2;
		bubble->pivot = {0.5f, 0.8f};
	});
}

static void AddCloud(SceneObject& board, int x, int z) {
	board.AddChild("Cloud", [&](SceneObject& cloud) {
		// Makes clouds differ without chance, so each run paints the same picture. The 90 keeps
		// the number positive on this island: the cloud at -4, 3 gets 77, which means 0.13 to the
		// right, size 1.37 and flipped.
		const int variant = x * 7 + z * 5 + 90;
		cloud.position = {float(x) + 0.13f * float(variant % 3 - 1), 0.45f, float(z)};
		auto* sprite = cloud.AddComponent<Sprite>("cloud", 1.25f + 0.12f * float(variant % 4));
		sprite->layer = Layer::Clouds;
		sprite->flipped = variant % 2;
	});
}

static void AddIsland(SceneObject& board) {
	static constexpr const char* pictures[]{"🥕", "🌽", "🍎", "🐔", "🌳", "🌻", "🍄", "🪵", "🪨", "🐣", "carrot crate", "blue egg",
											"🌱", "🍓", "🐝", "coin", "gem", "🏡", "🐑", "🍯", "balloon", "🎁", "🧺", "🌾"};
	// Counts items, not fields. Six columns of eight rows get one, which makes 48, so each of the
	// 24 pictures appears twice; numbers 6, 17, 28 and 39 are in a bubble.
	size_t number = 0;
	for (int z = -5; z <= 4; ++z)
		for (int x = -4; x <= 4; ++x) {
			AddGround(board, x, z);
			// The last two rows lie under clouds and get no items. In the others the remainder
			// depends on x alone, which leaves the columns -2, 1 and 4 bare.
			if (z > 2)
				AddCloud(board, x, z);
			else if ((x * 7 + z * 3 + 50) % 3 != 0)
				AddItem(board, x, z, pictures[number % std::size(pictures)], number % 11 == 6), ++number;
		}
	board.AddChild("Merge", [](SceneObject& merge) {
		merge.position = {0, 0.4f, -1};
		merge.AddComponent<Particles>(ParticleStyle{.pictures = {"spark", "star"}, .burst = 26, .speed = 5, .size = 0.4f,
													.colorOverLife = {{0, Color::Hex(0xfff3a0)}, {1, Color::Hex(0xffb030)}}})
				->layer = Layer::PickItem;
	});
}

TEST(Look, IslandFromBothSides) {
	static int errors = 0;
	// Errors are counted for the check at the end, and every line is still printed to show what
	// went wrong.
	logSink = [](const std::string& line, bool isError) {
		errors += isError;
		std::fprintf(stderr, "%s\n", line.c_str());
	};
	HeadlessGame game;
	NewObject("Board", AddIsland);
	// A quarter of a second lets the sparks of the merge spread before the picture is taken.
	game.Run(0.25f);
	const struct {
		const char* name;
		float turn, tilt, size;
	} views[]{{"isometric", 45, 38, 8}, {"straight", 0, 55, 7.2f}};
	for (const auto& [name, turn, tilt, size] : views) {
		BoardCamera& camera = BoardCamera::Main();
		camera.turn = turn;
		camera.tilt = tilt;
		camera.orthographicSize = size;
		DrawList list;
		list.Clear(camera.canvasSize);
		Drawable::DrawBoard(list);
		// The order holds for what is added next, so it is set after the board and before the
		// text, which then lies over everything.
		list.SetOrder(Layer::Screen, 0);
		TextLayout("Merge 3 to grow!", {.size = 96, .color = Color::Hex(0xfff6d8), .outline = 8,
										.outlineColor = Color::Hex(0x2a6a9c), .drop = 6}, 1080)
				.Draw(list, Affine::At({0, 130}));
		list.Sort();
		ImageTarget target(1080, 1920);
		// The pixel check below repeats this colour as bytes, so the two must be changed together.
		const Color sky = Color::Hex(0x7fd0ee);
		target.Draw(list, sky);
		// The island covers the middle of the screen without a gap.
		for (int x = 100; x < 980; ++x)
			ASSERT_NE(target.Result().At(x, 960), (Pixel{0x7f, 0xd0, 0xee, 255})) << name << " at " << x;
		// The pictures are saved only when the variable names a folder, one for each view under
		// its name.
		if (const char* folder = std::getenv("WENDLOW_PICTURES"))
			target.SavePng(std::filesystem::path(folder) / (std::string(name) + ".png"));
	}
	// The main camera and the log sink are shared with the other tests in the program, so both are
	// put back.
	BoardCamera::Main() = {};
	logSink = nullptr;
	EXPECT_EQ(errors, 0);
}
