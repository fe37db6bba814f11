// Counts the runs of the game, and reports at each start how long the run before it lasted.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

class SessionManager : public Manager<SessionManager> {
public:
	// Between two writes of the running length.
	int sessionTimeSecond = 60;

	void OnStart() override { Track(); }

private:
	Routine Track();
	static void LogEvent_SessionInfo(int sessionCount, int minutes);
};
