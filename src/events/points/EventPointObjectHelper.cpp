/*
 * Keeps the list of points lying on the board in step with their pickups and with the saved
 * record. Pickups are rebuilt from the record on creation, and adding, moving or removing one
 * writes the whole list again. A tap takes the pickup away and passes its points to the event
 * manager.
 */
#include "events/points/EventPointObjectHelper.h"

#include "events/core/BoardPickup.h"
#include "events/core/EventCalendar.h"
#include "events/points/PassiveEventManager.h"

void EventPointObjectHelper::OnCreate() {
	Manager::OnCreate();
	for (const auto& [eventID, points] : *saved)
		for (const EventPointDataConfig& point : points)
			Put(eventID, point.point, point.potision);
}

// Doesn't save by itself: OnCreate calls it while walking through the saved map, which Save would
// clear under the loop.
void EventPointObjectHelper::Put(int eventID, int points, Vec3 position) {
	BoardPickup* pickup = BoardPickup::Put(Object(), "points", position);
	pickup->onMoved.Add(this, &EventPointObjectHelper::Save);
	pickup->onTap.Add(this, [this, pickup] { Collect(pickup); });
	eventPoints.push_back({eventID, points, pickup});
}

void EventPointObjectHelper::AddNewEventObject(int eventID, int points, Vec3 position) {
	Put(eventID, points, position);
	Save();
}

void EventPointObjectHelper::Collect(const BoardPickup* pickup) {
	const auto tapped = std::ranges::find_if(eventPoints, [=](const EventPoint& point) { return point.pickup == pickup; });
	if (tapped == eventPoints.end())
		return;
	// A copy, because Remove erases the entry and the iterator is invalid afterwards. The position
	// is also read before the pickup is destroyed.
	const EventPoint point = *tapped;
	const Vec3 position = pickup->Object().WorldPosition();
	// The entry is gone and saved before the points are added, so the same pickup can't be
	// collected twice.
	Remove([=](const EventPoint& other) { return other.pickup == pickup; });
	PassiveEventManager::Instance()->AddEventPoint(point.eventID, point.points, position);
}

template <class Which> void EventPointObjectHelper::Remove(const Which& which) {
	const size_t gone = std::erase_if(eventPoints, [&](const EventPoint& point) {
		if (!which(point))
			return false;
		point.pickup->Object().Destroy();
		return true;
	});
	if (gone)
		Save();
}

void EventPointObjectHelper::ShowRunning() {
	const auto eventOf = [](const EventPoint& point) { return PassiveEventManager::Instance()->GetEvent(point.eventID); };
	// An event that is merely absent keeps its points, hidden; they are removed only when the
	// calendar has forgotten it, too.
	Remove([&](const EventPoint& point) { return !eventOf(point) && EventCalendar::Find("points", point.eventID).IsForgotten(); });
	for (const EventPoint& point : eventPoints)
		point.pickup->Object().SetActive(eventOf(point) && eventOf(point)->IsRunning());
}

void EventPointObjectHelper::Save() {
	saved.Change([this](auto& all) {
		all.clear();
		for (const EventPoint& point : eventPoints)
			all[point.eventID].push_back({point.points, point.pickup->Object().position});
	});
}
