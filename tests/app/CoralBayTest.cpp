// The event islands as players meet them: the way there and back, and what must hold on it.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "engine/app/HeadlessGame.h"
#include "engine/store/ContentFile.h"
#include "framework/GameMode.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/events/ActiveEventHelper.h"

#include <gtest/gtest.h>

struct CoralBayTest : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override {
		WaitForBoard(game);
		DataManager::Level().SetValue(12);
		game.Run(3);
		while (game.IsVisible("LevelUpView/Close") || game.IsVisible("LevelUpView/Claim"))
			game.Run(1);
	}
	void TravelTo(const std::string& scene) {
		Travel::To(scene);
		game.RunUntil([] { return !Travel::IsUnderWay(); });
		WaitForBoard(game);
	}
	static std::string Here() { return SceneManager::Instance()->LoadedScene(); }
	static CurrencyTimeBase& Energy() { return ActiveEventDataManager::EventEnergy(); }
	// On a free cell.
	BaseCell* Put(const std::string& name) {
		const auto place = ResourceManager::Instance()->FindItem(name);
		for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
			if (cell->IsEmpty() && cell->AddItem(place->id, place->level))
				return cell;
		ADD_FAILURE() << "no room for " << name;
		return nullptr;
	}
};

static const std::string coralBay = "ActiveEventScene-0", home = "GamePlay";

TEST_F(CoralBayTest, ThePlayerFliesThereAndBackAndFindsAllAsItWasLeft) {
	const int mainEnergy = DataManager::Energy().Value();
	TravelTo(coralBay);
	EXPECT_EQ(Here(), coralBay);
	EXPECT_EQ(Energy().Value(), 30);
	EXPECT_TRUE(GameMode::Current().SpendEnergy(3, {}));
	game.Run(1);
	EXPECT_TRUE(game.Shows("27/30"));
	const BaseCell* cell = Put("Boats 3");
	const auto place = std::pair(cell->myArea->AreaId(), cell->CellId());
	game.Run();

	// A kill in the middle of the flight: one of the two boards opens, and nothing is lost.
	Travel::To(home);
	Travel::To(coralBay);
	game.Run(0.9f);
	game.Restart(TimeSpan::FromSeconds(300), true);
	WaitForBoard(game);
	EXPECT_TRUE(Here() == home || Here() == coralBay) << Here();
	TravelTo(home);
	EXPECT_EQ(DataManager::Energy().Value(), mainEnergy);
	TravelTo(coralBay);
	EXPECT_EQ(Energy().Value(), 29);
	cell = AreaManager::Instance()->FindCell(place.first, place.second);
	ASSERT_TRUE(cell->HasItem());
	EXPECT_EQ(cell->Item()->Level(), 3);

	// Closed and opened again, the game is still there; when the island has gone, it opens at home.
	game.Restart();
	WaitForBoard(game);
	EXPECT_EQ(Here(), coralBay);
	game.Restart(TimeSpan::FromDays(12));
	WaitForBoard(game);
	EXPECT_EQ(Here(), home);
}

TEST_F(CoralBayTest, OnEveryDayThereIsOrWasAnIslandWithinTwoWeeks) {
	std::set<std::string> ids;
	for (int day = 0; day < 60; ++day) {
		const std::vector<ActiveEventRemoteAssetData> events = ActiveEventHelper::Events();
		EXPECT_FALSE(events.empty()) << "day " << day;
		for (const ActiveEventRemoteAssetData& event : events)
			ids.insert(event.DataSaveKey());
		game.Leave(TimeSpan::FromDays(1));
	}
	EXPECT_GE(ids.size(), 4u);
	EXPECT_LE(ids.size(), 6u);
}

TEST_F(CoralBayTest, AllIslandsOpenWithoutMistakesInTheirContent) {
	for (const std::string& scene : ActiveEventHelper::SceneNames()) {
		for (int day = 0; day < 60 && !ActiveEventHelper::IsActiveSceneAvailable(scene); ++day)
			game.Leave(TimeSpan::FromDays(1));
		TravelTo(scene);
		EXPECT_EQ(Here(), scene);
	}
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>());
}
