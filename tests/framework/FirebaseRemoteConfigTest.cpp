/*
 * Follows a remote value through its three sources: the caller's fallback, the values shipped with
 * the component, and the records fetched from the service. The fixture plays the service with one
 * JSON file per key in a folder. Init makes the shipped values readable at once, while the fetched
 * ones count only after isInit has turned true some frames later, so the tests run the game until
 * then.
 */
#include "framework/FirebaseRemoteConfig.h"
#include "engine/app/HeadlessGame.h"

#include <fstream>
#include <gtest/gtest.h>

struct FirebaseRemoteConfigTest : testing::Test {
	HeadlessGame game;
	FirebaseRemoteConfig* config = nullptr;

	FirebaseRemoteConfigTest() {
		// The service and its folder are static and outlive a test, so failures left over from the
		// one before are wiped here and the folder is cleared in the destructor.
		FirebaseRemoteConfig::service = {};
		FirebaseRemoteConfig::serviceFolder = Engine::DataFolder() / "remote";
		std::filesystem::create_directories(FirebaseRemoteConfig::serviceFolder);
		NewObject("Config", [this](SceneObject& object) { config = object.AddComponent<FirebaseRemoteConfig>(); });
		config->defaultRemoteData = {{"Limit", "7"}, {"", "1"}, {"Empty", ""}};
		config->featureConfig = {{"AdsEnable", true}};
	}
	~FirebaseRemoteConfigTest() override { FirebaseRemoteConfig::serviceFolder.clear(); }

	void Serve(const std::string& key, const std::string& text) {
		std::ofstream(FirebaseRemoteConfig::serviceFolder / (key + ".json")) << text;
	}
	void Start() {
		config->Init();
		EXPECT_FALSE(config->isInit);
		game.RunUntil([this] { return config->isInit; });
	}
};

TEST_F(FirebaseRemoteConfigTest, FetchedValuesReplaceWhatWasShipped) {
	Serve("Limit", "9");
	Serve("Feature", R"({"LoginEnable": true})");
	// The same key gives 1, the caller's value, before Init, then the shipped 7, and 9 once the
	// fetch is through.
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Limit", 1), 1);
	EXPECT_TRUE(FirebaseRemoteConfig::IsFeatureEnable("AdsEnable"));
	config->Init();
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Limit", 1), 7);
	game.RunUntil([this] { return config->isInit; });
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Limit", 1), 9);
	EXPECT_TRUE(FirebaseRemoteConfig::IsFeatureEnable("LoginEnable"));
	// The fetched Feature record replaces the shipped switches as a whole: AdsEnable is not in it
	// and therefore counts as off.
	EXPECT_FALSE(FirebaseRemoteConfig::IsFeatureEnable("AdsEnable"));
}

TEST_F(FirebaseRemoteConfigTest, WithoutTheServiceTheShippedValuesCount) {
	Serve("Limit", "9");
	for (const int failures : {1, 2}) {
		FirebaseRemoteConfig::service.failNext = failures;
		Start();
		EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Limit", 1), 7);
		EXPECT_TRUE(FirebaseRemoteConfig::IsFeatureEnable("AdsEnable"));
		// Start expects isInit to be false right after Init, so the flag must be reset before the
		// next round.
		config->isInit = false;
	}
}

// A record that doesn't fit the asked type gives the caller's value: "yes" is no bool and an
// object is no list. A Feature record that can't be parsed leaves the shipped switches alone.
TEST_F(FirebaseRemoteConfigTest, DamagedRecordsLeaveTheCallersValue) {
	Serve("Terms", "yes");
	Serve("Allowed", "true");
	Serve("Feature", "[1");
	Serve("Names", R"({"a": 1})");
	Start();
	EXPECT_FALSE(FirebaseRemoteConfig::GetRemoteData("Terms", false));
	EXPECT_TRUE(FirebaseRemoteConfig::GetRemoteData("Allowed", false));
	EXPECT_TRUE(FirebaseRemoteConfig::IsFeatureEnable("AdsEnable"));
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Names", std::vector<int>{3}), std::vector<int>{3});
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Nothing", std::string("mine")), "mine");
}

TEST_F(FirebaseRemoteConfigTest, TheDevelopmentSetHasItsOwnKeys) {
	config->useDevelopmentConfig = true;
	Serve("PassiveEvent", "1");
	Serve("Dev_PassiveEvent", "2");
	Serve("Dev_Feature", R"({"LoginEnable": true})");
	Start();
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("PassiveEvent", 0), 2);
	// Limit has no Dev_ record, and its shipped value is found under the plain key.
	EXPECT_EQ(FirebaseRemoteConfig::GetRemoteData("Limit", 0), 7);
	EXPECT_TRUE(FirebaseRemoteConfig::IsFeatureEnable("LoginEnable"));
}
