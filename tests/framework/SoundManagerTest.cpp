/*
 * Checks that muting for an ad leaves the player's own choice in place, and that the sound files
 * of the content fit together. The second test needs no game, since it compares the two content
 * files directly.
 */
#include "framework/SoundManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

TEST(SoundManager, AnAdGivesBackOnlyWhatWasOn) {
	HeadlessGame game;
	SoundManager* sounds = nullptr;
	NewObject("Sounds", [&](SceneObject& object) { sounds = object.AddComponent<SoundManager>(); });
	EXPECT_FALSE(Sound::IsMuted(SoundBus::Music) || Sound::IsMuted(SoundBus::Effects));
	sounds->SetMusicVolume(false);
	sounds->SetSountForAds(false);
	EXPECT_TRUE(Sound::IsMuted(SoundBus::Music) && Sound::IsMuted(SoundBus::Effects));
	// Music was switched off before the ad, so it stays muted while the effects come back.
	sounds->SetSountForAds(true);
	EXPECT_TRUE(Sound::IsMuted(SoundBus::Music));
	EXPECT_FALSE(Sound::IsMuted(SoundBus::Effects));
}

TEST(SoundManager, EverythingThatShouldSoundHasASound) {
	const Json sounds = ContentFile("sounds.json").Root()["sounds"];
	const auto map = ContentFile("sound-map.json").Read<SoundMap>();
	const auto exists = [&](const std::string& name) { return sounds.contains(name); };
	// Starts at 1, so the value 0 needs no sound. BuildingConstruction is the upper bound: a type
	// added after it would go unchecked.
	for (int type = 1; type <= int(SFXType::BuildingConstruction); ++type) {
		const auto sound = map.effects.find(SFXType(type));
		ASSERT_NE(sound, map.effects.end()) << EnumName(SFXType(type));
		EXPECT_TRUE(exists(sound->second)) << sound->second;
	}
	for (const auto& [scene, music] : map.musicOfScene)
		EXPECT_TRUE(exists(music)) << music;
	EXPECT_TRUE(exists(map.defaultMusic));
}
