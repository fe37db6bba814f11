// The letters of one font at one pixel size, drawn into the atlas when first used. An outlined letter has two pictures of
// the same extent: the outline lies under the letters of the whole text, so that no letter covers its neighbour.
#pragma once

#include "engine/draw/Fonts.h"
#include "engine/draw/Picture.h"

#include <array>
#include <unordered_map>

struct Letter {
	Picture fill, outline;
	// From the pen, which stands on the baseline.
	Vec2 offset;
	float advance = 0;
	// The font doesn't have it.
	bool missing = false;
};

class Letters {
public:
	// For a text of that size; weight, the outline's width and how much further it reaches down are in the same units.
	static Letters& Find(FontFace face, float size, float weight, float outline, float drop);

	const Letter& Get(char32_t letter) {
		Letter* known = letter < common.size() ? common[letter] : nullptr;
		return known ? *known : Add(letter);
	}

	// The size at which the pictures were drawn.
	int PixelSize() const { return pixelSize; }

private:
	Letters(FontFace face, int pixelSize, int weight, int outline, int drop)
		: face(face), pixelSize(pixelSize), weight(weight), outline(outline), drop(drop) {}

	Letter& Add(char32_t letter);
	void Draw(char32_t letter, Letter& into) const;

	FontFace face;
	int pixelSize;
	// In quarters of a pixel.
	int weight, outline, drop;
	std::array<Letter*, 128> common{};
	std::unordered_map<char32_t, Letter> letters;
};

// The first letter that neither the game's own font nor the one with the emoji has: a device may have no other. Empty if all
// can be written.
std::string MissingLetter(std::string_view text);
