/*
 * Turns written notes into sound. ReadNotes makes notes out of the text, MusicWriter::Read binds
 * them to instruments as parts, and AddNote adds each played note to a tape, over which Room lays
 * its echoes. RenderSound does this once for a whole sound and scales it to its peak.
 * MusicWriter::Write does it piece by piece: BeginRound lists the strokes of a round by time, and
 * whatever rings past a piece stays on the tape for the next call.
 */
#include "engine/sound/Synthesizer.h"

#include "engine/store/LaterContent.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>

static constexpr float rate = SoundSamples::rate;
static constexpr double turn = 2 * std::numbers::pi;

// ---- Reading notes ----

struct SoundNote {
	// In steps.
	int start = 0, length = 1;
	// Semitones above A4.
	float from = 0, to = 0;
	float level = 1;
};

static bool ReadPitch(std::string_view text, float& pitch) {
	// From A to G, in semitones from the A with the same octave number. Octaves change at C, so C4
	// lies 9 below A4. F#4 gives -4 + 1 + 0 = -3, and C5 gives -9 + 12 = 3.
	static constexpr int steps[] = {0, 2, -9, -7, -5, -4, -2};
	if (text.size() < 2 || std::toupper(text[0]) < 'A' || std::toupper(text[0]) > 'G' || !std::isdigit(text.back()))
		return false;
	// What lies between letter and digit, so in "bb4" the first b is the note and the second the
	// flat.
	const std::string_view accidental = text.substr(1, text.size() - 2);
	if (!accidental.empty() && accidental != "#" && accidental != "b")
		return false;
	const int shift = accidental.empty() ? 0 : accidental == "#" ? 1 : -1;
	pitch = float(steps[std::toupper(text[0]) - 'A'] + shift + 12 * (text.back() - '4'));
	return true;
}

// Answers the number of steps, or -1 with the word that can't be read.
static int ReadNotes(const std::string& text, std::vector<SoundNote>& notes, std::string& wrong) {
	std::istringstream words(text);
	std::string word;
	int step = 0;
	// Index of the first note of the latest step, so that "-" lengthens a whole chord. After "."
	// it equals the size, and "-" goes on with the silence. "C4+E4 - ." gives two notes of length
	// 2 and three steps.
	size_t sounding = 0;
	while (words >> word) {
		if (word == "|")
			continue;
		if (word == "-") {
			for (size_t i = sounding; i < notes.size(); ++i)
				++notes[i].length;
		} else {
			sounding = notes.size();
			std::istringstream chord(word == "." ? "" : word);
			for (std::string part; std::getline(chord, part, '+');) {
				// Without ">" both ends are read from the same text, and equal pitches mean no
				// slide. The first letter alone decides how softly a slide is played.
				const size_t slide = part.find('>');
				SoundNote note{step};
				if (!ReadPitch(std::string_view(part).substr(0, slide), note.from) ||
					!ReadPitch(slide == std::string::npos ? part : part.substr(slide + 1), note.to)) {
					wrong = word;
					return -1;
				}
				note.level = std::islower(part[0]) ? 0.55f : 1;
				notes.push_back(note);
			}
		}
		++step;
	}
	return step;
}

// Answers what should have stood there, or nothing if the track can be played. MusicWriter::Read
// relies on this to skip tracks whose instrument or notes it couldn't use.
static std::string FindMistake(const SoundTrack& track, const std::map<std::string, SoundInstrument>& instruments) {
	std::vector<SoundNote> notes;
	std::string wrong;
	if (!instruments.contains(track.instrument))
		return "a known instrument, found \"" + track.instrument + "\"";
	// Written this way round, it also catches a step that is not a number.
	if (!(track.step > 0))
		return "a step above 0";
	if (ReadNotes(track.notes, notes, wrong) < 0)
		return "a note like F#4, found \"" + wrong + "\"";
	if (track.rounds.find_first_not_of("x.") != std::string::npos)
		return "rounds like x..x, found \"" + track.rounds + "\"";
	return notes.empty() ? "expected at least one note" : "";
}

SoundBook ReadSoundBook() {
	ContentFile file("sounds.json");
	SoundBook book = file.Read<SoundBook>();
	for (const auto& [name, score] : book.sounds)
		for (size_t i = 0; i < score.tracks.size(); ++i) {
			const std::string mistake = FindMistake(score.tracks[i], book.instruments);
			file.Expect(mistake.empty(), fmt::format("sounds.{}.tracks[{}]", name, i), mistake);
		}
	return book;
}
static const LaterContent later{[] { ReadSoundBook(); }};

