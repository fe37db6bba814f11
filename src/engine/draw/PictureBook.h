// What designers make out of other pictures, from content/pictures.json: items such as a crate with carrots, and the
// icons that texts show by number. All parts stand in a field of 128 units, measured from its middle.
#pragma once

#include "engine/draw/Picture.h"
#include "engine/store/Json.h"

struct PicturePart {
	std::string picture;
	// For animations; without one, the part is named like its picture.
	std::string name;
	// The part that it moves along with, like eyes on a head.
	std::string on;
	std::array<float, 2> at{};
	float scale = 1, rotation = 0, alpha = 1;
	bool flip = false;
	// Another colour for it: made gray, then lighter, then tinted.
	float gray = 0, light = 1;
	std::string tint;

	const std::string& Name() const { return name.empty() ? picture : name; }
	// In its own colours; opacity is left to who draws it.
	const Picture& Colored() const;
	// The part's upper left corner in the field.
	Affine Placement(Vec2 pictureSize) const;
};
JSON_FIELDS(PicturePart, picture, name, on, at, scale, rotation, alpha, flip, gray, light, tint)

struct PictureBook {
	static constexpr float fieldSize = 128;

	std::map<int, std::string> icons;
	std::map<std::string, std::vector<PicturePart>, std::less<>> pictures;

	// Read when first asked for.
	static const PictureBook& Get();
	// Null if it is no composed picture.
	static const std::vector<PicturePart>* Find(std::string_view name);
};
JSON_FIELDS(PictureBook, icons, pictures)
