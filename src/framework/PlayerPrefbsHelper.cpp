/*
 * Keeps the stored settings in three cache maps, one per type, and writes changes through to the
 * device while the save switch is on. A read looks in the cache first, then on the device, and
 * keeps what it found. A Set changes the cache, passes the value to the device if the switch
 * allows, and then calls the key's listeners. While sealed, the Set methods, DeleteKey and
 * SaveAllData return without doing anything. The saved values can also be written to a file and
 * loaded back through the same cache.
 */
#include "framework/PlayerPrefbsHelper.h"

#include "engine/app/Engine.h"
#include "engine/core/Log.h"
#include "engine/store/Json.h"
#include "engine/store/StoredSettings.h"
#include "framework/TimeManager.h"

#include <fstream>
#include <unordered_map>

// A cached text that may still have to be made. Cache and device share it, so that it is made once.
struct CachedText {
	std::string text;
	std::function<std::string()> makeText;

	// Emptying makeText before it runs ensures that the text is made once; what the function
	// captured is released afterwards.
	const std::string& Get() {
		if (makeText)
			text = std::exchange(makeText, nullptr)();
		return text;
	}
};

struct Cache {
	// When another store is opened, the game begins anew.
	Ref<StoredSettings> device;
	std::unordered_map<std::string, int> intPrefb;
	std::unordered_map<std::string, float> floatPrefb;
	// Shared with the function given to SetStringLater, so replacing an entry doesn't take the
	// text away from a write that is still to come.
	std::unordered_map<std::string, std::shared_ptr<CachedText>> stringPrefb;
	// Both are false in a new cache: nothing is written yet, but values can be set.
	bool saveData = false, sealed = false;

	// Leaves the device, the save switch and the seal as they are.
	void Forget() {
		intPrefb.clear();
		floatPrefb.clear();
		stringPrefb.clear();
	}
};

static Cache& Cached() {
	static Cache cache;
	// An empty reference resets everything, the save switch and the seal included.
	if (!cache.device) {
		cache = {};
		cache.device = &StoredSettings::Main();
	}
	return cache;
}

// Calls read only for a key that isn't cached, and keeps its answer, even a default. After
// GetInt("x", 5) on a missing key, GetInt("x", 0) still answers 5 until the key is set or leaves
// the cache.
template <class Values, class Read> static auto& Find(Values& values, const std::string& key, Read read) {
	auto found = values.find(key);
	if (found == values.end())
		found = values.emplace(key, read()).first;
	return found->second;
}

static std::shared_ptr<CachedText> Text(std::string text) {
	return std::make_shared<CachedText>(CachedText{std::move(text), {}});
}

static void ValueChanged(const std::string& key) {
	// Looks with find, because [] would add an entry for each key that nobody listens to.
	const auto listeners = PlayerPrefbsHelper::onValueChange.find(key);
	if (listeners != PlayerPrefbsHelper::onValueChange.end())
		listeners->second();
}

int PlayerPrefbsHelper::GetInt(const std::string& key, int defaultValue) {
	return Find(Cached().intPrefb, key, [&] { return GetSavedInt(key, defaultValue); });
}

float PlayerPrefbsHelper::GetFloat(const std::string& key, float defaultValue) {
	return Find(Cached().floatPrefb, key, [&] { return GetSavedFloat(key, defaultValue); });
}

std::string PlayerPrefbsHelper::GetString(const std::string& key, const std::string& defaultValue) {
	return Find(Cached().stringPrefb, key, [&] { return Text(GetSavedString(key, defaultValue)); })->Get();
}

int PlayerPrefbsHelper::GetSavedInt(const std::string& key, int defaultValue) {
	return Cached().device->GetInt(key, defaultValue);
}

float PlayerPrefbsHelper::GetSavedFloat(const std::string& key, float defaultValue) {
	return Cached().device->GetFloat(key, defaultValue);
}

std::string PlayerPrefbsHelper::GetSavedString(const std::string& key, const std::string& defaultValue) {
	return Cached().device->GetString(key, defaultValue);
}

void PlayerPrefbsHelper::SetInt(const std::string& key, int value) {
	Cache& cache = Cached();
	// Neither the cache nor the listeners learn of the value.
	if (cache.sealed)
		return;
	cache.intPrefb[key] = value;
	if (cache.saveData)
		cache.device->SetInt(key, value);
	ValueChanged(key);
}

void PlayerPrefbsHelper::SetFloat(const std::string& key, float value) {
	Cache& cache = Cached();
	if (cache.sealed)
		return;
	cache.floatPrefb[key] = value;
	if (cache.saveData)
		cache.device->SetFloat(key, value);
	ValueChanged(key);
}

void PlayerPrefbsHelper::SetString(const std::string& key, std::string value) {
	Cache& cache = Cached();
	if (cache.sealed)
		return;
	// The device comes first here, because the cache line moves the value away.
	if (cache.saveData)
		cache.device->SetString(key, value);
	cache.stringPrefb[key] = Text(std::move(value));
	ValueChanged(key);
}

void PlayerPrefbsHelper::SetString(const std::string& key, std::function<std::string()> makeText) {
	Cache& cache = Cached();
	if (cache.sealed)
		return;
	const auto text = std::make_shared<CachedText>(CachedText{{}, std::move(makeText)});
	cache.stringPrefb[key] = text;
	// The function holds the shared text: if someone has read it before the write, the write
	// reuses that result.
	if (cache.saveData)
		cache.device->SetStringLater(key, [text] { return text->Get(); });
	ValueChanged(key);
}

bool PlayerPrefbsHelper::HasKey(const std::string& key) {
	return Cached().device->Has(key);
}

