/*
 * Checks that a request for an ad gets its answer, and that the rules for when ads are offered
 * hold. AdManager works against a static service whose offline and failNext let a test bring about
 * failures. Requests are answered through callbacks while the game runs, so the tests collect the
 * answers and let time pass before they look. AdConfigManagerTest builds on the same fixture and
 * adds the rules about time left, level, days played and purchases.
 */
#include "services/ads/AdManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Canvas.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "engine/store/StoredSettings.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "services/ads/AdConfigManager.h"
#include "services/ads/AdView.h"

#include <gtest/gtest.h>

struct AdManagerTest : testing::Test {
	HeadlessGame game;
	AdManager* ads = nullptr;
	std::vector<bool> rewarded, interstitial;

	AdManagerTest() {
		NewObject("Ads", [this](SceneObject& object) {
			object.AddComponent<FirebaseRemoteConfig>();
			object.AddComponent<DataManager>();
			ads = object.AddComponent<AdManager>();
		});
		FirebaseRemoteConfig::Instance()->Init();
		game.Run();
	}
	// The service is static, so failures set up by one test would otherwise reach the next.
	~AdManagerTest() override { AdManager::service = {}; }

	// Once the views exist, an ad has to be closed by a tap; without them it ends by itself.
	void AddView() {
		NewObject("Views", [](SceneObject& canvas) {
			canvas.AddComponent<Canvas>(100);
			BaseView::Create<AdView>(canvas);
			canvas.AddComponent<GlobalUIManager>();
		});
	}
	// Empties both lists first, so a comparison with a single value also proves that there was
	// exactly one answer.
	void ShowBoth() {
		rewarded.clear();
		interstitial.clear();
		ads->ShowRewardAd([this](bool earned) { rewarded.push_back(earned); }, "Test");
		game.Run(1);
		ads->ShowInterstitialAd([this](bool goOn) { interstitial.push_back(goOn); }, "Test");
		game.Run(1);
	}
};

TEST_F(AdManagerTest, AnswersEachRequestOnce) {
	AdManager::service.offline = true;
	game.Run(1);
	ShowBoth();
	EXPECT_EQ(rewarded, std::vector{false});
	// Without an ad there is no reward, but the game must go on, so the interstitial answers true.
	EXPECT_EQ(interstitial, std::vector{true});

	AdManager::service.offline = false;
	game.Run(5);
	// Only the next ad fails. The rewarded one is asked for first and takes the failure, and the
	// round after it succeeds again.
	AdManager::service.failNext = 1;
	ShowBoth();
	EXPECT_EQ(rewarded, std::vector{false}) << "the ad could not be shown";
	ShowBoth();
	EXPECT_EQ(rewarded, std::vector{true});
	EXPECT_EQ(interstitial, std::vector{true});
}

TEST_F(AdManagerTest, AFailingServiceIsAskedLessAndLessOften) {
	AdManager::service.failNext = 1000;
	game.Run(130);
	// Each failure takes one off, so this allows at most 35 requests in 130 seconds.
	EXPECT_GT(AdManager::service.failNext, 1000 - 4 * 9);
	AdManager::service.failNext = 0;
	// However long the pauses have grown, a working service must be tried again within 65 seconds.
	game.Run(65);
	EXPECT_TRUE(ads->IsRewardVideoAvailable());
}

TEST_F(AdManagerTest, OnlyAnAdSeenToItsEndIsRewarded) {
	AddView();
	game.Run(1);
	int failed = 0;
	ads->onAdWatchFailed.Add(ads, [&](AdType) { ++failed; });
	const auto show = [&] {
		ads->ShowAD([this](bool earned) { rewarded.push_back(earned); }, "Test");
		game.Run(1);
		EXPECT_TRUE(game.Shows("Your reward comes in"));
	};
	show();
	game.Tap("Close");
	game.Run(2);
	// Closing early calls onAdWatchFailed and leaves the reward callback uncalled; it doesn't
	// answer false.
	EXPECT_TRUE(rewarded.empty());
	EXPECT_EQ(failed, 1);
	show();
	// Waits until the ad is over and its button offers the reward instead of closing.
	game.Run(6);
	game.Tap("Thank you!");
	game.Run(2);
	EXPECT_EQ(rewarded, std::vector{true});
}

TEST_F(AdManagerTest, WhatPaysMoreStandsInForARewardedAd) {
	// The presses come without a frame between them, like quick taps. The list is handed over and
	// emptied, so each call shows its own answers only.
	const auto show = [&](int presses) {
		for (int i = 0; i < presses; ++i)
			ads->ShowAD([this](bool earned) { rewarded.push_back(earned); }, "Test");
		game.Run(0.4f);
		return std::exchange(rewarded, {});
	};
	game.Run(1);
	// Both rewarded ads are used up before new ones come.
	EXPECT_EQ(show(1), std::vector{true});
	EXPECT_EQ(show(1), std::vector{true});
	EXPECT_FALSE(ads->IsRewardVideoAvailable());
	AdManager::service.failNext = 1;
	EXPECT_EQ(show(1), std::vector{false}) << "it could not be shown";
	// No rewarded ad is left, so another kind is shown in its place. Two presses must still give
	// one answer.
	EXPECT_EQ(show(2), std::vector{true}) << "an impatient player gets one reward";
	EXPECT_FALSE(ads->IsRewardVideoAvailable());
}

