/*
 * Keeps the player's name and the chosen picture in stored settings and reads the pictures on
 * offer from content. A name is made up the first time one is asked for and goes the same way as a
 * typed one: trimmed, stored, then sent to the backend. Of the picture only the index is stored,
 * so it is checked against the loaded list whenever it is read.
 */
#include "board/hud/PlayerProfileManager.h"

#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "engine/store/StoredSettings.h"
#include "framework/DeviceManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/backend/PlayfabManager.h"

static constexpr const char *nameKey = "playerUsername", *pictureKey = "playerProfilePicture";
static constexpr size_t defaultNameLength = 15;

std::string ProfilePictureConfig::GetSprite() const {
	const auto place = ResourceManager::Instance()->FindItem(item);
	return place ? ResourceManager::Instance()->GetItemRender(place->id, place->level) : picture;
}

bool ProfilePictureConfig::IsLocked() const {
	if (item.empty())
		return DataManager::Level().Value() < unlockLevel;
	const auto place = ResourceManager::Instance()->FindItem(item);
	const auto isDiscovered = [&](const BoardRecord* record) {
		return record && record->discovery.IsItemDiscovered(place->id, place->level);
	};
	// The test of place has to come first, since the lambda dereferences it; an item that can't be
	// found counts as locked. A discovery in either record is enough.
	return !place || !(isDiscovered(DataManager::Instance()) || isDiscovered(MetaDataManager::Instance()));
}

std::string PlayerProfileManager::Username() {
	// With a longer device ID, "user_" leaves room for its first 10 characters.
	if (PlayerPrefbsHelper::GetString(nameKey).empty())
		SetUsername(("user_" + DeviceManager::GetDeviceID()).substr(0, defaultNameLength));
	return PlayerPrefbsHelper::GetString(nameKey);
}

void PlayerProfileManager::SetUsername(const std::string& name) {
	const size_t first = name.find_first_not_of(" \t"), last = name.find_last_not_of(" \t");
	if (first == std::string::npos)
		return;
	// "  Ann " has first 2 and last 4, so substr(2, 3) keeps "Ann".
	PlayerPrefbsHelper::SetString(nameKey, name.substr(first, last - first + 1));
	PlayfabManager::UpdatePlayerNameInPlayfab(name.substr(first, last - first + 1));
}

const std::vector<ProfilePictureConfig>& PlayerProfileManager::PictureConfigs() {
	static const auto all = [] {
		auto read = ContentFile("profile-pictures.json").Read<std::vector<ProfilePictureConfig>>();
		// CurrentIndex falls back to 0, so the list must have at least one entry.
		if (read.empty())
			read.emplace_back().picture = "🌻";
		return read;
	}();
	return all;
}

int PlayerProfileManager::CurrentIndex() {
	const int index = StoredSettings::Main().GetInt(pictureKey);
	return index >= 0 && size_t(index) < PictureConfigs().size() ? index : 0;
}

void PlayerProfileManager::SetCurrentPictureConfig(int index) {
	StoredSettings::Main().SetInt(pictureKey, index);
}
