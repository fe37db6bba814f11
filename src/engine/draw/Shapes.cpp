/*
 * Draws the program's pictures from formulas. The drawing functions paint fills onto a
 * ShapePainter, later ones over earlier ones, and move the painter into a Drawing. A fill takes a
 * function giving a point's distance from the shape's edge, negative inside, then a colour or
 * colour function, and sometimes a width for a softer edge. The origin is the middle of the canvas
 * and y grows downwards, so p - Vec2{0, 4} moves a shape down by 4. Min unites shapes, max keeps
 * their common part. DrawShape finds a name in the two tables and passes its function to
 * Drawing::Later.
 */
#include "engine/draw/Shapes.h"

#include "engine/draw/Drawing.h"

static constexpr Color white;

static Color Gray(float light, float alpha = 1) {
	return {light, light, light, alpha};
}

// ---- What is stretched ----

// Air around the body, so that its edge stays smooth when it is scaled or turned.
static constexpr float margin = 2;

// A white body with round corners, or only its line.
static Drawing Body(float radius, float lineWidth) {
	// Radius 36 makes half 44 and a canvas 92 wide. The corner then ends 38 units from the canvas
	// edge, so the 40 returned below covers it with 2 to spare.
	const float half = radius + 8;
	ShapePainter painter({2 * (half + margin), 2 * (half + margin)});
	painter.Fill([&](Vec2 p) {
		const float body = Box(p, {half, half}, radius);
		// Keeps what is inside the body but no deeper than lineWidth. With a line of 6, a point 8
		// deep gives max(-8, 2) = 2 and stays empty; one 3 deep gives -3 and is filled.
		return lineWidth > 0 ? std::max(body, -body - lineWidth) : body;
	}, white);
	return {std::move(painter), radius + margin + 2};
}

static Drawing Plain(float radius) { return Body(radius, 0); }
static Drawing Outline(float radius) { return Body(radius, 6); }

// The body's soft shadow. Its edge fades over 24 units on all sides, so it is drawn that much larger.
static Drawing Shadow(float radius) {
	constexpr float reach = 24;
	// For radius 36 the canvas is 128 wide and the box 80, which leaves 24 units on each side. The
	// rounding ends 24 + 36 = 60 units in, the same 60 that is returned.
	const float half = radius + reach + 4;
	ShapePainter painter({2 * half, 2 * half}, 0.5f);
	painter.Fill([&](Vec2 p) { return Box(p, {half - reach, half - reach}, radius); }, white, 2 * reach - 2);
	return {std::move(painter), radius + reach};
}

struct StretchedShape {
	std::string_view name;
	Drawing (*draw)(float radius);
};
static constexpr StretchedShape stretchedShapes[]{{"plain", Plain}, {"outline", Outline}, {"shadow", Shadow}};

// ---- What keeps its form ----

static Drawing White() {
	ShapePainter painter({16, 16});
	// A constant -10 counts as inside everywhere, so the white reaches the canvas edge without a
	// border.
	painter.Fill([](Vec2) { return -10.f; }, white);
	return {std::move(painter), 0, {0.5f, 0.5f}};
}

static Drawing Circle() {
	ShapePainter painter({128, 128});
	painter.Fill([](Vec2 p) { return Disc(p, 62); }, white);
	return {std::move(painter)};
}

static Drawing Ring() {
	ShapePainter painter({128, 128});
	// The absolute value turns the disc into a line at radius 55, and the 7 thickens it: the ring
	// spans radius 48 to 62.
	painter.Fill([](Vec2 p) { return std::abs(Disc(p, 55)) - 7; }, white);
	return {std::move(painter)};
}

static Drawing Glow() {
	ShapePainter painter({256, 256}, 0.5f);
	painter.Fill([](Vec2 p) { return Disc(p, 128); }, [](Vec2 p) {
		// Reaches 0 at radius 126, before the canvas ends at 128, so no edge shows. Halfway the
		// alpha is 0.25 * 0.8 = 0.2.
		const float in = std::max(0.f, 1 - p.Length() / 126);
		return white.WithAlpha(in * in * (0.6f + 0.4f * in));
	});
	return {std::move(painter)};
}

// The soft shadow under a thing on the ground.
static Drawing Spot() {
	ShapePainter painter({128, 128}, 0.5f);
	painter.Fill([](Vec2 p) { return Disc(p, 40); }, white, 44);
	return {std::move(painter)};
}

// Rays of light that turn behind something splendid.
static Drawing Rays() {
	ShapePainter painter({512, 512}, 0.5f);
	painter.Fill([](Vec2 p) { return Disc(p, 256); }, [](Vec2 p) {
		const float out = p.Length() / 250, wave = std::cos(std::atan2(p.y, p.x) * 12);
		// The cosine makes 12 rays. At its zeros it changes by 12 per radian; times the distance
		// over 24, that is 0.5 per unit of arc. So the sides of a ray blur over about 2 units
		// instead of growing softer outwards.
		const float edge = std::clamp(0.5f + wave * p.Length() / 24, 0.f, 1.f), in = std::max(0.f, 1 - out);
		return white.WithAlpha(edge * in * 0.9f);
	});
	return {std::move(painter)};
}

