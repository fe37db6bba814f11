// The single door to remote configuration: feature flags and tuning records that can be changed without a new version.
// Everyone passes the present value and keeps what comes back, so that a missing or damaged record changes nothing.
//
//	config = FirebaseRemoteConfig::GetRemoteData("PlayfabSaveDataConfig", config);
//	if (FirebaseRemoteConfig::IsFeatureEnable("AdsEnable"))
//
// The records that ship with the game stand in content/remote/, one file to a key. The local service serves the same
// files, so an edit there shows at the next start.
#pragma once

#include "engine/store/Json.h"
#include "engine/store/StandIn.h"
#include "framework/Manager.h"

#include <filesystem>
#include <map>

class FirebaseRemoteConfig : public Manager<FirebaseRemoteConfig> {
public:
	// The start-up of the component has ended: values were fetched, or given up.
	bool isInit = false;
	// Reads every key with "Dev_" in front.
	bool useDevelopmentConfig = false;
	bool isDebugString = false;
	// Text by key, without the prefix: what counts until the service has answered.
	std::map<std::string, std::string> defaultRemoteData;
	// Replaced whole by the fetched record "Feature".
	std::map<std::string, bool> featureConfig;

	// Where the service keeps its records, and how it behaves.
	static std::filesystem::path serviceFolder;
	static StandIn service;

	void OnCreate() override;
	void Init();

	// The record under that key, or the fallback if there is none or it does not read as a T.
	template <class T> static T GetRemoteData(const std::string& key, T fallback) {
		if (const FirebaseRemoteConfig* config = Instance())
			if (const std::optional<Json> json = config->Find(key)) {
				T value = fallback;
				if (FromJson(*json, value))
					return value;
				config->ReportMismatch(key);
			}
		return fallback;
	}
	// A flag that nobody set is off.
	static bool IsFeatureEnable(const std::string& featureKey);

	std::string GetRemoteConfigKey(const std::string& key) const;

private:
	std::optional<Json> Find(const std::string& key) const;
	void ReportMismatch(const std::string& key) const;
	void Fetch();
	void SetFeatures();

	bool hasService = false;
	// What the service holds for this application: the registered defaults, then the fetched records over them.
	std::map<std::string, std::string> values;
};
