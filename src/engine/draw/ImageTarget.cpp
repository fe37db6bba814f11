/*
 * Paints a list of textured quads into an image with the processor alone, two pixels at a time.
 * DrawChanges divides the picture into small fields and reckons a sign for the stack of quads in
 * each. It repaints those whose sign differs from the last call; fields, grounds and the ground
 * image carry what it needs from one call to the next. DrawOne cuts a quad into rows of pixels and
 * DrawRow mixes the colours of a row. Draw forgets the old signs first, so that everything is
 * painted, and afterwards divides the colours by their opacity where the background isn't solid.
 */
#include "engine/draw/ImageTarget.h"

#include "engine/core/Parallel.h"
#include "engine/draw/Atlas.h"

#include <cstring>

// Places in a page are whole numbers with 16 bits for the fraction. 1.5 texels are 98304: shifted
// right by 16 that gives texel 1, and the low 16 bits hold 32768, one half. Those low bits just
// fill one lane of Lanes, on which DrawRow relies.
static constexpr int oneTexel = 1 << 16;

// Rounds to the nearest: 0.5 becomes 127.5 + 0.5 = 128. Values outside 0 to 1 are cut off first.
static int ToByte(float value) {
	return int(std::clamp(value, 0.f, 1.f) * 255 + 0.5f);
}

// The channels of two pixels side by side, so that the processor reckons with all of them at once.
using Lanes = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(8)));

static Lanes TwoPixels(const Pixel* first) {
	// Copied, because a pixel may begin at an address that isn't aligned for eight bytes. Widened
	// to 16 bits a lane, a product of two channels still fits: 255 * 255 = 65025.
	Bytes bytes;
	std::memcpy(&bytes, first, sizeof bytes);
	return __builtin_convertvector(bytes, Lanes);
}

static Lanes OnePixel(const Pixel& pixel) {
	return Lanes{pixel.r, pixel.g, pixel.b, pixel.a, pixel.r, pixel.g, pixel.b, pixel.a};
}

// Exact for products of two bytes.
template <class Value> static Value DividedBy255(Value value) {
	// For 65025: 65153 + 254 = 65407, shifted by 8 gives 255. Even this largest case stays below
	// 65536, so it also works in 16-bit lanes.
	const Value rounded = value + 128;
	return (rounded + (rounded >> 8)) >> 8;
}

static Lanes Grayed(Lanes colors, int gray) {
	for (const int first : {0, 4}) {
		const int light = Pixel{uint8_t(colors[first]), uint8_t(colors[first + 1]), uint8_t(colors[first + 2]), 255}.Light();
		// The 255 that is added keeps the product from becoming negative, and taking off gray at
		// the end undoes it. With a channel of 200, a light of 100 and gray 255: 155 * 255 / 255 =
		// 155, and 200 + 155 - 255 = 100. The loop stops before the opacity, which stays as it is.
		for (int i = first; i < first + 3; ++i)
			colors[i] = uint16_t(colors[i] + DividedBy255((light - colors[i] + 255) * gray) - gray);
	}
	return colors;
}

// Part of 256 of the way from one to the other.
static Lanes Between(Lanes from, Lanes to, Lanes part) {
	// The difference may wrap around below zero, but the sum lies between 0 and 65280 again, so
	// the result is right as long as part is below 256. From 200 to 100 with part 128: 51200 -
	// 12800 = 38400, which gives 150.
	return ((from << 8) + (to - from) * part) >> 8;
}

// Two pixels, or only the first.
template <bool both> static void LayOver(Pixel* pixels, Lanes colors) {
	// The new colours are not yet multiplied with their opacity, those in the target are. Setting
	// the new opacity lane to 255 lets one formula serve all four channels: it yields the opacity
	// itself plus what shines through from below.
	const Lanes alpha = __builtin_shuffle(colors, Lanes{3, 3, 3, 3, 7, 7, 7, 7});
	colors |= Lanes{0, 0, 0, 255, 0, 0, 0, 255};
	// A single pixel is doubled instead of reading its neighbour, which may lie beyond the row or
	// belong to an area that another core paints. Four bytes are written back then, not eight.
	const Lanes under = both ? TwoPixels(pixels) : OnePixel(*pixels);
	const Bytes bytes = __builtin_convertvector(DividedBy255(colors * alpha + under * (255 - alpha)), Bytes);
	std::memcpy(static_cast<void*>(pixels), &bytes, both ? sizeof bytes : sizeof(Pixel));
}

