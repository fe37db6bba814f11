/*
 * Checks what the analytics managers report by searching services.log, the journal in the data
 * folder. The constructor runs the game for two seconds, so the managers have started before a
 * test changes values, moves the clock or restarts the game. Reports are mostly set off
 * indirectly, by a new level or a new start, and then looked up by their id.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "framework/DeviceManager.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/InternetManager.h"
#include "framework/data/DataManager.h"
#include "services/analytics/AdjustManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/analytics/SessionManager.h"
#include "services/remoteconfig/FirebaseManager.h"

#include <fstream>
#include <gtest/gtest.h>

struct AnalyticsTest : testing::Test {
	HeadlessGame game{[](Engine& engine) {
		engine.scenes.Register("Managers", [](SceneObject& scene) {
			scene.AddComponent<DataManager>();
			scene.AddComponent<InternetManager>();
			scene.AddComponent<DeviceManager>();
			scene.AddComponent<FirebaseManager>();
			scene.AddComponent<AnalyticsEventManager>();
			scene.AddComponent<SessionManager>();
		});
		engine.scenes.Load("Managers");
	}};

	AnalyticsTest() { game.Run(2); }

	static std::string Journal() {
		std::ostringstream text;
		text << std::ifstream(Engine::DataFolder() / "services.log").rdbuf();
		return text.str();
	}
	// The quotes on both sides make the whole id match: SessionInfo:1:1 wouldn't be found in
	// SessionInfo:1:15.
	static bool WasReported(const std::string& id) { return Journal().find('"' + id + '"') != std::string::npos; }
};

TEST_F(AnalyticsTest, AmountsAreReportedInRanges) {
	// A range is named after its upper end, which is a multiple of the step plus one. With a step
	// of 1000, the amounts 2 to 1001 give 1001 and 1002 gives 2001, while 0 and 1 give 0.
	const struct {
		int amount, step, range;
	} cases[] = {{0, 1000, 0}, {1, 1000, 0}, {2, 1000, 1001}, {1001, 1000, 1001}, {1002, 1000, 2001}, {51, 50, 51}, {52, 50, 101}};
	for (const auto& c : cases)
		EXPECT_EQ(AnalyticsEventManager::Range(c.amount, c.step), c.range) << c.amount;

	DataManager::Coin().SetValue(1002);
	DataManager::Gems().SetValue(51);
	// The level comes last because setting it sends the report, which takes the coins and gems of
	// that moment: 1002 becomes 2001, and 51 stays 51.
	DataManager::Level().SetValue(7);
	EXPECT_TRUE(WasReported("LevelUp_Data:7:CoinRange_2001_GemRange_51_Character_1_Castle_"));
	EXPECT_TRUE(WasReported("LevelClear_8"));
}

TEST_F(AnalyticsTest, EachStartReportsHowLongTheRunBeforeLasted) {
	EXPECT_FALSE(WasReported("SessionInfo:0:0"));
	const struct {
		int minutes;
		const char* id;
	} runs[] = {{9, "SessionInfo:1:9"}, {10, "SessionInfo:2:10"}, {12, "SessionInfo:3:15"}};
	for (const auto& run : runs) {
		// The clock jumps over all but the last minute, and the 61 seconds that follow are really
		// run. For 9 minutes that is a jump of 8 and then 61 seconds. The run is reported by the
		// next start, and one of 12 minutes counts as 15.
		Clock::SetNow(Clock::Now() + TimeSpan::FromMinutes(run.minutes - 1));
		game.Run(61);
		game.Restart();
		game.Run(2);
		EXPECT_TRUE(WasReported(run.id)) << run.id;
	}
}

TEST_F(AnalyticsTest, APriceIsToldToTheCent) {
	// In binary, 19.99 * 100 lies just below 1999, so cutting off the fraction instead of rounding
	// would report 1998.
	AnalyticsEventManager::LogBusinessEvent("USD", 19.99, "unknown", "receipt");
	EXPECT_NE(Journal().find("\"amount\":1999"), std::string::npos);
}

TEST_F(AnalyticsTest, ThePlayerWhoComesBackAfterAWeekIsMarked) {
	EXPECT_EQ(AnalyticsEventManager::CurrentDay(), 0);
	// The restart lets seven days pass, and the day is counted from the first start, which was day
	// 0.
	game.Restart(TimeSpan::FromDays(7));
	game.Run(3);
	EXPECT_EQ(AnalyticsEventManager::CurrentDay(), 7);
	EXPECT_TRUE(WasReported("DayRetained_7"));
}

TEST_F(AnalyticsTest, ADevelopersDeviceReportsNoEvents) {
	DeviceManager::Instance()->developerDeviceIds = {DeviceManager::GetDeviceID()};
	AnalyticsEventManager::LogEvent("Merge_Data", {{"Eggs_1", "5"}});
	EXPECT_FALSE(WasReported("Merge_Data:5"));
	// The purchase is still counted on such a device, though its events stay out of the journal.
	AnalyticsEventManager::LogEvent_IAP_PurchaseRepeat();
	EXPECT_EQ(AnalyticsEventManager::ServerData().iAP_PurchaseRepeat_Count, 1) << "the rules for ads need it";
}
