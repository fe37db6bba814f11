/*
 * Works out when live events run, from repeating week patterns in a content file or from dates
 * sent remotely. Weeks loads the patterns once; Between turns them into dates for any stretch of
 * time, and Current, Find, Scheduled, Past and Print all build on it. Scheduled prefers remote
 * dates and falls back on the patterns. Nothing about the pattern events is stored: their ids are
 * made from the start day, so a changed pattern changes ids too.
 */
#include "events/core/EventCalendar.h"

#include "engine/store/ContentFile.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/TimeManager.h"

#include <set>

static constexpr int weekLength = 7;
static constexpr char nothing = '.';

// A Monday, from which all patterns are counted.
static DateTime FirstDay() { return {2024, 1, 1}; }
static DateTime DayOf(int day) { return FirstDay() + TimeSpan::FromDays(day); }
// Rounds down, also before the first day: noon on 31 December 2023 is day -0.5 and gives -1, where
// a plain cast would give 0.
static int DayAt(DateTime time) { return int(std::floor((time - FirstDay()).TotalDays())); }
// 28 December 2026 gives 20261228, which Find takes apart again. Two events of a feature that
// start on the same day would share an id.
static int IdOf(DateTime start) { return start.Year() * 10000 + start.Month() * 100 + start.Day(); }

OrderedMap<std::string, EventWeeks>& EventCalendar::Weeks() {
	static auto patterns = [] {
		ContentFile file("events/calendar.json");
		auto read = file.Read<OrderedMap<std::string, EventWeeks>>();
		for (auto& [feature, pattern] : read)
			for (size_t week = 0; week < pattern.weeks.size(); ++week) {
				std::string& days = pattern.weeks[week];
				const std::string place = fmt::format("{}.weeks[{}]", feature, week);
				file.Expect(days.size() == weekLength, place, "seven days");
				// Between relies on weeks of seven characters. A short one is filled up with days
				// without events, "AAA" to "AAA....", and a long one is cut.
				days.resize(weekLength, nothing);
				for (char& day : days)
					if (day != nothing && !pattern.letters.contains({day})) {
						file.Expect(false, place, fmt::format("only letters that have a meaning, not {}", day));
						// Between looks up letters with at(), so one without a meaning must not
						// get through.
						day = nothing;
					}
			}
		return read;
	}();
	return patterns;
}

static EventDates DatesOf(const EventWeeks& pattern, const std::string& kind, DateTime start, DateTime end) {
	return {IdOf(start), kind, start - TimeSpan::FromDays(pattern.announcedBefore), start, end,
			end + TimeSpan::FromDays(pattern.keptAfter)};
}

// Repeats the pattern over the time asked for and makes an event of each run of equal letters:
// "AAA.BB." gives one on days 0 to 2 and one on days 4 and 5. Weeks are joined first, so a run may
// cross from one into the next, but not from the last back to the first. The events come out in
// order of their start, which Current needs.
std::vector<EventDates> EventCalendar::Between(const std::string& feature, DateTime from, DateTime to) {
	std::vector<EventDates> events;
	const EventWeeks* pattern = Weeks().Get(feature);
	if (!pattern || pattern->weeks.empty())
		return events;
	std::string days;
	for (const std::string& week : pattern->weeks)
		days += week;
	const int length = int(days.size());
	// An event ends with its pattern at the latest, so whole rounds of it are all there is to look at.
	const auto roundOf = [&](DateTime time) { return int(std::floor(double(DayAt(time)) / length)); };
	// The last round is sought further on by announcedBefore, as an event can be announced in one
	// round and start in the next.
	for (int round = roundOf(from); round <= roundOf(to + TimeSpan::FromDays(pattern->announcedBefore)); ++round)
		for (int day = 0, next; day < length; day = next) {
			next = day + 1;
			// Afterwards next is the first day that no longer belongs to the run, so it serves as
			// the end date and as the start of the next search.
			while (next < length && days[size_t(next)] == days[size_t(day)])
				++next;
			if (days[size_t(day)] == nothing)
				continue;
			const EventDates dates = DatesOf(*pattern, pattern->letters.at({days[size_t(day)]}), DayOf(round * length + day),
											 DayOf(round * length + next));
			// An event that ends exactly at from is out, one announced exactly at to is in. Time
			// kept after the end doesn't count; who wants such events has to begin earlier, as
			// Scheduled does.
			if (dates.endDate > from && dates.eventAnnouncementDate <= to)
				events.push_back(dates);
		}
	return events;
}

EventDates EventCalendar::Current(const std::string& feature) {
	const DateTime now = TimeManager::Now();
	// The first look, over 0 days, finds what runs or is announced now. Only if there is none does
	// it reach 100, 200 and then 300 days ahead, which spares long searches in the usual case.
	for (int days = 0; days < 400; days += 100)
		if (const auto events = Between(feature, now, now + TimeSpan::FromDays(days)); !events.empty())
			return events.front();
	return {};
}

EventDates EventCalendar::Find(const std::string& feature, int eventID) {
	// The start day alone is enough to search, but other events may run or be announced then, so
	// the id is compared too. If the pattern no longer has the event, the result carries just its
	// id.
	const DateTime start(eventID / 10000, eventID / 100 % 100, eventID % 100);
	for (const EventDates& dates : Between(feature, start, start))
		if (dates.eventID == eventID)
			return dates;
	return {.eventID = eventID};
}

// ---- What the live team says ----