// ---- Sounding ----

using Frame = SoundFrame;
// The sound under construction, as long as what was added to it.
using Tape = std::vector<Frame>;

// Adds to what is there, so notes may overlap; the tape grows where it is too short.
static void Add(Tape& tape, size_t frame, const std::vector<float>& sound, Frame side) {
	if (tape.size() < frame + sound.size())
		tape.resize(frame + sound.size());
	for (const float value : sound) {
		tape[frame][0] += value * side[0];
		tape[frame++][1] += value * side[1];
	}
}

static Frame Panned(float pan) {
	// A quarter circle keeps the power even: -1 gives (1, 0), and 0 gives about 0.71 on both
	// sides. The clamp matters, as the width of an instrument can push pan past the edge.
	const float angle = (std::clamp(pan, -1.f, 1.f) + 1) * float(std::numbers::pi) / 4;
	return {std::cos(angle), std::sin(angle)};
}

// Pitch and loudness are worked out once for each short block and move evenly within it.
static void AddNote(Tape& tape, const SoundInstrument& instrument, const SoundNote& note, float pan, float level,
					double startSeconds, float seconds) {
	static constexpr size_t block = 32;
	const auto pitchAt = [&](float t) {
		// A slide takes the written length and then stays on its last pitch during the release.
		const float slide = note.from == note.to ? 0 : std::min(t / seconds, 1.f);
		// The vibrato grows over the first third of a second.
		const float sway = instrument.vibrato * float(std::sin(turn * 5 * t)) * std::min(t * 3, 1.f);
		return 440 * std::exp2((note.from + (note.to - note.from) * slide + sway) / 12);
	};
	// Long bars and strings ring longer.
	const float ring = instrument.decay * std::pow(440 / pitchAt(0), 0.35f);
	// Without sustain the written length doesn't matter here: the note lasts as long as it rings,
	// about 0.78 of the decay one octave above A4, but at least twice the attack.
	const float end = instrument.sustain > 0 ? seconds + instrument.release : std::max(ring, instrument.attack * 2);
	const float release = instrument.sustain > 0 ? instrument.release : std::min(0.05f, end / 2);
	const auto loudnessAt = [&](float t, float decay) {
		const float rise = std::min(t / std::max(instrument.attack, 0.001f), 1.f);
		const float fall = std::clamp((end - t) / release, 0.f, 1.f);
		// e to the -6.9 is about 0.001, so after the ring time a thousandth is left.
		const float fading = std::exp(-6.9f * t / (ring * std::max(decay, 0.01f)));
		return rise * rise * (3 - 2 * rise) * fall * fall * (3 - 2 * fall) *
			   (instrument.sustain + (1 - instrument.sustain) * fading);
	};

	// One block more than fits, so that the fall to silence is not cut off at the end.
	const size_t start = size_t(startSeconds * rate), count = size_t(end * rate) / block + 1;
	// What comes from the left and from the right of the instrument; a narrow one needs only the first.
	std::array<std::vector<float>, 2> sound{std::vector<float>(count * block),
											std::vector<float>(instrument.width > 0 ? count * block : 0)};

	for (size_t p = 0; p < instrument.partials.size(); ++p) {
		const SoundPartial& partial = instrument.partials[p];
		std::vector<float>& side = sound[instrument.width > 0 ? p % 2 : 0];
		double phase = 0;
		float loudness = 0;
		for (size_t b = 0; b < count; ++b) {
			const float t = float(b * block) / rate;
			const double speed = turn * double(pitchAt(t) * partial.ratio) / double(rate);
			const float next = loudnessAt(t + block / rate, partial.decay) * partial.level * level;
			// Above 2.8 a partial comes close to pi, half the sample rate, beyond which it would
			// fold back as a wrong lower tone. Silence ends it only after the attack, since a note
			// also begins silent.
			if (speed > 2.8 || (t > instrument.attack && next < 1e-5f && loudness < 1e-5f))
				break;
			// Sine and cosine are turned by a fixed angle for each frame, which saves a sine call.
			// Starting anew from phase in each block keeps rounding errors from growing.
			float x = float(std::sin(phase)), y = float(std::cos(phase));
			const float turnX = float(std::sin(speed)), turnY = float(std::cos(speed)),
						change = (next - loudness) / block;
			for (float *value = &side[b * block], *last = value + block; value < last; ++value) {
				*value += x * loudness;
				// Held apart because the new y still needs the old x.
				const float turned = x * turnY + y * turnX;
				y = y * turnY - x * turnX;
				x = turned;
				loudness += change;
			}
			phase = std::fmod(phase + speed * block, turn);
		}
	}

	if (instrument.noise > 0) {
		// White noise through a filter that follows the pitch.
		uint32_t chance = uint32_t(start) * 2654435761u + 1;
		// Kept from block to block; starting anew would click.
		float low = 0, band = 0;
		for (size_t b = 0; b < count; ++b) {
			const float t = float(b * block) / rate;
			// The limit of a seventh of the rate keeps cut below 0.87, where the filter stays
			// stable.
			const float cut = 2 * std::sin(float(std::numbers::pi) * std::min(pitchAt(t), rate / 7) / rate);
			const float loudness = loudnessAt(t, 1) * instrument.noise * level;
			const float after = loudnessAt(t + block / rate, 1) * instrument.noise * level;
			for (size_t i = 0; i < block; ++i) {
				chance = chance * 1664525u + 1013904223u;
				// Read as a signed number, the wrapping counter gives values from -1 to 1.
				const float white = float(int32_t(chance)) / 2147483648.f;
				low += cut * band;
				band += cut * (white - low - instrument.noiseWidth * band);
				sound[0][b * block + i] += band * (loudness + (after - loudness) * float(i) / block);
			}
		}
	}
	Add(tape, start, sound[0], Panned(pan - instrument.width));
	Add(tape, start, sound[1], Panned(pan + instrument.width));
}

