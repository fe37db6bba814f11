/*
 * Equips a scene with the managers and views of production, one function for each area. Each adds
 * its managers, if it has some, as components of the scene and hands its views to
 * GameplayUIManager, where other code finds them by type.
 */
#include "production/ProductionScene.h"

#include "framework/GameplayUIManager.h"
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

// TimedJob::OfferToFinish looks this popup up by type; in a scene without it, a tap on a job that
// isn't free yet offers nothing.
void AddWork(SceneObject& scene) {
	GameplayUIManager::Add<CompleteActionPopup>(scene);
}

// TimedJob checks for WorkerHelper before each use, so jobs also run in a scene that leaves this
// out.
void AddBuilders(SceneObject& scene) {
	scene.AddComponent<WorkerHelper>();
	GameplayUIManager::Add<ExtraBuilderView>(scene);
}

void AddCastles(SceneObject& scene) {
	scene.AddComponent<CastleAndMineHelper>();
	GameplayUIManager::Add<BuildCastlePopUp, CastleLevelUpView, HowToUpgradeCastleView, CastleRewardInfoView, CastleNextLevelView>(scene);
}

void AddFriends(SceneObject& scene) {
	scene.AddComponent<IngredientAndRecipeHelper>();
	scene.AddComponent<CharacterManager>();
	GameplayUIManager::Add<OrderView, IngredientsBuyView, NewRecipeView>(scene);
}

void AddPixies(SceneObject& scene) {
	scene.AddComponent<PixiHelper>();
	scene.AddComponent<AdPixies>();
	GameplayUIManager::Add<AdPixiRewardView>(scene);
}
