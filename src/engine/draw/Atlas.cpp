/*
 * Registers pictures, finds room for them on shared pages and fills in their pixels when they are
 * first drawn. Add only notes a plan and an empty spot under the same index. Prepare then finds a
 * place, reads the pixels from PictureCache or paints them, and makes the smaller copies of what
 * it painted. The static lists grow outside the parallel steps, because those hold references into
 * them. Keep hands the finished pictures back to the cache for the next start.
 */
#include "engine/draw/Atlas.h"

#include "engine/core/Log.h"
#include "engine/core/Parallel.h"
#include "engine/draw/PictureCache.h"

#include <cstdlib>

// Pictures stand on multiples of this, with at least as much air between them, so that they don't run into one another
// in the smallest copies.
static constexpr int air = 1 << (Atlas::levels - 1);

// A row of pictures of about the same height.
struct Shelf {
	// y is the upper edge within the page, used the width already taken from the left.
	int page, y, height, used;
};

// What a picture will be.
struct Plan {
	Atlas::Paint paint;
	std::vector<DrawQuad> madeOf;
	int16_t gray = -1;
	uint64_t name = 0;
	// Painted in this run of the game; what the last one left was damaged.
	bool isNew = false, wasDamaged = false;
};

// spots and plans share their index, which is also the picture's number; Add lengthens both
// together.
static std::vector<Atlas::Spot> spots;
static std::vector<Plan> plans;
static std::vector<Atlas::Page> pages;
static std::vector<Shelf> shelves;
static int pageFilled = 0;

const std::vector<Atlas::Page>& Atlas::Pages() {
	return pages;
}

const Atlas::Spot& Atlas::SpotOf(int picture) {
	return spots[size_t(picture)];
}

static Shelf& FindShelf(int width, int height) {
	Shelf* best = nullptr;
	// The lowest shelf that fits wins, if not much height is wasted: a picture of 40 accepts
	// shelves from 40 to 54.
	for (Shelf& shelf : shelves)
		if (shelf.height >= height && shelf.height <= height * 5 / 4 + air && shelf.used + width <= Atlas::pageSize)
			if (!best || shelf.height < best->height)
				best = &shelf;
	if (best)
		return *best;
	if (pages.empty() || pageFilled + height > Atlas::pageSize) {
		// Zeroed memory is fully transparent, as the air between pictures must be. The height
		// takes in the strip for the smaller copies, which shelves never use.
		auto* pixels = static_cast<Pixel*>(std::calloc(size_t(Atlas::pageSize) * Atlas::textureHeight, sizeof(Pixel)));
		pages.push_back({std::shared_ptr<Pixel[]>(pixels, std::free), {}});
		pageFilled = 0;
	}
	shelves.push_back({int(pages.size()) - 1, pageFilled, height, 0});
	pageFilled += height;
	return shelves.back();
}

// Fully transparent pixels take the colour of their neighbours, or smooth scaling would draw dark seams.
static void SpreadColor(Pixel* pixels, const Atlas::Place& place) {
	// Rows beyond the place repeat its outermost one, so no pixels of another picture are read
	// while a different core may be painting them.
	const auto rowAt = [&](int y) { return &pixels[(place.y + std::clamp(y, 0, place.height - 1)) * Atlas::pageSize + place.x]; };
	// Whether anything is seen in the columns of three rows, with an empty one at each side.
	std::vector<uint8_t> seen(size_t(place.width) + 2);
	for (int y = 0; y < place.height; ++y) {
		const Pixel* rows[]{rowAt(y - 1), rowAt(y), rowAt(y + 1)};
		Pixel* row = rowAt(y);
		for (int x = 0; x < place.width; ++x)
			seen[size_t(x) + 1] = rows[0][x].a | rows[1][x].a | rows[2][x].a;
		for (int x = 0; x < place.width; ++x) {
			// Past this test at least one neighbour is visible, so count can't be 0 below.
			if (row[x].a || !(seen[size_t(x)] | seen[size_t(x) + 1] | seen[size_t(x) + 2]))
				continue;
			int r = 0, g = 0, b = 0, count = 0;
			for (const Pixel* near : rows)
				for (int i = std::max(x - 1, 0); i <= std::min(x + 1, place.width - 1); ++i)
					if (near[i].a)
						r += near[i].r, g += near[i].g, b += near[i].b, ++count;
			// Alpha stays 0: the pixel remains unseen and doesn't spread its colour further in
			// this pass.
			row[x] = {uint8_t(r / count), uint8_t(g / count), uint8_t(b / count), 0};
		}
	}
}