// A column of light that stands on the ground.
static Drawing Beam() {
	ShapePainter painter({128, 256}, 0.5f);
	painter.Fill([](Vec2 p) { return Box(p, {64, 128}); }, [](Vec2 p) {
		// The half width grows from 44 at the foot to 60 at the top, still within the canvas's 64.
		// The light is gone at the top, where up is 1.
		const float side = std::abs(p.x) / (44 + 16 * (0.5f - p.y / 256)), up = std::clamp((128 - p.y) / 256, 0.f, 1.f);
		const float across = std::max(0.f, 1 - side * side), foot = std::clamp((128 - p.y) / 18, 0.f, 1.f);
		return white.WithAlpha(across * across * (1 - up) * foot);
	});
	return {std::move(painter)};
}

static Drawing StarShape() {
	ShapePainter painter({128, 128});
	painter.Fill([](Vec2 p) { return Star(p + Vec2{0, -4}, 5, 50, 27) - 9; }, white);
	return {std::move(painter)};
}

// With powers of 0.55 the sum stays below 8.1 for about 45 units along an axis, but only to about
// 12.7 each way on the diagonal, which hollows the sides. The sum is no true distance and changes
// slowly there, so it is multiplied by 3 for a crisper edge.
static Drawing Spark() {
	ShapePainter painter({96, 96});
	painter.Fill([](Vec2 p) { return Disc(p, 46); }, [](Vec2 p) {
		const float in = std::max(0.f, 1 - p.Length() / 40);
		return white.WithAlpha(0.35f * in * in);
	});
	// Four points with hollow sides.
	painter.Fill([](Vec2 p) { return (std::pow(std::abs(p.x), 0.55f) + std::pow(std::abs(p.y), 0.55f) - 8.1f) * 3; }, white, 2);
	return {std::move(painter)};
}

// Unites the lines by their smallest distance and fills them once, so that no colour is laid twice
// where strokes meet. Without lines the distance stays huge and nothing is drawn.
static Drawing Strokes(std::initializer_list<std::pair<Vec2, Vec2>> lines, float halfWidth = 11) {
	ShapePainter painter({128, 128});
	painter.Fill([&](Vec2 p) {
		float nearest = 1e9f;
		for (const auto& [from, to] : lines)
			nearest = std::min(nearest, Line(p, from, to, halfWidth));
		return nearest;
	}, white);
	return {std::move(painter)};
}

static Drawing Check() { return Strokes({{{-38, 4}, {-12, 30}}, {{-12, 30}, {38, -28}}}); }
static Drawing Cross() { return Strokes({{{-30, -30}, {30, 30}}, {{-30, 30}, {30, -30}}}); }
static Drawing Plus() { return Strokes({{{-36, 0}, {36, 0}}, {{0, -36}, {0, 36}}}); }
static Drawing Minus() { return Strokes({{{-36, 0}, {36, 0}}}); }
// They look to the right.
static Drawing Chevron() { return Strokes({{{-14, -34}, {18, 0}}, {{18, 0}, {-14, 34}}}); }
static Drawing Arrow() { return Strokes({{{-42, 0}, {38, 0}}, {{8, -32}, {40, 0}}, {{40, 0}, {8, 32}}}); }

static Drawing Lock() {
	ShapePainter painter({128, 128}, 1.5f);
	painter.Fill([](Vec2 p) {
		// Moves the shackle up by 22. Its lower end reaches below y -12, where the body starts,
		// and is hidden because the body is painted later.
		const Vec2 q = p + Vec2{0, 22};
		return std::abs(Box(q, {25, 34}, 25)) - 7;
	}, Gray(0.82f));
	painter.Fill([](Vec2 p) { return Box(p - Vec2{0, 22}, {44, 34}, 12); }, Gray(0.74f));
	// Shares its top at y -12 with the darker box before it but ends at 50 instead of 56, which
	// leaves a dark lip of 6 units below.
	painter.Fill([](Vec2 p) { return Box(p - Vec2{0, 19}, {44, 31}, 12); }, [](Vec2 p) { return Gray(1 - 0.1f * (p.y + 12) / 60); });
	painter.Fill([](Vec2 p) { return Joined(Disc(p - Vec2{0, 14}, 9), Line(p, {0, 14}, {0, 31}, 4.5f), 3); }, Gray(0.38f));
	return {std::move(painter)};
}

static float Noise(int x, int y) {
	// Unsigned arithmetic wraps around, so negative cells and large products are well defined. The
	// same cell gives the same value at each call; Hills needs that, since neighbouring squares
	// share corners.
	uint32_t n = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u;
	n = (n ^ n >> 13) * 1274126177u;
	return float((n ^ n >> 16) & 0xffff) / 65535;
}

