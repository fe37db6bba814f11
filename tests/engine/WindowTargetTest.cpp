/*
 * Draws the same kind of lists through a window's renderer, a window's surface and plain memory,
 * and compares the pixels. The picture in memory serves as the measure: the renderer may differ
 * from it a little, while drawing only the changes must match a whole new drawing byte for byte.
 * The other tests check how a canvas 1080 wide is fitted into windows of other shapes, and which
 * pictures count as hidden. Each list has to be sorted before a target draws it.
 */
#include "engine/draw/Atlas.h"
#include "engine/draw/Font.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/SurfaceTarget.h"
#include "engine/draw/WindowTarget.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <cstring>

// A window's renderer that draws into a surface.
struct WindowTargetTest : testing::Test {
	// Overwrites the three members without freeing them, so whoever opens twice in one test has to
	// release the earlier ones first.
	void Open(int width, int height) {
		surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
		renderer = SDL_CreateSoftwareRenderer(surface);
		target = std::make_unique<WindowTarget>(renderer);
	}
	~WindowTargetTest() override {
		// From the user to the used: the target holds the renderer, and the renderer draws into
		// the surface.
		target.reset();
		SDL_DestroyRenderer(renderer);
		SDL_FreeSurface(surface);
	}
	Pixel PixelAt(int x, int y) const {
		// The pitch counts bytes, so the row is found through a char pointer and only then is x
		// counted in pixels.
		return reinterpret_cast<const Pixel*>(static_cast<char*>(surface->pixels) + y * surface->pitch)[x];
	}

	SDL_Surface* surface = nullptr;
	SDL_Renderer* renderer = nullptr;
	std::unique_ptr<WindowTarget> target;
};

TEST_F(WindowTargetTest, ShowsWhatIsDrawnIntoMemory) {
	Open(540, 960);
	DrawList list;
	// The canvas is twice as wide and high as both targets, so everything is also scaled by a
	// half.
	list.Clear({1080, 1920});
	list.AddStretched(Picture::Find("plain"), Affine::At({100, 100}), {880, 700}, Color::Hex(0xffe0a0));
	list.Add(Picture::Find("🥕"), Affine::At({200, 200}), {300, 300});
	list.Add(Picture::Find("🥕"), Affine::At({600, 200}), {300, 300}, {}, 1);
	list.Add(Picture::Find("🥕"), Affine::At({200, 900}), {300, 300}, {}, 0.5f);
	// The text starts at 300 and the clip ends at 700, so both targets have to cut it at the same
	// place.
	list.PushClip({0, 0, 700, 1920});
	TextLayout("clipped", {.size = 200}).Draw(list, Affine::At({300, 500}));
	list.Sort();

	ImageTarget inMemory(540, 960);
	inMemory.Draw(list, Color::Hex(0x60c060));
	target->Draw(list, Color::Hex(0x60c060));
	double difference = 0;
	for (int y = 0; y < 960; ++y)
		for (int x = 0; x < 540; ++x) {
			const Pixel a = PixelAt(x, y), b = inMemory.Result().At(x, y);
			difference += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b);
		}
	// The mean over all channels, out of 255: the two may round or smooth edges differently, but a
	// missing picture would show.
	EXPECT_LT(difference / (540 * 960 * 3), 1);
}

TEST_F(WindowTargetTest, CanvasFitsIntoEveryWindow) {
	// The canvas stays 1080 wide and its height follows the window within limits. 540x1200 gives
	// 1200 * 2 = 2400. 1920x1080 is too flat, so the height stays 1920 and bars stand at the
	// sides. 300x900 would give 3240 but stops at 2580, which is about 717 pixels, so the canvas
	// starts some 91.5 pixels down.
	const struct {
		int width, height;
		float canvasHeight;
		Vec2 middleOfTheTop;
	} cases[]{
			{1080, 1920, 1920, {540, 0}},
			{540, 1200, 2400, {270, 0}},
			{1920, 1080, 1920, {960, 0}},
			{300, 900, 2580, {150, 91.5f}},
	};
	for (const auto& [width, height, canvasHeight, middleOfTheTop] : cases) {
		SCOPED_TRACE(width);
		Open(width, height);
		EXPECT_NEAR(target->CanvasSize().y, canvasHeight, 4);
		EXPECT_NEAR(target->ToCanvas(middleOfTheTop).x, 540, 4);
		EXPECT_NEAR(target->ToCanvas(middleOfTheTop).y, 0, 4);
		// The next Open overwrites the pointers, so this round's objects go here, in the same
		// order as in the destructor. Those of the last Open are left to it.
		target.reset();
		SDL_DestroyRenderer(renderer);
		SDL_FreeSurface(surface);
	}
	// Even the smallest window must give a canvas with a height.
	Open(1, 1);
	EXPECT_GT(target->CanvasSize().y, 0);
}

