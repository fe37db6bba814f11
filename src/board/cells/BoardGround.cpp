/*
 * Turns the cells and shores of a board into tiles and draws these from back to front. The
 * constructor resolves the looks of all grounds, then Add makes the tiles of one area after
 * another. OnStart needs all of them, as it compares each tile with its neighbours to find the
 * open sides, picks their decoration and sorts. Draw then only places the tiles for the camera and
 * tints them with the fog of their cells. Tiles point into the grounds, which therefore stay
 * unchanged after the constructor.
 */
#include "board/cells/BoardGround.h"

#include "board/cells/Area.h"
#include "board/cells/BoardLooks.h"
#include "board/cells/BoardSky.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"

static std::vector<const Picture*> PicturesOf(const std::vector<std::string>& names) {
	std::vector<const Picture*> pictures;
	for (const std::string& name : names)
		pictures.push_back(&Picture::Find(name));
	return pictures;
}

BoardGround::BoardGround() {
	layer = Layer::Ground;
	for (const auto& [name, look] : BoardLooks::Content().grounds) {
		const auto color = [&name](const std::string& text) { return BoardLooks::ColorOf(text, "grounds." + name); };
		// An entry of the map keeps its address when others are added, so tiles may point to it.
		Ground& ground = grounds[name];
		ground = {color(look.light),
				  color(look.dark),
				  color(look.turf),
				  color(look.earth),
				  {},
				  look.rim.empty() ? nullptr : &Picture::Find(look.rim),
				  PicturesOf(look.corners),
				  PicturesOf(look.hangs),
				  look.fall.empty() ? std::nullopt : std::optional(color(look.fall))};
		for (const auto& [picture, tint] : look.details)
			ground.details.push_back({&Picture::Find(picture), color(tint)});
	}
}

bool BoardGround::Knows(const std::string& groundName) {
	return BoardLooks::Content().grounds.contains(groundName);
}

// Cells and shore must have their final places by now, since a tile copies its place and doesn't
// follow. An area with an unknown ground gets no tiles.
void BoardGround::Add(const Area& area, const std::string& groundName, const std::vector<Vec3>& shore) {
	const auto found = grounds.find(groundName);
	if (found == grounds.end())
		return;
	for (const BaseCell* cell : area.Cells())
		AddTile(*cell, cell->Position(), found->second, false);
	for (const Vec3 at : shore)
		AddTile(**std::ranges::min_element(area.Cells(), {}, [at](const BaseCell* cell) { return Distance(at, cell->Position()); }), at,
				found->second, true);
}

void BoardGround::AddTile(const BaseCell& cell, Vec3 at, const Ground& ground, bool isShore) {
	// Places (2, -2) and (3, -2) add up to 0 and 1, so the first is light and the second dark. An
	// odd negative sum leaves -1, which counts as dark too.
	Tile tile{.cell = &cell, .ground = &ground, .at = at, .color = std::lround(at.x + at.z) % 2 ? ground.dark : ground.light};
	// The number after the place keeps the choices apart: 1 decides whether there is a detail, 2
	// which one, 3 and 4 where. Using one twice would tie two choices together.
	if (!ground.details.empty() && Random::ForPlace(at, 1) < 0.5f) {
		tile.detail = &ground.details[size_t(Random::ForPlace(at, 2) * float(ground.details.size()))];
		tile.detailAt = at + Vec3{Random::ForPlace(at, 3) - 0.5f, 0, Random::ForPlace(at, 4) - 0.5f} * 0.7f;
	}
	if (isShore) {
		// A shore is of one colour, without the chequerboard that marks cells.
		tile.isShore = true;
		tile.color = ground.light;
	}
	tiles.push_back(tile);
}

// One of them, always the same for the same place. None if there is none.
static const Picture* PickForPlace(const std::vector<const Picture*>& pictures, Vec3 place, float salt) {
	return pictures.empty() ? nullptr : pictures[size_t(Random::ForPlace(place, salt) * float(pictures.size()))];
}

