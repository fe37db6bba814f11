#include "app/GamePlaySceneInitializer.h"

#include "framework/GlobalUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/LoadingView.h"

void GamePlaySceneInitializer::OnStart() {
	DataManager::Energy().Init();
	isInit = true;
	GlobalUIManager::Instance()->HideView<LoadingView>();
}
