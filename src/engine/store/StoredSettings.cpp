/*
 * Keeps numbers and texts in a map in memory and brings an SQLite file up to date with it. Opening
 * reads the rows into the map; from then on getters look only there, and setters put the changed
 * node on a list that Flush writes in one transaction. The list points into the map, so a deleted
 * key keeps its entry and only loses its exists mark. Texts promised as functions are made before
 * the transaction begins, or when first read. A file that proves damaged is moved aside and a new
 * one begun.
 */
#include "engine/store/StoredSettings.h"

#include "engine/core/Log.h"

#include <climits>
#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

namespace fs = std::filesystem;

// ---- The file ----

// Readers never wait here and nobody else writes, so the file is locked for as long as it is open. The write-ahead log
// makes a transaction whole or void whenever the program dies; synchronous NORMAL keeps the file sound through a loss
// of power too, without waiting for the disk in every frame. All keys are in memory with their row, so the table needs
// no index, which would cost time and could be damaged unseen. Big pages suit big records; the log is moved into the
// file after 4 MB.
struct StoredSettings::Database {
	sqlite3* connection = nullptr;
	sqlite3_stmt *write = nullptr, *erase = nullptr;
	// Read leaves the id of the last row here and Write counts on from it: after rows 1, 2 and 5,
	// a new key gets 6.
	int64_t lastId = 0;

	// Statements go first: sqlite3_close refuses a connection that still has some. All three calls
	// accept null, as after a failed Open.
	~Database() {
		sqlite3_finalize(write);
		sqlite3_finalize(erase);
		sqlite3_close(connection);
	}

	bool Run(const char* sql) { return sqlite3_exec(connection, sql, nullptr, nullptr, nullptr) == SQLITE_OK; }
	bool Prepare(const char* sql, sqlite3_stmt*& statement) {
		return sqlite3_prepare_v3(connection, sql, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr) == SQLITE_OK;
	}

	// The result of the step needs no look, since sqlite3_reset returns the error of the step
	// before it. It also readies the statement for the next entry.
	static bool Finish(sqlite3_stmt* statement) {
		sqlite3_step(statement);
		return sqlite3_reset(statement) == SQLITE_OK;
	}

	// Stops at the first step that fails, so that the connection's error code still tells
	// StoredSettings::Open why. The page size must come before WAL and the first table, after
	// which it would have no effect. The locks are taken here, so another running game is noticed
	// now and not at the first save.
	bool Open(const fs::path& file) {
		return sqlite3_open(file.c_str(), &connection) == SQLITE_OK &&
			   sqlite3_busy_timeout(connection, 300) == SQLITE_OK &&
			   Run("PRAGMA page_size = 16384; PRAGMA wal_autocheckpoint = 250;"
				   "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
				   "BEGIN IMMEDIATE;"
				   "CREATE TABLE IF NOT EXISTS settings (id INTEGER PRIMARY KEY, key TEXT, value);"
				   "COMMIT;") &&
			   Prepare("INSERT INTO settings VALUES (?, ?, ?)", write) &&
			   Prepare("DELETE FROM settings WHERE id = ?", erase);
	}

	// Finds what a file that was cut short lacks, before a value is missed.
	bool IsSound() {
		sqlite3_stmt* check = nullptr;
		if (sqlite3_prepare_v2(connection, "PRAGMA quick_check(1)", -1, &check, nullptr) != SQLITE_OK)
			return false;
		const bool isSound = sqlite3_step(check) == SQLITE_ROW &&
							 reinterpret_cast<const char*>(sqlite3_column_text(check, 0)) == std::string_view("ok");
		// Finalized first in the condition, so that it also happens when the check found
		// something.
		return sqlite3_finalize(check) == SQLITE_OK && isSound;
	}

