// A picture on the board: it faces the viewer, or lies on the ground like a tile.
#pragma once

#include "engine/draw/Drawable.h"

#include <string>

class Sprite : public Drawable {
public:
	explicit Sprite(std::string_view picture = {}, float height = 1) : height(height) { SetPicture(picture); }

	// In units; the width follows the picture.
	float height;
	Color tint;
	// 0 in colour, 1 without any.
	float gray = 0;
	bool flipped = false;
	// Lies on the ground with its middle at the object, turned with the ground's axes.
	bool lying = false;
	// The point of the picture that stands at the object: its middle, or {0.5, 1} for its foot.
	Vec2 pivot{0.5f, 0.5f};

	void SetPicture(std::string_view picture);
	const std::string& PictureName() const { return pictureName; }

	void Draw(DrawList& list) override;

private:
	std::string pictureName;
	Picture picture;
};
