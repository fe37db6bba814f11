// A picture in memory, as the program draws it before it goes into the atlas, and as tests save it.
#pragma once

#include "engine/core/Vec.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <vector>

struct Pixel {
	uint8_t r = 0, g = 0, b = 0, a = 0;
	bool operator==(const Pixel&) const = default;
	// How bright it looks without its colour.
	uint8_t Light() const { return uint8_t((r * 77 + g * 150 + b * 29) >> 8); }
};

struct Image {
	int width = 0, height = 0;
	std::vector<Pixel> pixels;

	Image() = default;
	Image(int width, int height) : width(width), height(height), pixels(size_t(width) * size_t(height)) {}

	Pixel& At(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
	const Pixel& At(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }

	// An SVG drawing of that height. Empty if there is no such file, or it can't be read.
	static Image ReadDrawing(const std::filesystem::path& file, int height);
	// Failure is logged and answered with false.
	bool SavePng(const std::filesystem::path& file) const;
};

// What a picture hides and what it leaves free, as exact as a coarse grid tells.
struct Cover {
	static constexpr int grid = 32;
	// The largest part of it, from 0 to 1, that lets nothing through.
	Rect solid{};
	// In each row of the grid, a bit for each column where anything is seen.
	std::array<uint32_t, grid> seen{};

	// Of an image at the top left of a place of that size.
	static Cover Of(const Image& image, int width, int height);
};
