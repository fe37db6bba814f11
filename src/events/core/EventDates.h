// When an event is announced, runs, and is forgotten, and whether it is there for a player: the one answer for boards, buttons,
// travel and all that pays or sells. Ids never come again within a feature: an event that the calendar plans is called by the
// day on which it starts, such as 20261228.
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
	// The player sees it end, or has been away since.
	bool HasJustEnded() const { return HasEnded() && !Period{startDate, endDate + TimeSpan::FromMinutes(5)}.IsOver(); }
	bool IsAnnounced() const { return Period{eventAnnouncementDate, startDate}.IsRunning(); }
	bool IsAnnouncedSoon() const { return Period{eventAnnouncementDate - TimeSpan::FromMinutes(45), eventAnnouncementDate}.IsRunning(); }
	// Whoever comes later than that would only see it end.
	bool IsWorthJoining() const { return Runs().Left() > TimeSpan::FromHours(6); }
	// Who has joined may go on until the end, and after it only whoever is owed something still finds it.
	bool IsThereFor(bool hasJoined, bool isOwed) const {
		if (HasEnded())
			return isOwed;
		return Runs().HasStarted() ? hasJoined || IsWorthJoining() : IsAnnounced() || IsAnnouncedSoon();
	}
	bool IsForgotten() const { return Period{startDate, dataEraseDate}.IsOver(); }
	// What was paid in it needn't be known any more. Before, the clock may just be wrong, and the event comes again.
	bool CanForget() const { return Period{startDate, dataEraseDate + TimeSpan::FromDays(365)}.IsOver(); }
	bool operator==(const EventDates&) const = default;
};
