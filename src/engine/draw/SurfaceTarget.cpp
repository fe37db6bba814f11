#include "engine/draw/SurfaceTarget.h"

#include "engine/core/Log.h"
#include "engine/core/Parallel.h"

#include <SDL.h>

SurfaceTarget::SurfaceTarget(SDL_Window* window) : ScreenTarget(window) {
	// Or the window's surface would be shown by a graphics driver after all.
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
		static const bool told = (LogError("The window can't be drawn into: {}", SDL_GetError()), true);
		return (void)told;
	}
	const Rect view = View();
	const int left = int(view.x), top = int(view.y), width = int(view.width), height = int(view.height);
	if (frame.Result().width != width || frame.Result().height != height)
		frame = ImageTarget(width, height);
	frame.Draw(list, background);

	const SDL_PixelFormat& format = *surface->format;
	const auto packed = [&format](int r, int g, int b) {
		return uint32_t(r) << format.Rshift | uint32_t(g) << format.Gshift | uint32_t(b) << format.Bshift | format.Amask;
	};
	const uint32_t bar = packed(int(bars.r * 255), int(bars.g * 255), int(bars.b * 255));
	constexpr int rowsAtOnce = 64;
	Parallel(size_t((surface->h + rowsAtOnce - 1) / rowsAtOnce), [&](size_t part) {
		const int from = int(part) * rowsAtOnce;
		for (int y = from; y < std::min(from + rowsAtOnce, surface->h); ++y) {
			auto* out = reinterpret_cast<uint32_t*>(static_cast<char*>(surface->pixels) + y * surface->pitch);
			if (y < top || y >= top + height) {
				std::fill_n(out, surface->w, bar);
				continue;
			}
			std::fill_n(out, left, bar);
			const Pixel* in = &frame.Result().pixels[size_t(y - top) * size_t(width)];
			for (int x = 0; x < width; ++x)
				out[left + x] = packed(in[x].r, in[x].g, in[x].b);
			std::fill(out + left + width, out + surface->w, bar);
		}
	});
	SDL_UpdateWindowSurface(window);
}
