// What kind of board is open, as plain data. A board scene fills it before its managers wake; until then it describes the
// main board.
#pragma once

class BoardRecord;

struct GameMode {
	enum Kind { MainBoard, Island, MapGame };

	Kind kind = MainBoard;
	// None before the player's data is loaded.
	BoardRecord* record = nullptr;

	// On the main board, until its tutorial has been played.
	bool InMainTutorial() const;

	static GameMode& Current() {
		static GameMode current;
		return current;
	}
};
