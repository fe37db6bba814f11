// A second board with a record, energy and cells of its own: to it, and back.
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/cells/CellKinds.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/hud/MainView.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Canvas.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"

#include <gtest/gtest.h>

static const std::string islandScene = BuildInSceneName::ACTIVE_SCENE;

static const DataSections islandSections = {
	{"healCellData", DataSection::Cells, "{}"},
	{"cellData", DataSection::PlainCells, "{}"},
	{"otherData", DataSection::Value, "{}"},
	{"bubbleData", DataSection::List, "[]"},
	{"unlockEventArea", DataSection::Value, "[]"},
	{"discoveries", DataSection::Value, "{}"},
};

struct IslandData : Manager<IslandData>, BoardRecord {
	CurrencyTimeBase energy;

	IslandData() : BoardRecord(islandSections, "TestIsland", "TestIsland", "unlockEventArea") {
		LoadPlayerData();
		energy.key = "TestIslandEnergykey";
		energy.defaultValue = 20;
		energy.unitTimeUpdate = 120;
		energy.Init();
	}
	void OnDestroy() override {
		energy.OnDestroy();
		Manager::OnDestroy();
	}
};

// Opens with points.
struct HealingCell : BaseCell {
	int points = 0;

	void SetUp(const Json& settings) override { points = Member<int>(settings, "points"); }
	int Missing() const { return config->healCount; }
	void Heal(int by) {
		config->healCount -= std::min(by, config->healCount);
		SaveData();
		UnlockCell();
	}

protected:
	const char* Section() const override { return "healCellData"; }
	void Prepare(CellConfig& saved, bool isNew) const override {
		if (isNew)
			saved.healCount = points;
	}
	bool IsShut(const CellConfig& saved) const override { return saved.healCount > 0; }
};

struct BoardStarter : Component {
	void OnStart() override { AreaManager::Instance()->Init(); }
};

static void BuildIsland(SceneObject& scene) {
	IslandData* data = scene.AddComponent<IslandData>();
	GameMode::Current() = {.kind = GameMode::Island, .title = "Test", .record = data, .energy = &data->energy, .paysExperience = false};
	BoardMap map;
	AreaMap& area = map.areas.emplace_back();
	area.id = 1;
	area.name = "Beach";
	area.open = true;
	area.map = {"ee.e", "h.h.", "...."};
	area.items = {{"e", "Eggs 0"}};
	area.cells = {{"h", {{"kind", "HealingCell"}, {"points", 5}}}};
	BoardMap::Build(scene, map);
	AddMainView(scene);
	scene.AddChild("Views", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		AddBoardViews(canvas);
		BaseView::Create<VFXView>(canvas);
		canvas.AddComponent<GameplayUIManager>();
	});
	scene.AddComponent<BoardStarter>();
}

struct IslandTest : testing::Test {
	HeadlessGame game{[](Engine& engine) {
		StartGame(engine);
		CellKinds::Register<HealingCell>("HealingCell");
		SceneManager::Register(islandScene, {BuildIsland, {}});
	}};

	void WaitForMainBoard() {
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
		game.Run(2);
		SceneManager::Instance()->remoteScenes.load = [this](const std::string& name, std::function<void(bool)> answer) {
			answer(game.engine->scenes.Load(name));
		};
	}
	void TravelTo(const std::string& scene) {
		SceneManager::Instance()->UnloadAndLoadScene(SceneManager::Instance()->LoadedScene(), scene, {}, true);
		game.RunUntil([&] { return game.engine->scenes.IsLoaded(scene); });
		if (scene == islandScene)
			game.Run(3);
		else
			WaitForMainBoard();
	}
	static BaseCell* Cell(int column, int row) { return AreaManager::Instance()->CellAt({float(column), 0, -float(row)}); }
	// Three eggs, wherever there is room. Answers where the hen's next level stands.
	std::pair<int, int> MergeOnMainBoard() {
		const int eggs = ResourceManager::Instance()->FindItem("Eggs 0")->id;
		for (BaseCell* put : AreaManager::Instance()->GetUnlockCell()) {
			std::vector<BaseCell*> free;
			for (BaseCell* cell : put->NearByCell())
				if (cell->IsEmpty() && !cell->IsBlock())
					free.push_back(cell);
			if (!put->IsEmpty() || free.size() < 2)
				continue;
			for (BaseCell* cell : {put, free[0], free[1]})
				cell->AddItem(eggs, 0);
			game.Run(1);
			ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMerge(free[0], put);
			game.Run(1);
			EXPECT_TRUE(put->HasItem() && put->Item()->Level() == 1);
			return {put->myArea->AreaId(), put->CellId()};
		}
		ADD_FAILURE() << "no room on the main board";
		return {};
	}
	static int LevelAt(std::pair<int, int> place) {
		const BaseCell* cell = AreaManager::Instance()->FindCell(place.first, place.second);
		return cell && cell->HasItem() ? cell->Item()->Level() : -1;
	}
};

TEST_F(IslandTest, MergesThereAndHereArePlayedAndKeptApart) {
	WaitForMainBoard();
	const int energy = DataManager::Energy().Value(), experience = DataManager::XP().Value();
	TravelTo(islandScene);
	EXPECT_EQ(GameMode::Current().record, IslandData::Instance());
	EXPECT_TRUE(GameMode::Current().SpendEnergy(15, {}));
	EXPECT_FALSE(GameMode::Current().SpendEnergy(6, {}));
	game.Drag(Cell(3, 0)->Object(), Cell(1, 0)->Object(), 0.5f);
	game.Run(2);
	ASSERT_TRUE(Cell(1, 0)->HasItem());
	EXPECT_EQ(Cell(1, 0)->Item()->Level(), 1);
	EXPECT_EQ(DataManager::XP().Value(), experience);
	EXPECT_EQ(DataManager::Energy().Value(), energy);

	// Cells of another kind open in their own way, and are kept in their own section.
	const std::vector<HealingCell*> healing = AreaManager::Instance()->CellsOfKind<HealingCell>();
	ASSERT_EQ(healing.size(), 2);
	healing[0]->Heal(5);
	healing[1]->Heal(3);
	EXPECT_FALSE(Cell(0, 1)->IsBlock());
	EXPECT_TRUE(Cell(2, 1)->IsBlock());
	ItemRewardseparateHelper::GiveAllRewardToOtherGameScene({{.itemID = 0, .level = 2}});

	TravelTo("GamePlay");
	EXPECT_EQ(GameMode::Current().record, DataManager::Instance());
	EXPECT_EQ(GameMode::Current().energy, &DataManager::Energy());
	EXPECT_TRUE(GameMode::Current().paysExperience);
	EXPECT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	const auto merged = MergeOnMainBoard();

	game.Restart();
	WaitForMainBoard();
	EXPECT_EQ(LevelAt(merged), 1);
	TravelTo(islandScene);
	EXPECT_EQ(Cell(1, 0)->Item()->Level(), 1);
	EXPECT_TRUE(Cell(3, 0)->IsEmpty());
	EXPECT_TRUE(IslandData::Instance()->IsAreaUnlock(1));
	EXPECT_FALSE(Cell(0, 1)->IsBlock());
	EXPECT_EQ(AreaManager::Instance()->CellsOfKind<HealingCell>()[1]->Missing(), 2);
	EXPECT_EQ(IslandData::Instance()->energy.Value(), 5);
	EXPECT_TRUE(RewardBubbleHelper::Instance()->Bubbles().empty());
}
