#include "app/MetaGamePlayScene.h"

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
#include "framework/data/MetaDataManager.h"
#include "framework/effects/BubbleFxView.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/MessageView.h"
#include "framework/views/QuitView.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/feeding/MetaFeedManager.h"
#include "mapgame/habitats/MetaHabitatInfoView.h"
#include "mapgame/habitats/WildlifeUnlockView.h"
#include "production/builders/CompleteActionPopup.h"
#include "production/characters/IngredientAndRecipeHelper.h"

void BuildMetaGamePlayScene(SceneObject& scene) {
	GameMode::Current() = {.kind = GameMode::MapGame, .title = "Map", .record = MetaDataManager::Instance(), .paysExperience = false};
	BoardMap::Build(scene, "map");
	AddMainView(scene);
	scene.AddChild("Views", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		BaseView::Create<RemoveConformationView>(canvas);
		AddBoardViews(canvas);
		BaseView::Create<OpenChestPopup>(canvas);
		BaseView::Create<AreaToastMessageView>(canvas);
		BaseView::Create<CompleteActionPopup>(canvas);
		BaseView::Create<MetaHabitatInfoView>(canvas);
		BaseView::Create<WildlifeUnlockView>(canvas);
		// Questions stand over what asks them.
		BaseView::Create<MessageView>(canvas);
		BaseView::Create<QuitView>(canvas);
		BaseView::Create<VFXView>(canvas);
		BaseView::Create<BubbleFxView>(canvas);
		canvas.AddComponent<GameplayUIManager>();
	});
	scene.AddChild("Effects", [](SceneObject& effects) { effects.AddComponent<VFXManager>(); });
	scene.AddChild("Keys", [](SceneObject& keys) { keys.AddComponent<MetaAreaUnlockerKeyHelper>(); });
	scene.AddComponent<IngredientAndRecipeHelper>("map-crops.json");
	scene.AddComponent<MetaFeedManager>();
	scene.AddComponent<GamePlaySceneInitializer>(std::vector<StartStep>{{[] { AreaManager::Instance()->Init(); }}});
}
