// A second board with a record, energy and cells of its own, and with all features that any board can have: to it, and back.
// Whatever is done there, the main board doesn't notice.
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
#include "economy/EconomyScene.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "engine/app/HeadlessGame.h"
#include "engine/store/StoredSettings.h"
#include "engine/ui/Canvas.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "production/ProductionScene.h"
#include "production/pixies/AdPixies.h"
#include "progression/ProgressionScene.h"
#include "progression/quests/QuestManager.h"
#include "services/ads/AdConfigManager.h"
#include "tutorial/TutorialManager.h"

#include <gtest/gtest.h>

static const std::string islandScene = BuildInSceneName::ACTIVE_SCENE;

// A cell kind names its section by text, so "healCellData" must match what HealingCell::Section()
// returns. "unlockEventArea" is likewise named again in the IslandData constructor.
static const DataSections islandSections = {
	{"healCellData", DataSection::Cells, "{}"},
	{"cellData", DataSection::PlainCells, "{}"},
	{"otherData", DataSection::Value, "{}"},
	{"bubbleData", DataSection::List, "[]"},
	{"unlockEventArea", DataSection::Value, "[]"},
	{"marketData", DataSection::Text, "null"},
	{"discoveries", DataSection::Value, "{}"},
	{"features", DataSection::Value, "{}"},
};

// One object is both the scene's manager and the record that GameMode points to, so whatever works
// through GameMode reaches the island's data without knowing this class.
struct IslandData : Manager<IslandData>, BoardRecord {
	CurrencyTimeBase energy;

	IslandData() : BoardRecord(islandSections, "TestIsland", "TestIsland", "unlockEventArea") {
		LoadPlayerData();
		// The key and the amounts are set before Init(). The key begins with "TestIsland", which
		// lets SavedElsewhere() tell it from the main board's data.
		energy.key = "TestIslandEnergykey";
		energy.defaultValue = 20;
		energy.unitTimeUpdate = 120;
		energy.Init();
	}
	// The energy is a plain member and not a component, so its OnDestroy has to be passed on by
	// hand, before the manager's own.
	void OnDestroy() override {
		energy.OnDestroy();
		Manager::OnDestroy();
	}
};

// Opens with points.
struct HealingCell : BaseCell {
	int points = 0;

	void SetUp(const Json& settings) override { points = Member<int>(settings, "points"); }
	// healCount runs down: it starts at points and the cell is open at 0.
	int Missing() const { return config->healCount; }
	// The step is capped at what is missing, so healing 5 by 8 ends at 0 and not at -3.
	// UnlockCell() is called after a partial step too; with 2 still missing the cell stays shut.
	void Heal(int by) {
		config->healCount -= std::min(by, config->healCount);
		SaveData();
		UnlockCell();
	}

protected:
	const char* Section() const override { return "healCellData"; }
	// Only a new cell gets its full points. Filling a saved one as well would undo the healing at
	// each load.
	void Prepare(CellConfig& saved, bool isNew) const override {
		if (isNew)
			saved.healCount = points;
	}
	bool IsShut(const CellConfig& saved) const override { return saved.healCount > 0; }
};

// The board is started from OnStart and not while BuildIsland is still adding components. This one
// is added last.
struct BoardStarter : Component {
	void OnStart() override { AreaManager::Instance()->Init(); }
};

static void BuildIsland(SceneObject& scene) {
	// The data comes first, because GameMode takes pointers to it and to its energy, and the
	// stories take their key from it.
	IslandData* data = scene.AddComponent<IslandData>();
	// The whole mode is replaced, so nothing set by the previous board lingers. No experience is
	// named here, and merging on the island leaves the player's XP unchanged.
	GameMode::Current() = {.kind = GameMode::Island, .title = "Test", .record = data, .energy = &data->energy, .hasTutorial = true};
	BoardMap map;
	AreaMap& area = map.areas.emplace_back();
	area.id = 1;
	area.name = "Beach";
	area.open = true;
	// Each letter is a cell, with columns from the left and rows from the top. Eggs lie in columns
	// 0, 1 and 3 of the first row, so dragging the last onto column 1 brings three together. The h
	// cells are (0, 1) and (2, 1).
	area.map = {"ee.e", "h.h.", "...."};
	area.items = {{"e", "Eggs 0"}};
	area.cells = {{"h", {{"kind", "HealingCell"}, {"points", 5}}}};
	BoardMap::Build(scene, map);
	AddMainView(scene);
	AddWork(scene);
	AddPixies(scene);
	AddQuests(scene, "quests.json");
	AddDiscovery(scene, "collection.json");
	AddStories(scene, "stories.json", data->Key(""));
	scene.AddComponent<AdConfigManager>();
	AddMarket(scene, "market.json");
	AddEnergyShop(scene, "energy-shop.json");
	AddBalloons(scene, "balloons.json");
	AddGemShop(scene);
	scene.AddComponent<TutorialManager>();
	scene.AddComponent<BoardStarter>();
}

