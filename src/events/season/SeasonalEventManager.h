// Knows which season it is, whatever board is open, and tells everybody through Season. It lives as long as the game.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/Json.h"
#include "events/core/EventDates.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

#include <vector>

// What the player's account keeps of each season, so that a pass outlives the device.
struct SeasonalEventSaveDataConfig {
	bool isPassBuy = false;
};
JSON_FIELDS(SeasonalEventSaveDataConfig, isPassBuy)

class SeasonalEventManager : public Manager<SeasonalEventManager> {
public:
	void OnCreate() override;

	bool IsPassHeld(int eventID) const;
	void SavePass(int eventID);

	// That run, are announced, or were over lately; none before the player has grown into seasons.
	std::vector<EventDates> Scheduled() const;

private:
	void Update();

	Saved<OrderedMap<std::string, SeasonalEventSaveDataConfig>> saved{"seasonalEventData", ofPlayer};
	Routine change;
};
