#include "app/GamePlayScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/BoardMap.h"
#include "board/cells/HowToGetKeysView.h"
#include "board/cells/MapGemsBuyView.h"
#include "board/hands/RemoveConformationView.h"
#include "board/hud/MainView.h"
#include "board/items/AreaToastMessageView.h"
#include "board/items/DecorationManager.h"
#include "board/items/OpenChestPopup.h"
#include "economy/EconomyScene.h"
#include "engine/ui/Canvas.h"
#include "events/EventsScene.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/effects/BubbleFxView.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/MessageView.h"
#include "framework/views/QuitView.h"
#include "production/builders/CompleteActionPopup.h"
#include "production/builders/ExtraBuilderView.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/BuildCastlePopUp.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleLevelUpView.h"
#include "production/castles/CastleNextLevelView.h"
#include "production/castles/CastleRewardInfoView.h"
#include "production/castles/HowToUpgradeCastleView.h"
#include "production/characters/CharacterManager.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/IngredientsBuyView.h"
#include "production/characters/NewRecipeView.h"
#include "production/characters/OrderView.h"
#include "production/pixies/AdPixiRewardView.h"
#include "production/pixies/AdPixies.h"
#include "production/pixies/PixiHelper.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/dailytasks/DailyTaskView.h"
#include "progression/discovery/DiscoveryManager.h"
#include "progression/discovery/DiscoveryView.h"
#include "progression/quests/NewQuestView.h"
#include "progression/quests/QuestComplateView.h"
#include "progression/quests/QuestInfoView.h"
#include "progression/quests/QuestManager.h"
#include "progression/story/DialogueView.h"
#include "progression/story/StoryManager.h"
#include "tutorial/TutorialManager.h"
#include "services/RateUsPopUp.h"
#include "services/ads/AdConfigManager.h"

void BuildGamePlayScene(SceneObject& scene) {
	GameMode::Current() = GameMode::OfMainBoard();
	BoardMap::Build(scene, "main");
	AddMainView(scene);
	scene.AddChild("Views", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		BaseView::Create<RemoveConformationView>(canvas);
		AddBoardViews(canvas);
		BaseView::Create<OpenChestPopup>(canvas);
		BaseView::Create<AreaToastMessageView>(canvas);
		BaseView::Create<OrderView>(canvas);
		BaseView::Create<IngredientsBuyView>(canvas);
		BaseView::Create<NewRecipeView>(canvas);
		BaseView::Create<CompleteActionPopup>(canvas);
		BaseView::Create<BuildCastlePopUp>(canvas);
		BaseView::Create<CastleLevelUpView>(canvas);
		BaseView::Create<HowToUpgradeCastleView>(canvas);
		BaseView::Create<CastleRewardInfoView>(canvas);
		BaseView::Create<CastleNextLevelView>(canvas);
		BaseView::Create<ExtraBuilderView>(canvas);
		AddEconomyViews(canvas);
		AddEventViews(canvas);
		BaseView::Create<MapGemsBuyView>(canvas);
		BaseView::Create<HowToGetKeysView>(canvas);
		BaseView::Create<QuestInfoView>(canvas);
		BaseView::Create<DailyTaskView>(canvas);
		BaseView::Create<NewQuestView>(canvas);
		BaseView::Create<QuestComplateView>(canvas);
		BaseView::Create<AdPixiRewardView>(canvas);
		BaseView::Create<RateUsPopUp>(canvas);
		BaseView::Create<DiscoveryView>(canvas);
		BaseView::Create<DialogueView>(canvas);
		// Questions stand over what asks them.
		BaseView::Create<MessageView>(canvas);
		BaseView::Create<QuitView>(canvas);
		BaseView::Create<VFXView>(canvas);
		BaseView::Create<BubbleFxView>(canvas);
		canvas.AddComponent<GameplayUIManager>();
	});
	scene.AddChild("Effects", [](SceneObject& effects) { effects.AddComponent<VFXManager>(); });
	scene.AddComponent<DecorationManager>();
	scene.AddComponent<WorkerHelper>();
	scene.AddComponent<CastleAndMineHelper>();
	scene.AddComponent<IngredientAndRecipeHelper>();
	scene.AddComponent<CharacterManager>();
	scene.AddComponent<PixiHelper>();
	scene.AddComponent<QuestManager>();
	scene.AddComponent<DailyTaskManager>();
	scene.AddComponent<DiscoveryManager>();
	scene.AddComponent<StoryManager>();
	scene.AddComponent<AdConfigManager>();
	scene.AddComponent<AdPixies>();
	AddEconomy(scene);
	AddEvents(scene);
	scene.AddComponent<TutorialManager>();
	scene.AddComponent<GamePlaySceneInitializer>();
}
