#include "board/cells/BoardGround.h"

#include "board/cells/AreaManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/ColorText.h"
#include "engine/store/ContentFile.h"

BoardGround::BoardGround() {
	layer = Layer::Ground;
	ContentFile file("grounds.json");
	const auto color = [&file](const std::string& name, const std::string& text) {
		const std::optional<Color> found = ColorFromText(text);
		file.Expect(found.has_value(), name, "colours like #8fd3ff, not " + text);
		return found.value_or(Color());
	};
	for (const auto& [name, look] : file.Read<std::map<std::string, GroundLook>>()) {
		Ground& ground = grounds[name];
		ground = {color(name, look.light), color(name, look.dark), color(name, look.turf), color(name, look.earth), {},
				  look.rim.empty() ? nullptr : &Picture::Find(look.rim), {}};
		for (const std::string& picture : look.corners)
			ground.corners.push_back(&Picture::Find(picture));
		for (const auto& [picture, tint] : look.details)
			ground.details.push_back({&Picture::Find(picture), color(name, tint)});
	}
}

bool BoardGround::Knows(const std::string& groundName) {
	static const Json grounds = ContentFile("grounds.json").Root();
	return grounds.contains(groundName);
}

void BoardGround::Add(const Area& area, const std::string& groundName) {
	const auto found = grounds.find(groundName);
	if (found == grounds.end())
		return;
	const Ground& ground = found->second;
	for (const BaseCell* cell : area.Cells()) {
		const Vec3 at = cell->Position();
		Tile tile{cell,	 &ground, at,	   std::lround(at.x + at.z) % 2 ? ground.dark : ground.light,
				  false, false,	  nullptr, {}};
		if (!ground.details.empty() && Random::ForPlace(at, 1) < 0.5f) {
			tile.detail = &ground.details[size_t(Random::ForPlace(at, 2) * float(ground.details.size()))];
			tile.detailAt = at + Vec3{Random::ForPlace(at, 3) - 0.5f, 0, Random::ForPlace(at, 4) - 0.5f} * 0.7f;
		}
		tiles.push_back(tile);
	}
}

void BoardGround::OnStart() {
	const AreaManager& board = *AreaManager::Instance();
	for (Tile& tile : tiles) {
		tile.leftEdge = !board.CellAt(tile.at - Vec3{1, 0, 0});
		tile.rightEdge = !board.CellAt(tile.at - Vec3{0, 0, 1});
		const bool isLeftOpen = !board.CellAt(tile.at + Vec3{0, 0, 1}), isRightOpen = !board.CellAt(tile.at + Vec3{1, 0, 0});
		tile.leftRim = isLeftOpen && tile.ground->rim && Random::ForPlace(tile.at, 5) < 0.65f;
		tile.rightRim = isRightOpen && tile.ground->rim && Random::ForPlace(tile.at, 6) < 0.65f;
		if (const auto& corners = tile.ground->corners; isLeftOpen && isRightOpen && !corners.empty() && Random::ForPlace(tile.at, 7) < 0.6f)
			tile.corner = corners[size_t(Random::ForPlace(tile.at, 8) * float(corners.size()))];
	}
	std::stable_sort(tiles.begin(), tiles.end(),
					 [](const Tile& a, const Tile& b) { return a.at.x + a.at.z > b.at.x + b.at.z; });
}

void BoardGround::Draw(DrawList& list) {
	static const Picture &top = Picture::Find("tile"), &cliff = Picture::Find("cliff"), &turf = Picture::Find("turf"),
						 &mist = Picture::Find("cloud");
	const BoardCamera& camera = BoardCamera::Main();
	const Affine flat = camera.GroundPlacement({});
	const Vec2 x = flat.right, z = flat.down * -1, down = camera.WorldToCanvas({0, -1, 0}) - camera.WorldToCanvas({});
	const Vec2 halfTile{std::abs(x.x) + 1, std::abs(x.y) * 2 + down.y * 2};
	const float unit = camera.CanvasUnitsPerWorldUnit();
	const float wind = float(Clock::RunningTime()) * 0.7f;
	constexpr Color fogColor = Color::Hex(0xb4bccb);

	for (const Tile& tile : tiles) {
		const Vec2 at = flat.origin + x * tile.at.x + z * tile.at.z;
		if (at.x < -halfTile.x || at.x > camera.canvasSize.x + halfTile.x || at.y < -halfTile.y ||
			at.y > camera.canvasSize.y + halfTile.y || !tile.cell->IsTileShown())
			continue;
		const Vec2 left = at - x * 0.5f + z * 0.5f, near = at - x * 0.5f - z * 0.5f, right = at + x * 0.5f - z * 0.5f;
		const auto addSide = [&](Vec2 from, Vec2 to, float light) {
			const Vec2 deep = down * 1.6f, shallow = down * 0.36f;
			to += (to - from) * 0.012f;
			list.AddQuad(cliff, {from, to, to + deep, from + deep}, (tile.ground->earth * light).WithAlpha(1));
			list.AddQuad(turf, {from, to, to + shallow, from + shallow}, (tile.ground->turf * light).WithAlpha(1));
		};
		if (tile.leftEdge)
			addSide(left, near, 1);
		if (tile.rightEdge)
			addSide(near, right, 0.82f);
		const float fog = tile.cell->Fog();
		const Color shade = Lerp(Color{}, fogColor, fog);
		const Vec2 far = at + x * 0.5f + z * 0.5f, up{0, -0.42f * unit};
		if (tile.leftRim)
			list.AddQuad(*tile.ground->rim, {left + up, far + up, far, left}, shade);
		if (tile.rightRim)
			list.AddQuad(*tile.ground->rim, {far + up, right + up, right, far}, shade);
		if (tile.corner) {
			const Vec2 size{0.8f * unit, 0.8f * unit};
			list.Add(*tile.corner, {{1, 0}, {0, 1}, far - Vec2{size.x * 0.5f, size.y * 0.88f}}, size, shade);
		}
		constexpr float overlap = 1.01f;
		list.Add(top, {x, z * -1, at - (x - z) * (overlap / 2)}, {overlap, overlap},
				 Lerp(tile.color, fogColor, 0.7f * fog));
		if (fog > 0) {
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
