#include "engine/draw/ImageTarget.h"

#include "engine/core/Parallel.h"
#include "engine/draw/Atlas.h"

#include <cstring>

static constexpr int oneTexel = 1 << 16;

static int ToByte(float value) {
	return int(std::clamp(value, 0.f, 1.f) * 255 + 0.5f);
}

// The channels of two pixels side by side, so that the processor reckons with all of them at once.
using Lanes = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(8)));

static Lanes TwoPixels(const Pixel* first) {
	Bytes bytes;
	std::memcpy(&bytes, first, sizeof bytes);
	return __builtin_convertvector(bytes, Lanes);
}

static Lanes OnePixel(const Pixel& pixel) {
	return Lanes{pixel.r, pixel.g, pixel.b, pixel.a};
}

// Exact for products of two bytes.
template <class Value> static Value DividedBy255(Value value) {
	const Value rounded = value + 128;
	return (rounded + (rounded >> 8)) >> 8;
}

static Lanes Grayed(Lanes color, int gray) {
	const int light = Pixel{uint8_t(color[0]), uint8_t(color[1]), uint8_t(color[2]), 255}.Light();
	for (int i = 0; i < 3; ++i)
		color[i] = uint16_t(color[i] + DividedBy255((light - color[i] + 255) * gray) - gray);
	return color;
}

// Between four neighbours: first the two rows, then left and right. Parts are of 256.
static Lanes Sample(const Pixel* texel, uint16_t partX, uint16_t partY) {
	const uint16_t restX = uint16_t(256 - partX), restY = uint16_t(256 - partY);
	const Lanes column = (TwoPixels(texel) * restY + TwoPixels(texel + Atlas::pageSize) * partY) >> 8;
	const Lanes weighted = column * Lanes{restX, restX, restX, restX, partX, partX, partX, partX};
	return (weighted + __builtin_shuffle(weighted, Lanes{4, 5, 6, 7, 0, 1, 2, 3})) >> 8;
}

static void LayOver(Pixel& pixel, Lanes color) {
	const uint16_t alpha = color[3];
	if (alpha == 0)
		return;
	color[3] = 255;
	if (alpha < 255)
		color = DividedBy255(color * alpha + OnePixel(pixel) * uint16_t(255 - alpha));
	const Bytes bytes = __builtin_convertvector(color, Bytes);
	std::memcpy(static_cast<void*>(&pixel), &bytes, sizeof pixel);
}

static constexpr int fieldWidth = 16, fieldHeight = 24;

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
	const uint32_t rest = uint32_t(uint16_t(quad.picture)) << 8 | quad.gray;
	mix(quad.corners, sizeof quad.corners);
	mix(&quad.from, sizeof quad.from);
	mix(&quad.to, sizeof quad.to);
	mix(&quad.tint, sizeof quad.tint);
	mix(&clip, sizeof clip);
	mix(&rest, sizeof rest);
	return sign;
}

