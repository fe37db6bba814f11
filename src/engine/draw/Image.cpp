/*
 * Reads SVG drawings, writes PNG files and finds out where a picture covers its place. Cover::Of
 * lays a grid over the place, marks in seen the fields with any visible pixel, and keeps in solid
 * the largest rectangle of wholly opaque ones.
 */
#include "engine/draw/Image.h"

#include "engine/core/Log.h"

#include <SDL_image.h>

Image Image::ReadDrawing(const std::filesystem::path& file, int height) {
	SDL_RWops* source = std::filesystem::exists(file) ? SDL_RWFromFile(file.c_str(), "rb") : nullptr;
	// Width 0 lets it follow from the height and the drawing's proportions.
	SDL_Surface* drawn = source ? IMG_LoadSizedSVG_RW(source, 0, height) : nullptr;
	if (source)
		SDL_RWclose(source);
	if (!drawn)
		return {};
	SDL_Surface* colored = SDL_ConvertSurfaceFormat(drawn, SDL_PIXELFORMAT_RGBA32, 0);
	Image image(colored->w, colored->h);
	// Row by row, as the surface's rows may be longer than their pixels.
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

Cover Cover::Of(const Image& image, int placeWidth, int placeHeight) {
	const auto edge = [](int field, int length) { return field * length / grid; };
	// At least one pixel, so that in a place smaller than the grid no field is empty.
	const auto nextEdge = [edge](int field, int length) { return std::max(edge(field, length) + 1, edge(field + 1, length)); };
	Cover cover;
	// How many solid fields stand over one another, up to this row.
	std::array<int, grid> heights{};
	int largest = 0;
	for (int row = 0; row < grid; ++row) {
		for (int column = 0; column < grid; ++column) {
			uint8_t least = 255, most = 0;
			for (int y = edge(row, placeHeight); y < nextEdge(row, placeHeight) && (least > 0 || most == 0); ++y)
				for (int x = edge(column, placeWidth); x < nextEdge(column, placeWidth); ++x) {
					// What the image doesn't reach counts as clear.
					const uint8_t alpha = x < image.width && y < image.height ? image.At(x, y).a : uint8_t(0);
					least = std::min(least, alpha);
					most = std::max(most, alpha);
				}
			heights[size_t(column)] = least == 255 ? heights[size_t(column)] + 1 : 0;
			cover.seen[size_t(row)] |= uint32_t(most > 0) << column;
		}
		// Tries all spans of columns whose rectangle ends in this row; the lowest column limits
		// the height. Heights 2, 3, 1 give 2 fields, then 2 × 2 = 4, then 3 × 1 = 3, so 4 wins.
		for (int first = 0; first < grid; ++first)
			for (int last = first, height = grid; last < grid && (height = std::min(height, heights[size_t(last)])) > 0; ++last)
				if (const int size = (last + 1 - first) * height; size > largest) {
					largest = size;
					cover.solid = Rect{float(first), float(row + 1 - height), float(last + 1 - first), float(height)};
				}
	}
	cover.solid = {cover.solid.x / grid, cover.solid.y / grid, cover.solid.width / grid, cover.solid.height / grid};
	return cover;
}
