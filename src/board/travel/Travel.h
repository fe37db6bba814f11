// Takes the player from one board to another: fetches what the other one needs, flies there behind the loading view, and
// opens it. It lives for the whole run.
//
//	Travel::To(BuildInSceneName::GAMEPLAY_SCENE);
//
// Nothing is under way that a kill could lose: the game opens on the board that was left, or on the one that was reached.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

class Travel : public Manager<Travel> {
public:
	// Ignored while a journey is under way. The player stays, and is told, if the other board can't be fetched.
	static void To(const std::string& sceneName);
	static bool IsUnderWay() { return Instance() && Instance()->isUnderWay; }

private:
	void Fetch(const std::string& sceneName);
	Routine Fly(std::string sceneName);
	void GiveUp();

	bool isUnderWay = false;
};
