#include "services/remoteconfig/FirebaseCloudMessaging.h"

#include <fmt/format.h>
#include <random>

StandIn FirebaseCloudMessaging::service;

void FirebaseCloudMessaging::Init() {
	isInit = true;
	service.Answer(WhileAlive(this, [this](bool reached) {
		if (!reached)
			return;
		Subscribe();
		std::random_device random;
		pushToken = fmt::format("{:08x}{:08x}", random(), random());
	}));
}

void FirebaseCloudMessaging::Subscribe() {
	service.Answer(WhileAlive(this, [this](bool reached) { isSubscribed |= reached; }));
}