// Smooth hills and valleys from 0 to 1, for grain and patches.
static float Hills(Vec2 p) {
	// Floor, because a plain cast would turn -0.25 into 0 and leave a negative fraction. Here it
	// lies in cell -1, at 0.75.
	const int x = int(std::floor(p.x)), y = int(std::floor(p.y));
	auto smooth = [](float t) { return t * t * (3 - 2 * t); };
	const float fx = smooth(p.x - float(x)), fy = smooth(p.y - float(y));
	return Lerp(Lerp(Noise(x, y), Noise(x + 1, y), fx), Lerp(Noise(x, y + 1), Noise(x + 1, y + 1), fx), fy);
}

// One cell of the board, lying on the ground. Shown a little larger than its cell, so that neighbours leave no gap.
static Drawing Tile() {
	ShapePainter painter({192, 192});
	painter.Fill([](Vec2) { return -10.f; }, Gray(0.87f));
	// Reaches from y -90 to 88 on a canvas from -96 to 96, so the darker rim is 6 units wide above
	// and 8 below.
	auto top = [](Vec2 p) { return Box(p + Vec2{0, 1}, {90, 89}, 18); };
	painter.Fill(top, [&](Vec2 p) {
		const float grain = 0.03f * Hills(p / 28) + 0.015f * Hills(p / 8), atEdge = std::clamp(1 + top(p) / 12, 0.f, 1.f);
		// The edge is lighter in the upper half and darker in the lower. The factor of p.y brings
		// both to 0 in the middle, so there is no step between them.
		return Gray(0.955f + grain + 0.03f * atEdge * atEdge * (p.y < 0 ? 1.f : -1.f) * std::abs(p.y) / 90);
	}, 4);
	return {std::move(painter)};
}

// The rocky side of an island, one cell wide: columns that hang down to different depths. All join one another. An end
// tapers off to the left, where the island ends.
struct RockColumn {
	float x, halfWidth, length, light;
};

static Drawing Rock(std::initializer_list<RockColumn> columns, bool isEnd = false) {
	ShapePainter painter({192, 320});
	auto hanging = [](Vec2 p, const RockColumn& column) {
		// The column narrows from 40 percent of its length on. With half width 38, 0.7 * 0.6 * 38
		// = 16 units are gone on each side at the lower end. The length must not be 0.
		const float narrow = 0.7f * std::max(0.f, (p.y + 160) / column.length - 0.4f) * column.halfWidth;
		// The box runs from y -240 to length - 160, so its round upper corners lie above the
		// canvas. Adding column.x to the sine lets the columns sway differently.
		return Box({p.x - column.x - 5 * std::sin(p.y / 23 + column.x), p.y + 200 - column.length / 2},
				   {column.halfWidth - narrow, column.length / 2 + 40}, 20);
	};
	const auto rock = painter.Known([&](Vec2 p) {
		// In a middle piece everything above y -60 is rock, so it closes against its neighbours.
		// An end starts from nothing and gets its outline from the columns alone.
		float nearest = isEnd ? 1e9f : p.y + 60;
		for (const RockColumn& column : columns)
			nearest = Joined(nearest, hanging(p, column), 24);
		return nearest;
	});
	auto shade = [](Vec2 p) { return 0.4f * std::clamp((p.y + 160) / 290, 0.f, 1.f) - 0.1f * (Hills(p / 26) - 0.5f); };
	painter.Fill(std::cref(rock), [&](Vec2 p) { return Gray(0.8f - shade(p)); }, 2);
	// Each column bulges and catches the light; here and there a layer of stone juts out.
	for (const RockColumn& column : columns) {
		// Adding 7 draws the bulge in from the outline, so the base colour stays visible around
		// it. Later columns cover earlier ones, so their order in the lists matters.
		painter.Fill([&](Vec2 p) { return std::max(hanging(p, column), rock(p)) + 7; },
					 [&](Vec2 p) { return Gray(column.light + 0.08f - shade(p) - 0.003f * (p.x - column.x)); }, 14);
		// Lies 42 percent down the column, shifted by up to 17 units: about y -50 for the column
		// at -44 with length 262. The max with rock(p) + 8 keeps it inside the outline.
		const Vec2 ledge{column.x + 4, column.length * 0.42f - 160 + 17 * std::sin(column.x)};
		painter.Fill([&](Vec2 p) { return std::max(Box(p - ledge, {column.halfWidth * 0.62f, 7}, 7), rock(p) + 8); },
					 [&](Vec2 p) { return Gray(column.light + 0.17f - shade(p) - 0.02f * (p.y - ledge.y)); }, 3);
	}
	return {std::move(painter)};
}

// The columns at -96 and 96 are cut in half by the canvas and have equal lengths, so pieces side
// by side meet at the same depth.
static Drawing Cliff() { return Rock({{-96, 30, 186, 0.9f}, {96, 30, 186, 0.9f}, {-44, 38, 262, 1}, {38, 40, 206, 0.95f}}); }
static Drawing Cliff2() { return Rock({{-96, 30, 186, 0.9f}, {96, 30, 186, 0.9f}, {-48, 30, 160, 0.95f}, {2, 36, 232, 1}, {52, 32, 290, 0.93f}}); }
static Drawing CliffEnd() { return Rock({{-62, 20, 66, 0.95f}, {-30, 26, 116, 1}, {14, 32, 172, 0.96f}, {62, 34, 236, 1}, {96, 30, 186, 0.9f}}, true); }

