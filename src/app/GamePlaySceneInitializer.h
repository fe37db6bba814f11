// Starts the features of the main board in their order, the board itself last, and then takes the loading view away.
#pragma once

#include "framework/Manager.h"

class GamePlaySceneInitializer : public Manager<GamePlaySceneInitializer> {
public:
	bool IsInit() const { return isInit; }

	void OnStart() override;

private:
	bool isInit = false;
};