	bool Read(std::unordered_map<std::string, Entry>& entries) {
		sqlite3_stmt* read = nullptr;
		if (!Prepare("SELECT id, key, value FROM settings", read))
			return false;
		// The length is asked for after the text, as SQLite wants it, and keeps texts with zero
		// bytes whole. A NULL column becomes an empty text.
		const auto text = [&](int column) {
			const auto* start = reinterpret_cast<const char*>(sqlite3_column_text(read, column));
			return std::string(start ? start : "", size_t(sqlite3_column_bytes(read, column)));
		};
		while (sqlite3_step(read) == SQLITE_ROW) {
			Entry& entry = entries[text(1)];
			entry.exists = true;
			entry.id = lastId = sqlite3_column_int64(read, 0);
			// The value column has no declared type, so SQLite keeps each value as it was bound:
			// the float 2.0 comes back as a float, not as the int 2. Integers beyond int are
			// clamped, 3000000000 to 2147483647.
			if (const int type = sqlite3_column_type(read, 2); type == SQLITE_INTEGER)
				entry.value = int(std::clamp<sqlite3_int64>(sqlite3_column_int64(read, 2), INT_MIN, INT_MAX));
			else if (type == SQLITE_TEXT)
				entry.value = text(2);
			else
				entry.value = float(sqlite3_column_double(read, 2));
		}
		// The loop ends in the same way at the last row and at an error; only this result tells
		// them apart.
		return sqlite3_finalize(read) == SQLITE_OK;
	}

	// A deleted entry only has its row erased. An id given in a transaction that is rolled back
	// stays with the entry: the next try erases nothing and inserts under the same id.
	bool Write(const std::string& key, Entry& entry) {
		if (entry.id == 0)
			entry.id = ++lastId;
		// Erased first, so that the new value takes the pages of the old one: half of what REPLACE would write.
		sqlite3_bind_int64(erase, 1, entry.id);
		if (!Finish(erase))
			return false;
		if (!entry.exists)
			return true;
		sqlite3_bind_int64(write, 1, entry.id);
		// SQLITE_STATIC makes SQLite read the text in place, so key and entry must stay untouched
		// until Finish has made the step.
		sqlite3_bind_text(write, 2, key.data(), int(key.size()), SQLITE_STATIC);
		if (const int* number = std::get_if<int>(&entry.value))
			sqlite3_bind_int(write, 3, *number);
		else if (const float* fraction = std::get_if<float>(&entry.value))
			sqlite3_bind_double(write, 3, *fraction);
		else if (const auto* text = std::get_if<std::string>(&entry.value))
			sqlite3_bind_text(write, 3, text->data(), int(text->size()), SQLITE_STATIC);
		return Finish(write);
	}
};

// Also what belongs to the file moves: a log left behind would be taken for the new file's.
static fs::path MoveAside(const fs::path& file) {
	fs::path aside;
	std::error_code error;
	// For store.db it tries store.damaged-1.db, then store.damaged-2.db and so on. The status of
	// the link itself is asked, so a link that leads nowhere counts as taken, too.
	for (int i = 1; aside.empty() || fs::exists(fs::symlink_status(aside, error)); ++i)
		aside = fs::path(file).replace_extension(fmt::format("damaged-{}{}", i, file.extension().string()));
	fs::rename(file, aside, error);
	if (error)
		return {};
	// Errors are passed over here, because often there is no such file.
	for (const char* suffix : {"-wal", "-journal"})
		fs::rename(file.string() + suffix, aside.string() + suffix, error);
	return aside;
}

// Makes the file before SQLite does, which would give it wider rights by default. O_EXCL fails if
// the file exists; then only its rights are narrowed.
static void MakeFile(const fs::path& file) {
	std::error_code error;
	// An existing file is not opened here: closing it would end the locks that this program may hold on it.
	if (const int made = open(file.c_str(), O_CREAT | O_EXCL | O_WRONLY | O_CLOEXEC, 0600); made >= 0)
		close(made);
	else
		fs::permissions(file, fs::perms::owner_read | fs::perms::owner_write, error);
}

StoredSettings::StoredSettings(fs::path path) : file(std::move(path)) {
	state = Open();
	if (state == SetAside) {
		// The file must be closed before it moves, and Read may have filled in some entries before
		// it failed. Open then gets one second try, where anything but Ready means Unavailable.
		database.reset();
		entries.clear();
		setAsidePath = MoveAside(file);
		state = setAsidePath.empty() || Open() != Ready ? Unavailable : SetAside;
		LogError("The store {} could not be read; it was set aside as {}", file.string(), setAsidePath.string());
	}
	if (state == InUse || state == Unavailable) {
		LogError("The store {} {}; nothing will be saved", file.string(),
				 state == InUse ? "is in use by another running game" : "can't be opened");
		// Without a database, values can still be set and read in memory, but Flush returns false.
		database.reset();
		entries.clear();
	}
}

