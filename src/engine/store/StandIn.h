// Answers in place of a service far away. As from a real one, an answer never comes inside the call but in a later
// frame, on the main thread. It can be told to be offline, slow, or to fail, so that a test sees what the game does
// then.
//
//	backEnd.Answer([this](bool reached) { onLogin(reached ? account : nullptr); });
#pragma once

#include <functional>

class StandIn {
public:
	bool offline = false;
	float delay = 0;
	int failNext = 0;

	void Answer(std::function<void(bool reached)> answer);

	// Delivers what is due, of all stand-ins. Called by the engine.
	static void Frame(float seconds);
	static void Clear();
};
