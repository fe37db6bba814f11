/*
 * Draws the sky, hills and island once in OnCreate, then plays an endless merging game on the
 * island each time the component is enabled. Two ways of placing have to agree: Ground really
 * turns and flattens its squares, while CellPoint computes the same spot for things that must stay
 * upright. Put and Burst work in the holder called things, which AddIsland makes, so the island
 * has to exist before MergeForever starts.
 */
#include "framework/views/LoadingPicture.h"

#include "engine/core/Random.h"
#include "engine/draw/ColorText.h"
#include "engine/ui/Ui.h"

static constexpr int cells = 4;
static constexpr float cellSize = 168;

static Color ColorOf(const std::string& text) {
	return ColorFromText(text).value_or(Color());
}

// Where the middle of a cell stands on the island; {0, 0} is the farthest cell.
static Vec2 CellPoint(Vec2 cell) {
	// Does by hand what Ground does by nesting: turn by 45 degrees, then press the height to 0.6.
	// Cell {0, 0} is {-252, -252} when flat and lands at about {0, -214}; cell {3, 0} lands at
	// about {356, 0}.
	const Vec2 flat = (cell - Vec2{cells - 1, cells - 1} / 2) * cellSize;
	return Vec2{flat.x - flat.y, (flat.x + flat.y) * 0.6f} * 0.7071f;
}

// A holder in which squares lie on the ground like the tiles of a board.
template <class AddParts> static void Ground(Ui ui, float y, AddParts addParts) {
	// The pressing sits outside and the turning inside. The other way round, the squares would
	// become slanted rectangles instead of the diamonds of a board seen from above.
	ui.Add<Widget>("Ground").At(Anchor::Center, {0, y}).Do([](Widget& ground) { ground.Object().scale = {1, 0.6f, 1}; }).With([&](Ui flat) {
		flat.Add<Widget>("Turned").Turned(45).With(addParts);
	});
}

void LoadingPicture::OnCreate() {
	AddSky(Object(), ColorOf(config.skyTop), ColorOf(config.skyBottom));
	AddHills();
	AddIsland();
}

void LoadingPicture::AddSky(SceneObject& parent, Color top, Color bottom) {
	Ui ui(parent);
	ui.Icon("white").Fill().Do([&](Icon& icon) { icon.tint = top, icon.keepAspect = false; });
	ui.Icon("shade").Fill().Do([&](Icon& icon) { icon.tint = bottom, icon.keepAspect = false; });
	ui.Icon("rays").Size(2200, 2200).At(Anchor::Center, {0, -500}).Do([](Icon& rays) {
		rays.tint = Color{1, 1, 1, 0.35f};
		TurnTo(rays.Object(), 360, 90).With(Ease::Linear).Repeat();
	});
	ui.Icon("glow").Size(1500, 1500).At(Anchor::Center, {0, -500}).Do([](Icon& glow) { glow.tint = Color{1, 1, 0.9f, 0.7f}; });

	for (int i = 0; i < 7; ++i) {
		// The seven heights are spread from about -760 to 500, each shifted by up to 50, so that
		// the clouds neither bunch up nor stand in even rows.
		const float size = Random::Range(220.f, 420.f), y = -760 + 210.f * float(i) + Random::Range(-50.f, 50.f);
		ui.Icon("cloud").Size(size, size * 0.69f).At(Anchor::Center, {-900, y}).Do([&](Icon& cloud) {
			// Bigger clouds are denser: a size of 220 gives an alpha of 0.73, one of 420 gives
			// 0.9.
			cloud.tint = Color{1, 1, 1, 0.55f + size / 1200};
			// Each sails across in its own time; the first time it is somewhere on its way.
			SceneObject& object = cloud.Object();
			Animate(object, Random::Range(45.f, 80.f), [&object, start = Random::Range(0.f, 1.f)](float t) {
				// With a start of 0.7 the cloud begins at 320, jumps from 800 back to -800 at t =
				// 0.3 and ends at 320 again, so the repeat itself can't be seen.
				object.position.x = Lerp(-800.f, 800.f, std::fmod(t + start, 1.f));
			}).With(Ease::Linear).Repeat();
		});
	}
}

void LoadingPicture::AddHills() {
	Ui ui(*this);
	const Color hills = ColorOf(config.hills);
	for (const auto& [x, y, size, light] : {std::array{-330.f, 330.f, 1200.f, 1.08f}, {420.f, 400.f, 1300.f, 1.f}, {-60.f, 520.f, 1700.f, 0.92f}})
		ui.Icon("hill").Size(size, size * 0.5f).At(Anchor::Bottom, {x, y - 220}).Do([&](Icon& hill) {
			hill.tint = Color{hills.r * light, hills.g * light, hills.b * light};
		});
}

