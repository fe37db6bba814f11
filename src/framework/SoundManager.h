// Plays effects by their type and the music of each scene, and keeps the player's two settings. Muting works on the
// buses, not on single sounds: music that was muted runs on and is there at once when it is wanted again.
#pragma once

#include "engine/sound/Sound.h"
#include "framework/Manager.h"
#include "framework/SFXType.h"

#include <map>

class SoundManager : public Manager<SoundManager> {
public:
	// By type and by scene; read from content/sound-map.json.
	std::map<SFXType, std::string> mapSoundEvents;
	std::map<std::string, std::string> bgSoundSceneMapping;
	std::string defaultBGSound;

	void OnCreate() override;

	// A type without a sound is silent. Nothing happens before there is a sound manager.
	static void PlaySfx(SFXType type);
	static void PlayMergeSFX(int groupSize);

	bool IsMusicOn() const;
	bool IsSoundOn() const;
	void SetMusicVolume(bool on);
	void SetSFXVolume(bool on);
	// False silences what is on while an ad plays; true gives it back.
	void SetSountForAds(bool soundOn);

	// Music that is playing already goes on without a restart.
	void PlayBgSound(const std::string& sceneName);

private:
	std::string currentSoundName;
	SoundInstance music;
};
