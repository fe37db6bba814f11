/*
 * Keeps configuration texts in two layers: the shipped records, read at creation, and the values,
 * which are filled once the service has registered and are overlaid by each fetch. Find looks in
 * the values first and then in the shipped records, but refuses to answer before Init was called.
 * Feature flags are parsed apart from this into featureConfig, so they can be asked for as soon as
 * the object is created. A new visit fetches again.
 */
#include "framework/FirebaseRemoteConfig.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "framework/TimeManager.h"

#include <fstream>

std::filesystem::path FirebaseRemoteConfig::serviceFolder;
StandIn FirebaseRemoteConfig::service;

static std::map<std::string, std::string> ReadRecords(const std::filesystem::path& folder) {
	std::map<std::string, std::string> records;
	// With an error code, a folder that can't be opened gives an empty map and a log line instead
	// of an exception.
	std::error_code error;
	for (const auto& file : std::filesystem::directory_iterator(folder, error)) {
		if (file.path().extension() != ".json")
			continue;
		std::ostringstream text;
		text << std::ifstream(file.path()).rdbuf();
		records[file.path().stem().string()] = text.str();
	}
	if (error)
		LogError("Remote records can't be read from {}: {}", folder.string(), error.message());
	return records;
}

void FirebaseRemoteConfig::OnCreate() {
	Manager::OnCreate();
	defaultRemoteData = ReadRecords(ContentFolder() / "remote");
	// The index operator adds an empty "Feature" if no such file shipped; Init passes over empty
	// texts, so it never gets into the values.
	featureConfig = FromText(defaultRemoteData["Feature"], featureConfig);
}

void FirebaseRemoteConfig::Init() {
	hasService = true;
	service.Answer(WhileAlive(this, [this](bool registered) {
		if (!registered) {
			// A failed registration ends the start-up too, or whoever waits for isInit would wait
			// forever. The shipped records then go on serving.
			isInit = true;
			return;
		}
		// Must come before the fetch, whose records are to win. The defaults get the prefix here,
		// while fetched records go by their file names: in development "Dev_Feature.json" replaces
		// the shipped "Feature".
		for (const auto& [key, text] : defaultRemoteData)
			if (!key.empty() && !text.empty())
				values[GetRemoteConfigKey(key)] = text;
		Fetch();
		// For a game that is never closed.
		TimeManager::onNewVisit.Add(this, &FirebaseRemoteConfig::Fetch);
	}));
}

void FirebaseRemoteConfig::Fetch() {
	service.Answer(WhileAlive(this, [this](bool fetched) {
		if (fetched) {
			// Laid over what is there: a key that this fetch doesn't bring keeps its earlier text.
			for (auto& [key, text] : ReadRecords(serviceFolder.empty() ? ContentFolder() / "remote" : serviceFolder))
				values[key] = std::move(text);
			SetFeatures();
		}
		isInit = true;
	}));
}

void FirebaseRemoteConfig::SetFeatures() {
	if (const auto feature = values.find(GetRemoteConfigKey("Feature")); feature != values.end())
		featureConfig = FromText(feature->second, featureConfig);
}

bool FirebaseRemoteConfig::IsFeatureEnable(const std::string& featureKey) {
	const FirebaseRemoteConfig* config = Instance();
	if (!config)
		return false;
	const auto flag = config->featureConfig.find(featureKey);
	return flag != config->featureConfig.end() && flag->second;
}

std::string FirebaseRemoteConfig::GetRemoteConfigKey(const std::string& key) const {
	return useDevelopmentConfig ? "Dev_" + key : key;
}

std::optional<Json> FirebaseRemoteConfig::Find(const std::string& key) const {
	const std::string remoteKey = GetRemoteConfigKey(key);
	if (!hasService) {
		LogError("Remote record {} was read before the service had started", remoteKey);
		return {};
	}
	auto found = values.find(remoteKey);
	if (found == values.end()) {
		found = defaultRemoteData.find(remoteKey);
		if (found == defaultRemoteData.end())
			return {};
	}
	if (isDebugString)
		Log("Remote record {}: {}", remoteKey, found->second);

	std::string problem;
	std::optional<Json> json = ParseJson(found->second, &problem);
	// A damaged text comes back as no record, so GetRemoteData returns the caller's fallback.
	if (!json)
		LogError("Remote record {} is damaged: {}", remoteKey, problem);
	return json;
}

void FirebaseRemoteConfig::ReportMismatch(const std::string& key) const {
	LogError("Remote record {} is not of the expected kind", GetRemoteConfigKey(key));
}
