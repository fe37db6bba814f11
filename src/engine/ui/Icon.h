// A picture on a canvas: an emoji or a shape by name. Shapes with a border are stretched to the frame, others are
// scaled.
#pragma once

#include "engine/ui/Widget.h"

#include <string>

class Icon : public Widget {
public:
	enum Fill { Whole, FromLeft, FromRight, FromBottom, FromTop, Clockwise };

	explicit Icon(std::string_view picture = {}, Color tint = {}) : tint(tint) { SetPicture(picture); }

	Color tint;
	// 0 in colour, 1 without any.
	float gray = 0;
	// Keeps the picture's proportions inside the frame.
	bool keepAspect = true;
	// How much of the picture is seen, from 0 to 1, and from where on.
	Fill fill = Whole;
	float amount = 1;

	void SetPicture(std::string_view name);
	const std::string& PictureName() const { return name; }

	void Draw(DrawList& list) override;

private:
	void DrawPart(DrawList& list, Vec2 at, Vec2 size, Rect part) const;
	void DrawClockwise(DrawList& list, Vec2 at, Vec2 size) const;

	std::string name;
	Picture picture;
};
