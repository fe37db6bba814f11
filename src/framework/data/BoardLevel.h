// The level that counts on the open board: the map game has one of its own.
#pragma once

#include "framework/GameMode.h"
#include "framework/currency/XP.h"
#include "framework/data/DataManager.h"

inline int BoardLevel() {
	const XP* experience = GameMode::Current().experience;
	return (experience && experience->level ? *experience->level : DataManager::Level()).Value();
}
