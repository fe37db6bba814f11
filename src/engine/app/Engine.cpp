/*
 * Starts, steps and ends the parts that the game runs on. Most of their state is global, not in
 * the Engine object: the constructor opens settings and sound, Frame moves clock, input and scenes
 * on, and the destructor puts the globals back, so that another engine can follow in the same
 * process. They must therefore follow one another, not overlap.
 */
#include "engine/app/Engine.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/RunEnd.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Drawable.h"
#include "engine/sound/Sound.h"
#include "engine/store/Assets.h"
#include "engine/store/StoredSettings.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiEvents.h"

static bool quitRequested = false;
static std::filesystem::path dataFolder;

Engine::Engine(EngineOptions options) {
	dataFolder = options.dataFolder;
	SetCanvasSize(options.canvasSize);
	StoredSettings::OpenMain(dataFolder / "settings.db");
	if (!options.silent)
		Sound::Open();
}

Engine::~Engine() {
	// The scenes go first, while settings and sound are still open for objects that use them as
	// they end.
	scenes.Clear();
	RunEnd::Call();
	Sound::Close();
	StoredSettings::CloseMain();
	StandIn::Clear();
	Assets::Clear();
	UiEvents::Reset();
	Input::Reset();
	Clock::Reset();
	Random::Expect({});
	BoardCamera::Main() = {};
	// Left true, it would end the loop of the next engine before its first frame.
	quitRequested = false;
}

void Engine::Frame(float seconds) {
	if (paused)
		return;
	seconds = std::min(seconds, 0.1f);
	Clock::Frame(seconds);
	Input::BeginFrame();
	StandIn::Frame(seconds);
	scenes.Frame(seconds, UiEvents::Frame);
	StoredSettings::Main().Flush();
}

const DrawList& Engine::Draw() {
	drawList.Clear(CanvasSize());
	Drawable::DrawBoard(drawList);
	Canvas::DrawAll(drawList);
	drawList.Sort();
	return drawList;
}

Vec2 Engine::CanvasSize() const { return BoardCamera::Main().canvasSize; }
void Engine::SetCanvasSize(Vec2 size) { BoardCamera::Main().canvasSize = size; }

void Engine::Pause(bool nowPaused) {
	// Showing a window can be told twice, as shown and as restored; the second call changes
	// nothing.
	if (paused == nowPaused)
		return;
	paused = nowPaused;
	Input::CancelTouches();
	Sound::SetPaused(paused);
	scenes.Pause(paused);
	StoredSettings::Main().Flush();
}

void Engine::Quit() {
	scenes.Quit();
	StoredSettings::Main().Flush();
}

void Engine::RequestQuit() { quitRequested = true; }
bool Engine::QuitRequested() { return quitRequested; }
const std::filesystem::path& Engine::DataFolder() { return dataFolder; }
