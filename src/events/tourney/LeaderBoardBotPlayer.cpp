/*
 * Simulates other players of a tourney from the clock alone. New picks a profile that nobody uses,
 * and PlayUntil adds the points of the daily sessions since lastUpdateTime.
 */
#include "events/tourney/LeaderBoardBotPlayer.h"

#include "engine/store/LaterContent.h"
#include "engine/core/Random.h"

static const std::vector<LeaderBoardBotProfileConfig>& Profiles() {
	static const auto all = ContentFile("events/tourney-players.json").Read<std::vector<LeaderBoardBotProfileConfig>>();
	return all;
}
static const LaterContent later{[] { Profiles(); }};

LeaderBoardBotPlayer LeaderBoardBotPlayer::New(const OrderedMap<int, LeaderBoardBotPlayer>& others) {
	std::vector<int> free;
	for (int profile = 0; profile < int(Profiles().size()); ++profile)
		if (std::ranges::none_of(others, [=](const auto& other) { return other.second.boatNameId == profile; }))
			free.push_back(profile);
	// With all profiles taken the id is -1, for which Profile returns the default one.
	return {.boatNameId = free.empty() ? -1 : Random::Pick(free)};
}

const LeaderBoardBotProfileConfig& LeaderBoardBotPlayer::Profile() const {
	static const LeaderBoardBotProfileConfig none;
	return boatNameId >= 0 && size_t(boatNameId) < Profiles().size() ? Profiles()[size_t(boatNameId)] : none;
}

void LeaderBoardBotPlayer::PlayUntil(DateTime time, const Period& tourney, const LeaderBoardSessions& sessions, float strength) {
	const TimeSpan moment = TimeSpan::FromSeconds(1);
	// A second before the end, so a session due exactly then doesn't count; one due exactly at the
	// start does.
	const DateTime until = std::min(time, tourney.end - moment);
	DateTime since = std::max(lastUpdateTime, tourney.start - moment);
	if (until <= since)
		return;
	// Who was at it when the player last looked went on for a while.
	if (lastUpdateTime > tourney.start && since.Date() < until.Date())
		since = since.Date() + TimeSpan::FromHours(since.Hour()) - moment;
	for (const auto& [hour, points] : sessions) {
		// Counts the days on which this hour has come by the given time. For hour 20, from 19:00
		// one day to 21:00 the next, the two results differ by 2, so two sessions are played.
		const auto sessionsBefore = [&, hour = hour](DateTime end) {
			return int((end - TimeSpan::FromHours(hour)).milliseconds / TimeSpan::FromDays(1).milliseconds);
		};
		for (int session = sessionsBefore(since); session < sessionsBefore(until); ++session)
			lastPoint += int(std::lround(float(Random::Range(points[0], points[1])) * strength));
	}
	lastUpdateTime = until;
}