struct EventManageConfig {
	bool isRemoteCalendarActive = false;
	// Kinds that aren't named are on.
	std::map<std::string, bool> isActiveEvent;
};
JSON_FIELDS(EventManageConfig, isRemoteCalendarActive, isActiveEvent)

// Live teams also write kinds as numbers.
static std::string KindOf(const std::string& text) {
	static constexpr const char* kinds[]{"MergeRush", "OpenChest", "UseBuilder", "DigResource"};
	// "2" becomes "UseBuilder"; other text and numbers outside the list, such as "7", stay as they
	// are.
	const auto number = IntegerFromText(text);
	return number && *number >= 0 && size_t(*number) < std::size(kinds) ? kinds[*number] : text;
}

// The record of the points event wraps the dates in a member of its own. Seasons come as a list, and are called by their kind.
static std::vector<EventDates> RemoteDates(const std::string& record, const EventWeeks& pattern) {
	// A list gives only start and end, and the pattern adds when the event is announced and
	// forgotten. An object gives all four dates itself, one event for each kind. In both, entries
	// without a start or with an end that isn't later are left out.
	const Json all = FirebaseRemoteConfig::GetRemoteData(record, Json());
	std::vector<EventDates> events;
	if (all.is_array())
		for (const Json& json : all) {
			const auto start = Member<DateTime>(json, "startDate"), end = Member<DateTime>(json, "endDate");
			if (start.IsSet() && start < end)
				events.push_back(DatesOf(pattern, Member<std::string>(json, "eventID"), start, end));
		}
	if (!all.is_object())
		return events;
	// Without the wrapping member the whole record is taken as the list of kinds.
	const Json kinds = Member(all, "passiveEventRemoteData", all);
	for (const auto& [kind, json] : kinds.items()) {
		const auto date = [&json = json](const char* name) { return Member<DateTime>(json, name); };
		if (date("startDate").IsSet() && date("startDate") < date("endDate"))
			events.push_back({Member(json, "eventID", Member<int>(json, "dataSaveKey")), KindOf(kind), date("eventAnnouncementDate"),
							  date("startDate"), date("endDate"), date("dataEraseDate")});
	}
	return events;
}

std::vector<EventDates> EventCalendar::Scheduled(const std::string& feature, const std::string& manageRecord,
												 const std::string& datesRecord) {
	const EventWeeks* pattern = Weeks().Get(feature);
	if (!pattern)
		return {};
	const auto config = manageRecord.empty() ? EventManageConfig() : FirebaseRemoteConfig::GetRemoteData(manageRecord, EventManageConfig());
	// Remote dates count if the manage record turns them on, or if the feature has no such record.
	// They are returned as they came, without the filters below; if there are none, the patterns
	// are used.
	if (config.isRemoteCalendarActive || manageRecord.empty())
		if (std::vector<EventDates> events = RemoteDates(datesRecord, *pattern); !events.empty())
			return events;

	std::set<std::string> off;
	for (const auto& [kind, isActive] : config.isActiveEvent)
		if (!isActive)
			off.insert(KindOf(kind));
	const DateTime now = TimeManager::Now();
	// Begins keptAfter days back, so that events which have ended but aren't forgotten yet are
	// found as well.
	std::vector<EventDates> events = Between(feature, now - TimeSpan::FromDays(pattern->keptAfter), now);
	std::erase_if(events, [&](const EventDates& dates) { return dates.IsForgotten() || off.contains(dates.kind); });
	return events;
}

std::vector<EventDates> EventCalendar::WithEnded(std::vector<EventDates> scheduled, const std::vector<EventDates>& joined) {
	// Adds joined events that are over and have dropped out of the schedule. One that is still
	// scheduled isn't added twice, and one that hasn't ended is left to the schedule.
	for (const EventDates& dates : joined)
		if (dates.HasEnded() && std::ranges::count(scheduled, dates.eventID, &EventDates::eventID) == 0)
			scheduled.push_back(dates);
	std::ranges::stable_sort(scheduled, {}, &EventDates::startDate);
	return scheduled;
}

std::vector<EventDates> EventCalendar::Past(const std::string& feature) {
	const DateTime now = TimeManager::Now();
	// Reaches back 800 days and keeps only what Scheduled would no longer show because it is
	// forgotten.
	std::vector<EventDates> events = Between(feature, now - TimeSpan::FromDays(800), now);
	std::erase_if(events, [](const EventDates& dates) { return !dates.IsForgotten(); });
	return events;
}

Routine EventCalendar::Follow(Component&, std::function<void()> look) {
	for (;;) {
		// Looks at once, then every ten seconds. The loop has no end of its own.
		look();
		co_await Seconds(10);
	}
}

std::string EventCalendar::Print(DateTime from, int days) {
	static constexpr const char* weekdays[]{"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
	std::string text = fmt::format("{:15}", "");
	for (const auto& [feature, pattern] : Weeks())
		text += fmt::format("{:26}", feature);
	// Starts at midnight, because an event's first day is found by comparing its start with the
	// day exactly.
	for (DateTime day = from.Date(); days-- > 0; day = day + TimeSpan::FromDays(1)) {
		text += fmt::format("\n{} {}-{:02}-{:02} ", weekdays[day.DayOfWeek()], day.Year(), day.Month(), day.Day());
		for (const auto& [feature, pattern] : Weeks()) {
			std::string cell;
			for (const EventDates& dates : Between(feature, day, day))
				if (dates.startDate <= day)
					cell = dates.startDate == day ? fmt::format("{} {}", dates.kind, dates.eventID) : "  |";
			text += fmt::format("{:26}", cell);
		}
	}
	return text + "\n";
}
