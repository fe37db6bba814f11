// Sounds and music by name. Each is written as notes in content/sounds.json and rendered when it is first wanted. There
// are two buses that can be muted; muted music keeps running, so that it comes back where it would be.
//
// Until Open, or without a sound device, everything is silent and costs nothing.
//
//	Sound::Play("merge", 2 * size);
//	music = Sound::Play("island");
//	music.Stop(0.5f);
#pragma once

#include <memory>
#include <string>

struct SoundVoice;

enum class SoundBus { Music, Effects };

// One sounding event. Copies mean the same one; it sounds on when all are gone.
class SoundInstance {
public:
	// From the beginning, whether it still sounds or not; music goes on where it is.
	void Restart();
	void Stop(float fadeSeconds = 0);
	bool IsPlaying() const;

private:
	friend class Sound;
	std::shared_ptr<SoundVoice> voice;
};

class Sound {
public:
	static void Open();
	static void Close();

	// Semitones raise its pitch: a bigger merge rings higher.
	static SoundInstance Play(const std::string& name, float semitones = 0);
	static void SetMuted(SoundBus bus, bool muted);
	static bool IsMuted(SoundBus bus);
	// Holds everything while the application is in the background.
	static void SetPaused(bool paused);
};
