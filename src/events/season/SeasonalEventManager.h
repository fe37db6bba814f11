// Knows which season it is, whatever board is open, and tells everybody through Season. It lives as long as the game.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/Json.h"
#include "events/core/EventDates.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

#include <vector>

// What the player's account keeps of each season, so that it outlives the device.
struct SeasonalEventSaveDataConfig {
	bool isPassBuy = false;
	// Levels of the season's chain that were made or found since it began. The collection book knows those of earlier years, too.
	std::vector<int> foundPieces{};
	// As it was when the player came in: a new calendar doesn't cut it off.
	std::string kind{};
	DateTime endDate{};
};
JSON_FIELDS(SeasonalEventSaveDataConfig, isPassBuy, foundPieces, kind, endDate)

class SeasonalEventManager : public Manager<SeasonalEventManager> {
public:
	void OnCreate() override;

	bool IsPassHeld(int eventID) const;
	void SavePass(int eventID);
	bool IsPieceFound(int eventID, int level) const;
	void SavePiece(int eventID, int level);

	// That run, are announced, or were over lately; none before the player has grown into seasons.
	std::vector<EventDates> Scheduled() const;
	// One that the player came into keeps its dates.
	EventDates Find(int eventID) const;

private:
	void Update();
	// As soon as the clock has left it, also if it was set back.
	Routine UpdateOutside(Period period);

	Saved<OrderedMap<std::string, SeasonalEventSaveDataConfig>> saved{"seasonalEventData", ofPlayer};
	Routine change;
};
