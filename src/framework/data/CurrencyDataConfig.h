// The saved values of all currencies and levels, as the player's account keeps them.
#pragma once

#include "engine/store/Json.h"

struct CurrencyDataConfig {
	int coin = 0, gems = 0, level = 0, xp = 0, energy = 0, key = 0;
	DateTime energyLastUpdateDate;
	int metaXp = 0, metaLevel = 0;
};
JSON_FIELDS(CurrencyDataConfig, coin, gems, level, xp, energy, key, energyLastUpdateDate, metaXp, metaLevel)
