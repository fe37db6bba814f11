#include "engine/app/Engine.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"

static bool quitRequested = false;
static std::filesystem::path dataFolder;

Engine::Engine(EngineOptions options) : options(std::move(options)) { dataFolder = this->options.dataFolder; }

Engine::~Engine() {
	Input::Reset();
	Clock::Reset();
	Random::Expect({});
	quitRequested = false;
}

void Engine::Frame(float seconds) {
	if (paused)
		return;
	seconds = std::min(seconds, 0.1f);
	Clock::Frame(seconds);
	Input::BeginFrame();
	scenes.Frame(seconds, [] {});
}

void Engine::SetCanvasSize(Vec2 size) {
	options.canvasSize = size;
}

void Engine::Pause(bool nowPaused) {
	if (paused == nowPaused)
		return;
	paused = nowPaused;
	Input::CancelTouches();
	scenes.Pause(paused);
}

void Engine::Quit() {
	scenes.Quit();
}

void Engine::RequestQuit() { quitRequested = true; }
bool Engine::QuitRequested() { return quitRequested; }
const std::filesystem::path& Engine::DataFolder() { return dataFolder; }
