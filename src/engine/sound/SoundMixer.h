// Adds up all that sounds at the moment. The sound device calls Mix from its own thread; everything else may be called
// from the game's. A test calls Mix itself and looks at what would be heard.
#pragma once

#include "engine/sound/MusicStream.h"
#include "engine/sound/Sound.h"

#include <future>
#include <mutex>

struct SoundVoice {
	// Rendered on another thread; the voice begins when it is there.
	std::shared_future<SoundSamples> rendered;
	const SoundSamples* samples = nullptr;
	// In place of samples.
	std::shared_ptr<MusicStream> music;
	SoundBus bus = SoundBus::Effects;
	// In frames of the samples.
	double position = 0;
	double speed = 1;
	// Changes by fade each frame; at 0 the voice ends.
	float loudness = 1;
	float fade = 0;
	bool isPlaying = false;
};

class SoundMixer {
public:
	void Start(const std::shared_ptr<SoundVoice>& voice);
	void Stop(SoundVoice& voice, float fadeSeconds);
	bool IsPlaying(const SoundVoice& voice);
	// Ends everything at once.
	void Clear();
	void SetMuted(SoundBus bus, bool muted);
	bool IsMuted(SoundBus bus);

	// Left and right in turn.
	void Mix(float* output, size_t frames);

private:
	void Add(SoundVoice& voice, float* output, size_t frames, float busFrom, float busTo);
	void AddMusic(SoundVoice& voice, float* output, size_t frames, float busFrom, float busTo);

	std::mutex mutex;
	std::vector<std::shared_ptr<SoundVoice>> voices;
	std::array<bool, 2> muted{};
	// Follow the switches without a click.
	std::array<float, 2> busLoudness{1, 1};
	std::vector<SoundFrame> musicFrames;
};
