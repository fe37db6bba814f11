/*
 * Checks the player's name and which profile pictures are open. Both come from stored settings and
 * player data, so the tests change those and ask again.
 */
#include "board/hud/PlayerProfileManager.h"
#include "TestBoard.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

struct PlayerProfileTest : testing::Test {
	TestBoard board{"."};
};

TEST_F(PlayerProfileTest, ANameIsNeverBlank) {
	const std::string first = PlayerProfileManager::Username();
	// Five characters of the prefix and ten more.
	EXPECT_EQ(first.size(), 15u);
	EXPECT_TRUE(first.starts_with("user_"));
	for (const char* blank : {"", "   ", " \t "})
		PlayerProfileManager::SetUsername(blank);
	EXPECT_EQ(PlayerProfileManager::Username(), first);
	// Blanks around the name are cut off, while markup inside it is kept as typed.
	PlayerProfileManager::SetUsername("  <b>Ann</b> ");
	EXPECT_EQ(PlayerProfileManager::Username(), "<b>Ann</b>");
}

TEST_F(PlayerProfileTest, PicturesAreUnlockedByLevelOrByDiscovery) {
	// The first opens at level 5 itself, the second once its item is discovered. The third names
	// an item that does not exist and must stay locked.
	const ProfilePictureConfig ofLevel{"", "🦋", 5}, ofItem{"Characters 1", "", 0}, gone{"Nobody 7", "", 0};
	DataManager::Level().SetValue(4);
	EXPECT_TRUE(ofLevel.IsLocked());
	DataManager::Level().SetValue(5);
	EXPECT_FALSE(ofLevel.IsLocked());

	EXPECT_TRUE(ofItem.IsLocked());
	DataManager::Instance()->discovery.AddToDiscovery(ItemIDConstant::Character, 1, {});
	EXPECT_FALSE(ofItem.IsLocked());
	EXPECT_TRUE(gone.IsLocked());

	StoredSettings::Main().SetInt("playerProfilePicture", 99);
	// A stored index beyond the pictures falls back to the first.
	EXPECT_EQ(PlayerProfileManager::CurrentIndex(), 0);
}
