// All talks of the friends and what starts each of them, from content/stories.json:
//
//	"3": {"when": {"item": "Characters 0"}, "singleDailogues": [...]}
#pragma once

#include "progression/story/DialogueConfig.h"

// One of these.
struct StoryTrigger {
	// Stands on the board for the first time: "Seeds 3".
	std::string item;
	// Has been opened.
	int area = -1;
	// The player's in the map game, as it is stored.
	int mapLevel = -1;
	// The player has come that far, as the game shows it. Each new level starts one of these, in their order.
	int level = -1;
	bool firstDish = false;
	// The player stands on this board for the first time.
	bool arrival = false;
	// Or is back at a place that has closed and opened again; each time.
	bool comeback = false;
};
JSON_FIELDS(StoryTrigger, item, area, mapLevel, level, firstDish, arrival, comeback)

struct StoryConfig : DialogueConfig {
	StoryTrigger when;
	int itemId = -1, itemLevel = -1;
};
JSON_FIELDS(StoryConfig, left, singleDailogues, when)

class StoryBook {
public:
	using Stories = std::map<int, StoryConfig>;

	static Stories Read(const std::string& fileName);
};
