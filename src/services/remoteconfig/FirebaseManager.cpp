#include "services/remoteconfig/FirebaseManager.h"

#include "engine/core/Log.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/InternetManager.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/remoteconfig/FirebaseCloudMessaging.h"
#include "services/remoteconfig/FirebaseCrashlytics.h"

StandIn FirebaseManager::service;

void FirebaseManager::OnCreate() {
	Manager::OnCreate();
	remoteConfig = Object().AddComponent<FirebaseRemoteConfig>();
	crashlytics = Object().AddComponent<FirebaseCrashlytics>();
	firebaseAnalytics = Object().AddComponent<FirebaseAnalytics>();
	firebaseCloudMessaging = Object().AddComponent<FirebaseCloudMessaging>();
}

void FirebaseManager::OnStart() {
	InternetManager::Instance()->CheckNetConnection([this] { CheckDependencies(); });
}

void FirebaseManager::CheckDependencies() {
	service.Answer(WhileAlive(this, [this](bool available) {
		if (!available) {
			Log("Could not resolve all Firebase dependencies: UnavailableOther");
			return InternetManager::Instance()->WaitForRetry([this] { CheckDependencies(); });
		}
		isInit = true;
		StartComponents();
	}));
}

Routine FirebaseManager::StartComponents() {
	remoteConfig->Init();
	while (!remoteConfig->isInit)
		co_await NextFrame();
	crashlytics->Init();
	firebaseAnalytics->Init();
	if (FirebaseRemoteConfig::IsFeatureEnable("PushNotificationEnable"))
		firebaseCloudMessaging->Init();
	OnLoadingDone();
}
