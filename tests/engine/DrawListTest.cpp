/*
 * Checks how a draw list sorts, clips, tints and stretches, and how pictures are found by name.
 * Most tests fill rectangles into the list and then ask for single pixels of the painted result.
 * The order, clip and look set on the list hold for what is added afterwards, so they must be set
 * before each Fill.
 */
#include "engine/core/Log.h"
#include "engine/draw/ImageTarget.h"

#include <gtest/gtest.h>

// Paints rectangles of plain colour and looks at the result.
struct DrawListTest : testing::Test {
	// The size matches the target in PixelAt and the rectangle that covers everything.
	DrawListTest() { list.Clear({100, 200}); }

	void Fill(Rect rect, Color color, float gray = 0) {
		list.Add(Picture::Find("white"), Affine::At({rect.x, rect.y}), {rect.width, rect.height}, color, gray);
	}
	// Sorts and paints the whole list anew onto black with each call. A test may ask for several
	// pixels, so sorting a sorted list again must not change what lies on top.
	Pixel PixelAt(int x, int y) {
		ImageTarget target(100, 200);
		list.Sort();
		target.Draw(list, Color::Hex(0x000000));
		return target.Result().At(x, y);
	}

	static constexpr Rect everywhere{0, 0, 100, 200};
	static constexpr Color red = Color::Hex(0xff0000), green = Color::Hex(0x00ff00), blue = Color::Hex(0x0000ff);
	DrawList list;
};

TEST_F(DrawListTest, LayerThenOrderThenDepthThenInnerOrderDecide) {
	struct Place {
		Layer layer;
		int order;
		float depth;
		int inner;
	};
	// Neighbours here differ in the first value that decides. An order of -300 in Default still
	// lies over 50 in Ground, and a depth of -9 with order 7 lies over 80.5 with order 0.
	const Place backToFront[]{
			{Layer::Ground, 50, 9, 0},	  {Layer::Default, -300, 0, 0}, {Layer::Default, -2, 0, 0}, {Layer::Default, 0, -80.5f, 0},
			{Layer::Default, 0, -0.5f, 0}, {Layer::Default, 0, 0, 0},	   {Layer::Default, 0, 0.5f, 0}, {Layer::Default, 0, 0.5f, 1},
			{Layer::Default, 0, 80.5f, 0}, {Layer::Default, 7, -9, 0},	   {Layer::Screen, -1, 0, 0},
	};
	const int count = int(std::size(backToFront));
	for (int i = 0; i < count; ++i) {
		// Adds the places in mixed order: 0, 7, 3, 10 and so on. This reaches each of the 11
		// places once because 7 and 11 share no divisor; with a count divisible by 7 some would be
		// left out.
		const int number = i * 7 % count;
		const Place& place = backToFront[number];
		list.SetOrder(place.layer, place.order, place.depth, place.inner);
		// The red part carries the number of the place, so after sorting the quads must read 0,
		// 0.01, 0.02 and so on.
		Fill(everywhere, Color{float(number) / 100, 0, 0});
	}
	list.Sort();
	ASSERT_EQ(list.Quads().size(), size_t(count));
	for (int i = 0; i < count; ++i)
		EXPECT_FLOAT_EQ(list.Quads()[size_t(i)].tint.r, float(i) / 100) << i;
}

TEST_F(DrawListTest, WhatSharesAPlaceKeepsItsOrder) {
	list.SetOrder(Layer::UI, 1);
	Fill(everywhere, red);
	list.SetOrder(Layer::Ground, 1);
	Fill(everywhere, blue);
	list.SetOrder(Layer::UI, 1);
	Fill(everywhere, green);
	// Red and green share a place and green came later, so it covers red. Blue lies below both
	// although it was added between them.
	EXPECT_EQ(PixelAt(50, 50), (Pixel{0, 255, 0, 255}));
}

TEST_F(DrawListTest, ClipsLieWithinTheirParents) {
	list.PushClip({10, 10, 50, 50});
	// The inner clip alone would reach from 40 to 140, but the outer one ends at 60. So 45 is red
	// and 65 stays black.
	list.PushClip({40, 40, 100, 100});
	Fill(everywhere, red);
	list.PopClip();
	Fill({10, 10, 10, 10}, green);
	list.PopClip();
	Fill({0, 0, 10, 10}, blue);
	EXPECT_EQ(PixelAt(45, 45), (Pixel{255, 0, 0, 255}));
	EXPECT_EQ(PixelAt(65, 65), (Pixel{0, 0, 0, 255}));
	EXPECT_EQ(PixelAt(30, 30), (Pixel{0, 0, 0, 255}));
	EXPECT_EQ(PixelAt(15, 15), (Pixel{0, 255, 0, 255}));
	EXPECT_EQ(PixelAt(5, 5), (Pixel{0, 0, 255, 255}));
}

TEST_F(DrawListTest, OpacityAndGrayOfAGroupHoldForAllInIt) {
	// SetLook hands back the look it replaces, which is put back after the group.
	const DrawList::Look before = list.SetLook({Color{}.WithAlpha(0.5f), 1});
	Fill({0, 0, 50, 200}, green);
	list.SetLook(before);
	Fill({50, 0, 50, 200}, green, 1);
	// A group's gray takes out all colour; a picture's own leaves the tint.
	EXPECT_EQ(PixelAt(10, 10).r, PixelAt(10, 10).g);
	// Half opaque green over black gives about 128, and green counts 0.59 towards gray, so all
	// channels end near 75.
	EXPECT_NEAR(PixelAt(10, 10).g, 128 * 0.59, 1);
	// White stays white without its colour, so the green tint comes through whole.
	EXPECT_EQ(PixelAt(60, 10), (Pixel{0, 255, 0, 255}));
}

TEST_F(DrawListTest, StretchedBordersKeepTheirSize) {
	const Picture& panel = Picture::Find("outline");
	list.AddStretched(panel, Affine::At({0, 0}), {100, 200});
	// The line stands at the edge, not stretched into the middle.
	EXPECT_EQ(PixelAt(5, 100).r, 255);
	EXPECT_EQ(PixelAt(50, 195).r, 255);
	// The line covers 5 but has ended by 14, although the panel is stretched to the full 100 by
	// 200.
	EXPECT_EQ(PixelAt(14, 100).r, 0);
	EXPECT_EQ(PixelAt(50, 100).r, 0);
	EXPECT_EQ(PixelAt(1, 1).r, 0);
}

TEST(Picture, UnknownNamesAreToldOnceAndDrawNothing) {
	static int errors = 0;
	logSink = [](const std::string&, bool isError) { errors += isError; };
	EXPECT_FALSE(Picture::Find("no such thing"));
	EXPECT_FALSE(Picture::Find("no such thing"));
	// The sink is taken away before the check; of the two lookups only the first told an error.
	logSink = nullptr;
	EXPECT_EQ(errors, 1);
}

TEST(Picture, AllThatTextsAndContentNameExist) {
	// Both ends count, so a new icon above 13 is checked only when this bound is raised.
	for (int icon = 0; icon <= 13; ++icon)
		EXPECT_TRUE(Picture::Icon(icon)) << icon;
	for (const char* name : {"🥕", "🐻‍❄️", "🇩🇪", "carrot crate", "plain-small", "coin"})
		EXPECT_TRUE(Picture::Find(name)) << name;
}
