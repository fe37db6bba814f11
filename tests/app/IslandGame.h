// A player who may travel, and what the tests of the islands do there.
#pragma once

#include "../events/PlannedEvents.h"

#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseBuilding.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "engine/app/HeadlessGame.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/trading/ActiveEventTradingItemHelper.h"
#include "island/trading/BaseEventTradingItem.h"

#include <gtest/gtest.h>

// The names by which the two scenes are loaded, and which Here answers with.
inline const std::string coralBay = "ActiveEventScene-0", home = "GamePlay";

struct IslandGame : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override {
		WaitForBoard(game);
		// Raising the level can bring up the window for it, which would lie over the board. It is
		// claimed here, before a test begins.
		DataManager::Level().SetValue(12);
		game.Run(3);
		if (game.IsVisible("LevelUpView/Claim"))
			game.Tap("LevelUpView/Claim");
		game.Run(1);
	}
	// Returns when a board is ready, which is the old one if the trip was refused. Tests that care
	// look at Here afterwards.
	void TravelTo(const std::string& scene) {
		Travel::To(scene);
		game.RunUntil([] { return !Travel::IsUnderWay(); });
		WaitForBoard(game);
	}
	static std::string Here() { return SceneManager::Instance()->LoadedScene(); }
	// Past the talk at the first visit.
	void Arrive() {
		TravelTo(coralBay);
		game.RunUntil([this] { return game.IsVisible("Skip"); });
		game.Run(1);
		game.Tap("Skip");
		game.Run(1);
	}
	// All cells, items and views are made anew, so pointers from before must be looked up again. A
	// negative time away turns the clock back.
	void Reopen(TimeSpan away = {}, bool killed = false) {
		game.Restart(away, killed);
		WaitForBoard(game);
	}
	static int Count(const std::string& name) {
		// A name such as "Coconuts 1" stands for a chain and a level, and both must fit.
		const auto place = ResourceManager::Instance()->FindItem(name);
		return int(AreaManager::Instance()->FindItemCell(place->id, place->level).size());
	}
	static BaseCell* Find(const std::string& name) {
		const auto place = ResourceManager::Instance()->FindItem(name);
		const auto cells = AreaManager::Instance()->FindItemCell(place->id, place->level);
		return cells.empty() ? nullptr : cells.front();
	}
	// All other loose things go, so that there is room.
	static void Clear() {
		// Buildings stay, and so does what can't be moved at the moment, such as things that are
		// at work.
		for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
			if (cell->HasItem() && cell->Item()->CanMoveItem() && !dynamic_cast<BaseBuilding*>(cell->Item()))
				cell->RemoveItem();
	}
	static BaseEventTradingItem& Cafe() { return *ActiveEventTradingItemHelper::Instance()->Houses().front(); }
	static CurrencyTimeBase& Energy() { return ActiveEventDataManager::EventEnergy(); }
	// On a free cell.
	BaseCell* Put(const std::string& name) {
		const auto place = ResourceManager::Instance()->FindItem(name);
		// A free cell may still refuse the item; then the next one is tried.
		for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
			if (cell->IsEmpty() && cell->AddItem(place->id, place->level))
				return cell;
		// The test is marked as failed but goes on, and the caller gets null.
		ADD_FAILURE() << "no room for " << name;
		return nullptr;
	}
};