struct IslandTest : testing::Test {
	HeadlessGame game{[](Engine& engine) {
		StartGame(engine);
		// The map names its cell kind by text, so the kind is registered before any island is
		// built.
		CellKinds::Register<HealingCell>("HealingCell");
		SceneManager::Register(islandScene, {BuildIsland, {}});
	}};

	void WaitForMainBoard() {
		// The initializer may not exist yet, so it is checked before it is asked.
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
		game.Run(2);
		// Scenes that would be fetched from afar are loaded from the engine's own and answered at
		// once. The loader is set again whenever the main board is awaited, which includes the
		// wait after a restart.
		SceneManager::Instance()->remoteScenes.load = [this](const std::string& name, std::function<void(bool)> answer) {
			answer(game.engine->scenes.Load(name));
		};
	}
	void TravelTo(const std::string& scene) {
		SceneManager::Instance()->UnloadAndLoadScene(SceneManager::Instance()->LoadedScene(), scene, {}, true);
		game.RunUntil([&] { return game.engine->scenes.IsLoaded(scene); });
		// The main board has its own sign that it is ready; the island has none here, so it gets a
		// fixed run and then has its opening views closed.
		if (scene != islandScene)
			return WaitForMainBoard();
		game.Run(3);
		CloseViews();
	}
	// Such as a new quest.
	void CloseViews() {
		while (!BaseView::openView.empty()) {
			BaseView::openView.back()->Hide();
			game.Run(1);
		}
	}
	// Rows go down the board as negative z: column 2, row 1 is looked up at (2, 0, -1).
	static BaseCell* Cell(int column, int row) { return AreaManager::Instance()->CellAt({float(column), 0, -float(row)}); }
	// Three eggs, wherever there is room. Answers where the hen's next level stands.
	std::pair<int, int> MergeOnMainBoard() {
		const int eggs = ResourceManager::Instance()->FindItem("Eggs 0")->id;
		// The board's layout isn't assumed. An empty open cell with two free neighbours is
		// searched for, so that the egg moved from free[0] onto put meets the one on free[1].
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
			// The ids of area and cell are returned instead of a pointer, because the place is
			// looked up again after a restart.
			return {put->myArea->AreaId(), put->CellId()};
		}
		ADD_FAILURE() << "no room on the main board";
		return {};
	}
	static int LevelAt(std::pair<int, int> place) {
		const BaseCell* cell = AreaManager::Instance()->FindCell(place.first, place.second);
		// -1 stands for a missing or empty cell, since 0 is a real level.
		return cell && cell->HasItem() ? cell->Item()->Level() : -1;
	}
};

