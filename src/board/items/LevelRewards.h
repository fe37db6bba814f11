// Pays what a new level brings, whatever board it was reached on and whoever celebrates it.
#pragma once

#include "framework/Manager.h"

class LevelRewards : public Manager<LevelRewards> {
public:
	void OnCreate() override;
};
