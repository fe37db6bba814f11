// Plays effects by their type and the music of each scene, and keeps the player's two settings. Muting works on the
// buses, not on single sounds: music that was muted runs on and is there at once when it is wanted again.
#pragma once

#include "engine/sound/Sound.h"
#include "framework/Manager.h"
#include "framework/SFXType.h"

// Which sound of content/sounds.json plays when; read from content/sound-map.json.
struct SoundMap {
	std::map<SFXType, std::string> effects;
	std::map<std::string, std::string> musicOfScene;
	std::string defaultMusic;
};
JSON_FIELDS(SoundMap, effects, musicOfScene, defaultMusic)

class SoundManager : public Manager<SoundManager> {
public:
	SoundMap sounds;

	void OnCreate() override;

	// Silent for a type without a sound, and before there is a sound manager.
	static void PlaySfx(SFXType type);
	static void PlayMergeSFX(int groupSize);

	static bool IsMusicOn();
	static bool IsSoundOn();
	void SetMusicVolume(bool on);
	void SetSFXVolume(bool on);
	// False silences everything while an ad plays; true gives back what the player has switched on.
	void SetSountForAds(bool soundOn);

	// Music that is playing already goes on without a restart.
	void PlayBgSound(const std::string& sceneName);

private:
	std::string currentSoundName;
	SoundInstance music;
};
