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

void ImageTarget::Draw(const DrawList& list, Color background) {
	// While drawing, colours are multiplied with their opacity.
	const Color filled = Color{background.r, background.g, background.b, 1} * background.a;
	const Pixel empty{uint8_t(ToByte(filled.r)), uint8_t(ToByte(filled.g)), uint8_t(ToByte(filled.b)), uint8_t(ToByte(filled.a))};
	const float scale = float(image.width) / list.CanvasSize().x;
	const std::span<const DrawQuad> seen = Atlas::Seen(list);
	Atlas::Prepare(seen);
	constexpr int rowsAtOnce = 48;
	const size_t parts = image.height <= 256 ? 1 : size_t((image.height + rowsAtOnce - 1) / rowsAtOnce);
	Parallel(parts, [&](size_t part) {
		const int from = int(part) * rowsAtOnce, to = parts == 1 ? image.height : std::min(from + rowsAtOnce, image.height);
		std::fill(image.pixels.begin() + from * image.width, image.pixels.begin() + to * image.width, empty);
		for (const DrawQuad& quad : seen)
			DrawOne(quad, list.Clips()[quad.clip], scale, from, to);
	});
	if (background.a >= 1)
		return;
	for (Pixel& pixel : image.pixels)
		if (const int a = pixel.a; a > 0 && a < 255) {
			auto divided = [a](int value) { return uint8_t(std::min(255, (value * 255 + a / 2) / a)); };
			pixel = {divided(pixel.r), divided(pixel.g), divided(pixel.b), uint8_t(a)};
		}
}

void ImageTarget::DrawOne(const DrawQuad& quad, const Rect& clip, float scale, int fromRow, int toRow) {
	Vec2 corners[4];
	for (int i = 0; i < 4; ++i)
		corners[i] = quad.corners[i] * scale;
	const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
	if (bottom < float(fromRow) || top > float(toRow))
		return;
	const Vec2 right = corners[1] - corners[0], down = corners[3] - corners[0];
	const float area = right.x * down.y - right.y * down.x;
	if (std::abs(area) < 1e-4f)
		return;

	// Steps through the page, in parts of its pixels, for one pixel to the right and one down.
	const int level = Atlas::LevelFor(quad, scale);
	const Atlas::Spot& spot = Atlas::SpotOf(quad.picture);
	const Vec2 from = Atlas::InTexture(spot, quad.from, level), size = Atlas::InTexture(spot, quad.to, level) - from;
	const Vec2 perX{size.x * down.y / area, -size.y * right.y / area}, perY{-size.x * down.x / area, size.y * right.x / area};
	const int stepX = int(std::lround(perX.x * oneTexel)), stepY = int(std::lround(perX.y * oneTexel));
	const Pixel* page = Atlas::Pages()[size_t(spot.page)].pixels.get();

	const Lanes tint{uint16_t(ToByte(quad.tint.r)), uint16_t(ToByte(quad.tint.g)), uint16_t(ToByte(quad.tint.b)), uint16_t(ToByte(quad.tint.a))};

	// A pixel belongs to the quad that holds its middle, so neighbours neither overlap nor leave gaps.
	auto firstPixel = [](float edge) { return int(std::ceil(edge - 0.5f)); };
	const int clipLeft = std::max(0, firstPixel(clip.x * scale));
	const int clipRight = std::min(image.width, firstPixel((clip.x + clip.width) * scale));
	const int lastRow = std::min({toRow, firstPixel((clip.y + clip.height) * scale), firstPixel(bottom)});
	for (int y = std::max({fromRow, firstPixel(clip.y * scale), firstPixel(top)}); y < lastRow; ++y) {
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
		const Vec2 way = Vec2{float(first) + 0.5f, middle} - corners[0];
		const Vec2 start = from + perX * way.x + perY * way.y - Vec2{0.5f, 0.5f};
		int64_t u = int64_t(start.x * oneTexel), v = int64_t(start.y * oneTexel);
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