// Made from real pixels, so that the mask fits the order of bytes in memory, whatever it is.
static const uint64_t alphaOfTwo = [] {
	const Pixel pixels[2]{{0, 0, 0, 255}, {0, 0, 0, 255}};
	return std::bit_cast<uint64_t>(pixels);
}();

// A way through a page, in parts of its pixels, with what happens to the colours there.
struct Way {
	const Pixel* page;
	// Place of the upper left of the four texels that are mixed, and the way from one pixel of the
	// target to the next, both in units of oneTexel.
	int x, y, stepX, stepY;
	Lanes tint;
	int gray;
};

// Level: it keeps its height in the page.
template <bool isLevel> static void DrawRow(Pixel* out, int count, Way way) {
	const auto all = [](int value) { return Lanes{} + uint16_t(value); };
	// How far each pixel lies beyond its texel: what is more than a whole one falls off by itself.
	const uint16_t first = uint16_t(way.x), second = uint16_t(way.x + way.stepX);
	// The lanes hold two neighbouring pixels: the first four belong to the left one, the others to
	// the right one. Hence moveX and moveY go two steps at a time. The two heights are kept apart
	// in y and nextY, because each is needed for a pair of texels of its own.
	Lanes x{first, first, first, first, second, second, second, second}, y = all(way.y), nextY = all(way.y + way.stepY);
	const Lanes moveX = all(2 * way.stepX), moveY = all(2 * way.stepY);
	const Pixel* const line = way.page + (way.y >> 16) * Atlas::pageSize;
	const auto rowsMixed = [&](int atX, int atY, Lanes part) {
		// Takes two texels side by side and the two below them, and mixes them by height. Left and
		// right are still apart in the result, and colored mixes those.
		const Pixel* texel = (isLevel ? line : way.page + (atY >> 16) * Atlas::pageSize) + (atX >> 16);
		return Between(TwoPixels(texel), TwoPixels(texel + Atlas::pageSize), part >> 8);
	};
	const auto colored = [&](Lanes a, Lanes b) {
		// Sorts the lanes anew: a and b each hold the left and right texel of one pixel;
		// afterwards left and right each hold both pixels, as x does.
		const Lanes left = __builtin_shuffle(a, b, Lanes{0, 1, 2, 3, 8, 9, 10, 11}), right = __builtin_shuffle(a, b, Lanes{4, 5, 6, 7, 12, 13, 14, 15});
		const Lanes colors = Between(left, right, x >> 8);
		return DividedBy255((way.gray ? Grayed(colors, way.gray) : colors) * way.tint);
	};
	if (isLevel && way.stepX == 0) {
		// One colour for the whole row: plain surfaces and skies.
		const Lanes texel = rowsMixed(way.x, way.y, y), colors = colored(texel, texel);
		for (; count > 1; count -= 2, out += 2)
			LayOver<true>(out, colors);
		if (count > 0)
			LayOver<false>(out, colors);
		return;
	}
	const auto alphas = [&](int atX, int atY) {
		const Pixel* texel = (isLevel ? line : way.page + (atY >> 16) * Atlas::pageSize) + (atX >> 16);
		uint64_t above, below;
		std::memcpy(&above, texel, sizeof above);
		std::memcpy(&below, texel + Atlas::pageSize, sizeof below);
		return above | below;
	};
	for (; count > 1; count -= 2, out += 2) {
		// All eight texels under the two pixels are looked at together. If none has any opacity,
		// laying them over would leave the target as it was, so the costly mixing is left out.
		if ((alphas(way.x, way.y) | alphas(way.x + way.stepX, way.y + way.stepY)) & alphaOfTwo)
			LayOver<true>(out, colored(rowsMixed(way.x, way.y, y), rowsMixed(way.x + way.stepX, way.y + way.stepY, nextY)));
		way.x += 2 * way.stepX;
		way.y += 2 * way.stepY;
		x += moveX;
		y += moveY;
		nextY += moveY;
	}
	if (count > 0) {
		// The last pixel of an odd count. The second half of the lanes is reckoned too, but
		// LayOver writes the first pixel alone.
		const Lanes texel = rowsMixed(way.x, way.y, y);
		LayOver<false>(out, colored(texel, texel));
	}
}