static void MakeSmallerCopy(Pixel* pixels, const Atlas::Place& from, const Atlas::Place& to) {
	for (int y = 0; y < to.height; ++y)
		for (int x = 0; x < to.width; ++x) {
			const Pixel* first = &pixels[(from.y + 2 * y) * Atlas::pageSize + from.x + 2 * x];
			int r = 0, g = 0, b = 0, a = 0;
			// Colours count by their alpha, so transparent pixels don't tint the edge: one opaque
			// red pixel among three empty ones gives full red with alpha 64.
			for (const Pixel* pixel : {first, first + 1, first + Atlas::pageSize, first + Atlas::pageSize + 1})
				r += pixel->r * pixel->a, g += pixel->g * pixel->a, b += pixel->b * pixel->a, a += pixel->a;
			if (a)
				pixels[(to.y + y) * Atlas::pageSize + to.x + x] = {uint8_t(r / a), uint8_t(g / a), uint8_t(b / a),
																   uint8_t((a + 2) / 4)};
		}
}

static int WithAir(int length) {
	// Air on both sides, rounded up to a multiple of 4: 10 becomes 20.
	return (length + 2 * air + air - 1) / air * air;
}

Picture Atlas::Add(std::string_view name, int width, int height, Paint paint, float fineness, float border, std::vector<DrawQuad> madeOf) {
	const Vec2 size{float(width), float(height)};
	if (WithAir(width) > pageSize || WithAir(height) > pageSize || spots.size() > INT16_MAX) {
		LogError("There is no room for a picture of {} x {} pixels", width, height);
		return {};
	}
	spots.push_back({-1, {}, size});
	plans.push_back({std::move(paint), std::move(madeOf), -1, PictureCache::NameOf(name)});
	return {int(spots.size()) - 1, {0, 0}, {1, 1}, size / fineness, border};
}

int16_t Atlas::GrayOf(int16_t picture) {
	if (plans[size_t(picture)].gray >= 0)
		return plans[size_t(picture)].gray;
	const auto paint = [picture] {
		const Spot& spot = SpotOf(picture);
		Image image(int(spot.size.x), int(spot.size.y));
		for (int y = 0; y < image.height; ++y)
			for (int x = 0; x < image.width; ++x) {
				const Pixel pixel = pages[size_t(spot.page)].pixels[(int(spot.at.y) + y) * pageSize + int(spot.at.x) + x];
				image.At(x, y) = {pixel.Light(), pixel.Light(), pixel.Light(), pixel.a};
			}
		return image;
	};
	// A copy, because Add may move the list of spots; for the same reason plans is indexed anew
	// below.
	const Vec2 size = SpotOf(picture).size;
	const auto gray = int16_t(Add(fmt::format("gray {}", plans[size_t(picture)].name), int(size.x), int(size.y), paint).number);
	return plans[size_t(picture)].gray = gray;
}

// With everything around it that drawing needs.
static void PutIntoPage(const Image& image, Atlas::Spot& spot, const Atlas::Place& place) {
	Pixel* pixels = pages[size_t(spot.page)].pixels.get();
	const int width = std::min(image.width, int(spot.size.x)), height = std::min(image.height, int(spot.size.y));
	for (int y = 0; y < height; ++y)
		std::copy_n(&image.pixels[size_t(y * image.width)], width, &pixels[(int(spot.at.y) + y) * Atlas::pageSize + int(spot.at.x)]);
	spot.cover = Cover::Of(image, int(spot.size.x), int(spot.size.y));
	SpreadColor(pixels, place);
	for (int level = 1; level < Atlas::levels; ++level) {
		// Each copy is made from the one before, so the levels must go in order. A place at {8,
		// 16} has its copies at {4, 2056} and {1026, 2052}.
		MakeSmallerCopy(pixels, Atlas::InTexture(place, level - 1), Atlas::InTexture(place, level));
		SpreadColor(pixels, Atlas::InTexture(place, level));
	}
}

