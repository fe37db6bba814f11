// Draws the ground of a board: islands of joined tiles with turf that hangs over rocky sides, floating in the sky or standing
// in a sea (see BoardSky). Each area has a ground of its own, described in content/grounds.json. It draws only what is on
// the screen.
#pragma once

#include "engine/core/Vec.h"
#include "engine/draw/Drawable.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

class Area;
class BaseCell;

class BoardGround : public Drawable {
public:
	BoardGround();

	static bool Knows(const std::string& groundName);
	// Shore is land of the area without cells.
	void Add(const Area& area, const std::string& groundName, const std::vector<Vec3>& shore = {});

	void OnStart() override;
	void Draw(DrawList& list) override;

private:
	struct Detail {
		const Picture* picture;
		Color color;
	};
	struct Ground {
		Color light, dark, turf, earth;
		std::vector<Detail> details;
		const Picture* rim;
		std::vector<const Picture*> corners, hangs;
		std::optional<Color> fall;
	};
	// One of the two sides of a tile that face the viewer.
	struct Side {
		bool isOpen = false, isEnd = false, hasFall = false;
		const Picture *rock = nullptr, *turf = nullptr, *hang = nullptr;
		// Along the side.
		float hangAt = 0;
	};
	struct Tile {
		// The nearest one, on a shore: mist lies over both.
		const BaseCell* cell;
		const Ground* ground;
		Vec3 at;
		Color color;
		const Detail* detail = nullptr;
		Vec3 detailAt{};
		bool isShore = false;
		Side left{}, right{};
		bool hasCrag = false;
		// The far sides: open, and with a rim.
		bool farLeft = false, farRight = false, leftRim = false, rightRim = false;
		const Picture* corner = nullptr;
	};

	void AddTile(const BaseCell& cell, Vec3 at, const Ground& ground, bool isShore);
	void DrawSide(DrawList& list, const Tile& tile, const Side& side, Vec2 outer, Vec2 near, Vec2 down, float light) const;

	std::map<std::string, Ground> grounds;
	// The farthest first.
	std::vector<Tile> tiles;
};
