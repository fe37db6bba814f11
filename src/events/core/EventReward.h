// What a reward road gives, and how content writes it:
//
//	"Chests 2"   "3 Eggs 2"   "50 coins"   "5 gems"   "40 energy"   "20 island energy"   "2 season item 1"   "season chest 0"
//
// The season's own things are whatever the running season has; without a season they are coins.
#pragma once

#include "board/hud/ItemRewardseparateHelper.h"
#include "engine/store/ContentFile.h"

#include <set>

struct RewardConfigWithSize {
	RewardConfig rewardConfig;
	int size = 1;

	// None if it can't be read.
	static std::optional<RewardConfigWithSize> Parse(const std::string& text);
};
JSON_FIELDS(RewardConfigWithSize, rewardConfig, size)

struct EventReward : ItemRewardseparateHelper {
	// As it is shown and given now: what stands for the season's things becomes those.
	static RewardConfig Resolved(RewardConfig reward);
	static std::vector<RewardConfig> Resolved(const RewardConfig& reward, int size);
	// How many of it, as it stands at its picture. An amount of a currency counts as one.
	static std::string CountText(const RewardConfig& reward, int size);
	// For whoever presses a picture that only shows it.
	static void TellName(const RewardConfig& reward);
};

// Draws rewards for a road, no thing twice as long as there is another.
class FreshDraw {
public:
	std::string From(const std::vector<std::string>& choices);

private:
	std::set<std::string> used;
};

// What is given instead to a player who has more.
struct RewardVariants {
	// To a player of the map game; while a season runs. Empty: the same as to everybody.
	std::string withMap, withSeason;
	// To a player of the map game while a season runs, one of these is drawn: of the season's if there are any, else of the map
	// game's, else one that the list doesn't have yet. Without any: the same as to everybody.
	std::vector<std::string> season, map, any;
};
JSON_FIELDS(RewardVariants, withMap, withSeason, season, map, any)

struct EventRewardChoice {
	std::string reward;
	RewardVariants variants;

	// All that it may become can be read; else notes a mistake.
	void Check(ContentFile& file, const std::string& place) const;
	// One draw for each, once, when a road is made.
	static std::vector<RewardConfigWithSize> Draw(const std::vector<EventRewardChoice>& choices);
};
