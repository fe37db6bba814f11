#include "app/IslandScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/hands/RemoveConformationView.h"
#include "board/hud/MainView.h"
#include "board/items/AreaToastMessageView.h"
#include "board/items/OpenChestPopup.h"
#include "engine/ui/Canvas.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SceneManager.h"
#include "framework/effects/BubbleFxView.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/MessageView.h"
#include "framework/views/QuitView.h"
#include "island/board/BurstTimerBubbleItemOpenView.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/events/ActiveEventHelper.h"
#include "island/trading/ActiveEventTradingItemHelper.h"
#include "island/trading/EventTradingView.h"
#include "production/builders/CompleteActionPopup.h"
#include "progression/discovery/DiscoveryManager.h"
#include "progression/discovery/DiscoveryView.h"
#include "progression/story/DialogueView.h"
#include "progression/story/StoryManager.h"
#include "services/ads/AdConfigManager.h"

static void BuildIslandScene(SceneObject& scene, const std::string& sceneName) {
	const std::optional<ActiveEventRemoteAssetData> event = ActiveEventHelper::GetEvent(sceneName);
	if (!event)
		return;
	auto* data = scene.AddComponent<ActiveEventDataManager>(*event);
	GameMode::Current() = {.kind = GameMode::Island, .title = event->eventName, .record = data, .energy = &data->eventEnergy,
						   .paysExperience = false};
	BoardMap::Build(scene, event->board);
	AddMainView(scene);
	scene.AddChild("Views", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		BaseView::Create<RemoveConformationView>(canvas);
		AddBoardViews(canvas);
		BaseView::Create<OpenChestPopup>(canvas);
		BaseView::Create<AreaToastMessageView>(canvas);
		BaseView::Create<CompleteActionPopup>(canvas);
		BaseView::Create<DiscoveryView>(canvas);
		BaseView::Create<DialogueView>(canvas);
		BaseView::Create<EventTradingView>(canvas);
		BaseView::Create<BurstTimerBubbleItemOpenView>(canvas);
		// Questions stand over what asks them.
		BaseView::Create<MessageView>(canvas);
		BaseView::Create<QuitView>(canvas);
		BaseView::Create<VFXView>(canvas);
		BaseView::Create<BubbleFxView>(canvas);
		canvas.AddComponent<GameplayUIManager>();
	});
	scene.AddChild("Effects", [](SceneObject& effects) { effects.AddComponent<VFXManager>(); });
	scene.AddComponent<DiscoveryManager>(event->book);
	scene.AddComponent<StoryManager>(event->stories, event->DataSaveKey());
	scene.AddComponent<AdConfigManager>();
	scene.AddComponent<ActiveEventTradingItemHelper>();
	scene.AddComponent<GamePlaySceneInitializer>(std::vector<StartStep>{{[] { AreaManager::Instance()->Init(); }}});
}

void RegisterIslandScenes() {
	for (const std::string& sceneName : ActiveEventHelper::SceneNames())
		SceneManager::Register(sceneName, {[=](SceneObject& scene) { BuildIslandScene(scene, sceneName); },
										   [=] { return ActiveEventHelper::IsActiveSceneAvailable(sceneName); }});
}
