/*
 * Puts the views and components of the island events into a board's scene and starts them later.
 * AddIslandEvents creates the ActiveEventManager that StartIslandEvents then uses, so it has to
 * run first. The current game mode decides how much is added and started.
 */
#include "island/IslandEvents.h"

#include "economy/market/ChestRewardInfoPopup.h"
#include "events/core/GoldenTicketBuyView.h"
#include "events/core/GoldenTicketInfoView.h"
#include "events/core/PasiveEventOneTimeOffer.h"
#include "events/core/StageCompletePopUp.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "island/events/ActiveEventAnalyticEventHelper.h"
#include "island/events/ActiveEventInformationCard.h"
#include "island/events/ActiveEventManager.h"
#include "island/events/ActiveEventOverPopUp.h"
#include "island/events/ActiveEventRemoteAssetData.h"
#include "island/events/ActiveEventRewardRoadPopUp.h"
#include "island/events/EventCompletedPopUp.h"
#include "island/events/EventOverTimerPopUp.h"
#include "island/quests/ActiveEventOfferView.h"
#include "progression/ProgressionScene.h"

void AddIslandEvents(SceneObject& scene) {
	scene.AddChild("IslandEvents", [](SceneObject& events) { events.AddComponent<ActiveEventManager>(); });
	GameplayUIManager::Add<ActiveEventRewardRoadPopUp, GoldenTicketBuyView, GoldenTicketInfoView, PasiveEventOneTimeOffer,
						   StageCompletePopUp, ActiveEventOverPopUp, EventOverTimerPopUp>(scene);
	// What stands above is added in every mode, what follows only on an island.
	if (GameMode::Current().kind != GameMode::Island)
		return;
	scene.AddComponent<ActiveEventAnalyticEventHelper>();
	GameplayUIManager::Add<EventCompletedPopUp, ActiveEventInformationCard>(scene);
}

void AddIslandQuests(SceneObject& scene, const ActiveEventRemoteAssetData& island) {
	AddQuests(scene, island.quests, "_QuestData");
	GameplayUIManager::Add<ActiveEventOfferView, ChestRewardInfoPopup>(scene);
}

void StartIslandEvents() {
	// The instance is used without a check, so the manager must already be in the scene.
	ActiveEventManager::Instance()->Init();
	// The button belongs to the offer view, which AddIslandQuests puts into the scene.
	if (GameMode::Current().kind == GameMode::Island)
		ActiveEventOfferView::AddButton();
}
