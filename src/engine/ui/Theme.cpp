/*
 * Paints the surfaces of the interface from distance functions and keeps the colours and
 * letterings that go with them. A request by role passes through Painted, which keeps one Surface
 * per role, to Planned, which learns the room around the body at once and leaves the drawing for
 * later. The painting functions lay filled shapes over one another from back to front, so the
 * order of their calls decides which rims, lips and lights stay visible.
 */
#include "engine/ui/Theme.h"

#include "engine/draw/Drawing.h"

#include <array>

const Color Theme::ink = Color::Hex(0x5e3a26), Theme::inkSoft = Color::Hex(0x94704f),
			Theme::cream = Color::Hex(0xfff5dc), Theme::accent = Color::Hex(0xffb52e),
			Theme::good = Color::Hex(0x5cb83a), Theme::bad = Color::Hex(0xe4513d),
			Theme::dim = Color::Hex(0x22113a, 0.62f);

// Grows past its full size to 1.06 about 0.19 of the 0.35 seconds in, dips to 0.98 and settles at
// 1.
const Curve Theme::popIn{{0, 0.6f}, {0.55f, 1.06f}, {0.8f, 0.98f}, {1, 1}};
const Curve Theme::popOut{{0, 1}, {0.3f, 1.04f}, {1, 0.7f}};

// ---- Letterings ----

static TextStyle Plain(float size, Color color, float weight = 0) {
	return {.size = size, .color = color, .weight = weight};
}

static TextStyle Outlined(float size, float weight, unsigned outlineColor, float outline, float drop) {
	return {.size = size,
			.color = Color::Hex(0xfffcf5),
			.weight = weight,
			.outline = outline,
			.outlineColor = Color::Hex(outlineColor),
			.drop = drop};
}

const TextStyle& Theme::Text(TextRole role) {
	// Indexed by the role's number, so the lines must stand in the order of TextRole.
	static const TextStyle styles[] = {
			Outlined(72, 2, 0x8f2525, 6, 4),	// Title
			Plain(48, ink, 1),					// Heading
			Plain(38, Color::Hex(0x7a553a)),	// Body
			Plain(32, inkSoft),					// Small
			Outlined(40, 1, 0x4a2415, 4, 0),	// Counter
			{.size = 50, .color = Color::Hex(0x4a2415), .weight = 2, .outline = 5, .outlineColor = Color::Hex(0xfffaf0)}, // Amount
			Outlined(48, 1.5f, 0x2f6b17, 4, 3), // Button
			Outlined(40, 1, 0x4a2415, 4, 2),	// Light
	};
	return styles[int(role)];
}

// Face: light above, full below. Deep: the lower lip and the outline of the letters.
struct Candy {
	Color light, full, deep;
};

// The lines follow the order of ButtonRole. The table is static, so callers may hold on to the
// reference.
static const Candy& CandyOf(ButtonRole role) {
	static const Candy candies[] = {
			{Color::Hex(0xa4e64c), Color::Hex(0x5cbf2c), Color::Hex(0x2f7d16)}, // Primary
			{Color::Hex(0x7fd8ff), Color::Hex(0x2fa4ee), Color::Hex(0x1663a8)}, // Secondary
			{Color::Hex(0xff9a82), Color::Hex(0xf0553f), Color::Hex(0xa32a1e)}, // Danger
			{Color::Hex(0xffd75a), Color::Hex(0xffa41f), Color::Hex(0xa04f06)}, // Coins
			{Color::Hex(0xc995ff), Color::Hex(0x9150e6), Color::Hex(0x55259e)}, // Premium
			{Color::Hex(0xff9ccb), Color::Hex(0xef4f98), Color::Hex(0x9c1f5c)}, // Money
			{Color::Hex(0x7fe6d6), Color::Hex(0x22b5a6), Color::Hex(0x0e6c66)}, // Ad
			{Color::Hex(0xff9a82), Color::Hex(0xf0553f), Color::Hex(0xa32a1e)}, // Close
			{Color::Hex(0xfffaf0), Color::Hex(0xf6e3bd), Color::Hex(0xc9a06c)}, // Ghost
			{Color::Hex(0xdcd8d2), Color::Hex(0xb8b2aa), Color::Hex(0x7e7770)}, // Disabled
	};
	return candies[int(role)];
}

