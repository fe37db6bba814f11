// Draws into the game's window. The canvas stands in its middle, always 1080 units wide, as tall as the window allows
// between a short and a very long phone; bars in the colour of the sky fill the rest.
#pragma once

#include "engine/draw/Atlas.h"

struct SDL_Window;

class ScreenTarget : public DrawTarget {
public:
	Color bars = Color::Hex(0xa8dafa);

	// For the window as it is now.
	Vec2 CanvasSize() const;
	// Where a point of the window, as mouse events give it, lies on the canvas.
	Vec2 ToCanvas(Vec2 windowPoint) const;
	// Drawing waits for the display, which sets the pace.
	virtual bool IsPaced() const { return false; }
	// How many pixels of a picture it may need for a canvas unit.
	virtual float Fineness() const { return Atlas::whole; }
	// The window was covered, resized or moved: nothing of the last frame can be relied on.
	virtual void ForgetLastFrame() {}

protected:
	explicit ScreenTarget(SDL_Window* window) : window(window) {}

	// Of the window, in pixels.
	virtual Vec2 PixelSize() const = 0;
	// The canvas in these pixels.
	Rect View() const;

	SDL_Window* const window;
};