// In pixels. An image of 540 by 960 has 34 columns and 80 rows, the last column being 12 pixels
// wide.
static constexpr int fieldWidth = 16, fieldHeight = 12;

// All that decides how the quad looks.
static uint64_t SignOf(const DrawQuad& quad, const Rect& clip) {
	uint64_t sign = 0x9e3779b97f4a7c15u;
	const auto mix = [&sign](const void* from, size_t size) {
		for (size_t at = 0; at < size; at += sizeof(uint32_t)) {
			uint32_t word;
			std::memcpy(&word, static_cast<const char*>(from) + at, sizeof word);
			sign = (sign ^ word) * 0x100000001b3u;
			sign ^= sign >> 29;
		}
	};
	// The clip is mixed in as a rectangle, not as its number in the list: that number may change
	// from frame to frame while the quad looks the same. A new member of DrawQuad that alters the
	// look has to be mixed in here as well, or its changes won't be painted.
	const uint32_t rest = uint32_t(uint16_t(quad.picture)) << 8 | quad.gray;
	mix(quad.corners, sizeof quad.corners);
	mix(&quad.from, sizeof quad.from);
	mix(&quad.to, sizeof quad.to);
	mix(&quad.tint, sizeof quad.tint);
	mix(&clip, sizeof clip);
	mix(&rest, sizeof rest);
	return sign;
}

// From where to where a quad hides all that lies below it, on all lines between two heights; in pixels.
static std::pair<float, float> FindHidden(const DrawQuad& quad, const Rect& clip, float scale, float top, float bottom) {
	// Begins with the whole width of the clip, and each call of keep narrows it. An answer whose
	// end isn't beyond its beginning means that nothing is hidden.
	float first = clip.x * scale, last = (clip.x + clip.width) * scale;
	const Atlas::Spot& spot = Atlas::SpotOf(quad.picture);
	const Vec2 right = (quad.corners[1] - quad.corners[0]) * scale, down = (quad.corners[3] - quad.corners[0]) * scale;
	const float surface = right.x * down.y - right.y * down.x;
	if (top < clip.y * scale || bottom > (clip.y + clip.height) * scale || std::abs(surface) < 1)
		return {};
	// One way through the picture: it grows by that much per pixel, and has to stay between two bounds.
	const auto keep = [&](Vec2 growth, float from, float to, float least, float most) {
		growth = growth * ((to - from) / surface);
		// What is hidden has straight edges and no dents, so a stretch that fits on the top and
		// the bottom line fits on all lines between them. Along a line the value is atLeft +
		// growth.x * x, which is solved for both bounds.
		for (const float y : {top, bottom}) {
			const float atLeft = from + growth.y * (y - quad.corners[0].y * scale) - growth.x * quad.corners[0].x * scale;
			if (std::abs(growth.x) < 1e-7f) {
				// The value hardly changes along this line, so either all of it fits or nothing
				// does. Dividing by the growth would give useless bounds.
				if (atLeft < least || atLeft > most)
					last = first;
				continue;
			}
			const auto [a, b] = std::minmax({(least - atLeft) / growth.x, (most - atLeft) / growth.x});
			first = std::max(first, a);
			last = std::min(last, b);
		}
	};
	// Pixels are mixed with their neighbours, in the smallest copy from that far away.
	const Vec2 rim{7 / spot.size.x, 7 / spot.size.y};
	const Rect& solid = spot.cover.solid;
	const auto keepBoth = [&](Vec2 growth, float from, float to, float begin, float length, float edge) {
		// Once for the quad's own edges, once for the solid part less its rim. With a solid part
		// from 0.1 to 0.9 and a picture 140 wide, the rim is 0.05 and 0.15 to 0.85 remains.
		keep(growth, 0, 1, 0, 1);
		keep(growth, from, to, begin + edge, begin + length - edge);
	};
	keepBoth({down.y, -down.x}, quad.from.x, quad.to.x, solid.x, solid.width, rim.x);
	keepBoth({-right.y, right.x}, quad.from.y, quad.to.y, solid.y, solid.height, rim.y);
	return {first, last};
}

