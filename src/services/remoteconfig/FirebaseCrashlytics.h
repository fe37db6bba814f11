// Crash reports. The test exceptions let a developer see that reports arrive.
#pragma once

#include "engine/core/Component.h"

#include <exception>
#include <string>

class FirebaseCrashlytics : public Component {
public:
	bool isInit = false;

	void Init();
	void LogCaughtException(const std::exception& exception);
	void LogCaughtException();
	[[noreturn]] void ThrowUncaughtException();
};
