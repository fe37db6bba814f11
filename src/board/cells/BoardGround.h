// Draws the ground of a board: islands of joined tiles with rocky sides, floating in the sky. Each area has a ground of
// its own, described in content/grounds.json. It draws only what is on the screen.
#pragma once

#include "engine/core/Vec.h"
#include "engine/draw/Drawable.h"
#include "engine/store/Json.h"

#include <map>

class Area;
class BaseCell;

// Colours are texts like "#8fd3ff".
struct GroundLook {
	// Of the tiles, in turn, like a chequerboard.
	std::string light, dark;
	// The sides, from the turf down.
	std::string turf, earth;
	// Small shapes strewn over the tiles, and their colours.
	std::map<std::string, std::string> details;
	// What stands here and there along the far side, like a fence, and in far corners. In nobody's way.
	std::string rim;
	std::vector<std::string> corners;
};
JSON_FIELDS(GroundLook, light, dark, turf, earth, details, rim, corners)

class BoardGround : public Drawable {
public:
	BoardGround();

	static bool Knows(const std::string& groundName);
	void Add(const Area& area, const std::string& groundName);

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
		std::vector<const Picture*> corners;
	};
	struct Tile {
		const BaseCell* cell;
		const Ground* ground;
		Vec3 at;
		Color color;
		// Sides to the viewer where no cell follows.
		bool leftEdge, rightEdge;
		const Detail* detail;
		Vec3 detailAt;
		bool leftRim = false, rightRim = false;
		const Picture* corner = nullptr;
	};

	std::map<std::string, Ground> grounds;
	// The farthest first.
	std::vector<Tile> tiles;
};
