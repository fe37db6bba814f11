// Push messages on a topic. The token that names this device to the service is a secret: it is never logged.
#pragma once

#include "engine/core/Component.h"
#include "engine/store/StandIn.h"

#include <string>

class FirebaseCloudMessaging : public Component {
public:
	bool isInit = false;
	// The latest one; empty until the service has answered.
	std::string pushToken;
	std::string topicName = "Wendlow";
	bool isSubscribed = false;

	static StandIn service;

	void Init();
	void Subscribe();
};
