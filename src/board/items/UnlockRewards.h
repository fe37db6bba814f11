// What the player gets for reaching a level, from content/level-rewards.json, and for a level of the map game, from
// content/mapgame/level-rewards.json.
#pragma once

#include "engine/core/Vec.h"
#include "engine/store/Json.h"

class SceneObject;

struct UnlockRewardsConfig {
	int coins = 0, xp = 0, gems = 0, energy = 0;
	// Golden ones, which come in a bubble. Only levels bring them: texts don't tell of them.
	int hammers = 0;

	// The amounts with their icons, as one text.
	std::string GetRewardString() const;
	void GiveReward() const;
	// Puts a card for each into a row of a view, in place of all that was there.
	void ShowIn(SceneObject& row) const;
	// From a point of the canvas to the counters.
	void PlayAnimaion(Vec2 from) const;
};
JSON_FIELDS(UnlockRewardsConfig, coins, xp, gems, energy, hammers)

struct UnlockRewards {
	// By the level as the player sees it; beyond the table, its last entry.
	static UnlockRewardsConfig GetUnlockReward(int level);
	static UnlockRewardsConfig OfMapLevel(int level);
};