// Tells of the fields of a picture whether a quad is seen there, or only the air around what it shows.
class SeenFields {
public:
	SeenFields(const DrawQuad& quad, float scale) : cover(Atlas::SpotOf(quad.picture).cover) {
		const Vec2 right = (quad.corners[1] - quad.corners[0]) * scale, down = (quad.corners[3] - quad.corners[0]) * scale;
		const float surface = right.x * down.y - right.y * down.x;
		isFull = std::abs(surface) < 1 || std::ranges::all_of(cover.seen, [](uint32_t row) { return row == ~0u; });
		if (isFull)
			return;
		// Ways through the grid, for one field to the right and one down.
		const Vec2 length = (quad.to - quad.from) * float(Cover::grid);
		perColumn = Vec2{length.x * down.y, -length.y * right.y} * (float(fieldWidth) / surface);
		perRow = Vec2{-length.x * down.x, length.y * right.x} * (float(fieldHeight) / surface);
		const Vec2 corner = quad.corners[0] * scale;
		first = quad.from * float(Cover::grid) + perColumn * (0.5f - corner.x / fieldWidth) + perRow * (0.5f - corner.y / fieldHeight);
		// Pixels are mixed with their neighbours, in the smallest copy from that far away.
		const Vec2 size = Atlas::SpotOf(quad.picture).size;
		// Half of what a field spans in the grid, however the quad is turned, plus the neighbours:
		// for a picture 256 wide, 8 * 32 / 256 is one more column. Answering yes too often costs
		// some work; answering no too often would leave out something visible.
		reach = {(std::abs(perColumn.x) + std::abs(perRow.x)) / 2 + 8 * Cover::grid / size.x,
				 (std::abs(perColumn.y) + std::abs(perRow.y)) / 2 + 8 * Cover::grid / size.y};
	}

	bool operator()(int column, int row) const {
		if (isFull)
			return true;
		const auto at = [](float place) { return std::clamp(int(place), 0, Cover::grid - 1); };
		const Vec2 middle = first + perColumn * float(column) + perRow * float(row);
		const int left = at(middle.x - reach.x), right = at(middle.x + reach.x);
		// Bits from left to right, both included: for 3 and 5, 7 << 3 = 56. As right is never less
		// than left, the shift stays below 32.
		const uint32_t columns = (~0u >> (Cover::grid - 1 - right + left)) << left;
		for (int line = at(middle.y - reach.y), end = at(middle.y + reach.y); line <= end; ++line)
			if (cover.seen[size_t(line)] & columns)
				return true;
		return false;
	}

private:
	const Cover& cover;
	bool isFull;
	Vec2 perColumn, perRow, first, reach;
};

