/*
 * Derives from a talk's lines who takes part and on which side each one stands.
 */
#include "progression/story/DialogueConfig.h"

CharacterPosition DialogueConfig::PositionOf(const std::string& character) const {
	// With neither a name nor a line, left stays empty and front() isn't reached.
	const std::string& leftOne = left.empty() && !singleDailogues.empty() ? singleDailogues.front().speaker : left;
	return character == leftOne ? CharacterPosition::Left : CharacterPosition::Right;
}

std::vector<std::string> DialogueConfig::Characters() const {
	std::vector<std::string> all;
	const auto add = [&all](const std::string& character) {
		// Searching the list keeps the order of first appearance.
		if (std::find(all.begin(), all.end(), character) == all.end())
			all.push_back(character);
	};
	for (const Dialogue& line : singleDailogues) {
		add(line.speaker);
		for (const auto& [listener, animation] : line.listeners)
			add(listener);
	}
	return all;
}