// The land holds the tiles of all areas, so where two areas touch, no cliff appears between them.
void BoardGround::OnStart() {
	static const std::vector<const Picture*> rocks = PicturesOf({"cliff", "cliff 2"}), turfs = PicturesOf({"turf", "turf 2"});
	static const Picture &rockEnd = Picture::Find("cliff end"), &turfEnd = Picture::Find("turf end");
	// Places are rounded to whole squares, as sums of floats may miss by a little: 2.9999 and 3
	// must be the same square.
	const auto placeOf = [](Vec3 at) { return std::pair(std::lround(at.x), std::lround(at.z)); };
	std::set<std::pair<long, long>> land;
	for (const Tile& tile : tiles)
		land.insert(placeOf(tile.at));
	for (Tile& tile : tiles) {
		const auto hasCell = [&](float x, float z) { return land.contains(placeOf(tile.at + Vec3{x, 0, z})); };
		// Out leads across the side to the next square, along leads to the square beside its outer
		// corner. A side uses the salts from its own up to five more, so 10 and 20 don't overlap,
		// nor do they meet the 1 to 8 used elsewhere.
		const auto setSide = [&](Side& side, Vec3 out, Vec3 along, float salt) {
			side.isOpen = !hasCell(out.x, out.z);
			// The outline turns away from the viewer there.
			side.isEnd = !hasCell(along.x, along.z) && !hasCell(out.x + along.x, out.z + along.z);
			side.rock = side.isEnd ? &rockEnd : PickForPlace(rocks, tile.at, salt);
			side.turf = side.isEnd ? &turfEnd : PickForPlace(turfs, tile.at, salt + 1);
			// Ends and closed sides stop here, so they carry neither water nor plants.
			if (side.isEnd || !side.isOpen)
				return;
			// Water is chosen first, and only a side without it may get something that hangs
			// there, because both would take the same spot.
			side.hasFall = tile.ground->fall && Random::ForPlace(tile.at, salt + 2) < 0.12f;
			if (!side.hasFall && Random::ForPlace(tile.at, salt + 3) < 0.4f)
				side.hang = PickForPlace(tile.ground->hangs, tile.at, salt + 4);
			// From 0.3 to 0.7 of the way, which keeps it off the corners.
			side.hangAt = 0.3f + 0.4f * Random::ForPlace(tile.at, salt + 5);
		};
		setSide(tile.left, {-1, 0, 0}, {0, 0, 1}, 10);
		setSide(tile.right, {0, 0, -1}, {1, 0, 0}, 20);
		// Only a corner that sticks out towards the viewer has one: both sides are open, and so is
		// the square diagonally before it.
		tile.hasCrag = tile.left.isOpen && tile.right.isOpen && !hasCell(-1, -1);
		tile.farLeft = !hasCell(0, 1);
		tile.farRight = !hasCell(1, 0);
		tile.leftRim = tile.farLeft && tile.ground->rim && Random::ForPlace(tile.at, 5) < 0.65f;
		tile.rightRim = tile.farRight && tile.ground->rim && Random::ForPlace(tile.at, 6) < 0.65f;
		if (tile.farLeft && tile.farRight && Random::ForPlace(tile.at, 7) < 0.6f)
			tile.corner = PickForPlace(tile.ground->corners, tile.at, 8);
	}
	// What is nearer must be drawn over what is farther: (2, -1) adds up to 1 and comes before (2,
	// -2) with 0. Tiles of equal sum keep the order in which they were added.
	std::stable_sort(tiles.begin(), tiles.end(),
					 [](const Tile& a, const Tile& b) { return a.at.x + a.at.z > b.at.x + b.at.z; });
}

// Outer is the corner at the side of the screen, near the one towards the viewer.
void BoardGround::DrawSide(DrawList& list, const Tile& tile, const Side& side, Vec2 outer, Vec2 near, Vec2 down, float light) const {
	static const Picture& waterfall = Picture::Find("waterfall");
	const BoardSky::Colors& sky = BoardSky::Now();
	const auto shaded = [light](Color color) { return (color * light).WithAlpha(1); };
	// A sea hides most of the rock.
	const float seen = sky.isSea ? 0.34f : 1;
	Picture rock = sky.isSea ? Picture::Find("cliff") : *side.rock;
	// The picture is cut by the same share as the height below, so the rock is not squashed: at
	// sea its upper 34 percent fill 1.7 * 0.34, about 0.58 of a unit.
	rock.to.y = Lerp(rock.from.y, rock.to.y, seen);
	// The side reaches a little past the near corner, so that no gap shows where the two sides
	// meet.
	const Vec2 beyond = near + (near - outer) * 0.012f, deep = down * (1.7f * seen), shallow = down * 0.5f;
	list.AddQuad(rock, {outer, beyond, beyond + deep, outer + deep}, shaded(tile.ground->earth));
	if (sky.isSea) {
		// The foam lies half above and half below the line where the rock ends.
		const Vec2 foam = down * 0.1f;
		list.AddQuad(Picture::Find("verge"), {outer + deep - foam, beyond + deep - foam, beyond + deep + foam, outer + deep + foam}, sky.foam);
	}
	const Vec2 at = Lerp(outer, near, side.hangAt);
	const float unit = down.y;
	if (side.hang && !sky.isSea) {
		const Vec2 size = Vec2{0.75f, 0.75f} * unit;
		list.Add(*side.hang, {{1, 0}, {0, 1}, at + down * 0.2f - Vec2{size.x / 2, 0}}, size, Color{light, light, light, 1});
	}
	if (side.hasFall) {
		const Vec2 size = Vec2{0.5f, 2.3f * seen} * unit;
		// The wind moves in steps of half a second, so its fraction is 0 or 0.5 and the water
		// flips at each step. The shift by half the width flips along, which keeps it centred. At
		// sea it stands still.
		const float mirrored = std::fmod(sky.isSea ? 0 : BoardSky::Wind(), 1.f) < 0.5f ? 1 : -1;
		list.Add(waterfall, {{mirrored, 0}, {0, 1}, at + down * 0.24f - Vec2{mirrored * size.x / 2, 0}}, size, *tile.ground->fall);
	}
	// Last, so that the turf hangs over the upper edge of the rock and over what begins there.
	list.AddQuad(*side.turf, {outer, beyond, beyond + shallow, outer + shallow}, shaded(tile.ground->turf));
}

