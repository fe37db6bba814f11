// The few geometric types that everything shares. The board lives in Vec3 (ground in x and z, y up), the screen in
// Vec2 (x to the right, y down, in canvas units).
#pragma once

#include <algorithm>
#include <cmath>

// Small value types whose arithmetic works part by part, most of it constexpr. Vec2, Vec3 and
// Color share +, - and * by a float, which is what Lerp needs, so one template mixes them all as
// well as plain floats. Affine is built from three Vec2: its * places a point or chains two
// placements, and Undo takes a point back. Nothing here keeps shared state.
struct Vec2 {
	float x = 0, y = 0;

	constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
	constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
	constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
	constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
	constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
	constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
	constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
	constexpr bool operator==(const Vec2&) const = default;
	float Length() const { return std::sqrt(x * x + y * y); }
	// Positive degrees turn x towards y, which is clockwise on a screen whose y points down: {1,
	// 0} turned by 90 becomes {0, 1}.
	Vec2 Turned(float degrees) const {
		const float c = std::cos(degrees * 0.01745329252f), s = std::sin(degrees * 0.01745329252f);
		return {x * c - y * s, x * s + y * c};
	}
};

struct Vec3 {
	float x = 0, y = 0, z = 0;

	constexpr Vec3() = default;
	constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
	constexpr Vec3(Vec2 v) : x(v.x), y(v.y) {}
	constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
	constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
	constexpr Vec3 operator-() const { return {-x, -y, -z}; }
	constexpr Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
	constexpr Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
	constexpr Vec3 operator/(float f) const { return {x / f, y / f, z / f}; }
	constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
	constexpr Vec3& operator-=(Vec3 o) { return *this = *this - o; }
	constexpr bool operator==(const Vec3&) const = default;
	constexpr float Dot(Vec3 o) const { return x * o.x + y * o.y + z * o.z; }
	float Length() const { return std::sqrt(Dot(*this)); }
	constexpr Vec2 Flat() const { return {x, y}; }
};

inline float Distance(Vec3 a, Vec3 b) {
	return (a - b).Length();
}

// Each part on its own.
inline Vec3 Clamp(Vec3 value, Vec3 from, Vec3 to) {
	// std::clamp needs from <= to in each part; otherwise its result is undefined.
	return {std::clamp(value.x, from.x, to.x), std::clamp(value.y, from.y, to.y), std::clamp(value.z, from.z, to.z)};
}

// t is not held to 0..1, so a curve that overshoots goes past the end: Lerp(10.f, 20.f, 1.2f) is
// 22.
template <class T> constexpr T Lerp(T from, T to, float t) {
	return from + (to - from) * t;
}

struct Rect {
	float x = 0, y = 0, width = 0, height = 0;

	// The left and upper edges belong to it, the right and lower ones don't, so a point on the
	// border of two neighbours lies in just one.
	constexpr bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
	constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
	constexpr bool operator==(const Rect&) const = default;
};

struct Color {
	float r = 1, g = 1, b = 1, a = 1;

	// Color::Hex(0xffcc00) or, with opacity, Color::Hex(0xffcc00, 0.5f).
	static constexpr Color Hex(unsigned rgb, float alpha = 1) {
		// The shift comes before the mask: 0xffcc00 gives 255, 204 and 0, so 1, 0.8 and 0.
		return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
	}
	constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
	constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
	constexpr Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
	constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
	constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
	constexpr bool operator==(const Color&) const = default;
};

// A placement in the plane of the screen: what a picture's own x and y become.
struct Affine {
	Vec2 right{1, 0}, down{0, 1}, origin;

	constexpr Vec2 operator*(Vec2 p) const { return origin + right * p.x + down * p.y; }
	// inner works first. Its directions are only turned and scaled, while its origin goes through
	// the whole placement.
	constexpr Affine operator*(const Affine& inner) const {
		return {right * inner.right.x + down * inner.right.y, right * inner.down.x + down * inner.down.y,
				*this * inner.origin};
	}
	// Where a point of the screen lies in this placement's own x and y.
	constexpr Vec2 Undo(Vec2 p) const {
		// The determinant. At 0 the placement is squashed to a line or a point and can't be
		// undone, so the answer is a point very far off.
		const float area = right.x * down.y - right.y * down.x;
		const Vec2 d = p - origin;
		return area == 0 ? Vec2{1e9f, 1e9f}
						 : Vec2{(d.x * down.y - d.y * down.x) / area, (right.x * d.y - right.y * d.x) / area};
	}
	// Scales first, then turns, then moves.
	static Affine At(Vec2 origin, float degrees = 0, Vec2 scale = {1, 1}) {
		return {Vec2{scale.x, 0}.Turned(degrees), Vec2{0, scale.y}.Turned(degrees), origin};
	}
};
