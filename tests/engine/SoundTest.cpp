/*
 * Checks sound from the mixer up to playing by name. The mixer tests fill blocks of output
 * themselves, without a device, and measure the loudest value and the largest jump between
 * neighbouring frames. Other tests render the written sounds and pieces of music and hold them to
 * limits for length, loudness and clicks. The last ones open the device and check what remains of
 * a voice once it is closed or the program exits.
 */
#include "engine/sound/Sound.h"
#include "engine/sound/SoundMixer.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

#include <thread>

// In whole swings, so that neither its end nor its repetition clicks.
static SoundSamples Tone() {
	// A swing takes 126 frames. At 44100 frames a second, half a second is 22050 frames, which is
	// 175 swings.
	SoundSamples samples;
	for (int i = 0; i < SoundSamples::rate / 2; ++i)
		samples.frames.push_back({int16_t(10000 * std::sin(i * 2 * M_PI / 126)), 0});
	return samples;
}

struct SoundMixerTest : testing::Test {
	SoundMixer mixer;

	static std::shared_ptr<SoundVoice> Voice(SoundSamples samples) {
		// The promise is kept before the voice is handed out, so its samples are ready when the
		// mixer first asks.
		std::promise<SoundSamples> promise;
		const auto voice = std::make_shared<SoundVoice>();
		promise.set_value(std::move(samples));
		voice->rendered = promise.get_future().share();
		return voice;
	}
	// The loudest moment of the left side; the largest jump between two frames is a click.
	float Hear(float seconds) {
		float loudest = 0;
		// A block of 441 frames is a hundredth of a second. Adding 0.5 rounds to the nearest
		// count, as a product such as 0.3f * 100 may come out just below a whole number.
		for (int i = 0; i < int(seconds * 100 + 0.5f); ++i) {
			std::vector<float> output(441 * 2);
			mixer.Mix(output.data(), 441);
			for (size_t j = 0; j < output.size(); j += 2) {
				loudest = std::max(loudest, std::abs(output[j]));
				// last is a member, so a click between two blocks, or between two calls of Hear,
				// is found as well.
				largestJump = std::max(largestJump, std::abs(output[j] - last));
				last = output[j];
			}
		}
		return loudest;
	}
	float last = 0, largestJump = 0;
};

TEST_F(SoundMixerTest, AnEffectSoundsOnceAndCanBeRestarted) {
	const auto effect = Voice(Tone());
	mixer.Start(effect);
	// The tone peaks at 10000 of 32768, which is 0.305.
	EXPECT_NEAR(Hear(0.3f), 0.305f, 0.01f);
	// The tone lasts 0.5 s and has played for 0.3 s. Started anew, it still plays after 0.3 s more
	// and is over after 0.6 s; had it run on, it would have ended before the first check.
	mixer.Start(effect);
	Hear(0.3f);
	EXPECT_TRUE(mixer.IsPlaying(*effect));
	Hear(0.3f);
	EXPECT_FALSE(mixer.IsPlaying(*effect));
	mixer.Start(effect);
	EXPECT_GT(Hear(0.1f), 0.3f);
	mixer.Stop(*effect, 0);
	// Even with a fade of 0 the voice may take a moment to die down, as cutting it off would be a
	// jump. The 0.02 s are not judged for loudness, only for jumps.
	Hear(0.02f);
	EXPECT_EQ(Hear(0.1f), 0);
	EXPECT_FALSE(mixer.IsPlaying(*effect));
	EXPECT_LT(largestJump, 0.04f);
}

