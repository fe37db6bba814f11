// How a sound is written in content/sounds.json: tracks of notes, each for an instrument. Music is a score that never ends.
//
//	"levelup": { "volume": 0.6, "tempo": 130, "tracks": [ { "instrument": "bell", "step": 0.25, "notes": "C5 E5 G5+C6 -"
//} ] }
//
// Each word of the notes takes one step: a note ("F#4"), a chord ("C4+E4+G4"), a slide from one pitch to another
// ("C4>C6"), "-" to hold what sounds, "." for silence. Small letters play softly. "|" only helps the eye.
#pragma once

#include "engine/store/Json.h"

struct SoundPartial {
	// Times the pitch of the note.
	float ratio = 1;
	float level = 1;
	// Part of the instrument's decay; high partials of wood and metal die sooner.
	float decay = 1;
};
JSON_FIELDS(SoundPartial, ratio, level, decay)

struct SoundInstrument {
	std::vector<SoundPartial> partials;
	// Breath around the pitch: how loud, and how wide beside the pitch.
	float noise = 0;
	float noiseWidth = 0.3f;
	// Seconds. A note without sustain rings out by itself; with it, it is held as long as written and then released.
	float attack = 0.003f;
	float decay = 0.5f;
	float sustain = 0;
	float release = 0.1f;
	// In semitones, five times a second.
	float vibrato = 0;
	// Every other partial goes that far to the left or right.
	float width = 0;
};
JSON_FIELDS(SoundInstrument, partials, noise, noiseWidth, attack, decay, sustain, release, vibrato, width)

struct SoundTrack {
	std::string instrument;
	std::string notes;
	// Length of one step, and when the track begins, in beats.
	float step = 1;
	float start = 0;
	float volume = 1;
	// -1 is left, 1 is right.
	float pan = 0;
	// Of music: in which rounds of the piece it plays, over and over. In "x..x" it rests in the second and third; without
	// any, it always plays. Tracks with rounds of different lengths hardly ever meet in the same way again.
	std::string rounds{};
};
JSON_FIELDS(SoundTrack, instrument, notes, step, start, volume, pan, rounds)

struct SoundScore {
	// The loudest moment; 1 is all that a device can do. Of music, which never ends: how loud a single note is.
	float volume = 0.5f;
	// Beats a minute.
	float tempo = 60;
	// Music is on its own bus and goes on for ever, in rounds as long as its longest track; shorter ones repeat within it.
	bool isMusic = false;
	// How much of a room is heard.
	float room = 0.1f;
	std::vector<SoundTrack> tracks;
};
JSON_FIELDS(SoundScore, volume, tempo, isMusic, room, tracks)

struct SoundBook {
	std::map<std::string, SoundInstrument> instruments;
	OrderedMap<std::string, SoundScore> sounds;
};
JSON_FIELDS(SoundBook, instruments, sounds)