// A large rock that hangs below the nearest corner of an island.
static Drawing Crag() {
	ShapePainter painter({256, 320});
	static constexpr RockColumn columns[]{{-78, 44, 150, 0.82f}, {80, 42, 170, 0.72f}, {-34, 48, 236, 0.9f}, {42, 44, 250, 0.76f}, {2, 40, 300, 0.86f}};
	auto hanging = [](Vec2 p, const RockColumn& column) {
		const float down = std::clamp((p.y + 160) / column.length, 0.f, 1.f);
		// The width follows an ellipse: 60 percent down a column of half width 40, sqrt(1 - 0.36)
		// = 0.8 leaves 32. Below the end the second term turns positive and cuts the column off.
		return std::max(std::abs(p.x - column.x - 4 * std::sin(p.y / 19 + column.x)) - column.halfWidth * std::sqrt(1 - down * down), p.y + 160 - column.length);
	};
	// A dark shape goes first, then a lighter one 8 units further in and 3 to the left, so more
	// dark remains on the right. Finishing one column before the next keeps the edges between them
	// visible.
	for (const RockColumn& column : columns) {
		painter.Fill([&](Vec2 p) { return hanging(p, column); }, [&](Vec2 p) { return Gray(column.light - 0.1f - 0.36f * (p.y + 160) / 320); }, 2);
		painter.Fill([&](Vec2 p) { return hanging(p + Vec2{3, 0}, column) + 8; },
					 [&](Vec2 p) { return Gray(column.light - 0.36f * (p.y + 160) / 320 - 0.003f * (p.x - column.x) + 0.08f * Hills(p / 22)); }, 12);
	}
	return {std::move(painter)};
}

// Turf that hangs over the edge of a cliff, one cell wide, in locks of different length. An end is rounded at the left.
static Drawing Overhang(std::initializer_list<Vec2> tips, bool isEnd = false) {
	ShapePainter painter({192, 96});
	auto body = [&](Vec2 p) {
		// The end's box starts at x -84 with round corners and runs on past the right edge at 96.
		// Otherwise all above y -24 is turf.
		float nearest = isEnd ? Box(p - Vec2{20, -44}, {104, 22}, 20) : p.y + 24;
		for (const Vec2 tip : tips) {
			// The tip's y must be greater than -48, or the divisor is zero or negative.
			const float down = std::clamp((p.y + 48) / (tip.y + 48), 0.f, 1.f);
			// A lock thins from half width 17 towards 9. With a tip at y 32 its line ends at 18,
			// and the lock itself at about 27.
			nearest = Joined(nearest, Line(p, {tip.x - 3, -48}, {tip.x, tip.y - 14}, 17 - 8 * down), 9);
		}
		return nearest;
	};
	// The shadow is the same outline 7 units lower. It must be painted first, so that the turf
	// covers all but its lower edge.
	painter.Fill([&](Vec2 p) { return body(p - Vec2{0, 7}); }, Color{0, 0, 0, 0.24f}, 9);
	painter.Fill(body, [](Vec2 p) { return Gray(0.98f - 0.24f * std::clamp((p.y + 48) / 80, 0.f, 1.f)); }, 2);
	// A thin gleam left of the middle of each lock; the max keeps it 4 units inside the edge.
	for (const Vec2 tip : tips)
		painter.Fill([&](Vec2 p) { return std::max(Line(p, {tip.x - 7, -44}, {tip.x - 4, tip.y - 22}, 3.5f), body(p) + 4); }, white.WithAlpha(0.28f), 4);
	return {std::move(painter)};
}

// The locks at -96 and 96 share one tip height and the cell is 192 wide, so a lock cut at the
// right edge goes on in the next piece. An end needs only the right one.
static Drawing Turf() { return Overhang({{-96, 14}, {-70, 0}, {-40, 32}, {-12, 8}, {16, -4}, {44, 20}, {70, 4}, {96, 14}}); }
static Drawing Turf2() { return Overhang({{-96, 14}, {-66, 26}, {-38, 2}, {-8, -2}, {20, 40}, {46, 12}, {72, -2}, {96, 14}}); }
static Drawing TurfEnd() { return Overhang({{-68, -12}, {-42, 12}, {-14, 0}, {14, 26}, {42, 4}, {68, 16}, {96, 14}}, true); }

// The uneven rim of the tiles themselves, one cell wide: it lies over the turf, and stands up behind the far sides.
static Drawing Verge() {
	ShapePainter painter({192, 40});
	// Place along the rim, then depth. The bulges are centred at y -22, so a depth of 20 reaches
	// down to y -2.
	static constexpr std::pair<float, float> waves[]{{-84, 12}, {-56, 19}, {-26, 13}, {2, 20}, {34, 14}, {62, 20}, {86, 11}};
	auto body = [](Vec2 p) {
		float nearest = p.y + 18;
		for (const auto& [x, depth] : waves)
			nearest = Joined(nearest, Disc({(p.x - x) * 0.72f, p.y + 22}, depth), 7);
		return nearest;
	};
	painter.Fill(body, [](Vec2 p) { return Gray(0.96f - 0.07f * std::clamp((p.y + 20) / 22, 0.f, 1.f)); }, 2);
	return {std::move(painter)};
}

