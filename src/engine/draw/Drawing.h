// A picture that the program paints itself, from shapes, and how it is used.
//
//	static const Picture dot = Drawing::Later("dot", [] {
//		ShapePainter painter({32, 32});
//		painter.Fill([](Vec2 p) { return Disc(p, 15); }, Color());
//		return Drawing{std::move(painter)};
//	});
#pragma once

#include "engine/draw/Picture.h"
#include "engine/draw/ShapePainter.h"

#include <functional>

struct Drawing {
	ShapePainter painter;
	// See Picture.
	float border = 0;
	// How much of each side isn't shown, as a part of the whole. Half of it: all is of one colour.
	Vec2 inset{};

	// Paint runs twice: at once, to learn the size without painting anything, and when the picture is first seen, on any
	// core. Its name is its own.
	static Picture Later(std::string_view name, std::function<Drawing()> paint);
	// What it returns, with its size but unpainted.
	template <class Paint> static auto Measured(const Paint& paint) {
		ShapePainter::onlyMeasures = true;
		auto measured = paint();
		ShapePainter::onlyMeasures = false;
		return measured;
	}
};