// Two seconds of a hum and two of silence, for ever.
TEST_F(SoundMixerTest, MutedMusicRunsOn) {
	const std::map<std::string, SoundInstrument> instruments{{"hum", {.partials = {{}}, .sustain = 1}}};
	const auto music = std::make_shared<SoundVoice>();
	music->bus = SoundBus::Music;
	music->music = std::make_shared<MusicStream>(
			SoundScore{.volume = 0.4f, .isMusic = true, .room = 0, .tracks = {{.instrument = "hum", .notes = "A3 - . ."}}}, instruments);
	// Faster than any device: nothing may be missed.
	const auto hear = [&](float seconds) {
		float loudest = 0;
		for (int i = 0; i < int(seconds * 10 + 0.5f); ++i) {
			// Waits until the next 4410 frames, a tenth of a second, are written, and then takes
			// exactly that many.
			while (!music->music->IsWritten(4410))
				std::this_thread::yield();
			loudest = std::max(loudest, Hear(0.1f));
		}
		return loudest;
	};
	mixer.Start(music);
	EXPECT_GT(hear(1), 0.1f);
	mixer.SetMuted(SoundBus::Music, true);
	// The fade is passed over here. The silence is measured from 1.1 s to 1.9 s, while the hum
	// would still be heard until 2 s.
	hear(0.1f);
	EXPECT_EQ(hear(0.8f), 0);
	mixer.SetMuted(SoundBus::Music, false);
	// Passes over the time from 1.9 s to 2.2 s, in which the hum comes to its end. The silence
	// then lasts until 4 s, and the last check covers 3.8 s to 4.8 s. Had the mute halted the
	// music, the rest of the hum would be heard here.
	hear(0.3f);
	EXPECT_EQ(hear(1.6f), 0) << "it was silent in time";
	EXPECT_GT(hear(1), 0.1f) << "and begins again";
	mixer.Stop(*music, 0.5f);
	hear(0.6f);
	EXPECT_FALSE(mixer.IsPlaying(*music));
	EXPECT_LT(largestJump, 0.04f);
}

TEST_F(SoundMixerTest, ManyAtOnceAreNotCutOff) {
	for (int i = 0; i < 8; ++i)
		mixer.Start(Voice(Tone()));
	// Eight tones in step would add up to 8 * 0.305 = 2.44. The mixer has to bring that down below
	// 1 without making it quiet.
	const float loudest = Hear(0.2f);
	EXPECT_GT(loudest, 0.9f);
	EXPECT_LE(loudest, 1);
}

TEST_F(SoundMixerTest, AVoiceWaitsForItsSamples) {
	std::promise<SoundSamples> promise;
	const auto voice = std::make_shared<SoundVoice>();
	voice->rendered = promise.get_future().share();
	mixer.Start(voice);
	EXPECT_EQ(Hear(1), 0);
	// A second without samples must not use up the voice or end it: the tone is heard once the
	// promise is kept.
	EXPECT_TRUE(mixer.IsPlaying(*voice));
	promise.set_value(Tone());
	EXPECT_GT(Hear(0.1f), 0.3f);
}

// All written sounds: readable, of a sensible length, and without a click at either end.
TEST(Sound, EverySoundOfTheGameIsWellMade) {
	// The list of mistakes is shared, so what earlier tests left in it has to go before the book
	// is read.
	ContentFile::Mistakes().clear();
	const SoundBook book = ReadSoundBook();
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>{});
	EXPECT_GT(book.sounds.size(), 30u);

	for (const auto& [name, score] : book.sounds) {
		if (score.isMusic)
			continue;
		const SoundSamples samples = RenderSound(score, book.instruments);
		const auto& frames = samples.frames;
		const float seconds = float(frames.size()) / SoundSamples::rate;
		EXPECT_GT(seconds, 0.1f) << name;
		EXPECT_LT(seconds, 3.5f) << name;
		int loudest = 0, largestJump = 0;
		for (size_t i = 0; i < frames.size(); ++i) {
			loudest = std::max({loudest, std::abs(int(frames[i][0])), std::abs(int(frames[i][1]))});
			// The remainder joins the last frame to the first, so the step from end to beginning
			// is measured too.
			largestJump = std::max(largestJump, std::abs(frames[(i + 1) % frames.size()][0] - frames[i][0]));
		}
		// A sound is expected to reach full scale, 32767 for 16 bits, give or take one.
		EXPECT_GE(loudest, 32766) << name;
		EXPECT_LT(largestJump, 20000) << name;
		EXPECT_LT(std::abs(frames.front()[0]) + std::abs(frames.back()[0]), 100) << name;
	}
}

