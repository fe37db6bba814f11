#include "services/ads/AdManager.h"
#include "engine/app/HeadlessGame.h"

#include <gtest/gtest.h>

TEST(AdManager, AnswersEachRequestOnce) {
	HeadlessGame game;
	AdManager* ads = nullptr;
	NewObject("Ads", [&](SceneObject& object) { ads = object.AddComponent<AdManager>(); });

	// What the ad service does, and what the rewarded and the interstitial request hear.
	const struct {
		bool offline;
		int failNext;
		bool earned;
	} cases[] = {{false, 0, true}, {false, 2, false}, {true, 0, false}};
	for (const auto& c : cases) {
		AdManager::service = {};
		AdManager::service.offline = c.offline;
		AdManager::service.failNext = c.failNext;
		std::vector<bool> rewarded, interstitial;
		ads->ShowAD([&](bool earned) { rewarded.push_back(earned); }, "Test");
		ads->ShowInterstitialAd([&](bool goOn) { interstitial.push_back(goOn); }, "Test");
		EXPECT_EQ(rewarded.empty(), !c.offline);
		game.Run(1);
		EXPECT_EQ(rewarded, std::vector{c.earned});
		EXPECT_EQ(interstitial, std::vector{true});
	}
	AdManager::service = {};
}
