// Paints pictures from distances: a shape is a function that tells how far a point lies outside (negative inside), in
// canvas units from the middle of the picture. Edges come out smooth at any fineness, and a soft shadow is the same
// shape with a wide edge.
//
//	ShapePainter painter({128, 128}, 2);
//	painter.Fill([](Vec2 p) { return Disc(p, 60); }, Color::Hex(0xffd84d));
#pragma once

#include "engine/draw/Image.h"
#include "engine/core/Vec.h"

#include <initializer_list>

inline float Disc(Vec2 p, float radius) {
	return p.Length() - radius;
}

inline float Box(Vec2 p, Vec2 halfSize, float radius = 0) {
	const Vec2 q{std::abs(p.x) - halfSize.x + radius, std::abs(p.y) - halfSize.y + radius};
	return Vec2{std::max(q.x, 0.f), std::max(q.y, 0.f)}.Length() + std::min(std::max(q.x, q.y), 0.f) - radius;
}

// A line with round ends.
inline float Line(Vec2 p, Vec2 from, Vec2 to, float halfWidth) {
	const Vec2 way = to - from, q = p - from;
	const float t = std::clamp((q.x * way.x + q.y * way.y) / (way.x * way.x + way.y * way.y), 0.f, 1.f);
	return (q - way * t).Length() - halfWidth;
}

inline float Polygon(Vec2 p, std::initializer_list<Vec2> points) {
	float nearest = 1e9f;
	bool inside = false;
	Vec2 from = *(points.end() - 1);
	for (const Vec2 to : points) {
		nearest = std::min(nearest, Line(p, from, to, 0));
		if ((from.y > p.y) != (to.y > p.y) && p.x < from.x + (p.y - from.y) * (to.x - from.x) / (to.y - from.y))
			inside = !inside;
		from = to;
	}
	return inside ? -nearest : nearest;
}

// Its first point looks up.
inline float Star(Vec2 p, int count, float outer, float inner) {
	const float step = 3.14159265f / float(count);
	float angle = std::abs(std::remainder(std::atan2(p.x, -p.y), 2 * step));
	const Vec2 q{p.Length() * std::sin(angle), p.Length() * std::cos(angle)};
	const Vec2 tip{0, outer}, notch{inner * std::sin(step), inner * std::cos(step)}, edge = notch - tip;
	const float side = (q.x - tip.x) * edge.y - (q.y - tip.y) * edge.x;
	return side < 0 ? Line(q, tip, notch, 0) : -Line(q, tip, notch, 0);
}

// Both shapes in one, their seam rounded by that much.
inline float Joined(float a, float b, float rounding = 0) {
	const float h = std::max(rounding - std::abs(a - b), 0.f);
	return std::min(a, b) - (rounding > 0 ? h * h / (4 * rounding) : 0);
}

inline Color Mixed(Color from, Color to, float t) {
	return Lerp(from, to, std::clamp(t, 0.f, 1.f));
}

class ShapePainter {
public:
	// Fineness: pixels per canvas unit.
	explicit ShapePainter(Vec2 size, float fineness = 1)
		: fineness(fineness), width(int(std::ceil(size.x * fineness))), height(int(std::ceil(size.y * fineness))),
		  colors(onlyMeasures ? 0 : size_t(width) * size_t(height), Color{0, 0, 0, 0}) {}

	float fineness;
	// In pixels.
	int width, height;
	// Nothing is painted while it is set; see Drawing.
	static inline thread_local bool onlyMeasures = false;

	// Paint is a colour, or a function that gives one for a point. Soft is the width of the edge, in canvas units.
	template <class Shape, class Paint> void Fill(Shape shape, Paint paint, float soft = 0) {
		if (onlyMeasures)
			return;
		soft = std::max(soft, 1 / fineness);
		for (int y = 0; y < height; ++y)
			for (int x = 0; x < width; ++x) {
				const Vec2 p = PointOf(x, y);
				float cover = std::clamp(0.5f - shape(p) / soft, 0.f, 1.f);
				if (cover <= 0)
					continue;
				if (soft * fineness > 2)
					cover = cover * cover * (3 - 2 * cover);
				Color color;
				if constexpr (std::is_same_v<Paint, Color>)
					color = paint;
				else
					color = paint(p);
				const float a = color.a * cover;
				Color& under = colors[size_t(y) * size_t(width) + size_t(x)];
				under = Color{color.r * a, color.g * a, color.b * a, a} + under * (1 - a);
			}
	}

	// The same shape for this painter alone, whose distances are worked out only once: for what several others are cut from.
	template <class Shape> auto Known(Shape shape) const {
		std::vector<float> distances;
		distances.reserve(colors.size());
		if (!onlyMeasures)
			for (int y = 0; y < height; ++y)
				for (int x = 0; x < width; ++x)
					distances.push_back(shape(PointOf(x, y)));
		return [distances = std::move(distances), middle = Vec2{float(width), float(height)} / 2, fineness = fineness, width = width](Vec2 p) {
			const Vec2 pixel = p * fineness + middle;
			return distances[size_t(pixel.y) * size_t(width) + size_t(pixel.x)];
		};
	}

	Image Result() const {
		Image image(width, height);
		auto toByte = [](float value) { return uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
		for (size_t i = 0; i < colors.size(); ++i)
			if (const Color c = colors[i]; c.a > 0)
				image.pixels[i] = {toByte(c.r / c.a), toByte(c.g / c.a), toByte(c.b / c.a), toByte(c.a)};
		return image;
	}

private:
	// The middle of a pixel.
	Vec2 PointOf(int x, int y) const {
		return Vec2{float(x) + 0.5f - float(width) / 2, float(y) + 0.5f - float(height) / 2} / fineness;
	}

	std::vector<Color> colors;
};
