/*
 * Joins an SDL window to the engine. The constructor opens the window and picks a target: one on a
 * renderer if there is a real graphics driver, else one on the window's surface. Run then goes
 * round: events pass through Handle to Input and the engine, the engine makes a frame, and Show
 * draws it if it differs from the last one shown. How long Run waits after that depends on the
 * display's pace, on movement and on the last input. Run needs a target, so IsOpen must be true
 * before it is called.
 */
#include "engine/app/GameWindow.h"

#include "engine/app/Input.h"
#include "engine/app/Reminders.h"
#include "engine/core/Clock.h"
#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/core/Pace.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Image.h"
#include "engine/draw/SurfaceTarget.h"
#include "engine/draw/WindowTarget.h"

#include <cstdlib>
#include <cstring>
#include <string_view>

using namespace std::literals;

static constexpr double frameSeconds = 1 / 60.0;
// While nobody touches the game; without a graphics chip each frame is work.
static constexpr double restingSeconds = 1 / 30.0, restingSecondsWithoutChip = 1 / 10.0;
// After a touch, the board still glides and things land.
static constexpr double secondsUntilRest = 1.5;
// By then the board has been seen.
static constexpr double secondsUntilKept = 10;
static constexpr SDL_FingerID noFinger = -1;

static void SetIcon(SDL_Window* window) {
	Image icon = Image::ReadDrawing(ContentFolder() / "pictures/wendlow.svg", 128);
	// The surface only borrows the pixels of icon, which must live until the surface is freed. A
	// row is 4 bytes a pixel, so 512 bytes for a width of 128.
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 32, icon.width * 4, SDL_PIXELFORMAT_RGBA32);
	SDL_SetWindowIcon(window, surface);
	SDL_FreeSurface(surface);
}

