// What any feature gives: an amount of a currency, or an item.
#pragma once

#include "framework/currency/CurrencyType.h"

struct RewardConfig {
	bool isCurruncyReward = false;
	int itemID = 0, level = 0;
	// Its weight in a random rule.
	int probability = 0;
	CurrencyType currencyType = CurrencyType::Coin;
	int curruncyValue = 0;
};
JSON_FIELDS(RewardConfig, isCurruncyReward, itemID, level, probability, currencyType, curruncyValue)