const TextStyle& Theme::Text(ButtonRole role) {
	// Made once, on the first call: the Button lettering with its outline in each role's deep
	// colour. The loop takes Disabled for the last role, so a new one has to stand before it.
	static const std::vector<TextStyle> styles = [] {
		std::vector<TextStyle> all;
		for (int i = 0; i <= int(ButtonRole::Disabled); ++i) {
			TextStyle style = Text(TextRole::Button);
			style.outlineColor = CandyOf(ButtonRole(i)).deep;
			all.push_back(style);
		}
		// The usual letters are nearly white and would vanish on the pale face of a ghost button.
		all[size_t(ButtonRole::Ghost)].color = Color::Hex(0x8a5a34);
		all[size_t(ButtonRole::Ghost)].outline = 0;
		return all;
	}();
	return styles[size_t(role)];
}

// ---- Surfaces ----

static constexpr Color white, shade = Color::Hex(0x3a1d10);

// What a painting function hands over: the drawing, and how far it reaches beyond the body on each
// side to make room for the shadow.
struct PaintedSurface {
	Drawing drawing;
	float around;
};

// A body with round corners that can be stretched. Operations count their insets from its edge; y grows downwards.
class SurfacePainter {
public:
	// The body is two corners and a strip of middle wide. A button with 46, 16 and 24 has half =
	// 46 + 12 = 58, so its body measures 116 and the whole picture 148.
	SurfacePainter(float corner, float around, float middle = 12)
		: corner(corner), around(around), half(corner + middle / 2), painter(Whole(half + around)) {}

	// The body, smaller by that much on every side, and more above or below.
	template <class Paint>
	SurfacePainter& Body(float inset, Paint paint, float above = 0, float below = 0, float soft = 0) {
		// The shape is a signed distance, negative inside. Paint may be one colour or a function
		// of the point.
		painter.Fill([&](Vec2 p) { return Distance(p, inset, above, below); }, paint, soft);
		return *this;
	}
	SurfacePainter& Shadow(float drop, float soft, float strength) {
		painter.Fill(
				[&](Vec2 p) {
					return Box(p - Vec2{0, drop}, {half - 2, half - 2}, corner);
				},
				shade.WithAlpha(strength), soft);
		return *this;
	}
	// From one colour at the upper edge to the other, that far below it.
	auto Falling(Color above, Color below, float height) const {
		// The upper edge is copied into the function, which therefore doesn't hold on to the
		// painter.
		return [=, top = -half](Vec2 p) { return Mixed(above, below, (p.y - top) / height); };
	}
	// Moves the shapes out, so nothing can be painted after it. The border passed along covers the
	// corner and the room around it, 62 for a button.
	PaintedSurface Done() { return {{std::move(painter), corner + around}, around}; }

	float Distance(Vec2 p, float inset, float above = 0, float below = 0) const {
		// Space above or below takes half of itself from the half height and shifts the centre by
		// the other half. With half 58, inset 4 and 13 below, the half height is 47.5 around -6.5:
		// the body goes from -54 to 41. The corner shrinks with the inset, which keeps nested
		// edges parallel, but not below 4.
		const Vec2 size{half - inset, half - inset - (above + below) / 2};
		return Box(p - Vec2{0, (above - below) / 2}, size, std::max(4.f, std::min(corner - inset, size.y)));
	}

	const float corner, around, half;
	ShapePainter painter;

private:
	static Vec2 Whole(float half) { return {2 * half, 2 * half}; }
};

// From the outside in: shadow, dark outline, lip, face. The face ends 13 above the lip's lower
// edge, and that strip is what makes the button look thick.
static PaintedSurface PaintButton(const Candy& candy) {
	constexpr float lip = 13;
	SurfacePainter s(46, 16, 24);
	s.Shadow(8, 18, 0.42f);
	s.Body(0, Mixed(candy.deep, shade, 0.25f));
	s.Body(4, Mixed(candy.deep, candy.full, 0.3f));
	s.Body(4, s.Falling(candy.light, candy.full, 2 * s.half - lip), 0, lip);
	// Light on the upper half, and a thin bright edge.
	s.painter.Fill(
			[&](Vec2 p) {
				// With half = 58 this is a box 94 wide that goes from -48 to -10.
				return Box(p + Vec2{0, s.half * 0.5f}, {s.half - 11, s.half * 0.5f - 10}, 21);
			},
			[&](Vec2 p) { return white.WithAlpha(Lerp(0.5f, 0.1f, (p.y + s.half) / s.half)); }, 4);
	s.painter.Fill([&](Vec2 p) { return std::max(std::abs(s.Distance(p, 6, 0, lip)) - 1.5f, p.y + 20); },
				   white.WithAlpha(0.65f), 2);
	return s.Done();
}