// Water that falls from a rock into the depth, and a piece of it that slides down.
static Drawing Waterfall() {
	ShapePainter painter({96, 384});
	auto body = [](Vec2 p) {
		const float down = (p.y + 192) / 384;
		// The half width grows from about 25 to 37 on the way down and wavers by 3. The second
		// term cuts the water off above y -180.
		return std::max(std::abs(p.x) - 25 - 12 * down - 3 * std::sin(p.y / 27), -p.y - 180);
	};
	painter.Fill(body, [](Vec2 p) {
		// Dividing x by 6 but y by 90 draws the noise out into long upright streaks.
		const float down = std::clamp((p.y + 192) / 384, 0.f, 1.f), streak = Hills({p.x / 6, p.y / 90}) - 0.5f;
		// Opaque for the first 47 percent, where 1.9 * (1 - down) is still above 1, then fading to
		// nothing at the bottom.
		return Gray(0.86f + 0.24f * streak + 0.12f * down).WithAlpha(std::min(1.f, (1 - down) * 1.9f));
	}, 6);
	painter.Fill([](Vec2 p) { return Line(p, {-14, -184}, {14, -184}, 8); }, white.WithAlpha(0.8f), 5);
	return {std::move(painter)};
}

// Small things on the ground.
static Drawing Tuft() {
	ShapePainter painter({96, 64});
	static constexpr std::pair<Vec2, float> blades[]{{{-30, -8}, 0.84f}, {{30, -6}, 0.84f}, {{-15, -22}, 0.92f}, {{16, -20}, 0.92f}, {{1, -27}, 1}};
	for (const auto& [tip, light] : blades)
		painter.Fill([tip = tip](Vec2 p) {
			// The feet stand closer together than the tips, so the blades fan out: a tip at x -30
			// has its foot at -9.
			const Vec2 foot{tip.x * 0.3f, 26};
			const float up = std::clamp((foot.y - p.y) / (foot.y - tip.y), 0.f, 1.f);
			return std::max(Line(p, foot, tip, 1), std::abs(p.x - Lerp(foot.x, tip.x, up * up)) - 7 * (1 - up) - 1);
		}, Gray(light), 1.5f);
	return {std::move(painter)};
}

static Drawing Blossom() {
	ShapePainter painter({64, 64});
	for (int i = 0; i < 5; ++i)
		painter.Fill([at = Vec2{0, -14}.Turned(72 * float(i))](Vec2 p) { return Disc(p - at, 11.5f); }, white);
	painter.Fill([](Vec2 p) { return Disc(p, 7); }, Gray(0.72f));
	return {std::move(painter)};
}

static Drawing Pebbles() {
	ShapePainter painter({96, 64});
	struct Pebble {
		Vec2 at;
		float size;
	};
	for (const auto& [at, size] : {Pebble{{-16, 2}, 20}, {{20, 10}, 14}, {{4, 20}, 9}}) {
		// The factor 1.5 flattens the disc: size 20 reaches 20 units sideways but only 13 up and
		// down. This darker copy lies 4 lower and shows as the underside.
		painter.Fill([=](Vec2 p) { return Disc(Vec2{p.x - at.x, (p.y - at.y - 4) * 1.5f}, size); }, Gray(0.7f));
		painter.Fill([=](Vec2 p) { return Disc(Vec2{p.x - at.x, (p.y - at.y) * 1.5f}, size); },
					 [=](Vec2 p) { return Gray(0.97f - 0.12f * (p.y - at.y) / size); });
	}
	return {std::move(painter)};
}

static Drawing Cloud() {
	ShapePainter painter({288, 200}, 1);
	struct Puff {
		Vec2 at;
		float radius;
	};
	// From back to front.
	static constexpr Puff puffs[]{{{-8, -32}, 54}, {{48, -16}, 52}, {{-60, -4}, 46}, {{92, 20}, 40}, {{-100, 26}, 34},
								  {{-44, 34}, 42}, {{48, 36}, 44}, {{2, 40}, 40}};
	static constexpr Color shade = Color::Hex(0xb9d2ee), light = Color::Hex(0xffffff);
	auto body = [](Vec2 p) {
		float nearest = 1e9f;
		for (const Puff& puff : puffs)
			nearest = Joined(nearest, Disc(p - puff.at, puff.radius), 8);
		return nearest;
	};
	painter.Fill(body, [](Vec2 p) { return Mixed(light, shade, 0.25f + (p.y + 20) / 130); }, 7);
	// Each puff is a ball that is lit from above and melts into those below it.
	for (const Puff& puff : puffs)
		painter.Fill([&](Vec2 p) { return std::max(Disc(p - puff.at, puff.radius), body(p)) + 5; }, [&](Vec2 p) {
			const Vec2 q = (p - puff.at) / puff.radius;
			// Is 1 near the top of a puff and 0 near its bottom, and slightly higher at the left.
			// It also serves as alpha, so the lower part fades into what is already painted.
			const float lit = std::clamp(0.5f - q.y * 0.75f - q.x * 0.15f, 0.f, 1.f);
			return Mixed(shade, light, 0.7f + 0.6f * lit).WithAlpha(lit);
		}, 12);
	return {std::move(painter)};
}

