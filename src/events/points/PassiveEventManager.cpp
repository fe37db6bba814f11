/*
 * Brings points events to life from the calendar and the saved records, and spreads the player's
 * deeds over those that run. Init waits until events are allowed, then has AddEvents follow the
 * calendar and starts counting. Each live event is a component on its own child object and saves
 * back into the records here.
 */
#include "events/points/PassiveEventManager.h"

#include "events/core/EventCalendar.h"
#include "events/points/EventPointObjectHelper.h"
#include "events/points/PassiveEventData.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"

void PassiveEventManager::OnCreate() {
	Manager::OnCreate();
	deeds = Object().AddComponent<EventDeeds>();
}

bool PassiveEventManager::CanEventStart() {
	return GameMode::Current().IsTutorialPlayed() && FirebaseRemoteConfig::IsFeatureEnable("PasiveEventEnable");
}

Routine PassiveEventManager::Init() {
	if (!CanEventStart()) {
		deeds->Stop();
		// Reported although nothing has started, so whoever waits for it isn't held up by the
		// tutorial or the flag. It comes again after the wait, so listeners must cope with two
		// calls.
		onPassiveEventInitDone();
		co_await Until(CanEventStart);
	}
	EventCalendar::Follow(*this, [this] { AddEvents(); });
	EventPointObjectHelper::Instance()->ShowRunning();
	deeds->CountFor(this, &PassiveEventManager::Count);
	onPassiveEventInitDone();
}

void PassiveEventManager::AddEvents() {
	const std::vector<EventDates> scheduled = EventCalendar::Scheduled("points", "PassiveEventManageConfig", "PassiveEvent");
	const auto isScheduled = [&](int id) { return std::ranges::count(scheduled, id, &EventDates::eventID) > 0; };
	std::vector<EventDates> unpaid, past;
	for (const auto& [id, progress] : *records) {
		const EventDates dates = EventCalendar::Find("points", id);
		if (!progress.isEventOver)
			unpaid.push_back(dates);
		else if (!isScheduled(id) && (dates.CanForget() || (dates.IsForgotten() && !progress.eventRewardConfigs.empty())))
			past.push_back(dates);
	}
	if (!past.empty())
		records.Change([&](auto& all) {
			// A record that can be forgotten is erased; otherwise just its road goes, while points
			// and claims stay.
			for (const EventDates& dates : past)
				dates.CanForget() ? void(all.erase(dates.eventID)) : all[dates.eventID].ForgetRoad();
		});
	// Events not yet over for the player are passed along with the schedule, so that one which has
	// left it can still pay what was won.
	const std::vector<EventDates> planned = EventCalendar::WithEnded(scheduled, unpaid);
	EventCalendar::KeepPlanned(events, planned);
	// Counted after KeepPlanned, which may shorten the list, so everything from this index on is
	// new: with 2 kept and 1 added, only index 2 begins below.
	const size_t known = events.size();
	// Events that are already live are skipped and keep their progress. A player without a record
	// starts with an empty one.
	for (const EventDates& dates : planned)
		if (const EventRewardProgressData* saved = records->Get(dates.eventID); !GetEvent(dates.eventID) && dates.IsThereFor(saved, saved))
			AddEvent(dates, saved ? EventRewardProgressData(*saved) : EventRewardProgressData());

	// Begins only after all new events are in the list, because starting one updates the pickups,
	// which look up their events through GetEvent.
	for (size_t i = known; i < events.size(); ++i)
		events[i]->Begin();
	if (events.size() > known)
		RoadEvent::DeliverPasses(events, this);
}

void PassiveEventManager::AddEvent(const EventDates& dates, const EventRewardProgressData& progress) {
	SceneObject* object = Object().AddChild(std::to_string(dates.eventID));
	events.push_back(object->AddComponent<PassiveEvent>(PassiveEventData::Of(dates.kind), dates, progress));
}

void PassiveEventManager::SaveData(int eventID, const RoadProgress& progress) {
	records.Change([&](auto& all) {
		EventRewardProgressData& record = all[eventID];
		// Only the common part is assigned, so the ID is set separately; a record just created by
		// the lookup still has 0.
		static_cast<RoadProgress&>(record) = progress;
		record.eventId = eventID;
	});
}

PassiveEvent* PassiveEventManager::GetEvent(int eventID) const {
	const auto found = std::ranges::find_if(events, [=](const PassiveEvent* event) { return event->dates.eventID == eventID; });
	return found == events.end() ? nullptr : *found;
}

PassiveEvent* PassiveEventManager::GetCurrentRunningPassiveEvent() const {
	const auto found = std::ranges::find_if(events, &PassiveEvent::IsRunning);
	return found == events.end() ? nullptr : *found;
}

bool PassiveEventManager::IsRunning(const std::string& kind) const {
	return std::ranges::any_of(events, [&](const PassiveEvent* event) { return event->dates.kind == kind && event->IsRunning(); });
}

// Points for an ID without a live event are dropped.
void PassiveEventManager::AddEventPoint(int eventID, int points, Vec3 position) {
	if (PassiveEvent* event = GetEvent(eventID))
		event->AddPoints(points, position);
}

// One deed counts for each running event by that event's own table. Depending on the rule, its
// points either lie on the board until tapped or are added at once.
void PassiveEventManager::Count(const EventDeed& deed) {
	for (PassiveEvent* event : events) {
		if (!event->IsRunning())
			continue;
		for (const auto& [points, rule] : event->content.points.AwardsFor(deed))
			rule->leavesPickup ? EventPointObjectHelper::Instance()->AddNewEventObject(event->dates.eventID, points, deed.position)
							   : event->AddPoints(points, deed.position);
	}
}
