/*
 * Writes analytics events and user properties to the service journal under one service name.
 * Events that come before Init has set isInit are lost, while user properties are written at any
 * time, as Init itself needs.
 */
#include "services/analytics/FirebaseAnalytics.h"

#include "framework/DeviceManager.h"
#include "services/ServiceJournal.h"

static const std::string service = "analytics";

void FirebaseAnalytics::Init() {
	ServiceJournal::Write(service, "start", {{"user", DeviceManager::GetDeviceID()}, {"inactivityMinutes", 5}});
	SetUserProperty("sign_up_method", "Guest");
	isInit = true;
}

void FirebaseAnalytics::LogEventWithParameters(const std::string& eventName,
											   const OrderedMap<std::string, std::string>& data) {
	if (isInit)
		ServiceJournal::Write(service, eventName, ToJson(data));
}

void FirebaseAnalytics::SetUserProperty(const std::string& name, const std::string& value) {
	ServiceJournal::Write(service, "user property", {{name, value}});
}