// Goes through the quads from below once to find signs and parts, then compares the signs with the
// last frame, and paints last. The areas it returns are its own list, which the next call
// overwrites.
const std::vector<ImageTarget::Area>& ImageTarget::DrawChanges(const DrawList& list, Color background) {
	const float scale = float(image.width) / list.CanvasSize().x;
	const std::span<const DrawQuad> seen = Atlas::Seen(list);
	Atlas::Prepare(seen, scale);
	const int columns = (image.width + fieldWidth - 1) / fieldWidth, rows = (image.height + fieldHeight - 1) / fieldHeight;

	// What lies in each row of fields, with the columns that it covers.
	struct Part {
		const DrawQuad* quad;
		int first, last;
	};
	// A quad stands once in each row that it touches, in the order of drawing. The numbers in Work
	// are places in this list.
	std::vector<std::vector<Part>> parts{size_t(rows)};
	// For each field, which of them has to be painted first: not what is hidden, nor what the ground holds. And how many
	// are the same as in the last frame.
	struct Work {
		// Painting starts at first. Parts before firstNew are as they were in the last frame, so
		// if first is less than firstNew, those between are worth keeping as the new ground; same
		// tells their sign and count.
		uint32_t first = 0, firstNew = 0;
		Ground same;
		bool hasGround = false;
	};
	std::vector<Work> work(size_t(columns * rows));
	std::vector<Layers> now(size_t(columns * rows));
	// True on the first call and after Draw has cleared the fields. All is painted then, and the
	// old grounds no longer count.
	const bool isFirst = fields.size() != now.size();
	fields.resize(now.size());
	grounds.resize(now.size());
	if (isFirst)
		std::ranges::fill(grounds, Ground{});
	for (const DrawQuad& quad : seen) {
		const Rect& clip = list.Clips()[quad.clip];
		const auto [least, most] = std::minmax({quad.corners[0].x, quad.corners[1].x, quad.corners[2].x, quad.corners[3].x});
		const auto [top, bottom] = std::minmax({quad.corners[0].y, quad.corners[1].y, quad.corners[2].y, quad.corners[3].y});
		const auto field = [scale](float point, int size, int count) { return std::clamp(int(point * scale) / size, 0, count - 1); };
		const float fromX = std::max(least, clip.x), toX = std::min(most, clip.x + clip.width);
		const float fromY = std::max(top, clip.y), toY = std::min(bottom, clip.y + clip.height);
		// Written as a negation so that values which aren't numbers are left out too.
		if (!(fromX < toX && fromY < toY))
			continue;
		const uint64_t sign = SignOf(quad, clip);
		const int left = field(fromX - 1, fieldWidth, columns), right = field(toX + 1, fieldWidth, columns);
		const SeenFields isSeen(quad, scale);
		const bool hides = quad.tint.a >= 1 && Atlas::SpotOf(quad.picture).cover.solid.width > 0;
		for (int row = field(fromY - 1, fieldHeight, rows), end = field(toY + 1, fieldHeight, rows); row <= end; ++row) {
			if (hides) {
				// Where the middles of pixels lie.
				const auto [from, to] = FindHidden(quad, clip, scale, float(row * fieldHeight) + 0.5f,
												   float(std::min((row + 1) * fieldHeight, image.height)) - 0.5f);
				const auto lastOf = [this](int column) { return float(std::min((column + 1) * fieldWidth, image.width)) - 0.4f; };
				// With from 20 and to 70, columns 2 and 3 are hidden, pixels 32 to 63. The middles
				// of their outer pixels must lie inside by a tenth of a pixel, against rounding.
				for (int column = std::max(0, int(std::ceil((from - 0.4f) / fieldWidth))); column < columns && lastOf(column) < to; ++column) {
					// The stack starts anew with this quad, so changes below it no longer cause
					// any painting. This has to come before the quad joins the parts, since their
					// count is then its place.
					now[size_t(row * columns + column)] = {};
					work[size_t(row * columns + column)] = {uint32_t(parts[size_t(row)].size()), 0, {}, false};
				}
			}
			int first = left, last = right;
			while (first <= last && !isSeen(first, row))
				++first;
			while (first < last && !isSeen(last, row))
				--last;
			if (first > last)
				continue;
			parts[size_t(row)].push_back({&quad, first, last});
			for (int column = first; column <= last; ++column) {
				const size_t field = size_t(row * columns + column);
				Layers& layers = now[field];
				Work& there = work[field];
				// Builds on the sign of everything below, so one number stands for the whole stack
				// in its order.
				layers.sign = (layers.sign ^ sign) * 0x100000001b3u + 1;
				const int count = layers.count++;
				const auto upTo = uint32_t(parts[size_t(row)].size());
				if (count < Layers::most) {
					layers.signs[size_t(count)] = uint16_t(layers.sign >> 32);
					// Counts only while all below was the same too. If A, B, C became A, B, D,
					// same ends after B and firstNew is the place behind B. A short sign of 16
					// bits per layer is compared, for at most 15 layers.
					if (there.same.count == count && count < fields[field].count && layers.signs[size_t(count)] == fields[field].signs[size_t(count)]) {
						there.same = {layers.sign, count + 1};
						there.firstNew = upTo;
					}
				}
				// The stack up to here is what the ground image holds for this field, so painting
				// can begin above it.
				if (grounds[field].count == count + 1 && grounds[field].sign == layers.sign) {
					there.hasGround = true;
					there.first = upTo;
				}
			}
		}
	}

	changes.clear();
	for (int row = 0; row < rows; ++row)
		for (int column = 0; column < columns; ++column) {
			const size_t field = size_t(row * columns + column);
			if (!isFirst && fields[field].sign == now[field].sign)
				continue;
			const int left = column * fieldWidth, top = row * fieldHeight, right = std::min(left + fieldWidth, image.width);
			// Neighbours are joined within a row of fields, not across rows: paint finds its row
			// from the area's top. As areas don't overlap, several cores can paint them at once.
			if (!changes.empty() && changes.back().top == top && changes.back().right == left)
				changes.back().right = right;
			else
				changes.push_back({left, top, right, std::min(top + fieldHeight, image.height)});
		}

	fields.swap(now);
	if (!isFirst && ground.pixels.empty())
		ground = Image(image.width, image.height);

	// While drawing, colours are multiplied with their opacity.
	const Color filled = Color{background.r, background.g, background.b, 1} * background.a;
	// White at half opacity becomes 128 in all four channels.
	const Pixel empty{uint8_t(ToByte(filled.r)), uint8_t(ToByte(filled.g)), uint8_t(ToByte(filled.b)), uint8_t(ToByte(filled.a))};
	// May run on several cores at once. It writes to the image, the ground and the entries of the
	// fields in its own area alone.
	const auto paint = [&](size_t change) {
		const Area& area = changes[change];
		const int row = area.top / fieldHeight, first = area.left / fieldWidth, last = (area.right - 1) / fieldWidth;
		Work* const there = &work[size_t(row * columns)];
		const auto copy = [&](const Image& from, Image& to, int column) {
			const int left = column * fieldWidth, width = std::min(fieldWidth, image.width - left);
			for (int y = area.top; y < area.bottom; ++y)
				std::copy_n(from.pixels.begin() + y * image.width + left, width, to.pixels.begin() + y * image.width + left);
		};
		// Of each field, the parts from its first one on, until it has had enough.
		const auto paintParts = [&](auto&& wants) {
			for (uint32_t i = 0; i < parts[size_t(row)].size(); ++i) {
				const Part& part = parts[size_t(row)][i];
				const int end = std::min(last, part.last);
				for (int column = std::max(first, part.first); column <= end; ++column) {
					if (!wants(there[column], i))
						continue;
					const int begin = column;
					// Neighbouring fields that want the same part are painted in one go, which
					// saves setting up the quad for each.
					while (column < end && wants(there[column + 1], i))
						++column;
					DrawOne(*part.quad, list.Clips()[part.quad->clip], scale,
							{begin * fieldWidth, area.top, std::min((column + 1) * fieldWidth, area.right), area.bottom});
				}
			}
		};
		for (int y = area.top; y < area.bottom; ++y)
			std::fill_n(image.pixels.begin() + y * image.width + area.left, area.right - area.left, empty);
		bool isNewGround = false;
		for (int column = first; column <= last; ++column) {
			if (there[column].hasGround)
				copy(ground, image, column);
			isNewGround |= there[column].first < there[column].firstNew;
		}
		if (isNewGround) {
			// Paints up to firstNew, keeps that in the ground, and moves first there, so that the
			// last pass goes on above it. The copy has to be taken before anything newer is laid
			// over.
			paintParts([](const Work& field, uint32_t part) { return field.first <= part && part < field.firstNew; });
			for (int column = first; column <= last; ++column)
				if (Work& field = there[column]; field.first < field.firstNew) {
					copy(image, ground, column);
					grounds[size_t(row * columns + column)] = field.same;
					field.first = field.firstNew;
				}
		}
		paintParts([](const Work& field, uint32_t part) { return field.first <= part; });
	};
	// Waking the other cores costs more than a little work.
	int pixels = 0;
	for (const Area& area : changes)
		pixels += (area.right - area.left) * (area.bottom - area.top);
	if (pixels > 60'000)
		Parallel(changes.size(), paint);
	else
		for (size_t change = 0; change < changes.size(); ++change)
			paint(change);
	return changes;
}

void ImageTarget::Draw(const DrawList& list, Color background) {
	// Without old fields DrawChanges takes this for the first frame and paints all.
	fields.clear();
	DrawChanges(list, background);
	if (background.a >= 1)
		return;
	for (Pixel& pixel : image.pixels)
		if (const int a = pixel.a; a > 0 && a < 255) {
			// With opacity 128, a value of 64 becomes (16320 + 64) / 128 = 128. Fully clear pixels
			// would divide by zero, and solid ones need no change.
			auto divided = [a](int value) { return uint8_t(std::min(255, (value * 255 + a / 2) / a)); };
			pixel = {divided(pixel.r), divided(pixel.g), divided(pixel.b), uint8_t(a)};
		}
}

void ImageTarget::DrawOne(const DrawQuad& quad, const Rect& clip, float scale, const Area& area) {
	Vec2 corners[4];
	for (int i = 0; i < 4; ++i)
		corners[i] = quad.corners[i] * scale;
	const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
	if (bottom < float(area.top) || top > float(area.bottom))
		return;
	const Vec2 right = corners[1] - corners[0], down = corners[3] - corners[0];
	const float surface = right.x * down.y - right.y * down.x;
	if (std::abs(surface) < 1e-4f)
		return;

	// Steps through the page, in parts of its pixels, for one pixel to the right and one down.
	const int level = Atlas::LevelFor(quad, scale);
	const Atlas::Spot& spot = Atlas::SpotOf(quad.picture);
	const Vec2 from = Atlas::InTexture(spot, quad.from, level), size = Atlas::InTexture(spot, quad.to, level) - from;
	// For an upright quad 100 pixels wide that shows 50 texels, a step to the right is 0.5, as
	// stepX 32768. Nearly flat quads have been left out above, as surface is the divisor.
	const Vec2 perX{size.x * down.y / surface, -size.y * right.y / surface}, perY{-size.x * down.x / surface, size.y * right.x / surface};
	const int stepX = int(std::lround(perX.x * oneTexel)), stepY = int(std::lround(perX.y * oneTexel));
	const Pixel* page = Atlas::Pages()[size_t(spot.page)].pixels.get();

	const Pixel tintOfOne{uint8_t(ToByte(quad.tint.r)), uint8_t(ToByte(quad.tint.g)), uint8_t(ToByte(quad.tint.b)), uint8_t(ToByte(quad.tint.a))};
	const Lanes tint = OnePixel(tintOfOne);

	// A pixel belongs to the quad that holds its middle, so neighbours neither overlap nor leave gaps.
	auto firstPixel = [](float edge) { return int(std::ceil(edge - 0.5f)); };
	const int clipLeft = std::max(area.left, firstPixel(clip.x * scale));
	const int clipRight = std::min(area.right, firstPixel((clip.x + clip.width) * scale));
	const int lastRow = std::min({area.bottom, firstPixel((clip.y + clip.height) * scale), firstPixel(bottom)});
	for (int y = std::max({area.top, firstPixel(clip.y * scale), firstPixel(top)}); y < lastRow; ++y) {
		const float middle = float(y) + 0.5f;
		float rowFrom = 1e9f, rowTo = -1e9f;
		for (int i = 0; i < 4; ++i) {
			Vec2 a = corners[i], b = corners[(i + 1) % 4];
			if (a.y > b.y)
				std::swap(a, b);
			// An edge counts from its upper end up to, but without, its lower one. So a corner
			// just at this height isn't counted twice, and level edges drop out before the
			// division.
			if (a.y > middle || b.y <= middle)
				continue;
			const float x = a.x + (middle - a.y) * (b.x - a.x) / (b.y - a.y);
			rowFrom = std::min(rowFrom, x);
			rowTo = std::max(rowTo, x);
		}
		if (rowFrom > rowTo)
			continue;
		const int first = std::max(clipLeft, firstPixel(rowFrom)), last = std::min(clipRight, firstPixel(rowTo));
		// From where the row begins, so that each part of it comes out as the whole does.
		const int begin = firstPixel(rowFrom);
		const Vec2 way = Vec2{float(begin) + 0.5f, middle} - corners[0];
		// A texel's middle lies half a texel in. At 3.5 the way is 3.0: texel 3 alone, with no
		// share of the next.
		const Vec2 start = from + perX * way.x + perY * way.y - Vec2{0.5f, 0.5f};
		// Reaches the cut in whole-number steps, as DrawRow would, so that no rounding shows where
		// two areas meet.
		const Way texels{page, int(start.x * oneTexel) + (first - begin) * stepX, int(start.y * oneTexel) + (first - begin) * stepY,
						 stepX, stepY, tint, quad.gray};
		(stepY == 0 ? DrawRow<true> : DrawRow<false>)(&image.pixels[size_t(y) * size_t(image.width) + size_t(first)], last - first, texels);
	}
}
