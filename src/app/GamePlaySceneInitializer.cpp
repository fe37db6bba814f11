/*
 * Holds the main board's table of start steps and the routine that works through a table, one step
 * after another, while the loading bar moves.
 */
#include "app/GamePlaySceneInitializer.h"

#include "board/cells/AreaManager.h"
#include "economy/adpass/AdPassManager.h"
#include "economy/offers/IAPOfferManager.h"
#include "engine/core/Pace.h"
#include "events/EventsScene.h"
#include "framework/GamePlaySettingManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/LoadingView.h"
#include "island/IslandEvents.h"

GamePlaySceneInitializer::GamePlaySceneInitializer()
	: GamePlaySceneInitializer(std::vector<StartStep>{
		{GamePlaySettingManager::UpdateLoadingPicture},
		{[] { DataManager::Energy().Init(); }},
		{[] { AdPassManager::Instance()->Init(); }},
		{[] { IAPOfferManager::Instance()->Init(); }},
		// Whoever reacts to items on the board stands before this.
		{[] { AreaManager::Instance()->Init(); }},
		{StartEvents},
		{StartIslandEvents},
	}) {}

Routine GamePlaySceneInitializer::StartFeatures() {
	LoadingView* loading = GlobalUIManager::Instance()->GetView<LoadingView>();
	// Steps still to go. With the seven of the main board the bar stands at 0.7 before the first,
	// at about 0.74 before the second and at about 0.96 before the last.
	float left = float(steps.size());
	for (const StartStep& step : steps) {
		// It never goes back.
		loading->SetLoadingBar(1 - 0.3f * left-- / float(steps.size()));
		step.start();
		// A step without isReady counts as ready at once.
		while (step.isReady && !step.isReady())
			co_await NextFrame();
	}
	// Set after the last step is ready, as WaitForBoard waits for it.
	isInit = true;
	Pace::hurriesUntil = 0;
	loading->SetLoadingBar(1);
	loading->Hide();
}
