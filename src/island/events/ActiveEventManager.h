// Brings the island events to the board that is open: at home all there are, on an island its own. There it also counts what
// the player earns.
//
//	if (const ActiveEvent* event = ActiveEventManager::Instance()->GetEvent(eventId))
//		event->LoadActiveEventScene();
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"
#include "island/events/ActiveEvent.h"

class EventDeeds;
struct EventDeed;

class ActiveEventManager : public Manager<ActiveEventManager> {
public:
	void OnCreate() override;
	// Once the board is loaded. At home, islands come when the player has grown into them.
	Routine Init();

	// None if it isn't there for this player.
	ActiveEvent* GetEvent(const std::string& eventId) const;

private:
	void AddEvents();
	void OnLevelChange(int level);
	void Count(const EventDeed& deed);

	// Also those that are over, until they are forgotten: a pass may be paid late.
	std::vector<ActiveEvent*> events;
	EventDeeds* deeds = nullptr;
};
