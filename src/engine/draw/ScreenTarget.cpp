/*
 * Fits the canvas into the window. View finds its rectangle in pixels, and the other two methods
 * derive the canvas height and the place of a mouse point from it.
 */
#include "engine/draw/ScreenTarget.h"

#include <SDL.h>

static constexpr float canvasWidth = 1080, shortest = 16 / 9.f, longest = 21.5f / 9;

Rect ScreenTarget::View() const {
	const Vec2 size = PixelSize(), pixels{std::max(1.f, size.x), std::max(1.f, size.y)};
	// A window of 1600 by 900 is wider than the shortest phone, so the view is 506 by 900 and
	// starts at x 547.
	const Vec2 view{std::round(std::min(pixels.x, pixels.y / shortest)), std::round(std::min(pixels.y, pixels.x * longest))};
	return {std::floor((pixels.x - view.x) / 2), std::floor((pixels.y - view.y) / 2), view.x, view.y};
}

Vec2 ScreenTarget::CanvasSize() const {
	const Rect view = View();
	return {canvasWidth, canvasWidth * view.height / view.width};
}

Vec2 ScreenTarget::ToCanvas(Vec2 point) const {
	// On fine displays, events are told in coarser units than pixels.
	int units = 0, unused = 0;
	if (window)
		SDL_GetWindowSize(window, &units, &unused);
	const float pixelsPerUnit = units > 0 ? PixelSize().x / float(units) : 1;
	const Rect view = View();
	return (point * pixelsPerUnit - Vec2{view.x, view.y}) * (canvasWidth / view.width);
}