void BoardGround::Draw(DrawList& list) {
	static const Picture &top = Picture::Find("tile"), &mist = Picture::Find("cloud"), &verge = Picture::Find("verge"), &crag = Picture::Find("crag");
	// Without the joints between tiles.
	static const Picture meadow = [] {
		Picture inside = top;
		// A fifth goes from each edge: a picture from 0 to 100 is used from 20 to 80.
		const Vec2 rim = (top.to - top.from) * 0.2f;
		inside.from = top.from + rim;
		inside.to = top.to - rim;
		return inside;
	}();
	const BoardCamera& camera = BoardCamera::Main();
	const Affine flat = camera.GroundPlacement({});
	const Vec2 x = flat.right, z = flat.down * -1, down = camera.WorldToCanvas({0, -1, 0}) - camera.WorldToCanvas({});
	// How far a tile may lie outside the screen and still be drawn. The height allows for the
	// rock, which reaches well below the tile itself.
	const Vec2 halfTile{std::abs(x.x) + 1, std::abs(x.y) * 2 + down.y * 2.2f};
	const float unit = camera.CanvasUnitsPerWorldUnit();
	const float wind = BoardSky::Wind() * 0.35f;
	const BoardSky::Colors& sky = BoardSky::Now();

	for (const Tile& tile : tiles) {
		const Vec2 at = flat.origin + x * tile.at.x + z * tile.at.z;
		if (at.x < -halfTile.x || at.x > camera.canvasSize.x + halfTile.x || at.y < -halfTile.y ||
			at.y > camera.canvasSize.y + halfTile.y)
			continue;
		// The corners on the canvas. Left and right are the outer ones of the two sides that face
		// the viewer.
		const Vec2 left = at - x * 0.5f + z * 0.5f, near = at - x * 0.5f - z * 0.5f, right = at + x * 0.5f - z * 0.5f,
				   far = at + x * 0.5f + z * 0.5f;
		const Ground& ground = *tile.ground;
		// Before the sides, which cover its edges.
		if (tile.hasCrag && !sky.isSea) {
			const Vec2 size = Vec2{1.15f, 2.1f} * down.y;
			list.Add(crag, {{1, 0}, {0, 1}, near - Vec2{size.x / 2, 0}}, size, ground.earth);
		}
		if (tile.left.isOpen)
			DrawSide(list, tile, tile.left, left, near, down, 1);
		if (tile.right.isOpen)
			DrawSide(list, tile, tile.right, right, near, down, 0.82f);
		const float fog = tile.cell->Fog();
		// In full fog, rims and corners take the colour of the fog entirely, the tile only 85
		// percent of it, so the chequerboard can still be made out.
		const Color shade = Lerp(Color{}, sky.fog, fog), color = Lerp(tile.color, sky.fog, 0.85f * fog);
		const Vec2 up{0, -0.42f * unit}, rise = down * -0.13f, lap = down * 0.13f;
		if (tile.farLeft)
			list.AddQuad(verge, {left, far, far + rise, left + rise}, Lerp(color, ground.turf, 0.5f));
		if (tile.farRight)
			list.AddQuad(verge, {far, right, right + rise, far + rise}, Lerp(color, ground.turf, 0.5f));
		if (tile.leftRim)
			list.AddQuad(*ground.rim, {left + up, far + up, far, left}, shade);
		if (tile.rightRim)
			list.AddQuad(*ground.rim, {far + up, right + up, right, far}, shade);
		if (tile.corner) {
			const Vec2 size{0.8f * unit, 0.8f * unit};
			list.Add(*tile.corner, {{1, 0}, {0, 1}, far - Vec2{size.x * 0.5f, size.y * 0.88f}}, size, shade);
		}
		// Tiles are one percent too large, and shifted by half their size to stay centred, so that
		// no seams show between them.
		constexpr float overlap = 1.01f;
		list.Add(tile.isShore ? meadow : top, {x, z * -1, at - (x - z) * (overlap / 2)}, {overlap, overlap}, color);
		if (tile.left.isOpen)
			list.AddQuad(verge, {left, near, near + lap, left + lap}, color);
		if (tile.right.isOpen)
			list.AddQuad(verge, {near, right, right + lap, near + lap}, color);
		if (fog > 0) {
			// The place goes into the sine, so neighbouring patches of mist sway out of step, by a
			// tenth of a unit at most.
			const Vec2 size = Vec2{0.95f, 0.6f} * unit,
					   drift{0.1f * unit * std::sin(wind + tile.at.x * 2 + tile.at.z), 0};
			list.Add(mist, {{1, 0}, {0, 1}, at + drift - size * 0.5f}, size, Color{1, 1, 1, 0.5f * fog});
		} else if (tile.detail) {
			const Vec2 size = tile.detail->picture->size * (0.0028f * unit),
					   place = flat.origin + x * tile.detailAt.x + z * tile.detailAt.z;
			list.Add(*tile.detail->picture, {{1, 0}, {0, 1}, place - size * 0.5f}, size, tile.detail->color);
		}
	}
}