TEST_F(WindowTargetTest, PicturesThatComeLaterAreSeenToo) {
	Open(100, 178);
	// Both rounds use one target, so the second picture is first needed when the target has
	// already drawn. The ground is black, so the red can only come from the picture.
	for (const char* name : {"circle", "🍎"}) {
		DrawList list;
		list.Clear({100, 178});
		list.Add(Picture::Find(name), Affine::At({0, 0}), {100, 100});
		list.Sort();
		target->Draw(list, Color::Hex(0x000000));
		EXPECT_GT(PixelAt(50, 60).r, 150) << name;
	}
}

// Without a graphics chip, the game draws into the window itself.
TEST(SurfaceTargetTest, FillsTheWindowWithCanvasAndBars) {
	SDL_Init(SDL_INIT_VIDEO);
	SDL_Window* window = SDL_CreateWindow("", 0, 0, 1000, 960, 0);
	{
		// The inner block ends the target's life before its window is destroyed.
		SurfaceTarget target(window);
		EXPECT_NEAR(target.CanvasSize().y, 1920, 4);
		DrawList list;
		list.Clear(target.CanvasSize());
		// The scale is 960 / 1920 = 0.5, so the canvas is 540 pixels wide and starts at (1000 -
		// 540) / 2 = 230. This picture fills its left half, from 230 to 500; the blue ground shows
		// from there to 770, and bars lie outside.
		list.Add(Picture::Find("white"), {}, {540, 1920}, Color::Hex(0xff0000));
		list.Sort();
		target.Draw(list, Color::Hex(0x0000ff));
		const SDL_Surface& surface = *SDL_GetWindowSurface(window);
		const auto at = [&](int x) {
			SDL_Color color;
			// Row 500. The pitch is divided by 4 because the pixels are read as 32 bits each, and
			// the surface's own format tells where the colors are in them.
			SDL_GetRGB(static_cast<const uint32_t*>(surface.pixels)[500 * surface.pitch / 4 + x], surface.format, &color.r, &color.g, &color.b);
			return fmt::format("{:02x}{:02x}{:02x}", color.r, color.g, color.b);
		};
		EXPECT_EQ(at(10), "a8dafa");
		EXPECT_EQ(at(240), "ff0000");
		EXPECT_EQ(at(760), "0000ff");
		EXPECT_EQ(at(990), "a8dafa");
	}
	SDL_DestroyWindow(window);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// The board lies unseen behind the loading view: nothing there is drawn or painted yet.
// Much lies over one another, turned, half transparent, gray and cut off, and all of it moves: what is hidden isn't painted.
// Told with and without that, and frame after frame, the picture is the same to the last bit.
TEST(ImageTargetTest, WhatIsHiddenMakesNoDifference) {
	const auto frame = [](int step, bool allIsPainted) {
		DrawList list;
		list.Clear({1080, 1920});
		const float moved = 3.7f * float(step);
		// Too little to be seen, but then nothing counts as hidden.
		const float full = allIsPainted ? 0.999f : 1;
		list.Add(Picture::Find("white"), {}, {1080, 1920}, Color::Hex(0x8fd3ff, full));
		list.Add(Picture::Find("shade"), {}, {1080, 1920}, Color::Hex(0xd0f0ff, full));
		// The remainders spread the pictures the same way in each run and mix the cases with
		// different periods. Number 0 is clipped, unturned, mirrored and see-through at once;
		// number 35 is clipped and mirrored, but turned.
		for (int i = 0; i < 300; ++i) {
			const Vec2 at{float(i * 197 % 1080) + moved, float(i * 331 % 1920) - 2 * moved};
			const char* const names[]{"tile", "cloud", "egg", "plain", "tile", "white"};
			list.PushClip(i % 7 ? Rect{0, 0, 1080, 1920} : Rect{at.x - 30, at.y, 111.5f, 77.3f});
			list.Add(Picture::Find(names[i % 6]), Affine::At(at, i % 4 ? float(i * 29 % 360) : 0, {i % 5 ? 1 : -1.f, 1}), {180, 110},
					 Color::Hex(unsigned(i * 0x35791), i % 8 ? full : 0.6f), i % 9 ? 0 : 0.7f);
			list.PopClip();
		}
		list.Sort();
		return list;
	};
	// An odd size, so that edges fall between pixels. This target lives through all steps, and
	// each frame builds on what the last one left; the other is new each time.
	ImageTarget living(541, 957);
	for (int step = 0; step < 5; ++step) {
		living.DrawChanges(frame(step, false), {});
		ImageTarget whole(541, 957);
		whole.Draw(frame(step, true), {});
		ASSERT_EQ(std::memcmp(living.Result().pixels.data(), whole.Result().pixels.data(), whole.Result().pixels.size() * sizeof(Pixel)), 0) << step;
	}
}

// Drawings keep their own shape, so they may fill only a part of their place.
TEST(ImageTest, ACoverIsToldForTheWholePlace) {
	Image reed(16, 32);
	std::ranges::fill(reed.pixels, Pixel{0, 99, 0, 255});
	// The drawing is 16 wide in a place of 32, so it is solid over half the width, and in each row
	// of 32 bits the 16 filled columns set the low 16.
	const Cover cover = Cover::Of(reed, 32, 32);
	EXPECT_EQ(cover.solid.width, 0.5f);
	EXPECT_EQ(cover.solid.height, 1);
	EXPECT_EQ(cover.seen[31], 0x0000ffffu);
	Image point(1, 1);
	// The faintest alpha there is already counts as seen, and one pixel stretched over its place
	// sets the whole row.
	point.At(0, 0).a = 1;
	EXPECT_EQ(Cover::Of(point, 1, 1).seen[17], ~0u);
}

// Frame after frame it shows what a picture drawn at once shows, but paints only around what moves.
TEST(ImageTargetTest, PaintsOnlyWhatChanged) {
	const auto frame = [](int step) {
		DrawList list;
		list.Clear({1080, 1920});
		list.Add(Picture::Find("white"), {}, {1080, 1920}, Color::Hex(0x8fd3ff));
		for (int i = 0; i < 5; ++i)
			list.Add(Picture::Find("carrot"), Affine::At({150 + 130.f * float(i), 800}, 10), {200, 200});
		list.Add(Picture::Find("egg"), Affine::At({200 + 40 * float(step), 860}), {120, 120}, {}, step == 3);
		if (step == 4)
			list.Add(Picture::Find("egg"), Affine::At({800, 1700}), {120, 120});
		list.Sort();
		return list;
	};
	ImageTarget living(540, 960);
	int last = -1;
	// The repeated 1 must paint nothing. Step 4 adds a second egg, and going back to 0 has to
	// clear it away again.
	for (const int step : {0, 1, 1, 2, 3, 4, 0}) {
		const std::vector<ImageTarget::Area>& changes = living.DrawChanges(frame(step), {});
		int painted = 0;
		for (const auto& [left, top, right, bottom] : changes)
			painted += (right - left) * (bottom - top);
		// The first frame may paint everything, later ones less than an eighth of the picture,
		// 64800 pixels.
		EXPECT_LT(painted, last < 0 ? 540 * 960 + 1 : 540 * 960 / 8);
		// The exchange hands out the step before and stores this one, so it has to come after the
		// line above, which still needs the old value.
		EXPECT_EQ(painted == 0, std::exchange(last, step) == step);
		ImageTarget whole(540, 960);
		whole.Draw(frame(step), {});
		ASSERT_EQ(std::memcmp(living.Result().pixels.data(), whole.Result().pixels.data(), whole.Result().pixels.size() * sizeof(Pixel)), 0) << step;
	}
}

TEST(AtlasTest, WhatIsHiddenIsNotDrawn) {
	ImageTarget target(54, 96);
	const auto seen = [&](Color cover) {
		DrawList list;
		list.Clear({1080, 1920});
		list.Add(Picture::Find("🍋"), {}, {300, 300});
		list.Add(Picture::Find("white"), {}, {1080, 1920}, cover);
		list.Add(Picture::Find("🍇"), {}, {300, 300});
		list.Sort();
		target.Draw(list, Color());
		return Atlas::Seen(list).size();
	};
	// This result is dropped: what is checked below is a list whose pictures have all been drawn
	// before.
	seen(Color());
	// The opaque cover hides the first picture, which leaves the cover and the one above it. At an
	// alpha of 0.9 the first shows through and counts again.
	EXPECT_EQ(seen(Color()), 2u);
	EXPECT_EQ(seen(Color().WithAlpha(0.9f)), 3u);
}
