#include "engine/app/GameWindow.h"

#include "engine/app/Input.h"
#include "engine/core/Log.h"

static constexpr float canvasWidth = 1080;
// The phones that the game is made for, from the widest to the longest: height by width.
static constexpr float shortest = 1.5f, longest = 2.2f;
static constexpr double frameSeconds = 1 / 60.0;
static constexpr SDL_FingerID noFinger = -1;

GameWindow::GameWindow() {
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
	SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
	if (SDL_Init(SDL_INIT_VIDEO) != 0) {
		LogError("There is no display to open a window on: {}", SDL_GetError());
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
	SDL_SetWindowMinimumSize(window, 180, 320);
	target = std::make_unique<WindowTarget>(renderer);
}

GameWindow::~GameWindow() {
	target.reset();
	if (renderer)
		SDL_DestroyRenderer(renderer);
	if (window)
		SDL_DestroyWindow(window);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void GameWindow::Run(Engine& engine) {
	SDL_RendererInfo info{};
	SDL_GetRendererInfo(renderer, &info);
	const double ticksPerSecond = double(SDL_GetPerformanceFrequency());
	uint64_t last = SDL_GetPerformanceCounter();
	FitCanvas(engine);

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
		Show(engine.Draw());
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
			FitCanvas(engine);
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
			Input::Press(0, ToCanvas(float(event.button.x), float(event.button.y)));
		break;
	case SDL_MOUSEMOTION:
		Input::Move(0, ToCanvas(float(event.motion.x), float(event.motion.y)));
		break;
	case SDL_MOUSEBUTTONUP:
		if (event.button.button == SDL_BUTTON_LEFT)
			Input::Release(0, ToCanvas(float(event.button.x), float(event.button.y)));
		break;
	case SDL_FINGERDOWN:
	case SDL_FINGERMOTION:
	case SDL_FINGERUP: {
		int width = 0, height = 0;
		SDL_GetWindowSize(window, &width, &height);
		const Vec2 at = ToCanvas(event.tfinger.x * float(width), event.tfinger.y * float(height));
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

void GameWindow::FitCanvas(Engine& engine) {
	int width = 0, height = 0;
	SDL_GetWindowSize(window, &width, &height);
	if (width <= 0 || height <= 0)
		return;
	const float form = float(height) / float(width), used = std::clamp(form, shortest, longest);
	canvasSize = {canvasWidth, std::round(canvasWidth * used)};
	const Vec2 part{std::min(1.f, form / used), std::min(1.f, used / form)};
	area = {(1 - part.x) / 2, (1 - part.y) / 2, part.x, part.y};
	engine.SetCanvasSize(canvasSize);
}

Vec2 GameWindow::ToCanvas(float x, float y) const {
	int width = 0, height = 0;
	SDL_GetWindowSize(window, &width, &height);
	return Vec2{(x / float(width) - area.x) / area.width, (y / float(height) - area.y) / area.height} * canvasSize;
}

void GameWindow::Show(const DrawList& list) {
	showsNow = list.Quads() != shown || list.Clips() != shownClips;
	if (!showsNow)
		return;
	shown = list.Quads();
	shownClips = list.Clips();
	int width = 0, height = 0;
	SDL_GetRendererOutputSize(renderer, &width, &height);
	auto pixels = [](float part, int all) { return int(std::lround(part * float(all))); };
	const SDL_Rect place{pixels(area.x, width), pixels(area.y, height), pixels(area.width, width), pixels(area.height, height)};
	SDL_RenderSetViewport(renderer, nullptr);
	SDL_SetRenderDrawColor(renderer, 24, 20, 28, 255);
	SDL_RenderClear(renderer);
	SDL_RenderSetViewport(renderer, &place);
	target->Draw(list, Color::Hex(0x8fd3ff));
	SDL_RenderPresent(renderer);
}