// Made of discs instead of a stretchable body: the radius is 55, and with 14 around it the picture
// measures 138. The face sits 4 higher than the disc beneath it, which leaves a lip below.
static PaintedSurface PaintClose() {
	const Candy& candy = CandyOf(ButtonRole::Close);
	constexpr float radius = Theme::touchSize / 2, around = 14;
	ShapePainter painter({2 * (radius + around), 2 * (radius + around)});
	auto disc = [](float inset, float up) { return [=](Vec2 p) { return Disc(p + Vec2{0, up}, radius - 4 - inset); }; };
	painter.Fill([](Vec2 p) { return Disc(p - Vec2{0, 7}, radius - 6); }, shade.WithAlpha(0.42f), 16);
	painter.Fill(disc(0, 0), Color::Hex(0xfff7e6));
	painter.Fill(disc(6, 0), candy.deep);
	// Reaches the light colour at y = -33 and the full one at y = 22.
	painter.Fill(disc(10, 4), [&](Vec2 p) { return Mixed(candy.light, candy.full, p.y / radius + 0.6f); });
	painter.Fill(
			[](Vec2 p) {
				return std::max(Disc(p + Vec2{0, 6}, radius - 22), p.y + 4);
			},
			white.WithAlpha(0.25f), 3);
	auto cross = [](float width, float down) {
		return [=](Vec2 p) {
			// The absolute values fold all four arms into one quarter, so a single line draws the
			// whole cross. Its centre is at y = -4 when down is 0, the middle of the raised face;
			// the dark copy lies 4 lower.
			const Vec2 q{std::abs(p.x), std::abs(p.y + 4 - down)};
			return Line(q, {0, 0}, {15, 15}, width);
		};
	};
	painter.Fill(cross(8, 4), candy.deep.WithAlpha(0.8f));
	painter.Fill(cross(7, 0), white);
	return {{std::move(painter)}, around};
}

static PaintedSurface PaintPopup() {
	SurfacePainter s(72, 34, 40);
	s.Shadow(16, 36, 0.5f);
	s.Body(0, Color::Hex(0xa8582a));
	s.Body(4, s.Falling(Color::Hex(0xffcf70), Color::Hex(0xf39b3c), 2 * s.half), 0, 5);
	// This bright body ends higher than the one painted over it, at 73 against 77 with half = 92.
	// It therefore shows 5 wide at the top and 3 at the sides, but not at the bottom.
	s.Body(7, Color::Hex(0xffe09a), 0, 12);
	s.Body(10, Color::Hex(0xf5a847), 2, 5);
	s.Body(17, Color::Hex(0xdcb98a), 0, 5);
	s.Body(18, s.Falling(Color::Hex(0xfffaeb), Color::Hex(0xfdecca), 2 * s.half), 5, 5, 5);
	return s.Done();
}

// The edge stops 6 above the bottom and leaves the lip visible there. The face changes colour over
// its upper 60 units.
static PaintedSurface PaintCard(Color face, Color edge, Color lip) {
	SurfacePainter s(36, 10, 16);
	s.Shadow(4, 10, 0.22f);
	s.Body(0, lip);
	s.Body(0, edge, 0, 6);
	s.Body(4, s.Falling(Mixed(face, white, 0.6f), face, 60), 0, 6);
	return s.Done();
}

// Pressed into what lies below.
static PaintedSurface PaintHollow(float corner, Color face, Color rim, Color light) {
	// The light body is 2 larger but begins 6 lower, so it peeps out only at the sides and below,
	// like a lit lower rim. The face starts 8 below the top, where the broad rim looks like a
	// shadow. The 3 around must hold those 2.
	SurfacePainter s(corner, 3, 12);
	s.Body(-2, light, 6);
	s.Body(0, rim);
	s.Body(3, face, 5, 0, 6);
	return s.Done();
}

