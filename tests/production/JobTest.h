// A small board with builders and the popup that ends jobs; the first item is at the upper left.
#pragma once

#include "../board/TestBoard.h"

#include "engine/core/Clock.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "production/ProductionKinds.h"
#include "production/TimedJob.h"
#include "production/builders/CompleteActionPopup.h"
#include "production/builders/WorkerHelper.h"

#include <gtest/gtest.h>

// Start has to come first, since the helpers go through the board and the managers it sets up.
// Pointers to items hold until a restart or a replacement, after which they must be fetched again
// with Item.
struct JobTest : testing::Test {
	std::unique_ptr<TestBoard> board;


	// Its upper left corner stands at that column and row.
	void Start(std::vector<const char*> rows, TestBoard::Extend extend = {}, std::array<int, 2> at = {}) {
		const AreaMap area = TestBoard::Area(1, at, std::vector<std::string>(rows.begin(), rows.end()));
		// Captured by copy, so that the function does not refer to a parameter that is gone once
		// Start has returned.
		board = std::make_unique<TestBoard>(area, [extend](SceneObject& scene) {
			RegisterProductionKinds();
			scene.AddComponent<WorkerHelper>();
			scene.AddChild("BoardViews", [](SceneObject& canvas) {
				canvas.AddComponent<Canvas>(10);
				BaseView::Create<CompleteActionPopup>(canvas);
				canvas.AddComponent<GameplayUIManager>();
			});
			if (extend)
				extend(scene);
		});
		// Tests work out their expected energy from this 50.
		DataManager::Energy().SetValue(50);
	}

	static BaseItem* Item(int column = 0, int row = 0) { return TestBoard::Cell(column, row)->Item(); }
	static BaseItem* Add(int column, int row, const char* item, bool isReady = false) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		// Level and id both come from the name, so "Manor Parts 4" is enough to get the right step
		// of the chain.
		TestBoard::Cell(column, row)->AddItem(place->id, place->level, {}, {}, 0, isReady);
		return Item(column, row);
	}
	void Tap(int column = 0, int row = 0) {
		board->game->Tap(TestBoard::Cell(column, row)->Object());
		board->game->Run(0.5f);
	}
	static int Items() { return int(AreaManager::Instance()->GetAllItems().size()); }
	static int FreeBuilders() { return WorkerHelper::Instance()->AvailableWorker(); }

	// On the first item.
	static TimedJob& AddJob(int seconds, const TimedJob::Rules& rules = {}) {
		// The cell at 0, 0 must hold an item, as with Start({"e"}). The time is set before the job
		// starts, as Start counts from it.
		auto* job = Item()->Object().AddComponent<TimedJob>(rules, 1.f);
		job->time = TimeSpan::FromSeconds(seconds);
		job->Start();
		return *job;
	}
};
