#include "engine/draw/Atlas.h"

#include "engine/core/Log.h"

#include <cstdlib>

// Pictures stand on multiples of this, with at least as much air between them, so that they don't run into one another
// in the smallest copies.
static constexpr int air = 1 << (Atlas::levels - 1);

// A row of pictures of about the same height.
struct Shelf {
	int page, y, height, used;
};

static std::vector<Atlas::Page> pages;
static std::vector<Shelf> shelves;
static int pageFilled = 0;

const std::vector<Atlas::Page>& Atlas::Pages() {
	return pages;
}

static Shelf& FindShelf(int width, int height) {
	Shelf* best = nullptr;
	for (Shelf& shelf : shelves)
		if (shelf.height >= height && shelf.height <= height * 5 / 4 + air && shelf.used + width <= Atlas::pageSize)
			if (!best || shelf.height < best->height)
				best = &shelf;
	if (best)
		return *best;
	if (pages.empty() || pageFilled + height > Atlas::pageSize) {
		auto* pixels = static_cast<Pixel*>(std::calloc(size_t(Atlas::pageSize) * Atlas::textureHeight, sizeof(Pixel)));
		pages.push_back({{pixels, std::free}, {}});
		pageFilled = 0;
	}
	shelves.push_back({int(pages.size()) - 1, pageFilled, height, 0});
	pageFilled += height;
	return shelves.back();
}

// Fully transparent pixels take the colour of their neighbours, or smooth scaling would draw dark seams.
static void SpreadColor(Pixel* pixels, const Atlas::Place& place) {
	for (int y = place.y; y < place.y + place.height; ++y)
		for (int x = place.x; x < place.x + place.width; ++x) {
			Pixel& pixel = pixels[y * Atlas::pageSize + x];
			if (pixel.a)
				continue;
			int r = 0, g = 0, b = 0, count = 0;
			for (int ny = std::max(y - 1, place.y); ny <= std::min(y + 1, place.y + place.height - 1); ++ny)
				for (int nx = std::max(x - 1, place.x); nx <= std::min(x + 1, place.x + place.width - 1); ++nx)
					if (const Pixel& near = pixels[ny * Atlas::pageSize + nx]; near.a)
						r += near.r, g += near.g, b += near.b, ++count;
			if (count)
				pixel = {uint8_t(r / count), uint8_t(g / count), uint8_t(b / count), 0};
		}
}

static void MakeSmallerCopy(Pixel* pixels, const Atlas::Place& from, const Atlas::Place& to) {
	for (int y = 0; y < to.height; ++y)
		for (int x = 0; x < to.width; ++x) {
			const Pixel* first = &pixels[(from.y + 2 * y) * Atlas::pageSize + from.x + 2 * x];
			int r = 0, g = 0, b = 0, a = 0;
			for (const Pixel* pixel : {first, first + 1, first + Atlas::pageSize, first + Atlas::pageSize + 1})
				r += pixel->r * pixel->a, g += pixel->g * pixel->a, b += pixel->b * pixel->a, a += pixel->a;
			if (a)
				pixels[(to.y + y) * Atlas::pageSize + to.x + x] = {uint8_t(r / a), uint8_t(g / a), uint8_t(b / a),
																   uint8_t((a + 2) / 4)};
		}
}

Picture Atlas::Add(const Image& image, float fineness, float border) {
	auto withAir = [](int length) { return (length + 2 * air + air - 1) / air * air; };
	const int width = withAir(image.width), height = withAir(image.height);
	if (width > pageSize || height > pageSize) {
		LogError("A picture of {} x {} pixels is too large", image.width, image.height);
		return {};
	}
	Shelf& shelf = FindShelf(width, height);
	Page& page = pages[size_t(shelf.page)];
	Pixel* pixels = page.pixels.get();
	const Place place{shelf.used, shelf.y, width, height};
	shelf.used += width;

	const int left = place.x + air, top = place.y + air;
	for (int y = 0; y < image.height; ++y)
		std::copy_n(&image.pixels[size_t(y * image.width)], image.width, &pixels[(top + y) * pageSize + left]);
	SpreadColor(pixels, place);
	for (int level = 1; level < levels; ++level) {
		MakeSmallerCopy(pixels, InTexture(place, level - 1), InTexture(place, level));
		SpreadColor(pixels, InTexture(place, level));
	}
	page.places.push_back(place);

	const Vec2 size{float(image.width), float(image.height)}, from{float(left), float(top)};
	return {shelf.page, from / pageSize, (from + size) / pageSize, size / fineness, border};
}

int Atlas::LevelFor(const DrawQuad& quad, float pixelsPerUnit) {
	const Vec2 right = quad.corners[1] - quad.corners[0], down = quad.corners[3] - quad.corners[0];
	const float shown = std::abs(right.x * down.y - right.y * down.x) * pixelsPerUnit * pixelsPerUnit;
	const Vec2 there = (quad.to - quad.from) * float(pageSize);
	const float finer = there.x * there.y / std::max(shown, 1e-6f);
	return finer > 12 ? 2 : finer > 2.6f ? 1 : 0;
}