GameWindow::GameWindow() {
	// Otherwise SDL tells a touch a second time as a mouse, and one finger would press both as 0
	// and as 1.
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
	// While the mouse is captured, the end of a finger on a touch screen beside it is never told.
	SDL_SetHint(SDL_HINT_MOUSE_AUTO_CAPTURE, "0");
	// The press that brings the window to the front is meant for what lies there.
	SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
	SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
	// Without a display, SDL would draw where nobody looks.
	if (SDL_Init(SDL_INIT_VIDEO) != 0 || (!std::getenv("SDL_VIDEODRIVER") && SDL_GetCurrentVideoDriver() == "offscreen"sv)) {
		LogError("There is no display to open a window on. {}", SDL_GetError());
		return;
	}
	// Stays as it is if the display's bounds can't be had. It would give a window 720 high and 405
	// wide.
	SDL_Rect free{0, 0, 1280, 800};
	SDL_GetDisplayUsableBounds(0, &free);
	const int height = free.h * 9 / 10, width = height * 9 / 16;
	window = SDL_CreateWindow("Wendlow", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
							  SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
	if (!window) {
		LogError("The window could not be opened: {}", SDL_GetError());
		return;
	}
	SetIcon(window);
	SDL_SetWindowMinimumSize(window, 180, 320);
	OpenRenderer();
	if (renderer)
		target = std::make_unique<WindowTarget>(renderer);
	else
		target = std::make_unique<SurfaceTarget>(window);
	// While it was being made, it came and went.
	SDL_PumpEvents();
	// A hidden event left in the queue would pause the engine as soon as Run begins.
	SDL_FlushEvent(SDL_WINDOWEVENT);
}

// A driver that only plays a graphics card is no gain.
void GameWindow::OpenRenderer() {
	const char* wanted = std::getenv("SDL_RENDER_DRIVER");
	// Returning here leaves renderer null, and the constructor then draws on the window's surface.
	// A driver named in the environment is tried without a look at the device files, unless it is
	// the software one.
	if (wanted ? wanted == "software"sv : !std::filesystem::exists("/dev/dri") && !std::filesystem::exists("/dev/nvidiactl"))
		return;
	renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_ACCELERATED);
	using GetString = const char* (*)(unsigned name);
	const auto getString = renderer ? reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString")) : nullptr;
	constexpr unsigned rendererName = 0x1f01;
	const char* name = getString && SDL_GL_GetCurrentContext() ? getString(rendererName) : nullptr;
	// Without an OpenGL context there is no name to judge by, and the renderer stays. It also
	// stays if the environment asked for it, even when it is one of these two.
	if (!name || wanted || !(std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe")))
		return;
	SDL_DestroyRenderer(renderer);
	renderer = nullptr;
}

GameWindow::~GameWindow() {
	// The target was built on the renderer or the window, so it has to go before them.
	target.reset();
	if (renderer)
		SDL_DestroyRenderer(renderer);
	if (window)
		SDL_DestroyWindow(window);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void GameWindow::Tell(const std::string& message) {
	LogError("{}", message);
	// The window may be null here; SDL then shows the box without a parent, so this works even if
	// no window could be opened.
	SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Wendlow", message.c_str(), window);
}

void GameWindow::Run(Engine& engine) {
	const double ticksPerSecond = double(SDL_GetPerformanceFrequency());
	uint64_t last = SDL_GetPerformanceCounter(), lastShow = 0;
	engine.SetCanvasSize(target->CanvasSize());

	while (!closed && !Engine::QuitRequested()) {
		SDL_Event event;
		if (engine.IsPaused()) {
			if (SDL_WaitEventTimeout(&event, 1000))
				Handle(event, engine);
			Reminders::ShowDue();
			// Otherwise the whole pause would count as the length of the next frame.
			last = SDL_GetPerformanceCounter();
		}
		while (SDL_PollEvent(&event))
			Handle(event, engine);
		if (engine.IsPaused())
			continue;

		const uint64_t now = SDL_GetPerformanceCounter();
		// The exchange returns the old time and stores the new one, so each frame covers exactly
		// the time since the one before.
		engine.Frame(float(double(now - std::exchange(last, now)) / ticksPerSecond));
		const auto secondsSince = [&](uint64_t then) { return double(SDL_GetPerformanceCounter() - then) / ticksPerSecond; };
		// While the game hurries, frames are stepped about as fast as they can be, but at most
		// some 30 a second are drawn, as drawing would hold them up.
		if (Clock::RunningTime() < Pace::hurriesUntil && secondsSince(lastShow) < restingSeconds) {
			SDL_Delay(1);
			continue;
		}
		Show(engine.Draw(), engine.background);
		lastShow = SDL_GetPerformanceCounter();
		// Show has just set showsNow. If it drew nothing, the display made nobody wait, and the
		// loop has to wait by itself.
		const bool isPaced = showsNow && target->IsPaced();
		if (!Pace::IsAnythingMoving() && secondsSince(lastInput) > secondsUntilRest) {
			// A touch ends the rest. The display rounds up to its own pace.
			const double left = (renderer ? restingSeconds : restingSecondsWithoutChip) - secondsSince(now) - (isPaced ? 0.004 : 0);
			// If a paced frame took 5 ms with a renderer, 33.3 - 5 - 4 leaves 24 ms. Given null,
			// SDL leaves the event that ends the wait in the queue, where the next round polls it.
			if (left > 0)
				SDL_WaitEventTimeout(nullptr, int(left * 1000 + 0.5));
			continue;
		}
		// The display sets the pace, except where it can't or when nothing new was shown.
		const double left = frameSeconds - secondsSince(now);
		if (!isPaced && left > 0)
			SDL_Delay(uint32_t(left * 1000 + 0.5));
	}
	engine.Quit();
}

void GameWindow::Handle(const SDL_Event& event, Engine& engine) {
	// SDL numbers quit and window events below the keys, so they don't put off the rest; keys,
	// mouse and fingers do.
	if (event.type >= SDL_KEYDOWN)
		lastInput = SDL_GetPerformanceCounter();
	switch (event.type) {
	case SDL_QUIT:
		closed = true;
		break;
	case SDL_WINDOWEVENT:
		switch (event.window.event) {
		case SDL_WINDOWEVENT_MINIMIZED:
		case SDL_WINDOWEVENT_HIDDEN:
			engine.Pause(true);
			break;
		case SDL_WINDOWEVENT_RESTORED:
		case SDL_WINDOWEVENT_SHOWN:
			engine.Pause(false);
			break;
		// Where the button is let go now, nobody will tell.
		case SDL_WINDOWEVENT_FOCUS_LOST:
			Input::CancelTouches();
			break;
		case SDL_WINDOWEVENT_SIZE_CHANGED:
			engine.SetCanvasSize(target->CanvasSize());
			break;
		}
		// After any change of the window its old picture may be gone. With shown empty, the next
		// list that has quads counts as new and is drawn, even if nothing moved.
		target->ForgetLastFrame();
		shown.clear();
		break;
	case SDL_RENDER_TARGETS_RESET:
	case SDL_RENDER_DEVICE_RESET:
		// SDL sends these when the contents of render targets or the textures themselves are lost,
		// so the target is built anew on the same renderer.
		target = std::make_unique<WindowTarget>(renderer);
		shown.clear();
		break;
	case SDL_MOUSEBUTTONDOWN:
		if (event.button.button == SDL_BUTTON_LEFT)
			Input::Press(0, target->ToCanvas({float(event.button.x), float(event.button.y)}));
		break;
	case SDL_MOUSEMOTION:
		Input::Move(0, target->ToCanvas({float(event.motion.x), float(event.motion.y)}));
		break;
	case SDL_MOUSEBUTTONUP:
		if (event.button.button == SDL_BUTTON_LEFT)
			Input::Release(0, target->ToCanvas({float(event.button.x), float(event.button.y)}));
		break;
	case SDL_FINGERDOWN:
	case SDL_FINGERMOTION:
	case SDL_FINGERUP: {
		int width = 0, height = 0;
		SDL_GetWindowSize(window, &width, &height);
		// SDL gives fingers as fractions of the window, from 0 to 1, but the mouse in window
		// units. Half of a width of 405 becomes 202.5, and both then go through the same ToCanvas.
		const Vec2 at = target->ToCanvas({event.tfinger.x * float(width), event.tfinger.y * float(height)});
		const int finger = FingerNumber(event.tfinger.fingerId);
		if (event.type == SDL_FINGERDOWN)
			Input::Press(finger, at);
		else if (event.type == SDL_FINGERMOTION)
			Input::Move(finger, at);
		else {
			Input::Release(finger, at);
			// Frees the number for the next finger. The place stays in the list, so the numbers of
			// fingers still down don't shift.
			fingers[size_t(finger) - 1] = noFinger;
		}
		break;
	}
	case SDL_MOUSEWHEEL:
		Input::TurnWheel(event.wheel.preciseY);
		break;
	case SDL_TEXTINPUT:
		Input::Type(event.text.text);
		break;
	case SDL_KEYDOWN:
		// Text input events don't bring Backspace and Enter, so they are passed on as characters.
		// Held down, these two repeat; the back key counts once.
		if (event.key.keysym.sym == SDLK_BACKSPACE)
			Input::Type("\b");
		else if (event.key.keysym.sym == SDLK_RETURN || event.key.keysym.sym == SDLK_KP_ENTER)
			Input::Type("\n");
		else if ((event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) && !event.key.repeat)
			Input::PressBack();
		break;
	}
}

// Fingers count from 1; the mouse is 0.
int GameWindow::FingerNumber(SDL_FingerID id) {
	// Looks for the finger itself, then for a free place, and only then adds one. If two fingers
	// are 1 and 2 and the first is lifted, the next to come down is 1 while the other is still 2.
	auto place = std::find(fingers.begin(), fingers.end(), id);
	if (place == fingers.end())
		place = std::find(fingers.begin(), fingers.end(), noFinger);
	if (place == fingers.end())
		place = fingers.insert(place, id);
	*place = id;
	return int(place - fingers.begin()) + 1;
}

void GameWindow::Show(const DrawList& list, Color background) {
	showsNow = list.Quads() != shown || list.Clips() != shownClips;
	if (!showsNow)
		return;
	shown = list.Quads();
	shownClips = list.Clips();
	target->Draw(list, background);
	// What lies behind may be seen next.
	Atlas::Prepare(list.Quads(), target->Fineness());
	// Done once for each window, and not while the game still hurries.
	if (!kept && Clock::RunningTime() > secondsUntilKept && Clock::RunningTime() > Pace::hurriesUntil) {
		kept = true;
		Atlas::Keep();
	}
}
