/*
 * Decides during creation whether the start may go on. A current break is checked first, then the
 * list of versions that may run; either one can open its view and return without OnLoadingDone,
 * which is called only when both let the game pass.
 */
#include "services/MaintenanceManager.h"

#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameSettings.h"
#include "framework/GlobalUIManager.h"
#include "framework/TimeManager.h"
#include "services/ForceUpdateView.h"
#include "services/MaintenanceBreakView.h"

int MaintenanceManager::GameVersion() {
	return GameSettings::Get().gameVersion;
}

void MaintenanceManager::OnCreate() {
	Manager::OnCreate();
	const auto pause = FirebaseRemoteConfig::GetRemoteData("MaintenanceBreak", MaintenanceBreakConfig());
	const DateTime now = TimeManager::Now();
	if (pause.startDate <= now && now <= pause.endDate)
		return GlobalUIManager::Instance()->GetView<MaintenanceBreakView>()->Show(pause);

	// Without word from outside, the shipped version runs.
	ForceUpdateConfig update;
	update.androidVersion = {GameVersion()};
	update = FirebaseRemoteConfig::GetRemoteData("ForceUpdate", update);
	// The list is no minimum: with 12 and 13 in it, version 14 is stopped just like 11.
	if (std::ranges::find(update.androidVersion, GameVersion()) == update.androidVersion.end())
		return GlobalUIManager::Instance()->GetView<ForceUpdateView>()->Show(update);
	OnLoadingDone();
}
