// Brings the seasons to the main board: the one that runs or comes next, and those that still owe the player something. It also
// dresses up the main screen.
#pragma once

#include "events/season/SeasonalEvent.h"
#include "framework/Manager.h"

class SeasonalEventHelper : public Manager<SeasonalEventHelper> {
public:
	// Once the board is loaded.
	void Init();

	SeasonalEvent* GetEvent(int eventID) const;
	// None if there is no season.
	SeasonalEvent* GetActiveSeaSonalEvent() const;

private:
	void AddSeasons();
	void AddSeason(const EventDates& dates);
	void DressUp() const;

	std::vector<SeasonalEvent*> seasons;
};
