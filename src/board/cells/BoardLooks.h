// What makes each board look like a place of its own, as content/grounds.json has it: skies or seas, one for each board, and
// grounds, one for each area.
#pragma once

#include "engine/core/Vec.h"
#include "engine/store/Json.h"

#include <map>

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
	// What grows on the rock here and there, below the turf, like roots.
	std::vector<std::string> hangs;
	// The colour of the water that falls from the rock; none without it.
	std::string fall;
};
JSON_FIELDS(GroundLook, light, dark, turf, earth, details, rim, corners, hangs, fall)

struct SkyLook {
	// Far and near, and what drifts there.
	std::string top = "#7cc4f8", below = "#d5f1ff", cloud = "#ffffff";
	// The clouds over locked land, and over land that can be had.
	std::string cover = "#e6ecfb", shining = "#fffaf0";
	// Over cells that are still to be freed.
	std::string fog = "#c9c6ea";
	// Where the sea meets the rock; without it there is no sea, and the islands float.
	std::string foam;
	// A large picture that drifts there instead of small clouds.
	std::string lights;
	// What drifts through the air, one of content/effects.json; none without it.
	std::string weather;
};
JSON_FIELDS(SkyLook, top, below, cloud, cover, shining, fog, foam, lights, weather)

struct BoardLooks {
	std::map<std::string, SkyLook> skies;
	std::map<std::string, GroundLook> grounds;

	static const BoardLooks& Content();
	// A wrong one is told, with its place in the file.
	static Color ColorOf(const std::string& text, const std::string& place);
};
JSON_FIELDS(BoardLooks, skies, grounds)
