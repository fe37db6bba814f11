/*
 * Mixes the voices in a list into one stereo buffer. Start and Stop only set a voice's state and
 * its fade per frame; the sound itself is made in Mix, which also removes voices that have ended.
 * One mutex guards the list, the switches and the changing state of the voices.
 */
#include "engine/sound/SoundMixer.h"

#include <algorithm>
#include <cmath>

static constexpr float rate = SoundSamples::rate;
// Nothing starts, stops or changes its loudness faster than this, which would click.
static constexpr float shortestFade = 0.008f;

void SoundMixer::Start(const std::shared_ptr<SoundVoice>& voice) {
	const std::lock_guard lock(mutex);
	if (voice->music) {
		// What sounds just goes on.
		if (!voice->isPlaying) {
			voice->loudness = 0.001f;
			voices.push_back(voice);
		}
		// Rises to full within half a second, and turns a fade-out around from where it is.
		voice->fade = 1 / (0.5f * rate);
	} else {
		if (voice->isPlaying) {
			// What still sounds goes out beside the new beginning.
			const auto old = std::make_shared<SoundVoice>(*voice);
			// The copy was taken before the position is reset below. The voice itself is still in
			// the list and isn't added again.
			old->fade = -1 / (shortestFade * rate);
			voices.push_back(old);
		} else {
			voices.push_back(voice);
		}
		voice->position = 0;
		voice->loudness = 1;
		voice->fade = 0;
	}
	voice->isPlaying = true;
}

void SoundMixer::Stop(SoundVoice& voice, float fadeSeconds) {
	const std::lock_guard lock(mutex);
	// The slope is meant for full loudness: a voice at 0.5 is gone in half of fadeSeconds.
	voice.fade = -1 / (std::max(fadeSeconds, shortestFade) * rate);
}

bool SoundMixer::IsPlaying(const SoundVoice& voice) {
	const std::lock_guard lock(mutex);
	return voice.isPlaying;
}

void SoundMixer::SetMuted(SoundBus bus, bool nowMuted) {
	const std::lock_guard lock(mutex);
	muted[size_t(bus)] = nowMuted;
}

bool SoundMixer::IsMuted(SoundBus bus) {
	const std::lock_guard lock(mutex);
	return muted[size_t(bus)];
}

void SoundMixer::Clear() {
	const std::lock_guard lock(mutex);
	// Instances held elsewhere still ask for this flag.
	for (const auto& voice : voices)
		voice->isPlaying = false;
	voices.clear();
}

void SoundMixer::Mix(float* output, size_t frames) {
	const std::lock_guard lock(mutex);
	std::fill_n(output, frames * 2, 0.f);

	const std::array<float, 2> before = busLoudness;
	// A block of 2 ms may move a bus by 0.25, so muting takes four of them.
	const float change = float(frames) / (shortestFade * rate);
	for (size_t bus = 0; bus < 2; ++bus)
		busLoudness[bus] = std::clamp(muted[bus] ? 0.f : 1.f, before[bus] - change, before[bus] + change);

	for (const auto& voice : voices) {
		const float from = before[size_t(voice->bus)], to = busLoudness[size_t(voice->bus)];
		if (voice->music)
			AddMusic(*voice, output, frames, from, to);
		else
			Add(*voice, output, frames, from, to);
	}
	std::erase_if(voices, [](const auto& voice) { return !voice->isPlaying; });

	// Many sounds at once are pressed together, not cut off.
	for (size_t i = 0; i < frames * 2; ++i)
		if (const float loud = std::abs(output[i]); loud > 0.7f)
			output[i] = std::copysign(0.7f + 0.3f * std::tanh((loud - 0.7f) / 0.3f), output[i]);
}

void SoundMixer::Add(SoundVoice& voice, float* output, size_t frames, float busFrom, float busTo) {
	// Asks without waiting, as a render in progress must not hold up the sound device. The pointer
	// stays good while the voice keeps its future.
	if (!voice.samples && voice.rendered.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
		voice.samples = &voice.rendered.get();
	if (!voice.samples) {
		// Still being rendered: the voice waits at its beginning, unless it was stopped meanwhile.
		voice.isPlaying = voice.fade >= 0;
		return;
	}
	const auto& sound = voice.samples->frames;
	const float volume = voice.samples->volume / 32767;
	for (size_t i = 0; i < frames; ++i) {
		// For an empty sound size() - 1 wraps around, but the check below returns before next is
		// used.
		const size_t at = size_t(voice.position), next = std::min(at + 1, sound.size() - 1);
		if (at >= sound.size() || voice.loudness <= 0) {
			voice.isPlaying = false;
			return;
		}
		// Position 10.25 takes three quarters of frame 10 and one quarter of frame 11.
		const float part = float(voice.position - double(at));
		const float loudness = volume * voice.loudness * (busFrom + (busTo - busFrom) * float(i) / float(frames));
		for (size_t side = 0; side < 2; ++side)
			output[i * 2 + side] += loudness * (float(sound[at][side]) * (1 - part) + float(sound[next][side]) * part);

		voice.loudness = std::min(voice.loudness + voice.fade, 1.f);
		voice.position += voice.speed;
	}
}

void SoundMixer::AddMusic(SoundVoice& voice, float* output, size_t frames, float busFrom, float busTo) {
	musicFrames.resize(frames);
	if (!voice.music->Read(musicFrames)) {
		// Read took nothing, so the music later goes on without a hole, unless it is being
		// stopped.
		voice.isPlaying = voice.fade >= 0;
		return;
	}
	for (size_t i = 0; i < frames; ++i) {
		const float loudness = voice.loudness * (busFrom + (busTo - busFrom) * float(i) / float(frames));
		for (size_t side = 0; side < 2; ++side)
			output[i * 2 + side] += loudness * musicFrames[i][side];
		voice.loudness = std::clamp(voice.loudness + voice.fade, 0.f, 1.f);
	}
	voice.isPlaying = voice.loudness > 0;
}
