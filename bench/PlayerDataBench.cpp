// What it costs to save a merge: one cell of 400 changes and the player's record is written, beside a plain SQLite write
// of the same text.
#include "RawStore.h"
#include "engine/store/StoredSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"

#include <benchmark/benchmark.h>

static void Fill(DataManager& data) {
	// Ten rows of 40: i = 207 becomes cell (5, 7), the one that CellChangeWithItsSave changes
	// later.
	for (int i = 0; i < 400; ++i)
		data.SaveCellData(i / 40, i % 40, std::make_shared<CellConfig>(CellConfig{false, 0, {{"ItemID", i}, {"Level", 1}}}));
	for (int id = 0; id < 30; ++id) {
		data.AddInventory(id, id);
		data.SaveEntry("mineData", std::to_string(id), {{"Left", 4}, {"Position", {{"x", 1.5}, {"y", 0}, {"z", -3.25}}}});
	}
}

static void CellChangeWithItsSave(benchmark::State& state) {
	StoredSettings& store = StoredSettings::OpenMain(NewStoreFile());
	PlayerPrefbsHelper::SetSaveData(true);
	{
		// The inner block destroys data before CloseMain, so the manager never outlives the store
		// that was opened for it.
		DataManager data;
		Fill(data);
		// Writes the whole filled record beforehand, so that the first measured flush carries the
		// change of one cell and not the filling.
		store.Flush();
		const auto cell = data.GetCellData(5, 7);
		int level = 0;
		for (auto _ : state) {
			cell->itemData["Level"] = ++level % 10;
			data.SaveCellData(5, 7, cell);
			if (!store.Flush())
				state.SkipWithError("not written");
		}
	}
	StoredSettings::CloseMain();
}
BENCHMARK(CellChangeWithItsSave)->Unit(benchmark::kMicrosecond)->UseRealTime();

static void RawWriteOfTheSameText(benchmark::State& state) {
	DataManager data;
	Fill(data);
	std::string text = data.Live().ToText();
	RawStore store;
	int level = 0;
	for (auto _ : state) {
		// Finds the first level anew each time and puts one digit in place of another, so the
		// length stays the same. The search is part of the measured time.
		text[text.find("\"Level\":") + 8] = char('0' + ++level % 10);
		if (!store.Write(text))
			state.SkipWithError("not written");
	}
}
BENCHMARK(RawWriteOfTheSameText)->Unit(benchmark::kMicrosecond)->UseRealTime();
