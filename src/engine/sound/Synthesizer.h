// Turns written notes into samples. A loop's last notes ring on into its beginning, so that no seam is heard.
#pragma once

#include "engine/sound/SoundScore.h"

struct SoundSamples {
	static constexpr int rate = 44100;

	// Left and right, as loud as they can be; the volume is applied when they are played.
	std::vector<std::array<int16_t, 2>> frames;
	float volume = 1;
	bool isMusic = false;
};

SoundSamples RenderSound(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments);

// content/sounds.json, with its mistakes told.
SoundBook ReadSoundBook();
