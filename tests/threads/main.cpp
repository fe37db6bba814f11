// What runs on several threads, under the thread sanitizer, which can't be joined with the others. It ends the program with
// an error where two threads are not in order.
#include "engine/core/Parallel.h"
#include "engine/sound/SoundMixer.h"

#include <atomic>
#include <iostream>
#include <thread>

// Short tasks one after the other: the helpers are always about to begin or to end.
static bool WorksTogether() {
	for (size_t round = 0; round < 20'000; ++round) {
		std::vector<size_t> done(2 + round % 30);
		Parallel(done.size(), [&](size_t i) { done[i] = i + round; });
		for (size_t i = 0; i < done.size(); ++i)
			if (done[i] != i + round)
				return false;
	}
	return true;
}

// The sound device mixes while sounds are rendered, begin and end.
static bool SoundsTogether() {
	SoundMixer mixer;
	std::atomic<bool> isOpen = true;
	std::atomic<int> heard = 0;
	std::thread device([&] {
		while (isOpen) {
			std::array<float, 1024> output;
			mixer.Mix(output.data(), output.size() / 2);
			heard += std::ranges::any_of(output, [](float value) { return value != 0; });
		}
	});
	const std::map<std::string, SoundInstrument> instruments{{"bell", {.partials = {{}}}}};
	const SoundScore piece{.isMusic = true, .tracks = {{.instrument = "bell", .notes = "C5 E5", .step = 0.1f}}};
	for (int i = 0; i < 100 || (heard == 0 && i < 10'000); ++i) {
		// One piece after the other begins, and few are heard to their end.
		const auto music = std::make_shared<SoundVoice>();
		music->music = std::make_shared<MusicStream>(piece, instruments);
		music->bus = SoundBus::Music;
		mixer.Start(music);
		std::packaged_task<SoundSamples()> render([&] {
			return RenderSound({.tracks = {{.instrument = "bell", .notes = "C5", .step = 0.1f}}}, instruments);
		});
		const auto voice = std::make_shared<SoundVoice>();
		voice->rendered = render.get_future().share();
		mixer.Start(voice);
		std::thread renderer(std::move(render));
		mixer.SetMuted(SoundBus::Effects, i % 8 == 7);
		if (i % 3 == 0)
			mixer.Stop(*voice, 0);
		renderer.join();
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
		mixer.Stop(*music, 0.01f);
		if (!mixer.IsPlaying(*voice))
			mixer.Clear();
	}
	isOpen = false;
	device.join();
	return heard > 0;
}

int main() {
	const bool isGood = WorksTogether() && SoundsTogether();
	std::cout << (isGood ? "All threads work together.\n" : "What was done on several threads is wrong.\n");
	return isGood ? 0 : 1;
}
