// A small board with real items, for tests: the saved record, the chains, and areas drawn as in content.
//
//	TestBoard board({"ee.", "~B~"});
//	TestBoard::Cell(1, 0)->Item();
//
// e and E are eggs of the first two levels, f flowers, B something that can't be moved; ~ is fog, and s and b are seeds and
// a blocker in the fog.
#pragma once

#include "board/BoardKinds.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/items/BaseItem.h"
#include "board/items/ItemKinds.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Canvas.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/ToastMessageView.h"

struct TestBoard {
	// Takes the place of crop sacks.
	struct Blocker : BaseItem {
		bool CanMoveItem() const override { return false; }
		bool CanMergeItem() const override { return false; }
	};

	static AreaMap Area(int id, std::array<int, 2> at, std::vector<std::string> map, Json unlock = {}) {
		AreaMap area;
		area.id = id;
		area.name = "Area " + std::to_string(id);
		area.at = at;
		area.open = unlock.is_null();
		area.unlock = std::move(unlock);
		area.map = std::move(map);
		area.items = {{"e", "Eggs 0"}, {"E", "Eggs 1"}, {"f", "Flowers 0"}, {"s", "~Seeds 0"}, {"B", "Sacks 0"}, {"b", "~Sacks 0"}};
		return area;
	}

	// What a floor above brings into the scene before the board.
	using Extend = std::function<void(SceneObject& scene)>;
	explicit TestBoard(std::vector<AreaMap> areas) {
		map.areas = std::move(areas);
		Start();
	}
	TestBoard(AreaMap area, Extend extend) : extend(std::move(extend)) {
		map.areas = {std::move(area)};
		Start();
	}
	TestBoard(std::vector<const char*> rows, Extend extend) : extend(std::move(extend)) {
		map.areas = {Area(1, {0, 0}, std::vector<std::string>(rows.begin(), rows.end()))};
		Start();
	}
	// One open area.
	TestBoard(std::initializer_list<const char*> rows)
		: TestBoard(std::vector{Area(1, {0, 0}, std::vector<std::string>(rows.begin(), rows.end()))}) {}

	void Restart(TimeSpan away = {}) {
		game->Restart(away);
		Load();
	}

	// Column and row of the whole board.
	static BaseCell* Cell(int column, int row) { return AreaManager::Instance()->CellAt({float(column), 0, -float(row)}); }

	// False takes its chain away from the next start on.
	bool blockerIsKnown = true;
	BoardMap map;
	std::unique_ptr<HeadlessGame> game;

private:
	Extend extend;

	void Start() {
		game = std::make_unique<HeadlessGame>([this](Engine& engine) {
			RegisterBoardKinds();
			ItemKinds::Register<Blocker>("CropBagItem");
			if (!blockerIsKnown)
				ItemKinds::Register("CropBagItem", nullptr);
			engine.scenes.Register("Managers", [this](SceneObject& scene) {
				scene.AddComponent<DataManager>();
				scene.AddComponent<ResourceManager>();
				scene.AddChild("Views", [](SceneObject& canvas) {
					canvas.AddComponent<Canvas>(100);
					BaseView::Create<ToastMessageView>(canvas);
					canvas.AddComponent<GlobalUIManager>();
				});
				if (extend)
					extend(scene);
			});
			engine.scenes.Register("Board", [this](SceneObject& scene) { BoardMap::Build(scene, map); });
			engine.scenes.Load("Managers");
			engine.scenes.Load("Board");
		});
		Load();
	}
	void Load() {
		game->RunUntil([] { return AreaManager::Instance(); });
		AreaManager::Instance()->Init();
		game->Run();
	}
};
