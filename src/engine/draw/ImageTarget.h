// Draws into memory, on all cores: for windows without a graphics card, for tests, and for pictures that are composed of
// others.
//
//	ImageTarget target(540, 960);
//	target.Draw(engine.Draw(), Color::Hex(0x8fd3ff));
//	target.SavePng("screen.png");
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Image.h"

class ImageTarget : public DrawTarget {
public:
	// In pixels. The list's canvas is scaled to this width.
	ImageTarget(int width, int height) : image(width, height) {}

	void Draw(const DrawList& list, Color background) override;

	const Image& Result() const { return image; }
	bool SavePng(const std::filesystem::path& file) const { return image.SavePng(file); }

private:
	// Only what lies between these rows.
	void DrawOne(const DrawQuad& quad, const Rect& clip, float scale, int fromRow, int toRow);

	Image image;
};
