// A child has the phone: presses and drags anywhere, leaves, comes back. Nothing may break, whatever is open. To look for
// rare faults, run it longer and with other seeds: WENDLOW_SEED=7 WENDLOW_TOUCHES=5000 test_app --gtest_filter='AnyTouch*'
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "engine/app/HeadlessGame.h"
#include "engine/draw/BoardCamera.h"
#include "framework/data/DataManager.h"

#include <gtest/gtest.h>

#include <random>

static int Setting(const char* name, int fallback) {
	const char* text = std::getenv(name);
	return text ? std::atoi(text) : fallback;
}

static void WaitForBoard(HeadlessGame& game) {
	game.RunUntil([] {
		const GamePlaySceneInitializer* board = GamePlaySceneInitializer::Instance();
		return board && board->IsInit();
	});
	game.Run(2);
}

TEST(AnyTouch, BreaksNothing) {
	std::mt19937 hand(unsigned(Setting("WENDLOW_SEED", 1)));
	const auto upTo = [&](int most) { return int(hand() % unsigned(most)); };
	const auto anywhere = [&] { return Vec2(float(upTo(1080)), float(upTo(1920))); };

	HeadlessGame game(StartGame);
	WaitForBoard(game);
	DataManager::Coin().Add(5000);
	DataManager::Gems().Add(500);
	DataManager::Keys().Add(30);

	const std::vector<std::pair<int, std::function<void()>>> habits{
			{40, [&] { game.Tap(anywhere()); }},
			{20, [&] { game.Drag(anywhere(), anywhere(), 0.05f * float(upTo(12))); }},
			{30, [&] {
				 // Where an item is, as long as it can be seen.
				 const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
				 const BoardCamera& camera = BoardCamera::Main();
				 game.Drag(camera.WorldToCanvas(cells[size_t(upTo(int(cells.size())))]->Position()),
						   camera.WorldToCanvas(cells[size_t(upTo(int(cells.size())))]->Position()), 0.3f);
			 }},
			{8, [&] {
				 game.Press(anywhere());
				 game.Press(anywhere(), 1);
				 game.MoveTo(anywhere(), 0.2f);
				 game.Release(1);
				 game.Release();
			 }},
			{8, [&] { game.Run(0.1f * float(upTo(30))); }},
			{8, [&] { DataManager::XP().Add(upTo(40)); }},
			{1, [&] { game.Leave(TimeSpan::FromMinutes(upTo(600))); }},
			{1, [&] {
				 game.Restart(TimeSpan::FromMinutes(upTo(600)));
				 WaitForBoard(game);
			 }},
	};
	std::vector<int> often;
	for (const auto& [times, habit] : habits)
		often.push_back(times);
	std::discrete_distribution<size_t> choice(often.begin(), often.end());

	for (int touch = 0; touch < Setting("WENDLOW_TOUCHES", 300); ++touch) {
		habits[choice(hand)].second();
		game.Run(0.1f);
		for (const BaseItem* item : AreaManager::Instance()->GetAllItems())
			ASSERT_TRUE(item && item->MyCell() && item->MyCell()->Item() == item) << "after touch " << touch;
	}
}
