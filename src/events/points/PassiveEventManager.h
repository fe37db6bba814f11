// Brings the points events of the calendar to the main board, and hands them what the player earns. One that ended while the
// game was closed is settled at the next start, however long ago that was.
//
//	if (const PassiveEvent* event = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent())
//		label->CountTo(event->dates.endDate);
#pragma once

#include "engine/core/Routine.h"
#include "events/points/PassiveEvent.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class EventDeeds;

class PassiveEventManager : public Manager<PassiveEventManager> {
public:
	// The kind by its name in the calendar, and the event's id.
	Signal<std::string, int> onPassiveEventStart, onPassiveEventEnd;
	// Whatever runs today, also if nothing does.
	Signal<> onPassiveEventInitDone;

	void OnCreate() override;
	// Once the board is loaded. Events begin after the first lessons.
	Routine Init();
	static bool CanEventStart();

	// None if there is no such event now, or none that runs.
	PassiveEvent* GetEvent(int eventID) const;
	PassiveEvent* GetCurrentRunningPassiveEvent() const;
	bool IsRunning(const std::string& kind) const;
	void AddEventPoint(int eventID, int points, Vec3 position);

	void SaveData(int eventID, const RoadProgress& progress);

private:
	void AddEvents();
	void AddEvent(const EventDates& dates, const EventRewardProgressData& progress);
	void Count(const EventDeed& deed);

	Saved<OrderedMap<int, EventRewardProgressData>> records{"passiveEventData", ofPlayer};
	// Also those that are over, until they are forgotten: a pass may be paid late.
	std::vector<PassiveEvent*> events;
	EventDeeds* deeds = nullptr;
};
