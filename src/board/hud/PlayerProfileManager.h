// Who the player is in the game: a name, and a picture out of those that levels and found characters unlock.
#pragma once

#include "engine/store/Json.h"

// One of content/profile-pictures.json: an item that has to be discovered, or a picture of its own with a level.
struct ProfilePictureConfig {
	std::string item, picture;
	// As it is stored; the player sees one more.
	int unlockLevel = 0;

	std::string GetSprite() const;
	bool IsLocked() const;
};
JSON_FIELDS(ProfilePictureConfig, item, picture, unlockLevel)

struct PlayerProfileManager {
	// A new player has one from the device.
	static std::string Username();
	// A blank name changes nothing. Other players see it, too.
	static void SetUsername(const std::string& name);

	static const std::vector<ProfilePictureConfig>& PictureConfigs();
	// The index of the chosen one; the first if that is gone.
	static int CurrentIndex();
	static void SetCurrentPictureConfig(int index);
	static const ProfilePictureConfig& GetCurrentPictureConfig() { return PictureConfigs()[size_t(CurrentIndex())]; }
};
