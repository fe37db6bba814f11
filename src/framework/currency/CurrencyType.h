// The currencies as reward records and shops name them.
#pragma once

#include "engine/store/Json.h"

enum class CurrencyType { Coin, Gems, Energy, EventEnergy, Item, MinePickAxe, MineBomb, MineDrill, MineMithril };
ENUM_NAMES(CurrencyType, Coin, Gems, Energy, EventEnergy, Item, MinePickAxe, MineBomb, MineDrill, MineMithril)
