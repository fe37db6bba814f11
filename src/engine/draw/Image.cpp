#include "engine/draw/Image.h"

#include "engine/core/Log.h"

#include <SDL_image.h>

Image Image::ReadDrawing(const std::filesystem::path& file, int height) {
	SDL_RWops* source = std::filesystem::exists(file) ? SDL_RWFromFile(file.c_str(), "rb") : nullptr;
	SDL_Surface* drawn = source ? IMG_LoadSizedSVG_RW(source, 0, height) : nullptr;
	if (source)
		SDL_RWclose(source);
	if (!drawn)
		return {};
	SDL_Surface* colored = SDL_ConvertSurfaceFormat(drawn, SDL_PIXELFORMAT_RGBA32, 0);
	Image image(colored->w, colored->h);
	for (int y = 0; y < image.height; ++y)
		std::copy_n(reinterpret_cast<const Pixel*>(static_cast<char*>(colored->pixels) + y * colored->pitch), image.width, &image.At(0, y));
	SDL_FreeSurface(colored);
	SDL_FreeSurface(drawn);
	return image;
}

bool Image::SavePng(const std::filesystem::path& file) const {
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(pixels.data()), width, height, 32,
															  width * 4, SDL_PIXELFORMAT_RGBA32);
	const bool saved = surface && IMG_SavePNG(surface, file.c_str()) == 0;
	if (!saved)
		LogError("The picture {} could not be written: {}", file.string(), SDL_GetError());
	SDL_FreeSurface(surface);
	return saved;
}
