#include "engine/draw/ImageTarget.h"

#include "engine/draw/Atlas.h"

static constexpr int oneTexel = 1 << 16;

static int ToByte(float value) {
	return int(std::clamp(value, 0.f, 1.f) * 255 + 0.5f);
}

// Exact for products of two bytes.
static int DividedBy255(int value) {
	return (value + 128 + ((value + 128) >> 8)) >> 8;
}

void ImageTarget::Draw(const DrawList& list, Color background) {
	// While drawing, colours are multiplied with their opacity.
	const Color filled = Color{background.r, background.g, background.b, 1} * background.a;
	std::fill(image.pixels.begin(), image.pixels.end(),
			  Pixel{uint8_t(ToByte(filled.r)), uint8_t(ToByte(filled.g)), uint8_t(ToByte(filled.b)), uint8_t(ToByte(filled.a))});
	const float scale = float(image.width) / list.CanvasSize().x;
	for (const DrawQuad& quad : list.Quads())
		DrawOne(quad, list.Clips()[quad.clip], scale);
	if (background.a >= 1)
		return;
	for (Pixel& pixel : image.pixels)
		if (const int a = pixel.a; a > 0 && a < 255) {
			auto divided = [a](int value) { return uint8_t(std::min(255, (value * 255 + a / 2) / a)); };
			pixel = {divided(pixel.r), divided(pixel.g), divided(pixel.b), uint8_t(a)};
		}
}

void ImageTarget::DrawOne(const DrawQuad& quad, const Rect& clip, float scale) {
	Vec2 corners[4];
	for (int i = 0; i < 4; ++i)
		corners[i] = quad.corners[i] * scale;
	const Vec2 right = corners[1] - corners[0], down = corners[3] - corners[0];
	const float area = right.x * down.y - right.y * down.x;
	if (std::abs(area) < 1e-4f)
		return;

	// Steps through the page, in parts of its pixels, for one pixel to the right and one down.
	const int level = Atlas::LevelFor(quad, scale);
	const Vec2 from = Atlas::InTexture(quad.from, level), size = Atlas::InTexture(quad.to, level) - from;
	const Vec2 perX{size.x * down.y / area, -size.y * right.y / area}, perY{-size.x * down.x / area, size.y * right.x / area};
	const int stepX = int(std::lround(perX.x * oneTexel)), stepY = int(std::lround(perX.y * oneTexel));
	const Pixel* page = Atlas::Pages()[size_t(quad.page)].pixels.get();

	const int red = ToByte(quad.tint.r), green = ToByte(quad.tint.g), blue = ToByte(quad.tint.b), alpha = ToByte(quad.tint.a);
	const int gray = quad.gray;

	// A pixel belongs to the quad that holds its middle, so neighbours neither overlap nor leave gaps.
	auto firstPixel = [](float edge) { return int(std::ceil(edge - 0.5f)); };
	const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
	const int clipLeft = std::max(0, firstPixel(clip.x * scale));
	const int clipRight = std::min(image.width, firstPixel((clip.x + clip.width) * scale));
	const int lastRow = std::min({image.height, firstPixel((clip.y + clip.height) * scale), firstPixel(bottom)});
	for (int y = std::max({0, firstPixel(clip.y * scale), firstPixel(top)}); y < lastRow; ++y) {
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
		for (int x = first; x < last; ++x, u += stepX, v += stepY) {
			const Pixel* texel = page + (v >> 16) * Atlas::pageSize + (u >> 16);
			const int partX = int(u >> 8 & 255), partY = int(v >> 8 & 255);
			const int weights[4]{(256 - partX) * (256 - partY), partX * (256 - partY), (256 - partX) * partY, partX * partY};
			const Pixel texels[4]{texel[0], texel[1], texel[Atlas::pageSize], texel[Atlas::pageSize + 1]};
			int r = 0, g = 0, b = 0, a = 0;
			for (int i = 0; i < 4; ++i) {
				r += weights[i] * texels[i].r;
				g += weights[i] * texels[i].g;
				b += weights[i] * texels[i].b;
				a += weights[i] * texels[i].a;
			}
			a = DividedBy255((a >> 16) * alpha);
			if (a == 0)
				continue;
			r >>= 16, g >>= 16, b >>= 16;
			if (gray) {
				const int light = Pixel{uint8_t(r), uint8_t(g), uint8_t(b), 255}.Light();
				r += DividedBy255((light - r + 255) * gray) - gray;
				g += DividedBy255((light - g + 255) * gray) - gray;
				b += DividedBy255((light - b + 255) * gray) - gray;
			}
			const int rest = 255 - a;
			Pixel& pixel = out[x];
			pixel = {uint8_t(DividedBy255(DividedBy255(r * red) * a + pixel.r * rest)),
					 uint8_t(DividedBy255(DividedBy255(g * green) * a + pixel.g * rest)),
					 uint8_t(DividedBy255(DividedBy255(b * blue) * a + pixel.b * rest)),
					 uint8_t(DividedBy255(255 * a + pixel.a * rest))};
		}
	}
}
