// What outlives the game: numbers and texts under keys, in an SQLite file. Reads and changes happen in memory; once a
// frame the engine calls Flush, and all that changed is written in one transaction. A game that is killed at any moment
// loses at most the frame it was in, and never half of one.
//
// Big records are given as a function that makes their text: it runs once for all changes of a frame, or earlier if
// someone reads the value.
#pragma once

#include "engine/core/Ref.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <variant>
#include <vector>

class StoredSettings : public Tracked {
public:
	enum State {
		// Kept in memory only, as before the engine has opened the main store.
		Memory,
		Ready,
		// The file was damaged or no store at all. It lies at SetAsidePath() now, and a new store was begun.
		SetAside,
		// Another running game has it open. Nothing will be saved: the game should say so and end.
		InUse,
		// The file can be neither read nor made, for want of rights or space. Nothing will be saved.
		Unavailable,
	};

	// The player's store. Kept in memory until it is opened.
	static StoredSettings& Main();
	static StoredSettings& OpenMain(const std::filesystem::path& file);
	// Writes what changed and goes back to an empty one in memory.
	static void CloseMain();

	StoredSettings();
	// Only the player can read the file. What must stay apart, such as login tokens, gets a store of its own.
	explicit StoredSettings(std::filesystem::path file);
	~StoredSettings();
	StoredSettings(const StoredSettings&) = delete;

	State GetState() const { return state; }
	const std::filesystem::path& SetAsidePath() const { return setAsidePath; }

	bool Has(const std::string& key) const;
	// The fallback if there is no such key, or its value is of another type.
	int GetInt(const std::string& key, int fallback = 0) const;
	float GetFloat(const std::string& key, float fallback = 0) const;
	std::string GetString(const std::string& key, const std::string& fallback = "") const;

	void SetInt(const std::string& key, int value);
	void SetFloat(const std::string& key, float value);
	void SetString(const std::string& key, std::string value);
	// The text is made at the next Flush or GetString, whichever comes first. What makeText uses must live until then.
	void SetStringLater(const std::string& key, std::function<std::string()> makeText);
	void Delete(const std::string& key);
	void DeleteAll();
	// Of whichever kind it is; 0 if there is no such key.
	std::variant<int, float, std::string> Value(const std::string& key) const;
	// All keys, for tools that show or export the store.
	std::vector<std::string> Keys() const;

	// Writes what changed. False if it could not be written; it stays marked and the next Flush tries again.
	bool Flush();
	// The last Flush could not write, for want of space perhaps.
	bool IsFailing() const { return failing; }

private:
	struct Database;
	struct Entry {
		std::variant<int, float, std::string> value;
		// Makes the next value, if it is wanted.
		std::function<std::string()> makeText;
		// Its row in the file; 0 before it has one.
		int64_t id = 0;
		bool exists = false;
		// Differs from what the file holds.
		bool changed = false;
		// Waits for the next Flush.
		bool listed = false;
	};
	using Node = std::pair<const std::string, Entry>;

	State Open();
	bool Write();
	// The file went bad while the game runs: it is set aside, and a new one is written from memory.
	bool WriteAnew();
	const Entry* Find(const std::string& key) const;
	template <class T> T Get(const std::string& key, const T& fallback) const;
	template <class T> void Set(const std::string& key, T value);
	Entry& List(Node& node);
	static void MakeText(Entry& entry);

	State state = Memory;
	std::filesystem::path file;
	std::filesystem::path setAsidePath;
	std::unique_ptr<Database> database;
	mutable std::unordered_map<std::string, Entry> entries;
	std::vector<Node*> changes;
	bool failing = false, isCorrupt = false;
};
