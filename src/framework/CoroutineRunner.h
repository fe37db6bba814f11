// Waits that any part may start, and that all end when a scene is unloaded, so that no feature's timer outlives its
// scene. The host makes itself when it is first needed.
//
// What starts a wait keeps the Routine it gets, and calls Stop() on it to end it earlier. An action whose owner may be
// gone by then holds it as a Ref, or uses After() of engine/core/Tween.h. A routine of one's own runs here when the host
// is its first argument: static Routine Blink(CoroutineRunner& host, Ref<Sprite> sprite).
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"

#include <functional>

class CoroutineRunner : public Component {
public:
	static CoroutineRunner* Instance();

	// These two count running time, which stands still while the application is paused.
	static Routine Wait(float seconds, std::function<void()> action);
	static Routine InvokeRepeat(float seconds, std::function<void()> action);
	// Compares with the clock once a second. Calls at once, before it returns, if that time has passed.
	static Routine WaitAndInvoke(DateTime endTime, std::function<void()> action);

	static void AllCoroutiesStop();
};
