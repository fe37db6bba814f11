#include "engine/draw/Image.h"

#include "engine/core/Log.h"

#include <SDL_image.h>

bool Image::SavePng(const std::filesystem::path& file) const {
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(pixels.data()), width, height, 32,
															  width * 4, SDL_PIXELFORMAT_RGBA32);
	const bool saved = surface && IMG_SavePNG(surface, file.c_str()) == 0;
	if (!saved)
		LogError("The picture {} could not be written: {}", file.string(), SDL_GetError());
	SDL_FreeSurface(surface);
	return saved;
}
