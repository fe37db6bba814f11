/*
 * Fills the developer view with tools that change the running game: items, experience, currencies,
 * the answers of the store and the saved game. AddDeveloperTools marks the build as one for
 * development and sets the whole list of tools, so what was in it before is replaced.
 */
#include "app/DeveloperTools.h"

#include "board/hud/DeveloperItemsView.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/views/DeveloperView.h"
#include "framework/views/ToastMessageView.h"
#include "services/store/StoreService.h"

// A tenth of what the level asks for, roughly.
static void AddExperience() {
	const int target = DataManager::XP().TergetXp();
	// A target of 99 gives 10, one of 100 gives 100; from 10000 on it stays at 10000.
	DataManager::XP().Add(target < 100 ? 10 : target < 1000 ? 100 : target < 10000 ? 1000 : 10000);
}

// Each press chooses the next way in which the store answers, and says which.
static void ChangeStoreAnswer() {
	static constexpr std::pair<const char*, StoreService::Answer> answers[]{{"The store asks", StoreService::Ask},
																			 {"The store sells", StoreService::Buy},
																			 {"Purchases are cancelled", StoreService::Cancel},
																			 {"Purchases fail", StoreService::Fail},
																			 {"The answer comes at the next start", StoreService::Interrupt},
																			 {"The answer comes late", StoreService::Buy}};
	static size_t chosen = 0;
	// Moves on before it is used, so the first press gives the second answer, "The store sells".
	// After the last it returns to the first.
	chosen = (chosen + 1) % std::size(answers);
	StoreService::answer = answers[chosen].second;
	// Only the last answer is late. The others must set the delay back to 0, or it would stay.
	StoreService::line.delay = chosen == std::size(answers) - 1 ? 10 : 0;
	ToastMessageView::Tell(answers[chosen].first);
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
			{"Answer of the store", ChangeStoreAnswer, true},
			{"Export the saved game", [] { PlayerPrefbsHelper::SaveDataInFile(); }},
			{"Begin anew", [] { DataManager::Instance()->ClearAllDataAndRestartGame(); }},
	};
}
