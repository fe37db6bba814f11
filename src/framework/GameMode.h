// What kind of board is open, as plain data. Each board scene fills all of it before it builds anything:
//
//	GameMode::Current() = {.kind = GameMode::Island, .title = event.name, .record = record, .energy = &record->energy,
//						   .paysExperience = false};
//
// Without a board scene it describes the main board. What the player has discovered, and how far the tutorial is, lie in
// the record; the screen around the board is Hud::Instance().
#pragma once

#include "engine/core/Vec.h"

#include <string>

class BoardRecord;
class CurrencyTimeBase;

struct GameMode {
	enum Kind { MainBoard, Island, MapGame };

	Kind kind = MainBoard;
	// For texts and analytics. The main board has none.
	std::string title{};
	// None before the player's data is loaded.
	BoardRecord* record = nullptr;
	// What work on this board costs. None in the map game.
	CurrencyTimeBase* energy = nullptr;
	// Merges and work bring the player's level on.
	bool paysExperience = true;
	// The board has a tutorial; without one it counts as played.
	bool hasTutorial = false;
	// While the storage is open, pick-ups neither move nor get collected.
	bool itemsHeld = false;

	// All lessons of the board are over.
	bool IsTutorialPlayed() const;
	// In the middle of a lesson.
	bool InTutorial() const;
	bool InMainTutorial() const { return kind == MainBoard && InTutorial(); }
	// There is enough energy for it. A board without energy asks for none.
	bool HasEnergy(int amount) const;
	// False, and nothing is taken, if there isn't enough. The place is where it is spent.
	bool SpendEnergy(int amount, Vec3 position) const;

	// Filled by the player's data.
	static GameMode& OfMainBoard() {
		static GameMode main;
		return main;
	}
	static GameMode& Current() {
		static GameMode current;
		return current;
	}
};
