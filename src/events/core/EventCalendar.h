// What is on, on whatever day: content/events/calendar.json draws a few weeks for each feature, one letter a day from Monday
// on, and they repeat for ever. The same letter in a row is one event.
//
//	"points": {"letters": {"M": "MergeRush", "C": "OpenChest"}, "weeks": ["MMMM...", "CCCC..."]}
//
// A feature asks for its own events:
//
//	for (const EventDates& dates : EventCalendar::Scheduled("points", "PassiveEventManageConfig", "PassiveEvent"))
//		if (dates.IsRunning()) ...
//	const EventDates season = EventCalendar::Current("season");
//
// Designers read the next weeks with build/wendlow --calendar.
#pragma once

#include "engine/store/Json.h"
#include "engine/store/OrderedMap.h"
#include "events/core/EventDates.h"

#include <map>
#include <string>
#include <vector>

// What is drawn of one feature.
struct EventWeeks {
	// Days before the start on which an event is announced, and after its end on which it can still be settled.
	int announcedBefore = 1, keptAfter = 14;
	std::map<std::string, std::string> letters;
	std::vector<std::string> weeks;
};
JSON_FIELDS(EventWeeks, announcedBefore, keptAfter, letters, weeks)

class EventCalendar {
public:
	// By feature. Tests plan their own.
	static OrderedMap<std::string, EventWeeks>& Weeks();

	// Those that run or are announced at some time in that stretch, in the order of their start.
	static std::vector<EventDates> Between(const std::string& feature, DateTime from, DateTime to);
	// That runs now or comes next. Without a kind if the calendar has none.
	static EventDates Current(const std::string& feature);
	// Also one of long ago. If the calendar doesn't know it any more, it is over.
	static EventDates Find(const std::string& feature, int eventID);

	// All that matter now: running, announced, or over but not forgotten. The live team may switch kinds off, or give dates of
	// their own, in the two records of remote configuration. Without the first record, the dates count whenever there are some.
	static std::vector<EventDates> Scheduled(const std::string& feature, const std::string& manageRecord, const std::string& datesRecord);
	// With those that the player has joined, and that the schedule doesn't have any more, once they are over. One that the live
	// team has taken away rests until then.
	static std::vector<EventDates> WithEnded(std::vector<EventDates> scheduled, const std::vector<EventDates>& joined);
	// Those that are forgotten, for whoever clears away what was saved of them.
	static std::vector<EventDates> Past(const std::string& feature);
	// Takes off the board what isn't planned any more, or at another time.
	template <class Event> static void KeepPlanned(std::vector<Event*>& events, const std::vector<EventDates>& planned) {
		std::erase_if(events, [&](Event* event) {
			if (std::ranges::count(planned, event->dates) > 0)
				return false;
			event->Leave();
			event->Object().Destroy();
			return true;
		});
	}
	// Looks now, and again and again: some leave the game open for days.
	static Routine Follow(Component& owner, std::function<void()> look);

	// A line a day, with what runs in each feature.
	static std::string Print(DateTime from, int days);
};
