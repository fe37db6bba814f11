// A picture as the game names it: an emoji ("🥕"), a shape that the program draws itself ("tile", "cloud", "glow"), a
// drawing from content/pictures/, or one that content/pictures.json composes of others. They are
// painted once, when first seen.
#pragma once

#include "engine/core/Vec.h"

#include <string_view>

struct Picture {
	// In the atlas.
	int number = -1;
	// The part of it that is meant, from 0 to 1.
	Vec2 from, to{1, 1};
	// The size at which it is meant to be shown, in canvas units.
	Vec2 size;
	// How much of each side keeps its size when the picture is stretched; 0 for those that are just scaled.
	float border = 0;

	explicit operator bool() const { return number >= 0; }

	// An unknown name gives an empty picture and one log line; no name, an empty picture.
	static const Picture& Find(std::string_view name);
	// The one that <sprite=number> stands for in texts.
	static const Picture& Icon(int number);
};
