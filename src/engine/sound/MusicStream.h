// Music on its way to the sound device: a thread of its own writes it a little ahead of what is heard, so that a piece of
// any length takes next to no memory and begins at once.
#pragma once

#include "engine/sound/Synthesizer.h"

#include <span>

class MusicStream {
public:
	MusicStream(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments);
	// Nobody waits for the thread.
	~MusicStream();
	MusicStream(const MusicStream&) = delete;

	// What is heard next; false as long as it isn't written.
	bool Read(std::span<SoundFrame> frames);
	// Whether that many are.
	bool IsWritten(size_t frames) const;

private:
	struct Desk;
	const std::shared_ptr<Desk> desk;
};
