#include "engine/sound/Sound.h"
#include "engine/sound/SoundMixer.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

#include <thread>

// In whole swings, so that neither its end nor its repetition clicks.
static SoundSamples Tone(bool isMusic, float seconds = 0.5f) {
	SoundSamples samples;
	samples.isMusic = isMusic;
	for (int i = 0; i < int(seconds * SoundSamples::rate); ++i)
		samples.frames.push_back({int16_t(10000 * std::sin(i * 2 * M_PI / 126)), 0});
	return samples;
}

struct SoundMixerTest : testing::Test {
	SoundMixer mixer;

	static std::shared_ptr<SoundVoice> Voice(SoundSamples samples) {
		std::promise<SoundSamples> promise;
		const auto voice = std::make_shared<SoundVoice>();
		voice->bus = samples.isMusic ? SoundBus::Music : SoundBus::Effects;
		promise.set_value(std::move(samples));
		voice->rendered = promise.get_future().share();
		return voice;
	}
	// The loudest moment of the left side; the largest jump between two frames is a click.
	float Hear(float seconds) {
		float loudest = 0;
		for (int i = 0; i < int(seconds * 100 + 0.5f); ++i) {
			std::vector<float> output(441 * 2);
			mixer.Mix(output.data(), 441);
			for (size_t j = 0; j < output.size(); j += 2) {
				loudest = std::max(loudest, std::abs(output[j]));
				largestJump = std::max(largestJump, std::abs(output[j] - last));
				last = output[j];
			}
		}
		return loudest;
	}
	float last = 0, largestJump = 0;
};

TEST_F(SoundMixerTest, AnEffectSoundsOnceAndCanBeRestarted) {
	const auto effect = Voice(Tone(false));
	mixer.Start(effect);
	EXPECT_NEAR(Hear(0.3f), 0.305f, 0.01f);
	mixer.Start(effect);
	Hear(0.3f);
	EXPECT_TRUE(mixer.IsPlaying(*effect));
	Hear(0.3f);
	EXPECT_FALSE(mixer.IsPlaying(*effect));
	mixer.Start(effect);
	EXPECT_GT(Hear(0.1f), 0.3f);
	mixer.Stop(*effect, 0);
	Hear(0.02f);
	EXPECT_EQ(Hear(0.1f), 0);
	EXPECT_FALSE(mixer.IsPlaying(*effect));
	EXPECT_LT(largestJump, 0.04f);
}

TEST_F(SoundMixerTest, MutedMusicRunsOn) {
	const auto music = Voice(Tone(true, 10));
	mixer.Start(music);
	Hear(1);
	mixer.SetMuted(SoundBus::Music, true);
	Hear(0.05f);
	EXPECT_EQ(Hear(2), 0);
	const auto effect = Voice(Tone(false));
	mixer.Start(effect);
	EXPECT_GT(Hear(0.1f), 0.3f);
	mixer.Stop(*effect, 0);
	mixer.SetMuted(SoundBus::Music, false);
	EXPECT_NEAR(music->position / SoundSamples::rate, 3.15, 0.01);
	EXPECT_GT(Hear(0.1f), 0.3f);

	Hear(8);
	EXPECT_TRUE(mixer.IsPlaying(*music)) << "music repeats";
	mixer.Stop(*music, 1);
	EXPECT_GT(Hear(0.5f), 0.1f);
	Hear(0.6f);
	EXPECT_FALSE(mixer.IsPlaying(*music));
	EXPECT_LT(largestJump, 0.04f);
}

TEST_F(SoundMixerTest, ManyAtOnceAreNotCutOff) {
	for (int i = 0; i < 8; ++i)
		mixer.Start(Voice(Tone(false)));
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
	EXPECT_TRUE(mixer.IsPlaying(*voice));
	promise.set_value(Tone(false));
	EXPECT_GT(Hear(0.1f), 0.3f);
}

// All written sounds: readable, of a sensible length, without a click at either end, and alive throughout.
TEST(Sound, EverySoundOfTheGameIsWellMade) {
	ContentFile::Mistakes().clear();
	const SoundBook book = ReadSoundBook();
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>{});
	EXPECT_GT(book.sounds.size(), 30u);

	std::map<std::string, std::future<SoundSamples>> rendered;
	for (const auto& [name, score] : book.sounds)
		rendered[name] = std::async(std::launch::async, RenderSound, score, book.instruments);
	for (const auto& [name, score] : book.sounds) {
		const SoundSamples samples = rendered[name].get();
		const auto& frames = samples.frames;
		const float seconds = float(frames.size()) / SoundSamples::rate;
		EXPECT_GT(seconds, score.isMusic ? 25 : 0.1f) << name;
		EXPECT_LT(seconds, score.isMusic ? 60 : 3.5f) << name;

		int loudest = 0, largestJump = 0, quietSince = 0, longestQuiet = 0;
		for (size_t i = 0; i < frames.size(); ++i) {
			const int next = frames[(i + 1) % frames.size()][0];
			loudest = std::max({loudest, std::abs(int(frames[i][0])), std::abs(int(frames[i][1]))});
			largestJump = std::max(largestJump, std::abs(next - frames[i][0]));
			quietSince = std::abs(next) > 300 ? 0 : quietSince + 1;
			longestQuiet = std::max(longestQuiet, quietSince);
		}
		EXPECT_GE(loudest, 32766) << name;
		EXPECT_LT(largestJump, 20000) << name;
		if (score.isMusic) {
			EXPECT_LT(largestJump, 6000) << name;
			EXPECT_LT(longestQuiet, SoundSamples::rate) << name;
		} else {
			EXPECT_LT(std::abs(frames.front()[0]) + std::abs(frames.back()[0]), 100) << name;
		}
	}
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
	music.Restart();
	EXPECT_FALSE(music.IsPlaying());
}

// As when the display goes away: exit() comes from far below, and nobody has closed the device.
TEST(Sound, EndsWithTheProgram) {
	GTEST_FLAG_SET(death_test_style, "threadsafe");
	EXPECT_EXIT({
		Sound::Open();
		for (const char* name : {"merge", "island", "levelup"})
			Sound::Play(name);
		std::this_thread::sleep_for(std::chrono::milliseconds(50));
		std::exit(3);
	}, testing::ExitedWithCode(3), "");
}