// All pieces sound equally loud, never fall silent, and don't click, not even where a new round begins.
TEST(Sound, MusicIsCalm) {
	const SoundBook book = ReadSoundBook();
	for (const auto& [name, score] : book.sounds) {
		if (!score.isMusic)
			continue;
		MusicWriter writer(score, book.instruments);
		EXPECT_GT(writer.Seconds(), 25) << name;
		float last = 0, largestJump = 0, loudest = 0;
		// Writes a second at a time and goes 3 s beyond the length of a round, so that the seam to
		// the next round is among the frames checked.
		for (double second = 0; second < writer.Seconds() + 3; ++second) {
			float inThis = 0;
			for (const SoundFrame& frame : writer.Write(SoundSamples::rate)) {
				inThis = std::max({inThis, std::abs(frame[0]), std::abs(frame[1])});
				largestJump = std::max(largestJump, std::abs(frame[0] - std::exchange(last, frame[0])));
			}
			EXPECT_GT(inThis, 0.02f) << name << " after " << second << " s";
			loudest = std::max(loudest, inThis);
		}
		EXPECT_GT(loudest, 0.2f) << name;
		EXPECT_LT(loudest, 0.5f) << name;
		EXPECT_LT(largestJump, 0.07f) << name;
	}
}

TEST(Sound, ATrackOfMusicRestsInSomeRounds) {
	const std::map<std::string, SoundInstrument> instruments{{"bell", {.partials = {{}}, .decay = 0.2f}}};
	// One letter stands for a round, and the three letters repeat: seven rounds give ".xx.xx.".
	// The short decay keeps a bell from ringing on into a round in which it rests.
	MusicWriter writer({.isMusic = true, .room = 0, .tracks = {{.instrument = "bell", .notes = "C5 .", .rounds = ".xx"}}}, instruments);
	std::string heard;
	for (int round = 0; round < 7; ++round) {
		const auto frames = writer.Write(size_t(writer.Seconds() * SoundSamples::rate));
		heard += std::ranges::any_of(frames, [](SoundFrame frame) { return frame[0] > 0.1f; }) ? 'x' : '.';
	}
	EXPECT_EQ(heard, ".xx.xx.");
}

// A device that plays to nobody: the whole way from a name to a voice.
TEST(Sound, PlaysByName) {
	EXPECT_FALSE(Sound::Play("coin").IsPlaying()) << "before there is a device";
	Sound::Open();
	SoundInstance coin = Sound::Play("coin", 2);
	EXPECT_TRUE(coin.IsPlaying());
	EXPECT_FALSE(Sound::Play("no such sound").IsPlaying());
	SoundInstance music = Sound::Play("dawn");
	Sound::Close();
	EXPECT_FALSE(coin.IsPlaying());
	// An instance may outlast the device. Restarting it then must do nothing.
	music.Restart();
	EXPECT_FALSE(music.IsPlaying());
}

// As when the display goes away: exit() comes from far below, and nobody has closed the device.
TEST(Sound, EndsWithTheProgram) {
	// In this style the child process runs the test program anew instead of going on from a bare
	// fork, which suits a test that starts threads.
	GTEST_FLAG_SET(death_test_style, "threadsafe");
	EXPECT_EXIT({
		Sound::Open();
		for (const char* name : {"merge", "island", "levelup"})
			Sound::Play(name);
		std::this_thread::sleep_for(std::chrono::milliseconds(50));
		std::exit(3);
	}, testing::ExitedWithCode(3), "");
}
