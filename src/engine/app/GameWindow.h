// The window on the screen. It has the shape of a phone as far as the desktop allows it, with bars at the sides where it
// doesn't; the mouse is a finger, Escape the back key, and a hidden window is an application in the background.
#pragma once

#include "engine/app/Engine.h"
#include "engine/draw/ScreenTarget.h"

#include <SDL.h>

class GameWindow {
public:
	GameWindow();
	~GameWindow();
	GameWindow(const GameWindow&) = delete;

	// False if there is no display; the reason has been logged.
	bool IsOpen() const { return target != nullptr; }

	// A plain message box of the desktop, for when the game can't begin. It is logged, too.
	void Tell(const std::string& message);

	// Drives the engine until the window is closed or the game asks to end. While nobody touches it and all that moves is
	// clouds and the like, it draws 30 frames a second.
	void Run(Engine& engine);

private:
	void OpenRenderer();
	void Handle(const SDL_Event& event, Engine& engine);
	// Passes over a frame that looks like the one before.
	void Show(const DrawList& list, Color background);
	int FingerNumber(SDL_FingerID id);

	SDL_Window* window = nullptr;
	// None without a graphics chip.
	SDL_Renderer* renderer = nullptr;
	std::unique_ptr<ScreenTarget> target;
	std::vector<SDL_FingerID> fingers;
	bool closed = false, showsNow = false, kept = false;
	uint64_t lastInput = 0;
	std::vector<DrawQuad> shown;
	std::vector<Rect> shownClips;
};
