// What it costs to save a big record, beside the least that it can cost: the same bytes written with plain SQLite calls,
// into the same kind of file. Both write a text that differs each time.
#include "engine/store/StoredSettings.h"

#include <benchmark/benchmark.h>
#include <sqlite3.h>

namespace fs = std::filesystem;

static constexpr size_t textSize = 100'000;

static fs::path NewFile() {
	const fs::path folder = fs::temp_directory_path() / "wendlow-bench";
	fs::remove_all(folder);
	fs::create_directories(folder);
	return folder / "store.db";
}

static void ChangeText(std::string& text, int& frame) {
	// In every page, since SQLite passes over pages that stay the same.
	for (size_t i = 0; i + 8 < text.size(); i += 1000)
		text.replace(i, 8, fmt::format("{:08}", ++frame));
}

static void FlushOfSettings(benchmark::State& state) {
	StoredSettings settings(NewFile());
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
	sqlite3* database = nullptr;
	sqlite3_stmt* write = nullptr;
	sqlite3_open(NewFile().c_str(), &database);
	sqlite3_exec(database, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
						   "CREATE TABLE settings (key TEXT PRIMARY KEY, value TEXT)", nullptr, nullptr, nullptr);
	sqlite3_prepare_v2(database, "INSERT OR REPLACE INTO settings VALUES ('PlayerData', ?)", -1, &write, nullptr);
	std::string text(textSize, 'x');
	int frame = 0;
	for (auto _ : state) {
		ChangeText(text, frame);
		sqlite3_bind_text(write, 1, text.data(), int(text.size()), SQLITE_STATIC);
		if (sqlite3_step(write) != SQLITE_DONE)
			state.SkipWithError("not written");
		sqlite3_reset(write);
	}
	state.SetBytesProcessed(int64_t(state.iterations() * textSize));
	sqlite3_finalize(write);
	sqlite3_close(database);
}
BENCHMARK(RawSqliteWrite)->Unit(benchmark::kMicrosecond)->UseRealTime();