std::span<const DrawQuad> Atlas::Seen(const DrawList& list) {
	const std::vector<DrawQuad>& quads = list.Quads();
	const Vec2 size = list.CanvasSize();
	const auto covers = [size](const DrawQuad& quad) {
		const Vec2 from = quad.corners[0], to = quad.corners[2];
		// Corner 1 rules out turned quads, whose corners 0 and 2 alone could seem to span the
		// canvas.
		return quad.clip == 0 && quad.tint.a >= 1 && from.x <= 0 && from.y <= 0 && to.x >= size.x && to.y >= size.y &&
			   quad.corners[1] == Vec2{to.x, from.y} && SpotOf(quad.picture).IsOpaque();
	};
	const auto cover = std::find_if(quads.rbegin(), quads.rend(), covers);
	// base() points one past the quad that was found; minus one keeps that quad itself in the
	// view.
	return {cover == quads.rend() ? quads.begin() : cover.base() - 1, quads.end()};
}

static PictureCache::Blocks BlocksOf(int page, const Atlas::Place& place) {
	PictureCache::Blocks blocks;
	for (int level = 0; level < Atlas::levels; ++level) {
		const Atlas::Place at = Atlas::InTexture(place, level);
		blocks[size_t(level)] = {&pages[size_t(page)].pixels[at.y * Atlas::pageSize + at.x], at.width, at.height};
	}
	return blocks;
}

static Atlas::Place PlaceOf(const Atlas::Spot& spot) {
	return {int(spot.at.x) - air, int(spot.at.y) - air, WithAir(int(spot.size.x)), WithAir(int(spot.size.y))};
}

static void FindPlace(Atlas::Spot& spot) {
	const int width = WithAir(int(spot.size.x)), height = WithAir(int(spot.size.y));
	Shelf& shelf = FindShelf(width, height);
	spot.page = shelf.page;
	spot.finest = Atlas::levels;
	spot.at = {float(shelf.used + air), float(shelf.y + air)};
	shelf.used += width;
	pages[size_t(shelf.page)].places.push_back(PlaceOf(spot));
}

// What the last start has left, down to the copy that is wanted. What turns out to be damaged is as if it had never been
// there.
static void ReadKept(const std::vector<std::pair<size_t, int>>& wanted) {
	// Places are found one after another, since this changes shelves and pages. Only then do
	// several cores write, each into its own places.
	for (const auto& [picture, level] : wanted)
		if (spots[picture].page < 0)
			FindPlace(spots[picture]);
	Parallel(wanted.size(), [&](size_t i) {
		const auto& [picture, level] = wanted[i];
		Atlas::Spot& spot = spots[picture];
		if (!PictureCache::Read(plans[picture].name, BlocksOf(spot.page, PlaceOf(spot)), level, spot.finest, spot.cover)) {
			plans[picture].wasDamaged = true;
			// Prepare takes this as not yet placed and paints the picture; the next FindPlace
			// gives it new room.
			spot.page = -1;
			return;
		}
		spot.finest = level;
		if (level == 0)
			plans[picture].paint = {}, plans[picture].madeOf = {};
	});
}