// Its folded ends hang behind the band. Stretched in its width only.
static PaintedSurface PaintRibbon() {
	constexpr float half = 84, around = 12, drop = 18;
	const Candy candy{Color::Hex(0xff8f6b), Color::Hex(0xee4f45), Color::Hex(0x9c2430)};
	const float width = half + 8;
	ShapePainter painter({2 * (width + around), 2 * (half + around)});
	// Only the right half is described; the left one is its mirror image.
	auto mirrored = [](Vec2 p) { return Vec2{std::abs(p.x), p.y}; };
	// Taking grow from the distance widens the shape by that much, and a negative value narrows
	// it.
	auto tail = [&](float grow) {
		return [=](Vec2 p) {
			return Polygon(mirrored(p), {{10, -half + 46},
										 {width - 2, -half + 46},
										 {width - 28, 17},
										 {width - 2, half - 12},
										 {10, half - 12}}) -
				   grow;
		};
	};
	// The triangle between the band's lower edge at 53 and the end of the tail at 72, where the
	// ribbon turns back.
	auto fold = [&](Vec2 p) {
		return Polygon(mirrored(p),
					   {{width - 78, half - 12 - drop}, {width - 54, half - 12 - drop}, {width - 78, half - 12}}) -
			   1;
	};
	const Vec2 band{width - 54, half - 15};
	// Lower lifts the bottom edge alone: with an inset of 4 the body goes from -81 to 49, and with
	// a lower of 9 only to 40. The strip between them is the band's lip.
	auto body = [&](float inset, float lower) {
		return [=](Vec2 p) {
			return Box(p + Vec2{0, 16 + lower / 2}, band - Vec2{inset, inset + lower / 2}, 18 - inset);
		};
	};
	// The middle is stretched, so the ends' shadow must not reach it.
	painter.Fill(
			[&](Vec2 p) {
				// The strength is 0 up to 9 from the middle and full from 29 on.
				return tail(-2)(p - Vec2{0, 8});
			},
			[](Vec2 p) { return shade.WithAlpha(0.35f * std::clamp((std::abs(p.x) - 9) / 20, 0.f, 1.f)); }, 14);
	painter.Fill(tail(0), Mixed(candy.deep, shade, 0.2f));
	painter.Fill(tail(-5), Mixed(candy.full, candy.deep, 0.45f));
	painter.Fill(fold, Mixed(candy.deep, shade, 0.5f));
	painter.Fill([&](Vec2 p) { return body(0, 0)(p - Vec2{0, 6}); }, shade.WithAlpha(0.3f), 12);
	painter.Fill(body(0, 0), Mixed(candy.deep, shade, 0.2f));
	painter.Fill(body(4, 0), candy.deep);
	painter.Fill(body(4, 9), [&](Vec2 p) { return Mixed(candy.light, candy.full, (p.y + half) / (1.3f * half)); });
	painter.Fill([&](Vec2 p) { return std::max(body(10, 9)(p), p.y + half * 0.42f); }, white.WithAlpha(0.22f), 3);
	// The border of 96 is half the height, so no height is left to stretch. Of the width of 208,
	// it leaves 16 in the middle, within the 18 that are free of shadow.
	return {{std::move(painter), half + around}, around};
}

static PaintedSurface PaintTopBar() {
	SurfacePainter s(44, 24, 16);
	s.Shadow(6, 24, 0.35f);
	s.Body(0, Color::Hex(0xa8582a));
	s.Body(3, s.Falling(Color::Hex(0xffcf70), Color::Hex(0xf39b3c), 2 * s.half), 0, 8);
	s.Body(9, s.Falling(Color::Hex(0xfffaeb), Color::Hex(0xfde6bd), 2 * s.half), 0, 9, 3);
	return s.Done();
}

static PaintedSurface PaintCounter() {
	SurfacePainter s(34, 3, 8);
	// Begins 4 lower and reaches 1 beyond the rim, which leaves a thin light line below, as on a
	// hollow.
	s.Body(-1, white.WithAlpha(0.6f), 4);
	s.Body(0, Color::Hex(0x5a3220));
	s.Body(3, Color::Hex(0x80502f), 5, 0, 5);
	return s.Done();
}

static PaintedSurface PaintBadge() {
	SurfacePainter s(25, 8, 4);
	s.Shadow(3, 8, 0.4f);
	s.Body(0, white);
	s.Body(4, Color::Hex(0xb3231d));
	s.Body(4, s.Falling(Color::Hex(0xff7a5c), Color::Hex(0xe6382d), 50), 0, 4);
	return s.Done();
}

