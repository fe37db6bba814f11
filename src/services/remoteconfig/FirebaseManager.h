// Brings up the outside services in their order (remote configuration, crash reports, analytics, push messages) and
// holds the game's start-up until they are there. Every manager that reads remote configuration when it is created
// comes later.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/StandIn.h"
#include "framework/Manager.h"

class FirebaseRemoteConfig;
class FirebaseCrashlytics;
class FirebaseAnalytics;
class FirebaseCloudMessaging;

class FirebaseManager : public Manager<FirebaseManager> {
public:
	// Components of the manager's own object, made with it.
	FirebaseRemoteConfig* remoteConfig = nullptr;
	FirebaseCrashlytics* crashlytics = nullptr;
	FirebaseAnalytics* firebaseAnalytics = nullptr;
	FirebaseCloudMessaging* firebaseCloudMessaging = nullptr;
	// The services have been found in working order.
	bool isInit = false;

	// Checks that the services are available.
	static StandIn service;

	void OnCreate() override;
	void OnStart() override;

private:
	void CheckDependencies();
	Routine StartComponents();
};
