// Points that lie about on the board until the player taps them. They are saved with their place.
#pragma once

#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class BoardPickup;

struct EventPointDataConfig {
	int point = 0;
	Vec3 potision;
};
JSON_FIELDS(EventPointDataConfig, point, potision)

class EventPointObjectHelper : public Manager<EventPointObjectHelper> {
public:
	void OnCreate() override;

	void AddNewEventObject(int eventID, int points, Vec3 position);
	// Only points of events that run are to be seen. Those of an event that is long over leave the board.
	void ShowRunning();

private:
	struct EventPoint {
		int eventID, points;
		Ref<BoardPickup> pickup;
	};

	void Put(int eventID, int points, Vec3 position);
	void Collect(const BoardPickup* pickup);
	template <class Which> void Remove(const Which& which);
	void Save();

	Saved<OrderedMap<int, std::vector<EventPointDataConfig>>> saved{"passiveEventPoint", ofPlayer};
	std::vector<EventPoint> eventPoints;
};
