// Starts the features of the main board in their order, the board itself last, and then takes the loading view away. A new
// feature joins the table of steps.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

class GamePlaySceneInitializer : public Manager<GamePlaySceneInitializer> {
public:
	bool IsInit() const { return isInit; }

	void OnStart() override { StartFeatures(); }

private:
	Routine StartFeatures();

	bool isInit = false;
};