void LoadingPicture::AddIsland() {
	const Color ground = ColorOf(config.ground), earth = ColorOf(config.earth);
	Widget* holder = Ui(*this).Add<Widget>("Island").At(Anchor::Center, {0, 130});
	island = &holder->Object();
	MoveTo(*island, island->position + Vec3(0, 18), 4).With(Ease::InOutSine).ThereAndBack().Repeat();

	constexpr float side = cells * cellSize + 36;
	constexpr int layers = 18;
	// From the lowest slab to the top one, so that each covers the one below it. The upper three
	// keep the full side of 708; under them the earth narrows with the square of the depth, by
	// about 7 at layer 3 and 243 at layer 18, which rounds the underside.
	for (int layer = layers; layer >= 0; --layer)
		Ground(*island, float(layer) * 13, [&](Ui flat) {
			const float light = layer == 0 ? 1.15f : 1 - 0.45f * float(layer) / layers;
			const Color color = layer < 3 ? ground * 0.8f : earth * light;
			const float narrower = layer < 3 ? 0 : 0.75f * float(layer * layer);
			flat.Icon("plain-large").Size(side - narrower, side - narrower).Do([&](Icon& slab) { slab.tint = color.WithAlpha(1); });
		});
	Ground(*island, 0, [&](Ui flat) {
		for (int x = 0; x < cells; ++x)
			for (int y = 0; y < cells; ++y)
				flat.Icon("tile").Size(cellSize, cellSize).At(Anchor::Center, (Vec2{float(x), float(y)} - Vec2{cells - 1, cells - 1} / 2) * cellSize)
						.Do([&](Icon& tile) { tile.tint = (ground * ((x + y) % 2 ? 1 : 0.94f)).WithAlpha(1); });
	});
	// Belongs to the island, so that things float along with it, but not to the turned ground,
	// which would lay them flat.
	Widget* top = Ui(*island).Add<Widget>("Things").Size(0, 0);
	things = &top->Object();
}

SceneObject* LoadingPicture::Put(const std::string& picture, Vec2 cell, float size) {
	Widget* thing = Ui(*things).Add<Widget>(picture).Size(size, size).At(Anchor::Center, CellPoint(cell)).With([&](Ui ui) {
		ui.Icon("glow").Size(size, size * 0.45f).At(Anchor::Center, {0, 8}).Do([](Icon& shadow) {
			shadow.tint = Color{0, 0, 0, 0.55f}, shadow.keepAspect = false;
		});
		// Raised by 0.38 of its size, so that the foot and not the middle of the picture stands on
		// the cell; at 170 that is about 65.
		ui.Icon(picture).Size(size, size).At(Anchor::Center, {0, -size * 0.38f});
	});
	SceneObject& object = thing->Object();
	object.scale = {0, 0, 1};
	ScaleTo(object, 1, 0.4f).With(Ease::OutBack);
	return &object;
}

void LoadingPicture::Burst(Vec2 at) {
	Icon* glow = Ui(*things).Icon("glow").Size(520, 520).At(Anchor::Center, at);
	FadeTo(glow->Object(), 0, 0.5f);
	glow->Object().Destroy(0.6f);
	for (int i = 0; i < 12; ++i) {
		Icon* spark = Ui(*things).Icon("spark").Size(70, 70).At(Anchor::Center, at);
		spark->tint = Color::Hex(i % 2 ? 0xfff2a0 : 0xffffff);
		SceneObject& object = spark->Object();
		// Twelve sparks at steps of 30 degrees make a full circle. Flight, shrinking and life all
		// last 0.7 seconds.
		MoveTo(object, at + Vec2{Random::Range(120.f, 240.f), 0}.Turned(float(i) * 30), 0.7f).With(Ease::OutCubic);
		ScaleTo(object, 0, 0.7f).With(Ease::InQuad);
		object.Destroy(0.7f);
	}
}

void LoadingPicture::OnEnable() {
	MergeForever();
}

Routine LoadingPicture::MergeForever() {
	// Clears what an earlier run left behind, since this starts over whenever the picture is
	// enabled.
	things->DestroyChildren();
	static constexpr Vec2 corners[]{{0, 0}, {3, 0}, {0, 3}, {1, 0}, {0, 2}, {3, 3}};
	// There are six places; further decorations are left out.
	for (size_t i = 0; i < std::min(config.decorations.size(), std::size(corners)); ++i)
		Put(config.decorations[i], corners[i], 170);

	static constexpr Vec2 middle{2, 2}, sides[]{{1, 2}, {2, 1}};
	const Vec2 target = CellPoint(middle);
	SceneObject* merged = nullptr;
	// The chain needs at least one entry, as its size is the divisor and level the index. With
	// four entries, levels 0 to 2 merge upwards, level 3 is shown and vanishes, and the count
	// returns to 0.
	for (size_t level = 0;; level = (level + 1) % config.chain.size()) {
		if (!merged)
			merged = Put(config.chain[level], middle, 170);
		co_await Seconds(0.5f);
		if (level + 1 == config.chain.size()) {
			co_await Seconds(1.2f);
			co_await ScaleTo(*merged, 0, 0.3f).With(Ease::InBack);
			merged->Destroy();
			merged = nullptr;
			// Still steps the level, which wraps to 0 here.
			continue;
		}
		SceneObject* others[]{Put(config.chain[level], sides[0], 170), Put(config.chain[level], sides[1], 170)};
		co_await Seconds(0.7f);
		for (SceneObject* other : others)
			MoveTo(*other, target, 0.32f).With(Ease::InBack);
		// As long as the flight above, so that the two are removed just as they arrive; change
		// both together.
		co_await Seconds(0.32f);
		for (SceneObject* other : others)
			other->Destroy();
		merged->Destroy();
		Burst(target);
		// There is a next entry, because the last level was dealt with above. Things grow by 26 a
		// level: 196 for the second entry, 222 for the third.
		merged = Put(config.chain[level + 1], middle, 170 + 26 * float(level + 1));
	}
}
