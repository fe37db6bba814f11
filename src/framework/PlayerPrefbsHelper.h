// The one door to what is saved on the device. Everything is read through a cache, so that a stretch of play can change
// values without saving them: while the write switch (SaveData) is off, the game lives on the cache alone.
//
// Listeners hang on a key and read the value themselves:
//
//	PlayerPrefbsHelper::onValueChange["Coin"].Add(this, &Currency::OnValueChange);
#pragma once

#include "engine/core/Signal.h"

#include <filesystem>
#include <functional>
#include <map>
#include <set>
#include <string>

class PlayerPrefbsHelper {
public:
	// Called after every Set of the key, also when the value is the same or isn't written.
	static inline std::map<std::string, Signal<>> onValueChange;

	// Settings of the device, not of the player: they outlive a sign-out, and no account has them.
	static inline const std::set<std::string> ofDevice{"Language", "Sound", "Music", "Notification", "PurchaseBoards"};

	static int GetInt(const std::string& key, int defaultValue = 0);
	static float GetFloat(const std::string& key, float defaultValue = 0);
	static std::string GetString(const std::string& key, const std::string& defaultValue = "");

	// What the device holds, past the cache.
	static int GetSavedInt(const std::string& key, int defaultValue = 0);
	static float GetSavedFloat(const std::string& key, float defaultValue = 0);
	static std::string GetSavedString(const std::string& key, const std::string& defaultValue = "");

	static void SetInt(const std::string& key, int value);
	static void SetFloat(const std::string& key, float value);
	static void SetString(const std::string& key, std::string value);
	// For a big record that changes often: the text is made when someone reads it, and at the end of the frame at the
	// latest, once for all changes until then. makeText may run after its caller is gone, so it holds what it reads.
	static void SetString(const std::string& key, std::function<std::string()> makeText);

	// Asks the device only.
	static bool HasKey(const std::string& key);
	// From the device and the cache.
	static void DeleteKey(const std::string& key);
	// From the cache only: the next reads come from the device.
	static void DeleteAllKey();
	// Everything but what is of the device, with all listeners.
	static void DeleteAllLocalSaveKey();

	// The write switch. Off until the player's data is loaded.
	static bool SaveData();
	static void SetSaveData(bool on);
	// Writes the whole cache, whatever the switch says.
	static void SaveAllData();

	// After the saved game was wiped or replaced, the old board still runs until the restart. From Seal to Unseal, which
	// the next DataManager calls first thing, nothing it sets is kept.
	static void Seal();
	static bool IsSealed();
	static void Unseal();

	// For developers: writes all known saved values to a new file in the data folder and answers its path, or none if
	// that failed. Reading one back replaces the saved game; a file that isn't whole changes nothing.
	static std::filesystem::path SaveDataInFile();
	static bool SaveDataToPrefabs(const std::filesystem::path& file);
};
