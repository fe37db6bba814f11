// The main analytics service. It drops every event until it has been started.
#pragma once

#include "engine/core/Component.h"
#include "engine/store/OrderedMap.h"

#include <string>

class FirebaseAnalytics : public Component {
public:
	bool isInit = false;

	void Init();
	void LogEventWithParameters(const std::string& eventName, const OrderedMap<std::string, std::string>& data);
	void SetUserProperty(const std::string& name, const std::string& value);
};
