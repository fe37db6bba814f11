/*
 * Starts each wait as a routine whose first argument is the one host object, which Instance()
 * makes when there is none. AllCoroutiesStop() can therefore end them all through that host. An
 * empty action is waited for but not called.
 */
#include "framework/CoroutineRunner.h"

#include "engine/core/SceneTree.h"
#include "framework/TimeManager.h"

static Ref<CoroutineRunner> host;

CoroutineRunner* CoroutineRunner::Instance() {
	if (!host)
		NewObject("CoroutineRunner", [](SceneObject& object) { host = object.AddComponent<CoroutineRunner>(); });
	return host.Get();
}

static Routine WaitOn(CoroutineRunner&, float seconds, std::function<void()> action) {
	co_await Seconds(seconds);
	if (action)
		action();
}

static Routine RepeatOn(CoroutineRunner&, float seconds, std::function<void()> action) {
	for (;;) {
		co_await Seconds(seconds);
		if (action)
			action();
	}
}

static Routine WaitForTimeOn(CoroutineRunner&, DateTime endTime, std::function<void()> action) {
	// Measured before the loop, because endTime itself may be moved inside it.
	const TimeSpan length = endTime - TimeManager::Now();
	while (endTime > TimeManager::Now()) {
		co_await Seconds(1);
		// The clock may be set back meanwhile.
		endTime = TimeManager::EndWithin(endTime, length);
	}
	if (action)
		action();
}

Routine CoroutineRunner::Wait(float seconds, std::function<void()> action) {
	return WaitOn(*Instance(), seconds, std::move(action));
}

Routine CoroutineRunner::InvokeRepeat(float seconds, std::function<void()> action) {
	return RepeatOn(*Instance(), seconds, std::move(action));
}

Routine CoroutineRunner::WaitAndInvoke(DateTime endTime, std::function<void()> action) {
	return WaitForTimeOn(*Instance(), endTime, std::move(action));
}

void CoroutineRunner::AllCoroutiesStop() {
	// Without a host nothing runs, so none is made just to be stopped.
	if (host)
		Routines::StopAll(*host);
}