// SetAside stands for "should be set aside" here.
StoredSettings::State StoredSettings::Open() {
	std::error_code error;
	fs::create_directories(file.parent_path(), error);
	if (fs::is_directory(file, error))
		return SetAside;
	// Must be asked before MakeFile, whose new file is empty as well: otherwise each new store
	// would pass for one cut off.
	const bool isEmpty = fs::is_regular_file(file, error) && fs::file_size(file, error) == 0;
	MakeFile(file);
	// A store without values has a size, too: this one was cut off.
	if (isEmpty)
		return SetAside;

	database = std::make_unique<Database>();
	const bool isOpen = database->Open(file);
	if (isOpen && database->IsSound() && database->Read(entries))
		return Ready;
	// The mask leaves the basic code of an extended one: 266, a failed read, becomes 10,
	// SQLITE_IOERR. Only trouble that moving the file wouldn't cure is listed; a quick_check that
	// reports damage without an error ends in the default.
	switch (sqlite3_errcode(database->connection) & 0xff) {
	case SQLITE_BUSY:
	case SQLITE_LOCKED:
		return InUse;
	case SQLITE_CANTOPEN:
	case SQLITE_PERM:
	case SQLITE_READONLY:
	case SQLITE_IOERR:
	case SQLITE_FULL:
	case SQLITE_NOMEM:
		return Unavailable;
	default:
		return SetAside;
	}
}

bool StoredSettings::Flush() {
	// Making one text may change further values.
	for (size_t i = 0; i < changes.size(); ++i)
		MakeText(changes[i]->second);

	// A store that is meant to live in memory counts as written; one that lost its file doesn't.
	const bool written = database || state == Memory;
	if (database &&
		std::any_of(changes.begin(), changes.end(), [](const Node* node) { return node->second.changed; }))
		failing = !Write() && !WriteAnew();
	// List and marks stay as they are, so the next Flush tries the same entries again.
	if (failing)
		return false;
	for (Node* node : changes)
		node->second.changed = node->second.listed = false;
	changes.clear();
	return written;
}

bool StoredSettings::Write() {
	bool written = database->Run("BEGIN");
	for (Node* node : changes)
		written = written && (!node->second.changed || database->Write(node->first, node->second));
	if (written && database->Run("COMMIT"))
		return true;
	// Told once and not at every Flush while the trouble lasts.
	if (!failing)
		LogError("The game can't be saved now: {}", sqlite3_errmsg(database->connection));
	// Read before the rollback, which would replace the error code.
	const int problem = sqlite3_errcode(database->connection) & 0xff;
	isCorrupt = problem == SQLITE_CORRUPT || problem == SQLITE_NOTADB;
	database->Run("ROLLBACK");
	return false;
}

bool StoredSettings::WriteAnew() {
	if (!isCorrupt)
		return false;
	// This closes the bad file, which has to happen before it is moved.
	database = std::make_unique<Database>();
	const fs::path aside = MoveAside(file);
	LogError("The store {} has gone bad; it was set aside as {}", file.string(), aside.string());
	MakeFile(file);
	if (aside.empty() || !database->Open(file))
		return false;
	// The new file is empty, so whatever exists must be written again, with ids from 1 on.
	for (Node& node : entries) {
		node.second.id = 0;
		if (node.second.exists)
			List(node).changed = true;
	}
	return Write();
}

StoredSettings::StoredSettings() = default;
// Promised texts are made here at the latest, so what their functions use must outlive the store.
StoredSettings::~StoredSettings() {
	Flush();
}

// ---- The values ----

void StoredSettings::MakeText(Entry& entry) {
	// Taken out first: it may ask for its own key.
	if (const auto makeText = std::exchange(entry.makeText, nullptr)) {
		// The function may add keys: an unordered_map doesn't move its nodes, so entry stays
		// valid. The old value is looked up only afterwards, as the function may have set it. An
		// equal text causes no write.
		std::string text = makeText();
		const auto* old = std::get_if<std::string>(&entry.value);
		if (old && *old == text)
			return;
		entry.value = std::move(text);
		entry.changed = true;
	}
}

