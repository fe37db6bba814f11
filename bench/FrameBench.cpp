// The frame of a full board: 400 cells, 300 items, 60 labels that count down. Below 0.3 ms on one core, a cheap phone
// holds 60 frames a second and stays cool.
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Ui.h"

#include <benchmark/benchmark.h>

static constexpr int side = 20, itemCount = 300, labelCount = 60;

// Sways a little, so that no frame is like the last one.
struct Item : Component {
	void OnFrame() override { Object().rotation = float(Clock::RunningTime() * 3); }
};

struct Countdown : Component {
	Label* label = nullptr;
	int left = 100000;

	void OnFrame() override { label->SetText("{0} s", {std::to_string(--left)}); }
};

static void BuildBoard(SceneObject& board) {
	static const char* const pictures[] = {"🥕", "🌱", "🌻", "🍓", "🥚", "🍄", "🐸", "🏠"};
	for (int i = 0; i < side * side; ++i)
		board.AddChild("Cell", [&](SceneObject& cell) {
			cell.position = {float(i % side - side / 2), 0, float(i / side - side / 2)};
			Sprite* ground = cell.AddComponent<Sprite>("tile");
			ground->layer = Layer::Ground;
			ground->lying = true;
			if (i < itemCount)
				cell.AddChild("Item", [&](SceneObject& item) {
					item.AddComponent<Sprite>(pictures[i % 8])->layer = Layer::ItemLayer;
					item.AddComponent<Item>();
				});
			if (i < labelCount)
				cell.AddChild("Timer", [&](SceneObject& timer) {
					timer.AddComponent<Canvas>(0, Layer::UI);
					Label* label = Ui(timer).Text("", TextRole::Small).Size(200, 50);
					timer.AddComponent<Countdown>()->label = label;
				});
		});
}

class BoardFrame : public benchmark::Fixture {
public:
	void SetUp(benchmark::State&) override {
		game = std::make_unique<HeadlessGame>([](Engine& engine) {
			engine.scenes.Register("Board", BuildBoard);
			engine.scenes.Load("Board");
		});
		// All cells are on the screen.
		BoardCamera::Main().orthographicSize = 26;
		game->Run(1);
		game->engine->Draw();
	}
	void TearDown(benchmark::State&) override { game.reset(); }

	std::unique_ptr<HeadlessGame> game;
};

BENCHMARK_F(BoardFrame, Undrawn)(benchmark::State& state) {
	for (auto _ : state)
		game->engine->Frame(1 / 60.f);
}

BENCHMARK_F(BoardFrame, WithDrawList)(benchmark::State& state) {
	for (auto _ : state) {
		game->engine->Frame(1 / 60.f);
		benchmark::DoNotOptimize(game->engine->Draw().Quads().data());
	}
	state.counters["quads"] = double(game->engine->Draw().Quads().size());
}

// The main board as a new player finds it, clouds and all.
static void NewGameFrame(benchmark::State& state) {
	HeadlessGame game(StartGame);
	game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
	game.Run(2);
	for (auto _ : state) {
		game.engine->Frame(1 / 60.f);
		benchmark::DoNotOptimize(game.engine->Draw().Quads().data());
	}
	state.counters["quads"] = double(game.engine->Draw().Quads().size());
}
BENCHMARK(NewGameFrame);
