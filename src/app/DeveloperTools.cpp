#include "app/DeveloperTools.h"

#include "board/hud/DeveloperItemsView.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/views/DeveloperView.h"

// A tenth of what the level asks for, roughly.
static void AddExperience() {
	const int target = DataManager::XP().TergetXp();
	DataManager::XP().Add(target < 100 ? 10 : target < 1000 ? 100 : target < 10000 ? 1000 : 10000);
}

void AddDeveloperTools() {
	DataManager::developmentBuild = true;
	DeveloperView::tools = {
			{"Items", [] { GameplayUIManager::Instance()->ShowView<DeveloperItemsView>(); }, true},
			{"Experience", AddExperience, true},
			{"Next level", [] { DataManager::XP().ForceUpdateLevel(); }},
			{"Riches",
			 [] {
				 for (Currency* currency : {&DataManager::Coin(), &DataManager::Gems(), &DataManager::Keys()})
					 currency->Add(1000);
				 DataManager::Energy().Add(1000);
			 }},
			{"Export the saved game", [] { PlayerPrefbsHelper::SaveDataInFile(); }},
			{"Begin anew", [] { DataManager::Instance()->ClearAllDataAndRestartGame(); }},
	};
}