void Atlas::Prepare(std::span<const DrawQuad> quads, float pixelsPerUnit) {
	std::vector<std::pair<size_t, int>> wanted;
	for (const DrawQuad& quad : quads) {
		const Spot& spot = SpotOf(quad.picture);
		if (spot.page >= 0 && spot.finest == 0)
			continue;
		const int level = pixelsPerUnit == whole ? 0 : LevelFor(quad, pixelsPerUnit);
		if (spot.page < 0 || level < spot.finest)
			wanted.push_back({size_t(quad.picture), level});
	}
	if (wanted.empty())
		return;
	// Of each picture, the finest.
	std::ranges::sort(wanted);
	// Pairs are sorted by picture, then by level, so the first of each picture is the one to stay:
	// {7, 0} before {7, 2}.
	const auto same = std::ranges::unique(wanted, {}, &std::pair<size_t, int>::first);
	wanted.erase(same.begin(), same.end());

	std::vector<std::pair<size_t, int>> kept;
	std::vector<size_t> fresh;
	for (const auto& [picture, level] : wanted) {
		if (!plans[picture].wasDamaged && PictureCache::Has(plans[picture].name))
			kept.push_back({picture, level});
		// Kept pictures are listed here too. Those that could be read drop out below, and damaged
		// ones remain to be painted.
		fresh.push_back(picture);
	}
	ReadKept(kept);
	const auto isDone = [](size_t picture) { return spots[picture].page >= 0; };
	std::erase_if(fresh, isDone);

	std::vector<DrawQuad> parts;
	for (const size_t picture : fresh)
		parts.insert(parts.end(), plans[picture].madeOf.begin(), plans[picture].madeOf.end());
	// Parts must stand finished in their pages before a painter reads them, hence the default of
	// whole. This may also settle pictures in fresh, so the list is sifted again.
	Prepare(parts);
	std::erase_if(fresh, isDone);
	for (const size_t picture : fresh)
		FindPlace(spots[picture]);
	Parallel(fresh.size(), [&](size_t i) {
		Plan& plan = plans[fresh[i]];
		const Image image = plan.paint();
		PutIntoPage(image, spots[fresh[i]], PlaceOf(spots[fresh[i]]));
		spots[fresh[i]].finest = 0;
		// A drawing that can't be read is told of at each start.
		if (image.pixels.empty())
			plan.name = 0;
		plan.isNew = true;
		plan.paint = {};
		plan.madeOf = {};
	});
}

void Atlas::Keep() {
	std::vector<size_t> all;
	for (size_t i = 0; i < spots.size(); ++i)
		if (spots[i].page >= 0 && plans[i].name)
			all.push_back(i);
	// A few new letters aren't worth it.
	const auto count = [&all](bool Plan::*what) { return size_t(std::ranges::count_if(all, [=](size_t picture) { return plans[picture].*what; })); };
	// Of 50 pictures, 5 new ones are left alone and 6 are written; a single damaged one is enough.
	if (count(&Plan::isNew) <= all.size() / 10 && count(&Plan::wasDamaged) == 0)
		return;
	std::vector<std::pair<size_t, int>> incomplete;
	for (const size_t picture : all)
		if (spots[picture].finest > 0)
			incomplete.push_back({picture, 0});
	// What was read only in a smaller copy gets its finest one first, so that what is written is
	// complete. A failed read sets page to -1, which is why page is tested again below.
	ReadKept(incomplete);
	std::vector<PictureCache::Painted> pictures;
	for (const size_t picture : all)
		if (const Spot& spot = spots[picture]; spot.page >= 0)
			pictures.push_back({plans[picture].name, BlocksOf(spot.page, PlaceOf(spot)), spot.cover, pages[size_t(spot.page)].pixels});
	PictureCache::Write(std::move(pictures));
}

int Atlas::LevelFor(const DrawQuad& quad, float pixelsPerUnit) {
	const Vec2 right = quad.corners[1] - quad.corners[0], down = quad.corners[3] - quad.corners[0];
	const float shown = std::abs(right.x * down.y - right.y * down.x) * pixelsPerUnit * pixelsPerUnit;
	const Vec2 there = (quad.to - quad.from) * SpotOf(quad.picture).size;
	const float finer = there.x * there.y / std::max(shown, 1e-6f);
	// finer is the number of picture pixels for each one shown: 100 x 100 shown as 50 x 50 gives 4
	// and level 1, as 25 x 25 gives 16 and level 2.
	return finer > 12 ? 2 : finer > 2.6f ? 1 : 0;
}
