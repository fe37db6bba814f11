/*
 * Checks text layouts in two ways: by the quads they add to a draw list, and by the size they
 * report for a style and an optional width. Most widths are compared with those of another layout,
 * so the tests don't depend on how wide the font's letters are.
 */
#include "engine/draw/Font.h"

#include <gtest/gtest.h>

static size_t CountQuads(const TextLayout& layout) {
	DrawList list;
	list.Clear({4000, 4000});
	layout.Draw(list, Affine::At({100, 100}));
	list.Sort();
	return list.Quads().size();
}

TEST(TextLayout, MarksAreFollowedAndAllElseIsWritten) {
	// The space in "12 345" makes no quad, which leaves 5. An unknown mark such as gold is written
	// out, so its 6 characters and the 1 make 7, and each broken byte still gets a quad of its
	// own.
	const struct {
		const char* text;
		size_t quads;
	} cases[]{
			{"12 345", 5},
			{"<sprite=3> 50", 3},
			{"<color=red>12</color>3", 3},
			{"5 < 6 > 4", 5},
			{"<gold>1", 7},
			{"<color=nothing>1", 16},
			{"<s>12</s>", 4},
			{"👩‍🌾🇩🇪❤️1️⃣", 4},
			{"\xff\xe2\x82", 3},
			{"<", 1},
			{"", 0},
	};
	for (const auto& [text, quads] : cases)
		EXPECT_EQ(CountQuads(TextLayout(text, {})), quads) << text;
	EXPECT_EQ(CountQuads(TextLayout("<b>1", {.marks = false})), 4u);
}

TEST(TextLayout, MeasuresExactly) {
	const TextStyle style{.size = 40};
	const Vec2 one = TextLayout("merge", style).Size(), twenty = TextLayout(std::string(20, 'm'), style).Size();
	EXPECT_FLOAT_EQ(one.y, 50);
	EXPECT_NEAR(twenty.x / 20, TextLayout("m", {.size = 400}).Size().x / 10, 0.1f);
	EXPECT_NEAR(TextLayout("<size=200%>merge", style).Size().x, 2 * one.x, 0.5f);
	EXPECT_FLOAT_EQ(TextLayout("a<br>b\nc", style).Size().y, 150);
}

TEST(TextLayout, BreaksBetweenWords) {
	const TextStyle style{.size = 40};
	const float width = TextLayout("three more", style).Size().x;
	// The width is exactly that of the first two words, so a line that just fits must not break,
	// and the space at the break must not count.
	const TextLayout broken("three more friends", style, width);
	EXPECT_FLOAT_EQ(broken.Size().y, 100);
	EXPECT_FLOAT_EQ(broken.Size().x, width);
	EXPECT_FLOAT_EQ(TextLayout("three more", style, width).Size().y, 50);
	// A word that is too long stays whole; who shows it can shrink the text.
	EXPECT_GT(TextLayout("a unbreakableness", style, 100).Size().x, 100);
	// Unless it says where it may part, which can only be seen when it does.
	const char* parted = "break\u00adable";
	EXPECT_FLOAT_EQ(TextLayout(parted, style).Size().x, TextLayout("breakable", style).Size().x);
	// Wide enough for "break-" but not for the whole word: 6 quads in the first line and 4 for
	// "able" make 10.
	const TextLayout twoLines(parted, style, TextLayout("break-", style).Size().x + 1);
	EXPECT_FLOAT_EQ(twoLines.Size().y, 100);
	EXPECT_FLOAT_EQ(twoLines.Size().x, TextLayout("break-", style).Size().x);
	EXPECT_EQ(CountQuads(twoLines), 10u);
}

TEST(TextLayout, AlignsLinesInTheGivenWidth) {
	auto left = [](Align align) {
		DrawList list;
		list.Clear({1000, 1000});
		TextLayout("llll", {.size = 40}, 500, align).Draw(list, Affine::At({100, 0}));
		list.Sort();
		return list.Quads().front().corners[0].x;
	};
	const float width = TextLayout("llll", {.size = 40}).Size().x;
	// The gap before the first letter is the same for each alignment and cancels out in the
	// difference.
	EXPECT_NEAR(left(Align::Center) - left(Align::Left), (500 - width) / 2, 1);
	EXPECT_NEAR(left(Align::Right) - left(Align::Left), 500 - width, 1);
}
