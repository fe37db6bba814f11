// A merge of five on a full board of 400 cells until it is saved, beside a plain SQLite write of the same text. It may
// cost twice as much.
#include "../tests/board/TestBoard.h"
#include "RawStore.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "engine/store/StoredSettings.h"

#include <benchmark/benchmark.h>

#include <chrono>

static constexpr int side = 20;

// The first row is free.
static TestBoard MakeBoard() {
	std::vector<std::string> rows(side, std::string(side, 'f'));
	rows[0] = std::string(side, '.');
	return TestBoard({TestBoard::Area(1, {0, 0}, rows)});
}

// Reports only the time that work takes, through SetIterationTime, so that filling and clearing
// the row stays out of the result. It needs a benchmark registered with UseManualTime.
template <class Work> static void Measure(benchmark::State& state, Work work) {
	const auto start = std::chrono::steady_clock::now();
	work();
	state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
}

static void MergeOfFiveWithItsSave(benchmark::State& state) {
	TestBoard board = MakeBoard();
	const ItemContainer::Place egg = *ResourceManager::Instance()->FindItem("Eggs 2");
	for (auto _ : state) {
		for (int column = 0; column < 5; ++column)
			TestBoard::Cell(column, 0)->AddItem(egg.id, egg.level);
		// Lets the game take in the five new items before the clock starts.
		board.game->Run(1);
		Measure(state, [&] {
			// The two ends of the row are handed over. The flush belongs to the measured work, so
			// the result covers the merge and its save.
			ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMerge(TestBoard::Cell(4, 0), TestBoard::Cell(0, 0));
			if (!StoredSettings::Main().Flush())
				state.SkipWithError("not written");
		});
		// Empties the row outside the measured part, so that each iteration starts with the same
		// five items.
		for (int column = 0; column < 5; ++column)
			TestBoard::Cell(column, 0)->RemoveItem();
		board.game->Run(1);
	}
}
BENCHMARK(MergeOfFiveWithItsSave)->Unit(benchmark::kMicrosecond)->UseManualTime();

static void RawWriteOfTheSameBoard(benchmark::State& state) {
	const TestBoard board = MakeBoard();
	std::string text = DataManager::Instance()->Live().ToText();
	// The searched text is 8 characters long, so this is the index of the first character of the
	// first level's value.
	const size_t number = text.find("\"Level\":") + 8;
	RawStore store;
	int level = 0;
	for (auto _ : state) {
		// One digit replaces another (1 to 9, then 0), so the text differs each time while its
		// length and the index stay valid.
		text[number] = char('0' + ++level % 10);
		Measure(state, [&] {
			if (!store.Write(text))
				state.SkipWithError("not written");
		});
	}
}
BENCHMARK(RawWriteOfTheSameBoard)->Unit(benchmark::kMicrosecond)->UseManualTime();
