/*
 * Draws frames without a renderer: an ImageTarget paints the changed areas in memory, and Draw
 * copies them into the window's SDL surface, converted to its pixel format. The pointer and size
 * of the surface are remembered between calls; if one differs, the frame and the bars around the
 * view start anew.
 */
#include "engine/draw/SurfaceTarget.h"

#include "engine/core/Log.h"

#include <SDL.h>

#include <string_view>

using namespace std::literals;

SurfaceTarget::SurfaceTarget(SDL_Window* window) : ScreenTarget(window) {
	// Or the window's surface would be shown by a graphics driver after all. On Wayland SDL knows no other way.
	if (SDL_GetCurrentVideoDriver() != "wayland"sv)
		SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
}

Vec2 SurfaceTarget::PixelSize() const {
	int width = 1, height = 1;
	SDL_GetWindowSizeInPixels(window, &width, &height);
	return {float(width), float(height)};
}

void SurfaceTarget::Draw(const DrawList& list, Color background) {
	SDL_Surface* surface = SDL_GetWindowSurface(window);
	if (!surface || surface->format->BytesPerPixel != 4) {
		// A static is initialised once, so the error is logged for the first failing frame only.
		static const bool told = (LogError("The window can't be drawn into: {}", SDL_GetError()), true);
		return (void)told;
	}
	const Rect view = View();
	const int left = int(view.x), top = int(view.y), width = int(view.width), height = int(view.height);
	const SDL_PixelFormat& format = *surface->format;
	const auto packed = [&format](int r, int g, int b) {
		// Setting all of Amask makes the pixel opaque; without an alpha channel the mask is 0 and
		// adds nothing.
		return uint32_t(r) << format.Rshift | uint32_t(g) << format.Gshift | uint32_t(b) << format.Bshift | format.Amask;
	};
	const auto rowOf = [surface](int y) { return reinterpret_cast<uint32_t*>(static_cast<char*>(surface->pixels) + y * surface->pitch); };
	// A new surface knows nothing of the frames before.
	const bool isNew = surface->pixels != pixels || surface->w != surfaceWidth || surface->h != surfaceHeight;
	if (isNew) {
		frame = ImageTarget(width, height);
		pixels = surface->pixels;
		surfaceWidth = surface->w;
		surfaceHeight = surface->h;
		for (int y = 0; y < surface->h; ++y)
			std::fill_n(rowOf(y), surface->w, packed(int(bars.r * 255), int(bars.g * 255), int(bars.b * 255)));
	}
	std::vector<SDL_Rect> changed;
	for (const ImageTarget::Area& area : frame.DrawChanges(list, background)) {
		changed.push_back({left + area.left, top + area.top, area.right - area.left, area.bottom - area.top});
		for (int y = area.top; y < area.bottom; ++y) {
			// The frame begins at the view's corner, the surface at the window's, so only the
			// output is shifted by left and top.
			const Pixel* in = &frame.Result().pixels[size_t(y) * size_t(width)];
			uint32_t* out = rowOf(top + y) + left;
			for (int x = area.left; x < area.right; ++x)
				out[x] = packed(in[x].r, in[x].g, in[x].b);
		}
	}
	// The bars lie outside the changed areas, so a new surface must be shown whole.
	if (isNew)
		SDL_UpdateWindowSurface(window);
	else if (!changed.empty())
		SDL_UpdateWindowSurfaceRects(window, changed.data(), int(changed.size()));
}
