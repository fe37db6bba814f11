// What kind of board is open, as plain data. Each board scene fills all of it before it builds anything:
//
//	GameMode::Current() = {.kind = GameMode::Island, .title = event.name, .record = record, .energy = &record->energy};
//
// Without a board scene it describes the main board. What the player has discovered, and how far the tutorial is, lie in
// the record; the screen around the board is Hud::Instance().
#pragma once

#include "engine/core/Vec.h"

#include <functional>
#include <string>

class BoardRecord;
class CurrencyTimeBase;
class XP;

struct GameMode {
	enum Kind { MainBoard, Island, MapGame };

	Kind kind = MainBoard;
	// For texts and analytics. The main board has none.
	std::string title{};
	// None before the player's data is loaded.
	BoardRecord* record = nullptr;
	// What work on this board costs, and what its energy shop sells. None in the map game.
	CurrencyTimeBase* energy = nullptr;
	// What steps in before the shop opens when the energy runs short; false if there is no such offer now. Not set: the
	// main board's offers.
	std::function<bool()> offerEnergy{};
	// What merges and work on this board bring on: the player's level, or the map's. None on islands.
	XP* experience = nullptr;
	// The board has a tutorial; without one it counts as played.
	bool hasTutorial = false;

	// All lessons of the board are over.
	bool IsTutorialPlayed() const;
	// In the middle of a lesson.
	bool InTutorial() const;
	bool InMainTutorial() const { return kind == MainBoard && InTutorial(); }
	// There is enough energy for it. A board without energy asks for none.
	bool HasEnergy(int amount) const;
	// False, and nothing is taken, if there isn't enough. The place is where it is spent.
	bool SpendEnergy(int amount, Vec3 position) const;
	// False if the board pays none.
	bool PayExperience(int amount) const;
	// What reports call a thing that happens on several boards: "skip" is "skipEvent" on islands and "skipMeta" on the map.
	std::string ReportName(const std::string& name) const;
	// The same for ads: "SpeedUp" is "SpeedUpActiveEvent" on islands.
	std::string AdName(const std::string& name) const;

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
