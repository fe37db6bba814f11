// All currencies and levels, as content/currencies.json sets them up. They live as long as the program.
#pragma once

#include "framework/currency/CurrencyTimeBaseEnergy.h"
#include "framework/currency/XP.h"

struct CurrencyAssets {
	Currency coin, gems, keys;
	CurrencyTimeBaseEnergy energy;
	XP xP, metaXP;
	PlayerLevel level, metaLevel;

	static CurrencyAssets& Get();
};
JSON_FIELDS(CurrencyAssets, coin, gems, keys, energy, xP, level, metaXP, metaLevel)
