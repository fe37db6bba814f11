// Starts the features of a board in their order, the board itself last, and then takes the loading view away. A new feature
// of the main board joins the table of steps; other boards bring their own.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

struct StartStep {
	void (*start)();
	// The next steps wait for it.
	bool (*isReady)() = nullptr;
};

class GamePlaySceneInitializer : public Manager<GamePlaySceneInitializer> {
public:
	// Those of the main board.
	GamePlaySceneInitializer();
	explicit GamePlaySceneInitializer(std::vector<StartStep> steps) : steps(std::move(steps)) {}

	bool IsInit() const { return isInit; }

	void OnStart() override { StartFeatures(); }

private:
	Routine StartFeatures();

	const std::vector<StartStep> steps;
	bool isInit = false;
};
