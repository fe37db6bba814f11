// Where all pictures and letters stand together, so that a frame is drawn from few textures. Each page keeps smaller
// copies of itself below the real one, in the same texture: things that are shown small stay smooth without any help of
// the graphics card.
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Image.h"

#include <memory>

class Atlas {
public:
	static constexpr int pageSize = 2048, levels = 3, textureHeight = pageSize * 3 / 2;

	struct Place {
		int x, y, width, height;
	};
	struct Page {
		std::unique_ptr<Pixel[], void (*)(void*)> pixels;
		// Everything that was ever added, in order; a window uploads what it hasn't seen.
		std::vector<Place> places;
	};

	// Pixels per canvas unit: how much finer the image is than it will be shown.
	static Picture Add(const Image& image, float fineness = 1, float border = 0);

	static const std::vector<Page>& Pages();

	// Which of the smaller copies suits a quad that is shown at that many pixels per canvas unit.
	static int LevelFor(const DrawQuad& quad, float pixelsPerUnit);
	// A place in the page (0 to 1), in pixels of the texture.
	static Vec2 InTexture(Vec2 place, int level) {
		const Vec2 at = place * float(pageSize >> level);
		return level == 0 ? at : at + Vec2{level == 1 ? 0.f : float(pageSize) / 2, float(pageSize)};
	}
	static Place InTexture(const Place& place, int level) {
		return {(place.x >> level) + (level == 2 ? pageSize / 2 : 0), (place.y >> level) + (level ? pageSize : 0),
				place.width >> level, place.height >> level};
	}
};
