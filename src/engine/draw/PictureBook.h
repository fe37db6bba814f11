// What designers make out of other pictures, from content/pictures.json: items such as a crate with carrots, and the
// icons that texts show by number. All parts stand in a field of 128 units, measured from its middle.
#pragma once

#include "engine/store/Json.h"

struct PicturePart {
	std::string picture;
	// For animations; without one, the part is named like its picture.
	std::string name;
	std::array<float, 2> at{};
	float scale = 1, rotation = 0, alpha = 1;
	// A gray picture takes any tint.
	float gray = 0;
	std::string tint;
	bool flip = false;

	const std::string& Name() const { return name.empty() ? picture : name; }
	Color Tint() const;
	// The part's upper left corner in the field.
	Affine Placement(Vec2 pictureSize) const;
};
JSON_FIELDS(PicturePart, picture, name, at, scale, rotation, alpha, gray, tint, flip)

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