// A soap bubble, to lie over what it holds.
static Drawing Bubble() {
	ShapePainter painter({160, 160}, 1);
	painter.Fill([](Vec2 p) { return Disc(p, 76); }, [](Vec2 p) {
		const float out = p.Length() / 76;
		// The seventh power keeps the middle clear: the alpha is 0.10 in the centre, about 0.105
		// halfway and 0.72 at the rim.
		return white.WithAlpha(0.10f + 0.62f * std::pow(out, 7.f));
	});
	painter.Fill([](Vec2 p) { return Line(p, {-42, -34}, {-26, -48}, 8); }, white.WithAlpha(0.9f), 3);
	painter.Fill([](Vec2 p) { return Disc(p - Vec2{-50, -16}, 5); }, white.WithAlpha(0.85f), 2);
	painter.Fill([](Vec2 p) { return Line(p, {38, 46}, {50, 32}, 3.5f); }, white.WithAlpha(0.6f), 4);
	return {std::move(painter)};
}

// From nothing above to white below: laid over a colour, it makes a sky.
static Drawing Shade() {
	ShapePainter painter({32, 256});
	painter.Fill([](Vec2) { return -10.f; }, [](Vec2 p) { return white.WithAlpha((p.y + 128) / 256); });
	return {std::move(painter), 0, {0.5f, 1 / 128.f}};
}

// A round hill far away, lit from above.
static Drawing Hill() {
	ShapePainter painter({1024, 512}, 0.5f);
	// An ellipse around {0, 250} that reaches 500 units sideways and 250 up, so the hilltop is at
	// y 0. Halving x makes distances at the sides too small; the 1.5 balances that against the
	// top.
	painter.Fill([](Vec2 p) { return Disc({p.x / 2, p.y - 250}, 250) * 1.5f; },
				 [](Vec2 p) { return Gray(1 - 0.22f * std::clamp((p.y + 256) / 400, 0.f, 1.f)); });
	return {std::move(painter)};
}

// ---- What has its own colours ----

static constexpr float iconFineness = 1.5f;

static Drawing Coin() {
	ShapePainter painter({128, 128}, iconFineness);
	// Lies 6 units lower than the face painted next, so its lower edge shows as the coin's
	// thickness.
	painter.Fill([](Vec2 p) { return Disc(p - Vec2{0, 4}, 58); }, Color::Hex(0xb8620c));
	painter.Fill([](Vec2 p) { return Disc(p + Vec2{0, 2}, 58); },
				 [](Vec2 p) { return Mixed(Color::Hex(0xffe566), Color::Hex(0xf59a14), (p.y + 60) / 120); });
	painter.Fill([](Vec2 p) { return Disc(p + Vec2{0, 2}, 46); }, Color::Hex(0xd97f0e));
	painter.Fill([](Vec2 p) { return Disc(p - Vec2{0, 1}, 44); },
				 [](Vec2 p) { return Mixed(Color::Hex(0xf9ab1c), Color::Hex(0xffd23e), (p.y + 44) / 88); }, 2);
	auto star = [](Vec2 p) { return Star(p, 5, 24, 12.5f) - 4; };
	painter.Fill([&](Vec2 p) { return star(p - Vec2{0, 4}); }, Color::Hex(0xc9700c));
	painter.Fill(star, [](Vec2 p) { return Mixed(Color::Hex(0xfff3a0), Color::Hex(0xffd94f), (p.y + 26) / 52); });
	// A gleam runs over it.
	painter.Fill([](Vec2 p) { return std::max(Disc(p + Vec2{0, 2}, 55), std::abs(p.x + p.y * 0.55f + 30) - 9); }, white.WithAlpha(0.35f), 1.5f);
	painter.Fill([](Vec2 p) { return std::max(Disc(p + Vec2{0, 2}, 55), std::abs(p.x + p.y * 0.55f + 11) - 3.5f); }, white.WithAlpha(0.3f), 1.5f);
	return {std::move(painter)};
}