void PlayerPrefbsHelper::DeleteKey(const std::string& key) {
	Cache& cache = Cached();
	if (cache.sealed)
		return;
	cache.device->Delete(key);
	cache.intPrefb.erase(key);
	cache.floatPrefb.erase(key);
	cache.stringPrefb.erase(key);
}

void PlayerPrefbsHelper::DeleteAllKey() {
	// Values set while the save switch was off exist only here, so they are lost.
	Cached().Forget();
}

void PlayerPrefbsHelper::DeleteAllLocalSaveKey() {
	StoredSettings& device = *Cached().device;
	for (const std::string& key : device.Keys())
		if (!ofDevice.contains(key))
			device.Delete(key);
	// Settings of the device leave the cache too, and are read again from the store.
	Cached().Forget();
	for (auto& [key, listeners] : onValueChange)
		listeners.Clear();
}

bool PlayerPrefbsHelper::SaveData() {
	return Cached().saveData;
}

void PlayerPrefbsHelper::SetSaveData(bool on) {
	Cache& cache = Cached();
	// A text that is still to be made must not take in what changes from now on.
	if (cache.saveData && !on)
		cache.device->Flush();
	cache.saveData = on;
}

void PlayerPrefbsHelper::SaveAllData() {
	Cache& cache = Cached();
	if (cache.sealed)
		return;
	// Defaults that a read has put in the cache are written as well, so a key the device lacked
	// may exist afterwards.
	for (const auto& [key, value] : cache.intPrefb)
		cache.device->SetInt(key, value);
	for (const auto& [key, text] : cache.stringPrefb)
		cache.device->SetString(key, text->Get());
	for (const auto& [key, value] : cache.floatPrefb)
		cache.device->SetFloat(key, value);
}

void PlayerPrefbsHelper::Seal() {
	Cached().sealed = true;
}

bool PlayerPrefbsHelper::IsSealed() {
	return Cached().sealed;
}

void PlayerPrefbsHelper::Unseal() {
	Cached().sealed = false;
}

// Takes the keys from the cache but the values from the device. A key that isn't cached at the
// moment is left out, and so is one that was never saved.
template <class Value, class Values> static std::string SavedValues(const Values& values) {
	const StoredSettings& device = *Cached().device;
	std::map<std::string, Value> saved;
	for (const auto& [key, cached] : values)
		if (!device.Has(key))
			continue;
		else if constexpr (std::is_same_v<Value, int>)
			saved[key] = device.GetInt(key);
		else if constexpr (std::is_same_v<Value, float>)
			saved[key] = device.GetFloat(key);
		else
			saved[key] = device.GetString(key);
	return ToText(saved);
}

std::filesystem::path PlayerPrefbsHelper::SaveDataInFile() {
	std::string name = "CorvaneData" + TimeManager::Now().ToText() + ".txt";
	// Windows allows no colons in file names.
	std::replace(name.begin(), name.end(), ':', '-');
	const std::filesystem::path path = Engine::DataFolder() / name;

	// Each map goes in as a text of its own inside the outer object, which is why ReadValues
	// parses twice.
	const Json content = {{"intPrefab", SavedValues<int>(Cached().intPrefb)},
						  {"stringPrefab", SavedValues<std::string>(Cached().stringPrefb)},
						  {"floatPrefab", SavedValues<float>(Cached().floatPrefb)}};
	std::ofstream file(path, std::ios::binary);
	file << JsonText(content);
	// Closing flushes the file, so the check below also notices a write that fails late.
	file.close();
	if (!file) {
		LogError("The saved values could not be written to {}", path.string());
		return {};
	}
	Log("The saved values were written to {}", path.string());
	return path;
}

// False if the member is there, but is no text that holds a map of such values.
template <class Value> static bool ReadValues(const Json& content, const char* member, std::map<std::string, Value>& values) {
	const auto found = content.find(member);
	if (found == content.end())
		return true;
	const std::optional<Json> json = found->is_string() ? ParseJson(found->get_ref<const std::string&>()) : std::nullopt;
	if (!json || !json->is_object())
		return false;
	// On failure the map may be left half filled; the caller then drops it.
	for (const auto& [key, value] : json->items())
		if (!FromJson(value, values[key]))
			return false;
	return true;
}

bool PlayerPrefbsHelper::SaveDataToPrefabs(const std::filesystem::path& path) {
	std::ifstream file(path, std::ios::binary);
	if (!file) {
		LogError("File Not exist");
		return false;
	}
	const std::string text(std::istreambuf_iterator<char>(file), {});
	const std::optional<Json> content = ParseJson(text);
	std::map<std::string, int> ints;
	std::map<std::string, float> floats;
	std::map<std::string, std::string> strings;
	if (!content || !content->is_object() || !ReadValues(*content, "intPrefab", ints) ||
		!ReadValues(*content, "floatPrefab", floats) || !ReadValues(*content, "stringPrefab", strings)) {
		LogError("{} holds no saved values", path.string());
		return false;
	}

	// Comes only after all three maps were read, since it deletes the saved game at once.
	DeleteAllLocalSaveKey();
	Cache& cache = Cached();
	// The cache has just been emptied, so insert finds no older value that it would leave in
	// place.
	cache.intPrefb.insert(ints.begin(), ints.end());
	cache.floatPrefb.insert(floats.begin(), floats.end());
	for (auto& [key, value] : strings)
		cache.stringPrefb[key] = Text(std::move(value));
	// The maps were filled without Set, so nothing has reached the device yet; this writes even
	// while the save switch is off.
	SaveAllData();
	return true;
}
