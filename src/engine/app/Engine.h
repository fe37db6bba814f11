// The running machine under the game: it owns the scene tree, the stored settings, sound and drawing, and drives one
// frame after the other. The window's loop calls Frame at the display's pace; tests and the game without a window call it
// as fast as they like.
//
// Order of a frame: touches, user interface events, scene tree, stored settings written, draw list filled.
#pragma once

#include "engine/core/SceneTree.h"
#include "engine/draw/DrawList.h"

#include <filesystem>

struct EngineOptions {
	// Saved data lives here.
	std::filesystem::path dataFolder;
	Vec2 canvasSize{1080, 1920};
	bool silent = false;
};

class Engine {
public:
	explicit Engine(EngineOptions options);
	~Engine();

	SceneTree scenes;

	// One step of the game; seconds are cut to 0.1 after a stall.
	void Frame(float seconds);
	// Fills and sorts the draw list for the present state.
	const DrawList& Draw();

	void SetCanvasSize(Vec2 size);
	void Pause(bool paused);
	void Quit();
	// Someone asked the application to end.
	static void RequestQuit();
	static bool QuitRequested();
};