// Four echoes that feed one another, each a little duller each time.
struct MusicWriter::Room {
	float amount;
	// No two lengths share a factor, so the echoes seldom fall together.
	std::array<std::vector<float>, 4> echoes{std::vector<float>(1557), std::vector<float>(2053), std::vector<float>(2687),
											 std::vector<float>(3251)};
	std::array<float, 4> dull{};
	// Runs on between calls, so that echoes cross from one piece of music into the next.
	size_t clock = 0;

	void Add(Tape& tape, size_t frames) {
		if (amount <= 0)
			return;
		for (size_t i = 0; i < frames; ++i, ++clock) {
			std::array<float, 4> heard;
			for (size_t e = 0; e < 4; ++e) {
				// Reads the oldest value before the loop below overwrites it. Moving only 45
				// percent towards it is what dulls the echo.
				dull[e] += 0.45f * (echoes[e][clock % echoes[e].size()] - dull[e]);
				heard[e] = dull[e];
			}
			// Taking half the sum from each keeps the energy: 1, 0, 0, 0 becomes 0.5, -0.5, -0.5,
			// -0.5. So the factor 0.78 alone makes the echoes die away.
			const float half = (heard[0] + heard[1] + heard[2] + heard[3]) / 2;
			for (size_t e = 0; e < 4; ++e)
				echoes[e][clock % echoes[e].size()] = 0.78f * (heard[e] - half) + tape[i][e % 2];
			// Only after the echoes have taken in the dry sound, or the room would hear its own
			// output.
			tape[i][0] += amount * (heard[0] + heard[2]);
			tape[i][1] += amount * (heard[1] + heard[3]);
		}
	}
};

// ---- Playing a score ----

struct MusicWriter::Part {
	// References, so the score and the instruments must outlive the part.
	const SoundTrack& track;
	const SoundInstrument& instrument;
	std::vector<SoundNote> notes;
	// In seconds.
	double step, start, length;

	// With alive from -1 to 1 a stroke comes 0 to 12 ms late and 12 percent softer or louder.
	// RenderSound passes -1, so its notes start exactly on time.
	void Play(Tape& tape, const SoundNote& note, double at, double alive) const {
		AddNote(tape, instrument, note, track.pan, track.volume * note.level * float(1 + 0.12 * alive),
				at + 0.006 * (1 + alive), float(note.length * step));
	}
};

std::vector<MusicWriter::Part> MusicWriter::Read(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments) {
	// The clamp keeps a beat between 0.06 and 6 seconds, also for a tempo of 0.
	const double beat = 60 / std::clamp(double(score.tempo), 10., 1000.);
	std::vector<Part> parts;
	for (const SoundTrack& track : score.tracks) {
		if (!FindMistake(track, instruments).empty())
			continue;
		std::vector<SoundNote> notes;
		std::string wrong;
		// Rests count towards the length, but the start of the track doesn't.
		const double step = double(track.step) * beat, length = ReadNotes(track.notes, notes, wrong) * step;
		parts.push_back({track, instruments.at(track.instrument), std::move(notes), step, double(track.start) * beat, length});
	}
	return parts;
}

