// Somebody else in a tourney, played by the program: comes back at the same hours every day and earns some points each time.
// Time is the clock's: whoever wasn't looked at for two days has played for two days.
//
//	bot.PlayUntil(TimeManager::Now(), dates.Runs(), sessions, 1);
//	const LeaderBoardBotProfileConfig& face = bot.Profile();
#pragma once

#include "events/tourney/LeaderBoardData.h"
#include "framework/Period.h"

struct LeaderBoardBotProfileConfig {
	std::string name = "User_12345", picture = "clover head";
};
JSON_FIELDS(LeaderBoardBotProfileConfig, name, picture)

struct LeaderBoardBotPlayer {
	int lastPoint = 0;
	DateTime lastUpdateTime{};
	// Of content/events/tourney-players.json.
	int boatNameId = 0;
	bool isSeasonalPassBuy = false;

	// With another name than everybody who is there, as long as there are names.
	static LeaderBoardBotPlayer New(const OrderedMap<int, LeaderBoardBotPlayer>& others);

	const LeaderBoardBotProfileConfig& Profile() const;
	// Never beyond the end of the tourney.
	void PlayUntil(DateTime time, const Period& tourney, const LeaderBoardSessions& sessions, float strength);
};
JSON_FIELDS(LeaderBoardBotPlayer, lastPoint, lastUpdateTime, boatNameId, isSeasonalPassBuy)
