// A small board with the quests and the daily tasks of the game.
#pragma once

#include "../board/TestBoard.h"

#include "board/FindAction.h"
#include "board/hud/RewardBubbleHelper.h"
#include "production/ProductionKinds.h"
#include "progression/ProgressionKinds.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/dailytasks/MetaDailyTaskManager.h"
#include "progression/quests/MapQuests.h"
#include "progression/quests/QuestManager.h"
#include "progression/story/StoryManager.h"

struct ProgressionBoard : TestBoard {
	ProgressionBoard()
		: TestBoard({"......", "......"}, [](SceneObject& scene) {
			  RegisterProductionKinds();
			  RegisterProgressionKinds();
			  // The market stands above.
			  FindAction::Register("FindFreeChest", [](const Json&) { return FindAction::KindOf::Create("FindMergeableItem", {}); });
			  // Read at each start, so the flag must be set before Restart(). The early return
			  // leaves out the quests, the daily tasks and the bubbles of the board.
			  if (inMapGame) {
				  scene.AddComponent<MapQuests>();
				  return void(scene.AddComponent<MetaDailyTaskManager>());
			  }
			  scene.AddComponent<QuestManager>(quests);
			  scene.AddComponent<DailyTaskManager>();
			  scene.AddComponent<RewardBubbleHelper>();
			  scene.AddComponent<StoryManager>();
		  }) {
		// Lets the managers start and settle before a test looks at them.
		game->Run(1.5f);
	}
	// Both settings are static and outlive the board. Resetting them here covers a test that an
	// ASSERT ends halfway, so the next one begins with the defaults.
	~ProgressionBoard() {
		inMapGame = false;
		quests = "quests.json";
	}

	// From the next start on, the daily tasks are continued there.
	static inline bool inMapGame = false;
	// Handed to QuestManager when the scene is built; a change takes effect at the next Restart().
	static inline std::string quests = "quests.json";

	void Restart(TimeSpan away = {}) {
		TestBoard::Restart(away);
		game->Run(1.5f);
	}
	// Uses the first unlocked cell without an item and throws when there is none, so a test can't
	// go on with an item that was never placed.
	static void Put(const std::string& item) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
			if (!cell->HasItem())
				return void(cell->AddItem(place->id, place->level));
		throw std::runtime_error("The board is full.");
	}
};
