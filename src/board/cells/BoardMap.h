// A board as designers write it, in content/boards/: areas drawn as grid maps, one sign for each cell.
//
//	"map": [" .e~~ ",
//	        ".s.B~~"],
//	"items": {"e": "Eggs 0", "s": "Seeds 0", "B": "~Brambles 0"}
//
// A dot is an empty cell, ~ a fogged one, a blank is none. Letters are items that stand there at first: name and level
// of their chain, in the fog if a ~ precedes them. A cell's number comes from its place in the map, and saved games
// know it by that: a map may grow to the right and downwards only.
//
// Cells are of the kind "Cell", unless the area or the sign names another one of CellKinds. What else stands there, its
// class reads:
//
//	"cells": {"h": {"kind": "HealingCell", "points": 5}}
//
// Land on which nothing can lie, for trees and houses to stand on, is drawn beside it. Its first sign stands one column left
// of the map's first one, and one row above it.
//
//	"shore": [" ~~~~~",
//	          "     ~"]
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/store/Json.h"

#include <map>

struct AreaMap {
	int id = 0;
	std::string name;
	// Of the map's first sign: to the right, and down.
	std::array<int, 2> at{};
	// The numbers of its cells go on in the next row after so many. Such a map may only grow downwards.
	int columns = 100;
	// One of content/grounds.json.
	std::string ground = "grass";
	// From the start.
	bool open = false;
	// How it opens; see BaseAreaUnlocker.
	std::string kind = "MainGameAreaUnlocker";
	Json unlock;
	std::vector<std::string> map, shore;
	std::map<std::string, std::string> items;
	std::string cellKind = "Cell";
	std::map<std::string, Json> cells;
};
JSON_FIELDS(AreaMap, id, name, at, columns, ground, open, kind, unlock, map, shore, items, cellKind, cells)

// What shows where keys come from: lists of find actions (see FindAction).
struct KeyHelpMap {
	std::vector<Json> collect, make, merge;
};
JSON_FIELDS(KeyHelpMap, collect, make, merge)

struct BoardMap {
	// In the middle of the first screen.
	std::array<int, 2> start{};
	// One of the skies in content/grounds.json.
	std::string sky = "day";
	std::vector<AreaMap> areas;
	KeyHelpMap keyHelp;

	// From content; mistakes are told. The file is named as in ContentFile.
	static BoardMap Read(const std::string& fileName);
	// Makes the whole board below the parent: sky, areas, cells, and the hands that play on it.
	static void Build(SceneObject& parent, const std::string& boardName);
	static void Build(SceneObject& parent, const BoardMap& map);
};
JSON_FIELDS(BoardMap, start, sky, areas, keyHelp)