static Drawing Gem() {
	ShapePainter painter({128, 128}, iconFineness);
	static constexpr Vec2 a{-32, -44}, b{32, -44}, left{-56, -12}, right{56, -12}, foot{0, 54}, c{-22, -12}, d{22, -12}, top{0, -44};
	auto outline = [](Vec2 p) { return Polygon(p, {a, b, right, foot, left}) - 4; };
	painter.Fill([&](Vec2 p) { return outline(p - Vec2{0, 3}); }, Color::Hex(0x8a1a94));
	painter.Fill(outline, Color::Hex(0xd63bd8));
	struct Facet {
		Vec2 a, b, c;
		unsigned color;
	};
	// Together the triangles cover the stone up to its rim. Growing each by 0.6 lets neighbours
	// overlap, so that no base colour shows between them.
	static constexpr Facet facets[]{{a, left, c, 0xf08cf5}, {a, top, c, 0xffc4fb}, {top, c, d, 0xf79df6}, {top, b, d, 0xfbb2fa},
									{b, right, d, 0xdb5ce6}, {left, c, foot, 0xe063e8}, {c, d, foot, 0xf07df2}, {d, right, foot, 0xb32fc4}};
	for (const Facet& facet : facets)
		painter.Fill([&](Vec2 p) { return Polygon(p, {facet.a, facet.b, facet.c}) - 0.6f; }, Color::Hex(facet.color));
	painter.Fill([](Vec2 p) { return Line(p, {-27, -38}, {-44, -16}, 2.5f); }, white.WithAlpha(0.85f), 2);
	painter.Fill([](Vec2 p) { return Line(p, {-18, -38}, {4, -38}, 2.2f); }, white.WithAlpha(0.7f), 2);
	return {std::move(painter)};
}

static Drawing Energy() {
	ShapePainter painter({128, 128}, iconFineness);
	// The corners are sharp here. Taking 8 off for the rim and 3.5 for the face rounds them and
	// leaves 4.5 units of rim visible.
	auto bolt = [](Vec2 p) { return Polygon(p, {{14, -50}, {-32, 8}, {-4, 8}, {-14, 50}, {34, -12}, {5, -12}}); };
	painter.Fill([&](Vec2 p) { return bolt(p - Vec2{0, 4}) - 8; }, Color::Hex(0xb5560a));
	painter.Fill([&](Vec2 p) { return bolt(p) - 8; }, Color::Hex(0xf58a12));
	painter.Fill([&](Vec2 p) { return bolt(p) - 3.5f; },
				 [](Vec2 p) { return Mixed(Color::Hex(0xfff27a), Color::Hex(0xffc21c), (p.y + 50) / 100); });
	painter.Fill([&](Vec2 p) { return std::max(bolt(p) + 1, p.x * 0.8f + p.y * 0.62f + 9); }, white.WithAlpha(0.45f), 2);
	return {std::move(painter)};
}

static Drawing Key() {
	ShapePainter painter({128, 128}, iconFineness);
	auto key = [](Vec2 p) {
		// The key is laid out level, and turning the point by 45 degrees sets it aslant.
		const Vec2 q = p.Turned(45);
		const float bow = std::abs(Disc(q - Vec2{-30, 0}, 19)) - 8;
		// A plain min keeps the gap of 3 units between the two teeth open; Joined then melts them
		// into the shaft.
		const float bit = std::min(Line(q, {30, 0}, {30, 17}, 6.5f), Line(q, {46, 0}, {46, 13}, 6.5f));
		return Joined(Joined(bow, Line(q, {-6, 0}, {50, 0}, 7), 4), bit, 3);
	};
	painter.Fill([&](Vec2 p) { return key(p - Vec2{0, 3}) - 3; }, Color::Hex(0x9a4f10));
	painter.Fill([&](Vec2 p) { return key(p) - 3; }, Color::Hex(0xe08a18));
	painter.Fill(key, [](Vec2 p) { return Mixed(Color::Hex(0xfff08a), Color::Hex(0xffb524), (p.y + 50) / 100); });
	painter.Fill([&](Vec2 p) { return std::max(key(p) + 3, -key(p + Vec2{2.5f, 3.5f}) - 5); }, white.WithAlpha(0.6f), 2);
	return {std::move(painter)};
}

// It stands on its blade.
static Drawing Shovel() {
	ShapePainter painter({128, 128}, iconFineness);
	auto shaft = [](Vec2 p) { return std::min(Line(p, {0, -44}, {0, 10}, 5.5f), Line(p, {-15, -48}, {15, -48}, 6.5f)); };
	auto blade = [](Vec2 p) { return Polygon(p, {{-20, 8}, {20, 8}, {19, 32}, {0, 51}, {-19, 32}}) - 6; };
	// One dark outline for shaft and blade together. The blade is painted after the shaft and
	// hides its lower end.
	painter.Fill([&](Vec2 p) { return std::min(shaft(p - Vec2{0, 3}), blade(p - Vec2{0, 3})) - 3; }, Color::Hex(0x5d3416));
	painter.Fill([&](Vec2 p) { return shaft(p) - 3; }, Color::Hex(0x8a4f1f));
	painter.Fill(shaft, [](Vec2 p) { return Mixed(Color::Hex(0xffc06a), Color::Hex(0xd97f2e), (p.x + 8) / 16); });
	painter.Fill([&](Vec2 p) { return blade(p) - 3; }, Color::Hex(0x45617c));
	painter.Fill(blade, [](Vec2 p) { return Mixed(Color::Hex(0xf2f9ff), Color::Hex(0x8fb2d0), (p.x + p.y * 0.4f + 14) / 46); });
	painter.Fill([](Vec2 p) { return Line(p, {0, 6}, {0, 26}, 4); }, Color::Hex(0x6c8dab), 2);
	return {std::move(painter)};
}

