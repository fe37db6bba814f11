/*
 * Runs the engine in a real window and checks what reaches a component. Each test adds a component
 * that watches the frames, then calls window.Run, which returns once something asked the engine to
 * quit. Events are pushed into the SDL queue before that, so they wait there for the first frames.
 * The window has to open, so SDL needs a display to work with.
 */
#include "engine/app/GameWindow.h"
#include "engine/app/Input.h"
#include "engine/core/Tween.h"

#include <gtest/gtest.h>

// Notes what the window reports, and ends the game after a few frames.
struct Witness : Component {
	std::vector<std::string> seen;
	int frames = 0;

	// Touches that merely rest are left out, as they would add a line in each frame. The phase is
	// noted as a number: 0 for a finger that comes, 3 for one that goes.
	void OnFrame() override {
		for (const Touch& touch : Input::Touches())
			if (touch.phase != Touch::Stationary)
				seen.push_back(fmt::format("{} {} at {:.0f}, {:.0f}", touch.finger, int(touch.phase), touch.position.x, touch.position.y));
		if (Input::BackPressed())
			seen.push_back("back");
		if (!Input::Typed().empty())
			seen.push_back(Input::Typed());
		// Four frames leave room for a release that is reported later than its press.
		if (++frames == 4)
			Engine::RequestQuit();
	}
	void OnPause(bool paused) override { seen.push_back(paused ? "pause" : "resume"); }
	void OnQuit() override { seen.push_back("quit"); }
};

TEST(GameWindow, TurnsTheDesktopIntoAPhone) {
	GameWindow window;
	ASSERT_TRUE(window.IsOpen());
	// The process number keeps the folders of test runs at the same time apart.
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-window-{}", getpid());
	Engine engine({folder, {1080, 1920}, true});
	Witness* witness = nullptr;
	NewObject("Witness", [&](SceneObject& object) { witness = object.AddComponent<Witness>(); });

	auto push = [](uint32_t type, auto fill) {
		// Fields that fill leaves alone stay zero, which is why the mouse press below lands at 0,
		// 0.
		SDL_Event event{};
		event.type = type;
		fill(event);
		SDL_PushEvent(&event);
	};
	auto finger = [&](uint32_t type, SDL_FingerID id, float x) {
		// SDL tells finger positions as parts of the window from 0 to 1, so 0.5 becomes 540 on a
		// canvas 1080 wide.
		push(type, [=](SDL_Event& e) { e.tfinger.fingerId = id, e.tfinger.x = x, e.tfinger.y = 0.5f; });
	};
	push(SDL_WINDOWEVENT, [](SDL_Event& e) { e.window.event = SDL_WINDOWEVENT_MINIMIZED; });
	push(SDL_WINDOWEVENT, [](SDL_Event& e) { e.window.event = SDL_WINDOWEVENT_RESTORED; });
	finger(SDL_FINGERDOWN, 771, 0.5f);
	// Fingers get small numbers in the order they come: 771 becomes 1 and 772 becomes 2, while 0
	// is the mouse.
	finger(SDL_FINGERDOWN, 772, 1);
	finger(SDL_FINGERUP, 771, 0.5f);
	push(SDL_KEYDOWN, [](SDL_Event& e) { e.key.keysym.sym = SDLK_ESCAPE; });
	push(SDL_TEXTINPUT, [](SDL_Event& e) { e.text.text[0] = 'W'; });
	push(SDL_MOUSEBUTTONDOWN, [](SDL_Event& e) { e.button.button = SDL_BUTTON_LEFT; });
	window.Run(engine);

	const float middle = engine.CanvasSize().y / 2;
	// Finger 1 came and went before the first frame, so its release is held back and stands after
	// everything else from that frame.
	const std::vector<std::string> expected{
			"pause", "resume", fmt::format("1 0 at 540, {:.0f}", middle), fmt::format("2 0 at 1080, {:.0f}", middle),
			"0 0 at 0, 0", "back", "W", fmt::format("1 3 at 540, {:.0f}", middle), "quit"};
	EXPECT_EQ(witness->seen, expected);
	std::filesystem::remove_all(folder);
}

// Clouds drift over the board, and now and then an icon flies.
TEST(GameWindow, DrawsHalfAsOftenWhileNothingHappens) {
	struct Frames : Component {
		int count = 0;
		void OnFrame() override { ++count; }
	};
	GameWindow window;
	ASSERT_TRUE(window.IsOpen());
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-rest-{}", getpid());
	Engine engine({folder, {1080, 1920}, true});
	Frames* frames = nullptr;
	NewObject("Cloud", [&](SceneObject& object) {
		frames = object.AddComponent<Frames>();
		// A turn that repeats without end is the kind of motion that must not keep the window at
		// full rate.
		TurnTo(object, 360, 1).Repeat();
		After(object, 1, Engine::RequestQuit);
	});
	window.Run(engine);
	EXPECT_GT(frames->count, 0);
	// The game quits after one second. At 60 frames a second half would be 30, and two more are
	// let pass.
	EXPECT_LE(frames->count, 32);
	std::filesystem::remove_all(folder);
}
