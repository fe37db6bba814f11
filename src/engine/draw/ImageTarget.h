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

	struct Area {
		int left, top, right, bottom;
	};
	// The same for a target that shows one frame after the other: paints only where something has changed since the last
	// one, and tells where that was. The background stays the same.
	const std::vector<Area>& DrawChanges(const DrawList& list, Color background);

	const Image& Result() const { return image; }
	bool SavePng(const std::filesystem::path& file) const { return image.SavePng(file); }

private:
	// Only what lies in that area.
	void DrawOne(const DrawQuad& quad, const Rect& clip, float scale, const Area& area);

	Image image;
	// For each field of the picture a number that stands for all that is seen there.
	std::vector<uint64_t> fields;
	std::vector<Area> changes;
};
