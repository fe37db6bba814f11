// Pictures that an earlier run of the game has painted, so that the next start needn't. They lie in one file, which belongs
// to this program, its fonts and the drawings in content/: where any of these has changed it counts for nothing, and what
// is damaged in it is painted again. Two games at once each write a whole file of their own; the last one stays.
#pragma once

#include "engine/core/Vec.h"
#include "engine/draw/Image.h"

#include <array>
#include <memory>
#include <string_view>

class PictureCache {
public:
	// Where a picture stands in a page: itself, and its smaller copies.
	struct Block {
		Pixel* pixels;
		int width, height;
	};
	using Blocks = std::array<Block, 3>;
	struct Painted {
		uint64_t name;
		Blocks blocks;
		Cover cover;
		// Holds the pixels for as long as they are written.
		std::shared_ptr<Pixel[]> page;
	};

	static uint64_t NameOf(std::string_view name) { return std::hash<std::string_view>()(name); }

	// From now on pictures are looked for in that folder. Before, as in tests, nothing is read or written.
	static void Open(const std::filesystem::path& folder);
	static bool Has(uint64_t name);
	// Fills the blocks from first to before last, on any thread. False if there is no sound picture of that size.
	static bool Read(uint64_t name, const Blocks& blocks, int first, int last, Cover& cover);
	// Replaces the file, on a thread of its own; once.
	static void Write(std::vector<Painted> pictures);
	// Waits for that, and forgets the folder.
	static void Close();
};
