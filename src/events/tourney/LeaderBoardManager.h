// Brings the tourneys of the calendar to the main board, hands them what the player earns, and keeps the player's league.
//
//	if (LeaderBoardEvent* tourney = LeaderBoardManager::Instance()->GetCurrentRunningLeaderBoard())
//		tourney->ShowLeaderBoardRewardRoad();
#pragma once

#include "engine/core/Routine.h"
#include "events/tourney/LeaderBoardEvent.h"
#include "framework/Manager.h"

class EventDeeds;
class LeaderBoardMapDecoration;

struct LeaderServerBoardSaveData {
	int allTimeHighestLeauge = 0;
	// The league, from 0 (the lowest) on.
	int currentRank = 0;
};
JSON_FIELDS(LeaderServerBoardSaveData, allTimeHighestLeauge, currentRank)

class LeaderBoardManager : public Manager<LeaderBoardManager> {
public:
	void OnCreate() override;
	// Once the board is loaded. Tourneys begin when the player has grown into them.
	Routine Init();
	static bool CanEventStart();

	// None if there is no such tourney now, or none that runs.
	LeaderBoardEvent* GetLeaderBoard(int eventID) const;
	LeaderBoardEvent* GetCurrentRunningLeaderBoard() const;
	bool IsRunning(const std::string& kind) const;

	// ---- Leagues ----

	enum Move { Down, Retained, Up };
	// What a place, from 0 on, leads to.
	static Move MoveOf(int league, int place);

	int PlayerCurruntLeauge() const { return league->currentRank; }
	static int TotalLeauge() { return int(LeaderBoardDataAsset::Get().leagues.size()) - 1; }
	const LeaderBoardLeaugeConfig& GetCurrentLeaderBoardConfig() const { return LeaderBoardDataAsset::Get().League(PlayerCurruntLeauge()); }
	void SetLeauge(int number);
	void SetLeaugeForEndEvent(int place);

private:
	void AddTourneys();
	void Count(const EventDeed& deed);

	Saved<LeaderServerBoardSaveData> league{"leaderBoardServerData", ofPlayer};
	std::vector<LeaderBoardEvent*> leaderboards;
	EventDeeds* deeds = nullptr;
	LeaderBoardMapDecoration* decoration = nullptr;
};
