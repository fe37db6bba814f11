#include "engine/app/GameWindow.h"

#include "engine/app/Input.h"
#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/Image.h"

#include <cstdlib>
#include <string_view>

using namespace std::literals;

static constexpr double frameSeconds = 1 / 60.0;
static constexpr SDL_FingerID noFinger = -1;

static void SetIcon(SDL_Window* window) {
	Image icon = Image::ReadDrawing(ContentFolder() / "pictures/wendlow.svg", 128);
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 32, icon.width * 4, SDL_PIXELFORMAT_RGBA32);
	SDL_SetWindowIcon(window, surface);
	SDL_FreeSurface(surface);
}

GameWindow::GameWindow() {
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
	SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
	// Without a display, SDL would draw where nobody looks.
	if (SDL_Init(SDL_INIT_VIDEO) != 0 || (!std::getenv("SDL_VIDEODRIVER") && SDL_GetCurrentVideoDriver() == "offscreen"sv)) {
		LogError("There is no display to open a window on. {}", SDL_GetError());
		return;
	}
	SDL_Rect free{0, 0, 1280, 800};
	SDL_GetDisplayUsableBounds(0, &free);
	const int height = free.h * 9 / 10, width = height * 9 / 16;
	window = SDL_CreateWindow("Wendlow", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
							  SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
	if (window)
		renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
	if (!renderer) {
		LogError("The window could not be opened: {}", SDL_GetError());
		return;
	}
	SetIcon(window);
	SDL_SetWindowMinimumSize(window, 180, 320);
	target = std::make_unique<WindowTarget>(renderer);
	// While it was being made, it came and went.
	SDL_PumpEvents();
	SDL_FlushEvent(SDL_WINDOWEVENT);
}

GameWindow::~GameWindow() {
	target.reset();
	if (renderer)
		SDL_DestroyRenderer(renderer);
	if (window)
		SDL_DestroyWindow(window);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void GameWindow::Tell(const std::string& message) {
	LogError("{}", message);
	SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Wendlow", message.c_str(), window);
}

void GameWindow::Run(Engine& engine) {
	SDL_RendererInfo info{};
	SDL_GetRendererInfo(renderer, &info);
	const double ticksPerSecond = double(SDL_GetPerformanceFrequency());
	uint64_t last = SDL_GetPerformanceCounter();
	engine.SetCanvasSize(target->CanvasSize());

	while (!closed && !Engine::QuitRequested()) {
		SDL_Event event;
		if (engine.IsPaused() && SDL_WaitEvent(&event)) {
			Handle(event, engine);
			last = SDL_GetPerformanceCounter();
		}
		while (SDL_PollEvent(&event))
			Handle(event, engine);
		if (engine.IsPaused())
			continue;

		const uint64_t now = SDL_GetPerformanceCounter();
		engine.Frame(float(double(now - std::exchange(last, now)) / ticksPerSecond));
		Show(engine.Draw(), engine.background);
		// The display sets the pace, except where it can't or when nothing new was shown.
		if (showsNow && info.flags & SDL_RENDERER_PRESENTVSYNC)
			continue;
		const double left = frameSeconds - double(SDL_GetPerformanceCounter() - now) / ticksPerSecond;
		if (left > 0)
			SDL_Delay(uint32_t(left * 1000 + 0.5));
	}
	engine.Quit();
}

void GameWindow::Handle(const SDL_Event& event, Engine& engine) {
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
		case SDL_WINDOWEVENT_SIZE_CHANGED:
			engine.SetCanvasSize(target->CanvasSize());
			break;
		}
		shown.clear();
		break;
	case SDL_RENDER_TARGETS_RESET:
	case SDL_RENDER_DEVICE_RESET:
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
		const Vec2 at = target->ToCanvas({event.tfinger.x * float(width), event.tfinger.y * float(height)});
		const int finger = FingerNumber(event.tfinger.fingerId);
		if (event.type == SDL_FINGERDOWN)
			Input::Press(finger, at);
		else if (event.type == SDL_FINGERMOTION)
			Input::Move(finger, at);
		else {
			Input::Release(finger, at);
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
}
