// The real main board with every area open: what a frame costs at the usual zoom, and how long a player waits from the
// start of the program until the board can be played (below half a second).
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"

#include <benchmark/benchmark.h>

static bool IsPlayable() {
	const GamePlaySceneInitializer* board = GamePlaySceneInitializer::Instance();
	return board && board->IsInit();
}

// Once, and before all others: every picture has to be painted, as for a player.
static void StartToPlayableBoard(benchmark::State& state) {
	for (auto _ : state) {
		HeadlessGame game(StartGame);
		game.RunUntil(IsPlayable);
		benchmark::DoNotOptimize(game.engine->Draw().Quads().data());
	}
}
BENCHMARK(StartToPlayableBoard)->Iterations(1)->Unit(benchmark::kMillisecond);

static std::unique_ptr<HeadlessGame> OpenBoard() {
	auto game = std::make_unique<HeadlessGame>(StartGame);
	game->RunUntil(IsPlayable);
	for (const Area* area : AreaManager::Instance()->GetAreas())
		GameMode::Current().record->AddToUnlockArea(area->AreaId());
	game->Run();
	game->Restart();
	game->RunUntil(IsPlayable);
	game->Run(3);
	return game;
}

static void MainBoardFrame(benchmark::State& state) {
	const auto game = OpenBoard();
	for (auto _ : state) {
		game->engine->Frame(1 / 60.f);
		benchmark::DoNotOptimize(game->engine->Draw().Quads().data());
	}
	state.counters["quads"] = double(game->engine->Draw().Quads().size());
}
BENCHMARK(MainBoardFrame);
