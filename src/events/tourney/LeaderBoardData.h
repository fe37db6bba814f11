// The tourneys as content/events/tourney.json describes them: what each kind counts and what its road gives, the leagues, and
// the habits of those who take part. Who they are, content/events/tourney-players.json says.
#pragma once

#include "events/core/EventDeeds.h"
#include "events/core/RoadProgress.h"

#include <array>

// What a place brings at the end.
struct LeaderBoardRankRewardDataConfig {
	int gemCount = 0, coinCount = 0, energyCount = 0;
	// A table of content/rewards.json that is drawn once; empty: none.
	std::string rewardData{};

	// All of it, as it is paid and shown.
	std::vector<RewardConfig> Draw() const;
	// What may come, with its amount where that is certain.
	std::vector<std::pair<std::string, std::string>> Preview() const;
};
JSON_FIELDS(LeaderBoardRankRewardDataConfig, gemCount, coinCount, energyCount, rewardData)

struct LeaderBoardLeaugeConfig {
	// A term, and a picture.
	std::string name, icon;
	// How many times the points of the lowest league others earn here.
	float strength = 1;
	// From the first place on.
	std::vector<LeaderBoardRankRewardDataConfig> rewards;
};
JSON_FIELDS(LeaderBoardLeaugeConfig, name, icon, strength, rewards)

// At which hours of the day somebody plays, and how many points that brings: from the first number up to just below the second.
using LeaderBoardSessions = OrderedMap<int, std::array<int, 2>>;

// One is drawn for the player: of the season's while a season runs, else of the map game's for whoever plays it, else one that
// the road doesn't have yet.
struct TourneyStage {
	int points = 0;
	std::vector<std::string> normal, map, season;
};
JSON_FIELDS(TourneyStage, points, normal, map, season)

struct LeaderBoardData {
	// Terms.
	std::string eventName, eventDiscription;
	// The same in two words, as in "Merge items until you have 50 stars".
	std::string description;
	// Its button, who walks on its road, and through what.
	std::string logo, walker = "clover", landscape = "meadow";
	// How many times the points of their habits others earn in it.
	float pace = 1;
	EventPointTable points;
	std::vector<TourneyStage> stages;

	RewardStages MakeRoad() const;
};
JSON_FIELDS(LeaderBoardData, eventName, eventDiscription, description, logo, walker, landscape, pace, points, stages)

struct LeaderBoardDataAsset {
	static const LeaderBoardDataAsset& Get();

	// Whoever has them stands in the list of places.
	int requiredPointUnlockLeaderBoard = 50;
	std::vector<LeaderBoardLeaugeConfig> leagues;
	std::vector<LeaderBoardSessions> players;
	// By the names under which the calendar plans them.
	OrderedMap<std::string, LeaderBoardData> kinds;

	// The first one for a kind that is gone.
	const LeaderBoardData& Kind(const std::string& kind) const;
	// The nearest one for a number that doesn't exist.
	const LeaderBoardLeaugeConfig& League(int number) const;
	LeaderBoardRankRewardDataConfig GetRankReward(int league, int place) const;

private:
	void Check(ContentFile& file) const;
};
JSON_FIELDS(LeaderBoardDataAsset, requiredPointUnlockLeaderBoard, leagues, players, kinds)
