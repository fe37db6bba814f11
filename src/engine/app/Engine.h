// The running machine under the game: it owns the scene tree, the stored settings, sound and drawing, and drives one
// frame after the other. GameWindow calls Frame at the display's pace; tests and the game without a window call it as
// fast as they like, through HeadlessGame. When it ends, all that
// is global below it is as new.
//
// Order of a frame: touches, answers from services, the scene tree with the user interface events, stored settings
// written. Then the draw list is filled.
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
	Engine(const Engine&) = delete;

	SceneTree scenes;
	// What is seen where nothing is drawn.
	Color background = Color::Hex(0x8fd3ff);

	// One step of the game; seconds are cut to 0.1 after a stall. Nothing moves while paused.
	void Frame(float seconds);
	// Fills and sorts the draw list for the present state.
	const DrawList& Draw();

	void SetCanvasSize(Vec2 size);
	Vec2 CanvasSize() const;
	// The application went to the background (true) or came back.
	void Pause(bool nowPaused);
	bool IsPaused() const { return paused; }
	// Tells all objects that the application ends, and saves. An engine that ends without it was killed.
	void Quit();

	// The game asks the application to end.
	static void RequestQuit();
	static bool QuitRequested();
	// Where the running game keeps its files.
	static const std::filesystem::path& DataFolder();

private:
	DrawList drawList;
	bool paused = false;
};