TEST_F(IslandTest, MergesThereAndHereArePlayedAndKeptApart) {
	WaitForMainBoard();
	const int energy = DataManager::Energy().Value(), experience = DataManager::XP().Value();
	TravelTo(islandScene);
	EXPECT_EQ(GameMode::Current().record, IslandData::Instance());
	// The island starts with 20. After 15 are spent, 5 remain, so 6 must be refused and take
	// nothing; the same 5 are expected after the restart.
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
	// The count is asserted because both cells are used by index. The first is healed fully, 5 of
	// 5; the second keeps 2 missing and stays shut.
	ASSERT_EQ(healing.size(), 2);
	healing[0]->Heal(5);
	healing[1]->Heal(3);
	EXPECT_FALSE(Cell(0, 1)->IsBlock());
	EXPECT_TRUE(Cell(2, 1)->IsBlock());
	// Given on the island but meant for the other scene: it must appear as one bubble at home, and
	// none may be on the island at the end.
	ItemRewardseparateHelper::GiveAllRewardToOtherGameScene({{.itemID = 0, .level = 2}});

	TravelTo("GamePlay");
	EXPECT_EQ(GameMode::Current().record, DataManager::Instance());
	EXPECT_EQ(GameMode::Current().energy, &DataManager::Energy());
	EXPECT_EQ(GameMode::Current().experience, &DataManager::XP());
	EXPECT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	const auto merged = MergeOnMainBoard();

	// From here on everything has to come from what was saved, for both boards.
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

// All that is saved and isn't the island's, nor the purse that the player takes along.
static std::map<std::string, std::string> SavedElsewhere() {
	// The set is filled at the first call, so the currencies must have their keys by then. The
	// test waits for the main board first.
	static const std::set<std::string> ofPlayer{DataManager::Coin().key, DataManager::Gems().key, "AnalyticsData", "PlayerStatisticsData",
												"isFirstTimeBuyPack"};
	std::map<std::string, std::string> saved;
	const StoredSettings& store = StoredSettings::Main();
	// Keys are left out by prefix, so island data saved under a key without its prefix shows up as
	// a change elsewhere. Values of different types are compared as text.
	for (const std::string& key : store.Keys())
		if (!key.starts_with("TestIsland") && !key.starts_with(islandScene) && !ofPlayer.contains(key))
			saved[key] = std::visit([](const auto& value) { return ToText(value); }, store.Value(key));
	return saved;
}

TEST_F(IslandTest, ATourOfAllFeaturesKeepsToItsBoard) {
	WaitForMainBoard();
	DataManager::Coin().SetValue(9000);
	DataManager::Gems().SetValue(9000);
	// Lessons of another time.
	PlayerPrefbsHelper::SetInt("TestIslandTutorialID", 4);
	PlayerPrefbsHelper::SetInt("TestIslandTutorialVersion", 99);
	game.Run(3);
	CloseViews();
	TravelTo(islandScene);
	game.Run(2);
	// The snapshot is taken after the journey and a pause, so that what is saved on the way isn't
	// blamed on the tour.
	const auto before = SavedElsewhere();
	CurrencyTimeBase& energy = IslandData::Instance()->energy;

	// Quests: the first one is given, done and paid, and the next one comes.
	QuestManager& quests = *QuestManager::Instance();
	quests.GiveQuest();
	const QuestConfig* first = quests.Book().Get(quests.Book().firstQuest);
	ASSERT_EQ(quests.GetQuestData(first->questID).questId, first->questID);
	// The whole target is reported in one step. A questId of 0 then means that the quest is no
	// longer held, and its successor must already be there.
	quests.UpdateQuest(first->questType, first->targetCount, first->itemID, first->itemLevel);
	EXPECT_EQ(quests.GetQuestData(first->questID).questId, 0);
	const int next = first->nextQuest;
	EXPECT_EQ(quests.GetQuestData(next).questId, next);
	CloseViews();

	// Work gives nothing to the player's level, and needs no builders.
	game.Drag(Cell(3, 0)->Object(), Cell(1, 0)->Object(), 0.5f);

	// Who runs short of the island's energy is sold the island's.
	EXPECT_TRUE(GameMode::Current().SpendEnergy(energy.Value(), {}));
	// With all energy spent, the failed request opens the energy window. The pack is then measured
	// from 0.
	EXPECT_FALSE(GameMode::Current().HasEnergy(5));
	game.Run(1);
	EXPECT_TRUE(GameplayUIManager::GetView<EnergyView>()->IsActive());
	EnergyShopManager::Instance()->BuyAdvancePack({});
	EXPECT_GE(energy.Value(), 60);

	// The steps from here to the pause have no checks of their own. They make the features save
	// something, which the comparison below then looks at.
	MarketManager::Instance()->ResetMarket();
	GameplayUIManager::GetView<MarketView>()->Show(MarketTabType::Ingredients);
	const auto tower = *ResourceManager::Instance()->FindItem("Basil's Things 2");
	BalloonHelper::Instance()->AddBalloon(tower.id, tower.level);
	AreaManager::Instance()->SetLastHealCell(Cell(0, 0));
	AdPixies::Instance()->WatchedAd({.itemID = tower.id, .level = tower.level});
	// Long enough for a wave of pixies.
	game.Run(12);

	const auto after = SavedElsewhere();
	// The loop finds new and changed keys but not lost ones; the equal sizes rule those out.
	for (const auto& [key, text] : after)
		EXPECT_TRUE(before.contains(key) && before.at(key) == text) << key << " has changed: " << text.substr(0, 300);
	EXPECT_EQ(after.size(), before.size());

	// And there it all is again.
	TravelTo("GamePlay");
	game.Restart();
	WaitForMainBoard();
	TravelTo(islandScene);
	// The next quest, the single pack bought and the balloon must all return from the island's
	// saved data after a restart.
	EXPECT_EQ(QuestManager::Instance()->GetQuestData(next).questId, next);
	EXPECT_EQ(EnergyShopManager::Instance()->Data().advancePackBuyCount, 1);
	EXPECT_TRUE(game.Find<ItemBuyBalloon>());
}
