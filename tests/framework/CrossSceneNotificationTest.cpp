/*
 * Checks the badges that tell one scene what waits in another: a time is saved under the name of
 * the current scene and later compared with the clock, which the tests set by hand.
 */
#include "engine/app/HeadlessGame.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/TimeManager.h"

#include <gtest/gtest.h>

struct CrossSceneNotificationTest : testing::Test {
	HeadlessGame game;
	const DateTime noon{2026, 5, 9, 12, 30};
	void SetUp() override { Clock::SetNow(noon); }
};

using Badges = CrossSceneNotificationManager;

TEST_F(CrossSceneNotificationTest, ABadgeShowsOnceItsTimeHasPassed) {
	SceneManager::SetCurrentScene("MetaGamePlayScene");
	EXPECT_FALSE(Badges::IsChestAvailable("MetaGamePlayScene"));
	Badges::SaveChestTime(noon);
	EXPECT_TRUE(PlayerPrefbsHelper::HasKey("MetaGamePlayScene_ChestAvailable") ||
				!PlayerPrefbsHelper::GetString("MetaGamePlayScene_ChestAvailable").empty());
	// The saved time equals the clock here, and that isn't enough; one second later the badge
	// shows.
	EXPECT_FALSE(Badges::IsChestAvailable("MetaGamePlayScene")) << "not before it has passed";
	Clock::SetNow(noon + TimeSpan::FromSeconds(1));
	EXPECT_TRUE(Badges::IsChestAvailable("MetaGamePlayScene"));
	EXPECT_FALSE(Badges::IsChestAvailable("GamePlay"));
	EXPECT_FALSE(Badges::IsEnergyFull("MetaGamePlayScene"));
}

TEST_F(CrossSceneNotificationTest, AFreeSpinWaitsOnlyWhileItsWindowIsOpen) {
	SceneManager::SetCurrentScene("GamePlay");
	// Unlike the chest's, this badge goes away again: with 12:00 saved it shows at 12:30, is gone
	// at 17:10 and is back at 18:10.
	Badges::SaveSpinTime({2026, 5, 9, 12});
	EXPECT_TRUE(Badges::IsSpinAvailable("GamePlay"));
	Clock::SetNow({2026, 5, 9, 17, 10});
	EXPECT_FALSE(Badges::IsSpinAvailable("GamePlay"));
	Clock::SetNow({2026, 5, 9, 18, 10});
	EXPECT_TRUE(Badges::IsSpinAvailable("GamePlay"));
}