const std::vector<ImageTarget::Area>& ImageTarget::DrawChanges(const DrawList& list, Color background) {
	const float scale = float(image.width) / list.CanvasSize().x;
	const std::span<const DrawQuad> seen = Atlas::Seen(list);
	Atlas::Prepare(seen);
	const int columns = (image.width + fieldWidth - 1) / fieldWidth, rows = (image.height + fieldHeight - 1) / fieldHeight;

	// What lies in each row of fields, with the columns that it covers.
	struct Part {
		const DrawQuad* quad;
		int first, last;
	};
	std::vector<std::vector<Part>> parts{size_t(rows)};
	std::vector<uint64_t> now(size_t(columns * rows), 1);
	for (const DrawQuad& quad : seen) {
		const Rect& clip = list.Clips()[quad.clip];
		const auto [left, right] = std::minmax({quad.corners[0].x, quad.corners[1].x, quad.corners[2].x, quad.corners[3].x});
		const auto [top, bottom] = std::minmax({quad.corners[0].y, quad.corners[1].y, quad.corners[2].y, quad.corners[3].y});
		const auto field = [scale](float point, int size, int count) { return std::clamp(int(point * scale) / size, 0, count - 1); };
		const float fromX = std::max(left, clip.x), toX = std::min(right, clip.x + clip.width);
		const float fromY = std::max(top, clip.y), toY = std::min(bottom, clip.y + clip.height);
		if (!(fromX < toX && fromY < toY))
			continue;
		const uint64_t sign = SignOf(quad, clip);
		const int first = field(fromX - 1, fieldWidth, columns), last = field(toX + 1, fieldWidth, columns);
		for (int row = field(fromY - 1, fieldHeight, rows), end = field(toY + 1, fieldHeight, rows); row <= end; ++row) {
			parts[size_t(row)].push_back({&quad, first, last});
			for (int column = first; column <= last; ++column) {
				uint64_t& sum = now[size_t(row * columns + column)];
				sum = (sum ^ sign) * 0x100000001b3u + 1;
			}
		}
	}

	changes.clear();
	fields.resize(now.size());
	for (int row = 0; row < rows; ++row)
		for (int column = 0; column < columns; ++column) {
			const size_t field = size_t(row * columns + column);
			if (std::exchange(fields[field], now[field]) == now[field])
				continue;
			const int left = column * fieldWidth, top = row * fieldHeight, right = std::min(left + fieldWidth, image.width);
			if (!changes.empty() && changes.back().top == top && changes.back().right == left)
				changes.back().right = right;
			else
				changes.push_back({left, top, right, std::min(top + fieldHeight, image.height)});
		}

	// While drawing, colours are multiplied with their opacity.
	const Color filled = Color{background.r, background.g, background.b, 1} * background.a;
	const Pixel empty{uint8_t(ToByte(filled.r)), uint8_t(ToByte(filled.g)), uint8_t(ToByte(filled.b)), uint8_t(ToByte(filled.a))};
	const auto paint = [&](size_t change) {
		const Area& area = changes[change];
		for (int y = area.top; y < area.bottom; ++y)
			std::fill_n(image.pixels.begin() + y * image.width + area.left, area.right - area.left, empty);
		const int first = area.left / fieldWidth, last = (area.right - 1) / fieldWidth;
		for (const Part& part : parts[size_t(area.top / fieldHeight)])
			if (part.first <= last && part.last >= first)
				DrawOne(*part.quad, list.Clips()[part.quad->clip], scale, area);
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
	fields.clear();
	DrawChanges(list, background);
	if (background.a >= 1)
		return;
	for (Pixel& pixel : image.pixels)
		if (const int a = pixel.a; a > 0 && a < 255) {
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
	const Vec2 perX{size.x * down.y / surface, -size.y * right.y / surface}, perY{-size.x * down.x / surface, size.y * right.x / surface};
	const int stepX = int(std::lround(perX.x * oneTexel)), stepY = int(std::lround(perX.y * oneTexel));
	const Pixel* page = Atlas::Pages()[size_t(spot.page)].pixels.get();

	const Lanes tint{uint16_t(ToByte(quad.tint.r)), uint16_t(ToByte(quad.tint.g)), uint16_t(ToByte(quad.tint.b)), uint16_t(ToByte(quad.tint.a))};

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
		const Vec2 start = from + perX * way.x + perY * way.y - Vec2{0.5f, 0.5f};
		int64_t u = int64_t(start.x * oneTexel) + int64_t(first - begin) * stepX, v = int64_t(start.y * oneTexel) + int64_t(first - begin) * stepY;
		Pixel* out = &image.pixels[size_t(y) * size_t(image.width)];
		const auto colorAt = [&](int64_t left, int64_t above) {
			const Lanes color = Sample(page + (above >> 16) * Atlas::pageSize + (left >> 16), left >> 8 & 255, above >> 8 & 255);
			return DividedBy255((quad.gray ? Grayed(color, quad.gray) : color) * tint);
		};
		if (stepX == 0 && stepY == 0) {
			// One colour for the whole row: plain surfaces and skies.
			const Lanes color = colorAt(u, v);
			for (int x = first; x < last; ++x)
				LayOver(out[x], color);
			continue;
		}
		for (int x = first; x < last; ++x, u += stepX, v += stepY)
			LayOver(out[x], colorAt(u, v));
	}
}
