// The game's lettering. Text is laid out once, when it changes, and drawn as quads. Understands the marks of the game's
// texts: <sprite=3> (icon by number), <color=#ffcc00> … </color>, <b>, <s> (struck through), <size=120%>, <br>.
#pragma once

#include "engine/draw/DrawList.h"

#include <string>
#include <vector>

struct TextStyle {
	float size = 40;
	Color color{};
	bool bold = true;
	// How much thicker the letters are than the font has them, on each side.
	float weight = 0;
	float outline = 0;
	Color outlineColor = Color::Hex(0x5a3a22);
	// How much further the outline reaches down, as if the letters were cut from a board.
	float drop = 0;
	bool marks = true; // false for text that players wrote
};

enum class Align { Left, Center, Right };

class TextLayout {
public:
	TextLayout() = default;
	// Breaks lines between words, at that width; 0 for never.
	TextLayout(std::string_view text, const TextStyle& style, float maxWidth = 0, Align align = Align::Center);

	// What the letters need, without the outline.
	Vec2 Size() const { return size; }
	// Its top left corner at the placement's origin; lines are aligned within Size() or the given width.
	void Draw(DrawList& list, const Affine& placement, Color tint = {}) const;

private:
	struct Glyph {
		const Picture* picture;
		const Picture* outline;
		Vec2 at, size;
		Color color;
	};
	class Writer;

	std::vector<Glyph> glyphs;
	Vec2 size;
	Color outlineColor;
	bool outlined = false;
};
