// What any feature gives: an amount of a currency, or an item. Saved with items and bubbles, and parked for other boards.
#pragma once

#include "engine/core/Vec.h"
#include "framework/currency/CurrencyType.h"

struct RewardConfig {
	bool isCurruncyReward = false;
	// -1 is no item in particular: a reward table makes it a coin.
	int itemID = 0, level = 0;
	// Its weight in a random rule.
	int probability = 0;
	CurrencyType currencyType = CurrencyType::Coin;
	int curruncyValue = 0;

	// The name of its picture.
	std::string GetRewardSprite() const;
	std::string GetRewardName() const;
	// Currencies are paid at once; items are not given here.
	void GiveCurrencyReward() const;
	// Icons fly to the counter, from a place on the board or a point of the canvas.
	void ShowCurrencyAnimation(Vec3 worldPosition) const;
	void ShowCurrencyAnimation(Vec2 point) const;
};
JSON_FIELDS(RewardConfig, isCurruncyReward, itemID, level, probability, currencyType, curruncyValue)
