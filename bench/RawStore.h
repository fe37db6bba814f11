// The least that saving a text can cost: plain SQLite calls that write it into the kind of file that StoredSettings uses.
#pragma once

#include <filesystem>
#include <string>

#include <sqlite3.h>

// Deletes the folder with all it holds, so each caller starts without a database. A store opened
// through an earlier call must be closed by then.
inline std::filesystem::path NewStoreFile() {
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / "wendlow-bench";
	std::filesystem::remove_all(folder);
	std::filesystem::create_directories(folder);
	return folder / "store.db";
}

class RawStore {
public:
	RawStore() {
		sqlite3_open(NewStoreFile().c_str(), &database);
		// The table can be created without a check, as the file is always new. It must exist
		// before the INSERT is prepared.
		sqlite3_exec(database, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
							   "CREATE TABLE settings (key TEXT PRIMARY KEY, value TEXT)", nullptr, nullptr, nullptr);
		sqlite3_prepare_v2(database, "INSERT OR REPLACE INTO settings VALUES ('PlayerData', ?)", -1, &write, nullptr);
	}
	~RawStore() {
		// The statement goes first, since sqlite3_close refuses to close a connection that still
		// has one.
		sqlite3_finalize(write);
		sqlite3_close(database);
	}
	// A copy would finalize and close the same handles a second time.
	RawStore(const RawStore&) = delete;

	bool Write(const std::string& text) {
		// SQLITE_STATIC makes SQLite read the caller's bytes without a copy, which holds because
		// text outlives the step below.
		sqlite3_bind_text(write, 1, text.data(), int(text.size()), SQLITE_STATIC);
		const bool isWritten = sqlite3_step(write) == SQLITE_DONE;
		// Without the reset, the next call could not bind a new text.
		sqlite3_reset(write);
		return isWritten;
	}

private:
	sqlite3* database = nullptr;
	sqlite3_stmt* write = nullptr;
};
