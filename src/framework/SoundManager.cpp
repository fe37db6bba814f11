/*
 * Reads the sound map, puts the two stored settings into effect, and then changes the music as
 * scenes ask for it. The static lastMusic keeps a handle on the running piece beyond the manager's
 * own life, so that the next manager can fade it out.
 */
#include "framework/SoundManager.h"

#include "engine/store/ContentFile.h"
#include "engine/ui/Button.h"
#include "framework/BuildInSceneName.h"
#include "framework/PlayerPrefbsHelper.h"

// What was playing before a restart plays on until then.
static SoundInstance lastMusic;
static constexpr float fadeSeconds = 0.5f;

void SoundManager::OnCreate() {
	Manager::OnCreate();
	ContentFile("sound-map.json").Read(sounds);
	Button::playSound = [](const std::string& sound) { Sound::Play(sound); };
	SetSFXVolume(IsSoundOn());
	SetMusicVolume(IsMusicOn());
	// Has to come before PlayBgSound, which overwrites this handle.
	lastMusic.Stop(fadeSeconds);
	PlayBgSound(BuildInSceneName::INTRO_SCENE);
}

void SoundManager::PlaySfx(SFXType type) {
	if (!Instance())
		return;
	const auto& effects = Instance()->sounds.effects;
	if (const auto sound = effects.find(type); sound != effects.end())
		Sound::Play(sound->second);
}

void SoundManager::PlayMergeSFX(int groupSize) {
	// A group of 4 sounds like one of 5: only 3 has the plain sound.
	PlaySfx(groupSize == 3 ? SFXType::Merge : SFXType::Merge5);
}

bool SoundManager::IsMusicOn() {
	return PlayerPrefbsHelper::GetInt("Music", 1) == 1;
}
bool SoundManager::IsSoundOn() {
	return PlayerPrefbsHelper::GetInt("Sound", 1) == 1;
}

void SoundManager::SetMusicVolume(bool on) {
	Sound::SetMuted(SoundBus::Music, !on);
	PlayerPrefbsHelper::SetInt("Music", on);
}

void SoundManager::SetSFXVolume(bool on) {
	Sound::SetMuted(SoundBus::Effects, !on);
	PlayerPrefbsHelper::SetInt("Sound", on);
}

void SoundManager::SetSountForAds(bool soundOn) {
	// Mutes the bus without storing anything, so the player's choice outlasts the ad: with music
	// switched off, true still leaves it muted.
	Sound::SetMuted(SoundBus::Music, !soundOn || !IsMusicOn());
	Sound::SetMuted(SoundBus::Effects, !soundOn || !IsSoundOn());
}

void SoundManager::PlayBgSound(const std::string& sceneName) {
	const auto own = sounds.musicOfScene.find(sceneName);
	const std::string& name = own != sounds.musicOfScene.end() ? own->second : sounds.defaultMusic;
	if (name == currentSoundName)
		return;
	music.Stop(fadeSeconds);
	currentSoundName = name;
	lastMusic = music = Sound::Play(name);
}
