#include "engine/sound/Sound.h"

#include "engine/core/Log.h"
#include "engine/sound/SoundMixer.h"
#include "engine/store/ContentFile.h"

#include <SDL.h>
#include <cmath>
#include <cstdlib>
#include <thread>

struct KnownSound {
	SoundScore score;
	// Empty until the sound is wanted for the first time.
	std::shared_future<SoundSamples> rendered;
	std::weak_ptr<SoundVoice> last;
	double lastSpeed = 0;
	uint32_t lastStart = 0;
};

static SoundMixer mixer;
static SDL_AudioDeviceID device = 0;
static std::map<std::string, KnownSound> sounds;
static std::map<std::string, SoundInstrument> instruments;

void Sound::Open() {
	Close();
	SDL_AudioSpec wanted{};
	wanted.freq = SoundSamples::rate;
	wanted.format = AUDIO_F32SYS;
	wanted.channels = 2;
	wanted.samples = 512;
	wanted.callback = [](void*, Uint8* output, int bytes) {
		mixer.Mix(reinterpret_cast<float*>(output), size_t(bytes) / sizeof(float) / 2);
	};
	if (!SDL_WasInit(SDL_INIT_AUDIO) && SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
		return;
	// The program may end in the middle, such as when the display goes away: before its voices go, the device is closed.
	[[maybe_unused]] static const int atEnd = std::atexit(Close);
	device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
	if (!device) {
		// The subsystem stays: ending it takes a tenth of a second.
		return Log("The game is silent: {}", SDL_GetError());
	}
	SoundBook book = ReadSoundBook();
	instruments = std::move(book.instruments);
	for (auto& [name, score] : book.sounds)
		sounds[name].score = std::move(score);
	SDL_PauseAudioDevice(device, 0);
}

void Sound::Close() {
	if (!device)
		return;
	SDL_CloseAudioDevice(device);
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	device = 0;
	mixer.Clear();
	sounds.clear();
}

// The thread has all that it needs for itself, so nobody ever waits for it.
static std::shared_future<SoundSamples> Render(const SoundScore& score) {
	std::packaged_task<SoundSamples()> task([score, players = instruments] { return RenderSound(score, players); });
	std::shared_future<SoundSamples> rendered = task.get_future().share();
	std::thread(std::move(task)).detach();
	return rendered;
}

SoundInstance Sound::Play(const std::string& name, float semitones) {
	SoundInstance instance;
	if (!device)
		return instance;
	const auto found = sounds.find(name);
	if (found == sounds.end()) {
		LogError("There is no sound \"{}\"", name);
		return instance;
	}
	KnownSound& sound = found->second;
	const double speed = std::exp2(double(semitones) / 12);

	// Ten coins that land in the same frame sound as one, not ten times as loud.
	instance.voice = sound.last.lock();
	if (instance.voice && sound.lastSpeed == speed && SDL_GetTicks() - sound.lastStart < 25)
		return instance;

	instance.voice = std::make_shared<SoundVoice>();
	if (sound.score.isMusic) {
		instance.voice->music = std::make_shared<MusicStream>(sound.score, instruments);
		instance.voice->bus = SoundBus::Music;
	} else {
		if (!sound.rendered.valid())
			sound.rendered = Render(sound.score);
		instance.voice->rendered = sound.rendered;
	}
	instance.voice->speed = speed;
	mixer.Start(instance.voice);
	sound.last = instance.voice;
	sound.lastSpeed = speed;
	sound.lastStart = SDL_GetTicks();
	return instance;
}

void Sound::SetMuted(SoundBus bus, bool muted) {
	mixer.SetMuted(bus, muted);
}
bool Sound::IsMuted(SoundBus bus) {
	return mixer.IsMuted(bus);
}

void Sound::SetPaused(bool paused) {
	if (device)
		SDL_PauseAudioDevice(device, paused);
}

void SoundInstance::Restart() {
	if (voice && device)
		mixer.Start(voice);
}

void SoundInstance::Stop(float fadeSeconds) {
	if (voice)
		mixer.Stop(*voice, fadeSeconds);
}

bool SoundInstance::IsPlaying() const {
	return voice && mixer.IsPlaying(*voice);
}