struct AdConfigManagerTest : AdManagerTest {
	AdConfigManager* rules = nullptr;

	// The base fixture has already run with its AdManager. TimeManager is added before the rules.
	AdConfigManagerTest() {
		NewObject("Time", [](SceneObject& object) { object.AddComponent<TimeManager>(); });
		NewObject("Rules", [this](SceneObject& object) { rules = object.AddComponent<AdConfigManager>(); });
		game.Run(1);
	}
	static TimeSpan Left(int seconds) { return TimeSpan::FromSeconds(seconds); }
};

TEST_F(AdConfigManagerTest, TheTimeLeftDecidesWhatAnAdDoes) {
	// From 61 to 900 seconds the ad finishes the timer, shown as 0. From 1800 to 86400 it takes
	// 900 seconds off. Below, between and above these ranges there is no ad, shown as -1, so 901
	// and 1799 get none.
	const struct {
		int left, subtract;
	} cases[] = {{60, -1}, {61, 0}, {900, 0}, {901, -1}, {1799, -1}, {1800, 900}, {86400, 900}, {86401, -1}};
	for (const auto& c : cases) {
		EXPECT_EQ(rules->GetBuildingSubtractTime(Left(c.left)), c.subtract) << c.left;
		EXPECT_EQ(rules->IsAdAvailableOnBuilding(Left(c.left)), c.subtract >= 0) << c.left;
	}
}

TEST_F(AdConfigManagerTest, AfterItsAdsAPurposeRestsUntilThePeriodOfTheFirstEnds) {
	int saved = 0;
	const DateTime start = Clock::Now();
	for (int i = 0; i < 4; ++i) {
		EXPECT_TRUE(rules->IsAdAvailableOnBuilding(Left(1800)));
		rules->ShowBuildingAd(Left(1800), "Hut_3", [&](int seconds) { saved += seconds; });
		game.Run(5);
	}
	// Four ads at 900 seconds each.
	EXPECT_EQ(saved, 3600);
	EXPECT_FALSE(rules->IsAdAvailableOnBuilding(Left(1800)));
	EXPECT_TRUE(rules->IsAdAvailableOnBuilding(Left(900))) << "finishing a timer has a count of its own";
	Clock::SetNow(start + TimeSpan::FromSeconds(14390));
	game.Run(2);
	EXPECT_FALSE(rules->IsAdAvailableOnBuilding(Left(1800)));
	// The period is 14400 seconds and counts from the first ad. The fourth came about 15 seconds
	// later, so a period counted from it would not be over yet.
	Clock::SetNow(start + TimeSpan::FromSeconds(14403));
	game.Run(2);
	EXPECT_TRUE(rules->IsAdAvailableOnBuilding(Left(1800)));
}

TEST_F(AdConfigManagerTest, TheFirstRuleForThePlayerHoldsElseTheLast) {
	const auto rule = [](int minLevel, int maxLevel, int minDay, int maxDay, int energy) {
		return AdRule{.isEnable = true, .energyCount = energy, .minLevel = minLevel, .maxLevel = maxLevel,
					  .minDayRetain = minDay, .maxDayRetain = maxDay};
	};
	// Level 4 meets the first rule. Level 5 fails the second, which asks for seven days, and takes
	// the third. Level 40 meets none, so the last one holds and gives 3 too.
	rules->adsConfig.energyShopAdConfigs = {rule(0, 4, 0, 1000, 1), rule(5, 10, 7, 1000, 2), rule(5, 10, 0, 6, 3)};
	for (const auto& [level, energy] : std::map<int, int>{{4, 1}, {5, 3}, {40, 3}}) {
		DataManager::Level().SetValue(level);
		EXPECT_EQ(rules->GetAdWatchEnergyCount(), energy) << level;
	}
}

TEST_F(AdConfigManagerTest, InterstitialsWaitAndSparePayers) {
	int wentOn = 0;
	const auto interrupt = [&] {
		AdConfigManager::Interrupt(InterstitialAdType::ChestOpen, "ChestItem", [&] { ++wentOn; });
		// If the callback has already run, no ad came in between. After a second it must have run
		// exactly once in either case.
		const bool shown = wentOn == 0;
		game.Run(1);
		EXPECT_EQ(std::exchange(wentOn, 0), 1);
		return shown;
	};
	EXPECT_FALSE(interrupt()) << "a new player";
	DataManager::Level().SetValue(6);
	EXPECT_TRUE(interrupt());
	EXPECT_FALSE(interrupt());
	// Two steps of an hour, each followed by a short run, bring enough time for the next
	// interstitial.
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(1));
	game.Run(2);
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(1));
	game.Run(2);
	EXPECT_TRUE(interrupt());
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(2));
	game.Run(2);
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(2));
	// Four hours have passed, more than was enough before, so the purchase alone keeps the ad
	// away.
	StoredSettings::Main().SetInt("IapPurchaseCountt", 1);
	EXPECT_FALSE(interrupt());
}
