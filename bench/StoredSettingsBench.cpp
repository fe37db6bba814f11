// What it costs to save a big record, beside the least that it can cost: the same bytes written with plain SQLite
// calls, into the same kind of file. Both write a text that differs each time.
#include "RawStore.h"
#include "engine/store/StoredSettings.h"

#include <benchmark/benchmark.h>

static constexpr size_t textSize = 100'000;

static void ChangeText(std::string& text, int& frame) {
	// In every page, since SQLite passes over pages that stay the same.
	for (size_t i = 0; i + 8 < text.size(); i += 1000)
		text.replace(i, 8, fmt::format("{:08}", ++frame));
}

static void FlushOfSettings(benchmark::State& state) {
	StoredSettings settings(NewStoreFile());
	std::string text(textSize, 'x');
	int frame = 0;
	for (auto _ : state) {
		ChangeText(text, frame);
		settings.SetStringLater("PlayerData", [&] { return text; });
		if (!settings.Flush())
			state.SkipWithError("not written");
	}
	state.SetBytesProcessed(int64_t(state.iterations() * textSize));
}
BENCHMARK(FlushOfSettings)->Unit(benchmark::kMicrosecond)->UseRealTime();

static void RawSqliteWrite(benchmark::State& state) {
	RawStore store;
	std::string text(textSize, 'x');
	int frame = 0;
	for (auto _ : state) {
		ChangeText(text, frame);
		if (!store.Write(text))
			state.SkipWithError("not written");
	}
	state.SetBytesProcessed(int64_t(state.iterations() * textSize));
}
BENCHMARK(RawSqliteWrite)->Unit(benchmark::kMicrosecond)->UseRealTime();