// The parts refer to the members, not to the parameters, which are moved from. Members are built
// in the order of their declaration, so score and instruments must be declared before parts.
MusicWriter::MusicWriter(SoundScore newScore, std::map<std::string, SoundInstrument> newInstruments)
	: score(std::move(newScore)), instruments(std::move(newInstruments)), parts(Read(score, instruments)),
	  room(std::make_unique<Room>(score.room)) {
	for (const Part& part : parts)
		length = std::max(length, part.length);
}
MusicWriter::~MusicWriter() = default;

void MusicWriter::BeginRound() {
	strokes.clear();
	next = 0;
	for (const Part& part : parts) {
		const std::string& rounds = part.track.rounds;
		// With "x..x" round 5 looks at place 1 and rests.
		if (!rounds.empty() && rounds[size_t(round) % rounds.size()] != 'x')
			continue;
		// Half a step of tolerance keeps rounding from adding a repetition at the very end. A part
		// of three 1-second steps in a round of 8 begins at 0, 3 and 6, and its last repetition
		// loses the third note.
		for (double begin = 0; begin < length - part.step / 2; begin += part.length)
			for (const SoundNote& note : part.notes)
				if (const double start = begin + note.start * part.step; start < length - part.step / 2)
					strokes.push_back({round * length + start + part.start, &part, &note});
	}
	// Write stops at the first stroke that is too late, so they must be in order of time.
	std::ranges::stable_sort(strokes, {}, &Stroke::start);
	++round;
}

std::vector<SoundFrame> MusicWriter::Write(size_t frames) {
	// The piece covers from up to but not including to; written moves on between the two.
	const double from = double(written) / double(rate), to = double(written += frames) / double(rate);
	// With a length of 0, rounds would begin for ever without reaching the end of the piece.
	while (length > 0) {
		if (next == strokes.size()) {
			// A round is laid out once its beginning falls into this piece. One in which all parts
			// rest leaves no strokes, and the loop goes on to the next.
			if (round * length >= to)
				break;
			BeginRound();
			continue;
		}
		const auto& [start, part, note] = strokes[next];
		if (start >= to)
			break;
		// No two strokes of a hand are alike.
		part->Play(tape, *note, std::max(start - from, 0.), std::sin(start * 7.3 + double(part - parts.data())));
		++next;
	}
	tape.resize(std::max(tape.size(), frames));
	// Only the finished frames get their echoes; notes of later calls may still be added to the
	// rest.
	room->Add(tape, frames);
	std::vector<SoundFrame> result(tape.begin(), tape.begin() + std::ptrdiff_t(frames));
	for (SoundFrame& frame : result)
		frame = {frame[0] * score.volume, frame[1] * score.volume};
	// Now the front of the tape stands where the next piece begins.
	tape.erase(tape.begin(), tape.begin() + std::ptrdiff_t(frames));
	return result;
}

SoundSamples RenderSound(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments) {
	Tape tape;
	for (const MusicWriter::Part& part : MusicWriter::Read(score, instruments))
		for (const SoundNote& note : part.notes)
			part.Play(tape, note, part.start + note.start * part.step, -1);
	if (score.room > 0)
		tape.resize(tape.size() + size_t(rate * 0.9f));
	MusicWriter::Room{score.room}.Add(tape, tape.size());

	float peak = 0;
	for (const Frame& frame : tape)
		peak = std::max({peak, std::abs(frame[0]), std::abs(frame[1])});
	// The end is cut where it is softer than a two-thousandth of the peak, which also removes
	// unused time for the room.
	while (!tape.empty() && std::max(std::abs(tape.back()[0]), std::abs(tape.back()[1])) < peak * 0.0005f)
		tape.pop_back();

	SoundSamples samples;
	samples.volume = std::clamp(score.volume, 0.f, 1.f);
	samples.frames.reserve(tape.size());
	// A peak of 0.25 gives 131068, so the loudest frame uses the full 16 bits. The wanted loudness
	// travels beside it in samples.volume. Silence has no peak to divide by.
	const float scale = peak > 0 ? 32767 / peak : 0;
	for (const Frame& frame : tape)
		samples.frames.push_back({int16_t(frame[0] * scale), int16_t(frame[1] * scale)});
	return samples;
}
