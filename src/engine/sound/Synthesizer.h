// Turns written notes into what is heard: an effect at once as a whole, music piece by piece for as long as it plays.
#pragma once

#include "engine/sound/SoundScore.h"

#include <memory>

// Left and right.
using SoundFrame = std::array<float, 2>;

struct SoundSamples {
	static constexpr int rate = 44100;

	// As loud as they can be; the volume is applied when they are played.
	std::vector<std::array<int16_t, 2>> frames;
	float volume = 1;
};

SoundSamples RenderSound(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments);

// Plays a score round after round without an end: the last notes of one ring on into the next, and who plays changes from
// round to round.
class MusicWriter {
public:
	MusicWriter(SoundScore score, std::map<std::string, SoundInstrument> instruments);
	~MusicWriter();

	// What is heard next.
	std::vector<SoundFrame> Write(size_t frames);
	// Of a round.
	double Seconds() const { return length; }

private:
	friend SoundSamples RenderSound(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments);
	struct Part;
	struct Room;
	struct Stroke {
		double start;
		const Part* part;
		const struct SoundNote* note;
	};

	static std::vector<Part> Read(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments);
	void BeginRound();

	const SoundScore score;
	const std::map<std::string, SoundInstrument> instruments;
	const std::vector<Part> parts;
	const std::unique_ptr<Room> room;
	double length = 0;
	int round = 0;
	// Of this round, by time, and the first that hasn't been played.
	std::vector<Stroke> strokes;
	size_t next = 0;
	// Begins with what is to be heard next, in which earlier notes still ring.
	std::vector<SoundFrame> tape;
	uint64_t written = 0;
};

// content/sounds.json, with its mistakes told.
SoundBook ReadSoundBook();
