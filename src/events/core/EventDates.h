// When an event is announced, runs, and is forgotten. Ids never come again within a feature: an event that the calendar
// plans is called by the day on which it starts, such as 20261228.
#pragma once

#include "framework/Period.h"

#include <string>

struct EventDates {
	int eventID = 0;
	// What kind of its feature's events it is, by the name that content gives it.
	std::string kind{};
	DateTime eventAnnouncementDate{}, startDate{}, endDate{}, dataEraseDate{};

	Period Runs() const { return {startDate, endDate}; }
	bool IsRunning() const { return Runs().IsRunning(); }
	bool HasEnded() const { return Runs().IsOver(); }
	bool IsAnnounced() const { return Period{eventAnnouncementDate, startDate}.IsRunning(); }
	bool IsAnnouncedSoon() const { return Period{eventAnnouncementDate - TimeSpan::FromMinutes(45), eventAnnouncementDate}.IsRunning(); }
	// Whoever comes later than that would only see it end.
	bool IsWorthJoining() const { return Runs().Left() > TimeSpan::FromHours(6); }
	bool IsForgotten() const { return Period{startDate, dataEraseDate}.IsOver(); }
};
