/*
 * Starts FirebaseManager in a headless game and follows what holds up its loading, what happens to
 * the push token and how events reach the journal. The manager is created in the constructor, but
 * no frame has run by then, so a test can still set a delay on the fake services. Those services
 * are static, and the destructor resets them.
 */
#include "services/remoteconfig/FirebaseManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/InternetManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/remoteconfig/FirebaseCloudMessaging.h"

#include <fstream>
#include <gtest/gtest.h>

struct FirebaseManagerTest : testing::Test {
	HeadlessGame game;
	FirebaseManager* services = nullptr;

	FirebaseManagerTest() {
		NewObject("Internet", [](SceneObject& object) { object.AddComponent<InternetManager>(); });
		NewObject("Services", [this](SceneObject& object) {
			object.AddComponent<ManagerInstanceLoader>(LoadingType::Manual);
			services = object.AddComponent<FirebaseManager>();
		});
	}
	~FirebaseManagerTest() override { FirebaseManager::service = FirebaseCloudMessaging::service = {}; }

	static std::string Journal() {
		std::ostringstream text;
		text << std::ifstream(Engine::DataFolder() / "services.log").rdbuf();
		return text.str();
	}
};

TEST_F(FirebaseManagerTest, HoldsStartUpUntilRemoteValuesAreThereButNotForThePushToken) {
	// The token takes 3 seconds, longer than the limit of 1 given to RunUntil, so start-up can
	// only be done in time if it doesn't wait for the token.
	FirebaseCloudMessaging::service.delay = 3;
	EXPECT_FALSE(services->IsLoaded());
	game.RunUntil([this] { return services->IsLoaded(); }, 1);
	EXPECT_TRUE(FirebaseRemoteConfig::IsFeatureEnable("AdsEnable"));
	EXPECT_EQ(services->firebaseCloudMessaging->pushToken, "");
	game.Run(7);
	EXPECT_NE(services->firebaseCloudMessaging->pushToken, "");
	EXPECT_TRUE(services->firebaseCloudMessaging->isSubscribed);
	// The token must not be written to the journal, even after it has arrived.
	EXPECT_EQ(Journal().find(services->firebaseCloudMessaging->pushToken), std::string::npos);
}

TEST_F(FirebaseManagerTest, ReportsReachBothAnalyticsServices) {
	// Dropped, as nothing is there to report it. The second "Early" is dropped too, because
	// FirebaseManager alone isn't enough without an AnalyticsEventManager.
	AnalyticsEventManager::LogEvent("Early", {});
	game.RunUntil([this] { return services->IsLoaded(); });
	AnalyticsEventManager::LogEvent("Early", {});
	NewObject("Analytics", [](SceneObject& object) { object.AddComponent<AnalyticsEventManager>(); });
	AnalyticsEventManager::LogEvent("Chest_Data", {{"ChestName_", "Wood_2"}});
	// The third argument is used as the second service's text after the event name. Without it the
	// value alone follows, as in Chest_Data:Wood_2.
	AnalyticsEventManager::LogEvent("Popup_Info", {{"ViewOpen", "ShopView"}}, "ViewOpen:ShopView");
	const std::string journal = Journal();
	EXPECT_EQ(journal.find("Early"), std::string::npos);
	// One event leaves two entries: one with its details as an object, and one with everything
	// joined by colons.
	EXPECT_NE(journal.find(R"("event":"Chest_Data","details":{"ChestName_":"Wood_2"})"), std::string::npos) << journal;
	EXPECT_NE(journal.find(R"("event":"Chest_Data:Wood_2")"), std::string::npos);
	EXPECT_NE(journal.find(R"("event":"Popup_Info:ViewOpen:ShopView")"), std::string::npos);
}
