#include "services/remoteconfig/FirebaseCrashlytics.h"

#include "framework/DeviceManager.h"
#include "services/ServiceJournal.h"

#include <stdexcept>

static const std::string service = "crash reports";

void FirebaseCrashlytics::Init() {
	isInit = true;
	ServiceJournal::Write(service, "start", {{"user", DeviceManager::GetDeviceID()}});
}

void FirebaseCrashlytics::LogCaughtException(const std::exception& exception) {
	ServiceJournal::Write(service, "exception", exception.what());
}

void FirebaseCrashlytics::LogCaughtException() {
	LogCaughtException(std::runtime_error("This exception should be caught"));
}

void FirebaseCrashlytics::ThrowUncaughtException() {
	throw std::runtime_error("Uncaught exception created from UI.");
}
