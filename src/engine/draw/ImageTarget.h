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

	// What lies over one another in a field of the picture, from below, as signs that stand for all up to there.
	struct Layers {
		static constexpr int most = 15;
		uint64_t sign = 0;
		std::array<uint16_t, most> signs;
		uint16_t count = 0;
	};
	// The lowest of them, painted: below things that move, most stays as it was.
	struct Ground {
		uint64_t sign = 0;
		int count = 0;
	};

	Image image, ground;
	std::vector<Layers> fields;
	std::vector<Ground> grounds;
	std::vector<Area> changes;
};
