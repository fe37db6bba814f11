// What kind of board is open, as plain data. A board scene fills it before its managers wake; until then it describes the
// main board.
#pragma once

#include <string>

class BoardRecord;

struct GameMode {
	enum Kind { MainBoard, Island, MapGame };

	Kind kind = MainBoard;
	// For texts and analytics. The main board has none.
	std::string title;
	// None before the player's data is loaded.
	BoardRecord* record = nullptr;

	// The board has a tutorial; without one it counts as played.
	bool hasTutorial = false;

	// Until the board's tutorial has been played.
	bool InTutorial() const;
	bool InMainTutorial() const { return kind == MainBoard && InTutorial(); }

	static GameMode& Current() {
		static GameMode current;
		return current;
	}
};