const StoredSettings::Entry* StoredSettings::Find(const std::string& key) const {
	const auto found = entries.find(key);
	if (found == entries.end() || !found->second.exists)
		return nullptr;
	// A text made here is still written, since SetStringLater has already listed its entry.
	MakeText(found->second);
	return &found->second;
}

template <class T> T StoredSettings::Get(const std::string& key, const T& fallback) const {
	const Entry* entry = Find(key);
	const T* value = entry ? std::get_if<T>(&entry->value) : nullptr;
	return value ? *value : fallback;
}

// Lists a node once, however often it changes before the next Flush. The pointer stays good
// because no entry is removed while it is listed.
StoredSettings::Entry& StoredSettings::List(Node& node) {
	if (!std::exchange(node.second.listed, true))
		changes.push_back(&node);
	return node.second;
}

template <class T> void StoredSettings::Set(const std::string& key, T value) {
	Node& node = *entries.try_emplace(key).first;
	node.second.makeText = nullptr;
	const T* old = std::get_if<T>(&node.second.value);
	// A new entry already holds the int 0. Without asking for exists, SetInt(key, 0) on a new key
	// would be lost.
	if (node.second.exists && old && *old == value)
		return;
	Entry& entry = List(node);
	entry.value = std::move(value);
	entry.exists = entry.changed = true;
}

bool StoredSettings::Has(const std::string& key) const {
	const auto found = entries.find(key);
	return found != entries.end() && found->second.exists;
}

int StoredSettings::GetInt(const std::string& key, int fallback) const {
	return Get(key, fallback);
}
float StoredSettings::GetFloat(const std::string& key, float fallback) const {
	return Get(key, fallback);
}
std::string StoredSettings::GetString(const std::string& key, const std::string& fallback) const {
	return Get(key, fallback);
}

void StoredSettings::SetInt(const std::string& key, int value) {
	Set(key, value);
}
void StoredSettings::SetFloat(const std::string& key, float value) {
	Set(key, value);
}
void StoredSettings::SetString(const std::string& key, std::string value) {
	Set(key, std::move(value));
}

void StoredSettings::SetStringLater(const std::string& key, std::function<std::string()> makeText) {
	Entry& entry = List(*entries.try_emplace(key).first);
	entry.makeText = std::move(makeText);
	// A key that returns after Delete still holds its old text. If the new text is the same,
	// MakeText sees no change, so the return itself must mark the entry.
	entry.changed |= !std::exchange(entry.exists, true);
}

void StoredSettings::Delete(const std::string& key) {
	const auto found = entries.find(key);
	if (found == entries.end() || !found->second.exists)
		return;
	Entry& entry = List(*found);
	entry.makeText = nullptr;
	entry.exists = false;
	entry.changed = true;
}

void StoredSettings::DeleteAll() {
	for (const std::string& key : Keys())
		Delete(key);
}

std::variant<int, float, std::string> StoredSettings::Value(const std::string& key) const {
	const Entry* entry = Find(key);
	return entry ? entry->value : std::variant<int, float, std::string>();
}

std::vector<std::string> StoredSettings::Keys() const {
	std::vector<std::string> keys;
	for (const auto& [key, entry] : entries)
		if (entry.exists)
			keys.push_back(key);
	return keys;
}

// ---- The player's store ----

static std::unique_ptr<StoredSettings>& MainStore() {
	static auto store = std::make_unique<StoredSettings>();
	return store;
}

StoredSettings& StoredSettings::Main() {
	return *MainStore();
}

StoredSettings& StoredSettings::OpenMain(const fs::path& file) {
	// The old store has to let go of its file first: it holds it locked, and opening the same one
	// again would find it in use.
	CloseMain();
	MainStore() = std::make_unique<StoredSettings>(file);
	return Main();
}

void StoredSettings::CloseMain() {
	// Replacing the store runs its destructor, which flushes. References that Main() gave out
	// before are invalid afterwards.
	MainStore() = std::make_unique<StoredSettings>();
}
