// A short talk between friends, a line at a time:
//
//	{"left": "clover", "singleDailogues": [
//		{"speaker": "clover", "animation": "hop", "feels": "❗", "dialogue": "My carrots!", "listeners": {"builder":
//"look"}},
//		{"speaker": "builder", "dialogue": "There goes the lawn.", "listeners": {"clover": ""}}]}
#pragma once

#include "engine/store/Json.h"

enum class CharacterPosition { Left, Right };

struct Dialogue {
	// The name of the friend's picture.
	std::string speaker;
	// A clip of content/animations.json to begin with, and a picture that pops up beside the head. Both may be missing.
	std::string animation{}, feels{};
	// A term.
	std::string dialogue{};
	// Up to two others who are there, each with a clip. While nobody listens, the right side is empty.
	OrderedMap<std::string, std::string> listeners{};
};
JSON_FIELDS(Dialogue, speaker, animation, feels, dialogue, listeners)

struct DialogueConfig {
	int id = -1;
	// Who stands on the left; all others stand on the right. Without a name, the first speaker does.
	std::string left;
	std::vector<Dialogue> singleDailogues;

	CharacterPosition PositionOf(const std::string& character) const;
	// All who take part, in the order in which they come in.
	std::vector<std::string> Characters() const;
};
JSON_FIELDS(DialogueConfig, left, singleDailogues)