// Experience: a star on a round badge.
static Drawing Experience() {
	ShapePainter painter({128, 128}, iconFineness);
	auto star = [](Vec2 p) { return Star(p - Vec2{0, 3}, 5, 44, 24) - 11; };
	painter.Fill([&](Vec2 p) { return star(p - Vec2{0, 4}) - 3; }, Color::Hex(0x14509c));
	painter.Fill([&](Vec2 p) { return star(p) - 3; }, Color::Hex(0x2a86e0));
	painter.Fill([&](Vec2 p) { return star(p) + 2; },
				 [](Vec2 p) { return Mixed(Color::Hex(0x9be8ff), Color::Hex(0x3fa9f5), (p.y + 45) / 80); });
	painter.Fill([&](Vec2 p) { return std::max(star(p) + 8, p.y + 6 + p.x * 0.25f); }, white.WithAlpha(0.5f), 4);
	return {std::move(painter)};
}

// A golden star: what is counted as points.
static Drawing Points() {
	ShapePainter painter({128, 128}, iconFineness);
	// The form and its numbers are the same as in Experience and only the colours differ, so a
	// change of form in one parts the two.
	auto star = [](Vec2 p) { return Star(p - Vec2{0, 3}, 5, 44, 24) - 11; };
	painter.Fill([&](Vec2 p) { return star(p - Vec2{0, 4}) - 3; }, Color::Hex(0xb5560a));
	painter.Fill([&](Vec2 p) { return star(p) - 3; }, Color::Hex(0xf58a12));
	painter.Fill([&](Vec2 p) { return star(p) + 2; },
				 [](Vec2 p) { return Mixed(Color::Hex(0xfff27a), Color::Hex(0xffc21c), (p.y + 45) / 80); });
	painter.Fill([&](Vec2 p) { return std::max(star(p) + 8, p.y + 6 + p.x * 0.25f); }, white.WithAlpha(0.5f), 4);
	return {std::move(painter)};
}

// A film to watch.
static Drawing Video() {
	ShapePainter painter({128, 128}, iconFineness);
	painter.Fill([](Vec2 p) { return Box(p - Vec2{0, 4}, {54, 42}, 16); }, Color::Hex(0x5b2aa0));
	painter.Fill([](Vec2 p) { return Box(p, {54, 42}, 16); },
				 [](Vec2 p) { return Mixed(Color::Hex(0xb57bff), Color::Hex(0x8247e0), (p.y + 42) / 84); });
	painter.Fill([](Vec2 p) { return std::max(Box(p, {49, 37}, 12), p.y + 14); }, white.WithAlpha(0.22f), 3);
	auto play = [](Vec2 p) { return Polygon(p, {{-12, -18}, {18, 0}, {-12, 18}}) - 5; };
	painter.Fill([&](Vec2 p) { return play(p - Vec2{0, 4}); }, Color::Hex(0x5b2aa0));
	painter.Fill(play, white);
	return {std::move(painter)};
}

struct FixedShape {
	std::string_view name;
	Drawing (*draw)();
};
// These names must match in full. DrawShape searches here first, so an entry would hide a
// stretched shape of the same name.
static constexpr FixedShape fixedShapes[]{
		{"white", White}, {"circle", Circle}, {"ring", Ring}, {"glow", Glow}, {"spot", Spot}, {"rays", Rays}, {"beam", Beam},
		{"star", StarShape}, {"spark", Spark}, {"check", Check}, {"cross", Cross}, {"plus", Plus}, {"minus", Minus},
		{"chevron", Chevron}, {"arrow", Arrow}, {"lock", Lock}, {"tile", Tile}, {"cliff", Cliff}, {"cliff 2", Cliff2}, {"cliff end", CliffEnd}, {"crag", Crag},
		{"turf", Turf}, {"turf 2", Turf2}, {"turf end", TurfEnd}, {"verge", Verge}, {"waterfall", Waterfall}, {"tuft", Tuft},
		{"blossom", Blossom}, {"pebbles", Pebbles}, {"cloud", Cloud}, {"bubble", Bubble}, {"shade", Shade}, {"hill", Hill},
		{"coin", Coin}, {"gem", Gem}, {"energy", Energy}, {"key", Key}, {"shovel", Shovel}, {"experience", Experience}, {"points", Points},
		{"video", Video}};

// Stretched shapes are found by beginning and ending: "plain" gets radius 36, "plain-small" 20 and
// "plain-large" 60, while "plainer" fits none and gives an empty picture. The lambda holds copies
// of the function and the radius, so it refers to no local variable.
Picture DrawShape(std::string_view name) {
	for (const FixedShape& shape : fixedShapes)
		if (shape.name == name)
			return Drawing::Later(name, shape.draw);
	for (const StretchedShape& shape : stretchedShapes)
		if (name.starts_with(shape.name)) {
			const std::string_view kind = name.substr(shape.name.size());
			if (kind.empty() || kind == "-small" || kind == "-large")
				return Drawing::Later(name, [draw = shape.draw, radius = kind.empty() ? 36.f : kind == "-small" ? 20.f : 60.f] { return draw(radius); });
		}
	return {};
}