static PaintedSurface PaintPlain(Color color) {
	ShapePainter painter({8, 8});
	// The same negative distance everywhere counts as inside, so the whole square is filled.
	painter.Fill([](Vec2) { return -9.f; }, color);
	// Its edge must not blend into what lies beside it in the atlas.
	return {{std::move(painter), 0, {0.5f, 0.5f}}, 0};
}

static PaintedSurface PaintBarFill(const Candy& candy) {
	SurfacePainter s(22, 1, 4);
	s.Body(0, candy.deep);
	s.Body(0, s.Falling(candy.light, candy.full, 40), 0, 4);
	s.painter.Fill([&](Vec2 p) { return std::max(s.Distance(p, 6, 0, 4), p.y + 7); }, white.WithAlpha(0.45f), 2);
	return s.Done();
}

static PaintedSurface PaintKnob() {
	// Without a middle strip half equals the corner, and the body is a disc 90 across.
	SurfacePainter s(45, 10, 0);
	s.Shadow(4, 10, 0.4f);
	s.Body(0, Color::Hex(0xc9a06c));
	s.Body(3, s.Falling(white, Color::Hex(0xf8e6c4), 90), 0, 6);
	return s.Done();
}

static PaintedSurface Paint(Look look) {
	switch (look) {
	case Look::Popup:
		return PaintPopup();
	case Look::Card:
		return PaintCard(Color::Hex(0xfffaf0), Color::Hex(0xecd2a4), Color::Hex(0xcfa671));
	case Look::CardMuted:
		return PaintCard(Color::Hex(0xeedfc3), Color::Hex(0xdcc39c), Color::Hex(0xc2a378));
	case Look::Slot:
		return PaintHollow(28, Color::Hex(0xefd9b2), Color::Hex(0xc49a66), white.WithAlpha(0.8f));
	case Look::Ribbon:
		return PaintRibbon();
	case Look::TopBar:
		return PaintTopBar();
	case Look::Counter:
		return PaintCounter();
	case Look::Badge:
		return PaintBadge();
	case Look::Tooltip:
		return PaintCard(Color::Hex(0xfff6e4), Color::Hex(0xb98a5e), Color::Hex(0x9a6b42));
	case Look::Dim:
		// Leaves the switch for the plain colour at the end, as a value without a case would.
		break;
	}
	return PaintPlain(Theme::dim);
}

static PaintedSurface Paint(ButtonRole role) {
	return role == ButtonRole::Close ? PaintClose() : PaintButton(CandyOf(role));
}

static PaintedSurface Paint(BarRole role) {
	// In the order of BarRole: energy borrows the colours of coins, time those of the secondary
	// button.
	static constexpr ButtonRole alike[] = {ButtonRole::Primary, ButtonRole::Coins, ButtonRole::Secondary,
										   ButtonRole::Premium};
	return PaintBarFill(CandyOf(alike[int(role)]));
}

// The function is copied into the one given to Later, so it can paint when the drawing is wanted,
// after this call has returned.
template <class Draw> static Surface Planned(std::string_view name, Draw paint) {
	const float around = Drawing::Measured(paint).around;
	return {Drawing::Later(name, [paint] { return paint().drawing; }), around};
}

// Each type of role has an array of its own, so equal numbers don't meet there. The name needs the
// type for the same reason: Popup and Primary are both 0. A role's number must stay below 16, and
// the references stay valid.
template <class Role> static const Surface& Painted(Role role) {
	static std::array<Surface, 16> surfaces;
	Surface& surface = surfaces[size_t(role)];
	if (!surface.picture)
		surface = Planned(fmt::format("surface {} {}", typeid(Role).name(), int(role)), [role] { return Paint(role); });
	return surface;
}

const Surface& Theme::Surface(Look look) {
	return Painted(look);
}

const Surface& Theme::Surface(ButtonRole role) {
	return Painted(role);
}

const Surface& Theme::BarFill(BarRole role) {
	return Painted(role);
}

const Surface& Theme::BarTrack() {
	static const ::Surface surface =
			Planned("surface of bar tracks", [] { return PaintHollow(28, Color::Hex(0x6e4a3a), Color::Hex(0x462a20), white.WithAlpha(0.5f)); });
	return surface;
}

const Surface& Theme::Knob() {
	static const ::Surface surface = Planned("surface of knobs", PaintKnob);
	return surface;
}
