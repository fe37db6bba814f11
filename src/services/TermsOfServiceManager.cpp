/*
 * Lets the start go on at once if the player has agreed before or no agreement is asked for;
 * otherwise opens the view, whose button calls AgreeTermsOfService.
 */
#include "services/TermsOfServiceManager.h"

#include "engine/store/StoredSettings.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "services/TermsOfServiceView.h"

static const std::string agreedKey = "isAgreeTerms";

void TermsOfServiceManager::OnCreate() {
	Manager::OnCreate();
	Ask();
}

Routine TermsOfServiceManager::Ask() {
	// The UI manager may not exist yet when this one is created, so the routine looks again each
	// frame.
	while (!GlobalUIManager::Instance())
		co_await NextFrame();
	if (StoredSettings::Main().GetInt(agreedKey) == 1 || !FirebaseRemoteConfig::GetRemoteData("TermsOfService", false))
		OnLoadingDone();
	else
		GlobalUIManager::Instance()->ShowView<TermsOfServiceView>();
}

void TermsOfServiceManager::AgreeTermsOfService() {
	StoredSettings::Main().SetInt(agreedKey, 1);
	StoredSettings::Main().SetInt("napValueForGDPR", 0);
	OnLoadingDone();
	GlobalUIManager::Instance()->HideView<TermsOfServiceView>();
}
