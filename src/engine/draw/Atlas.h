// Where all pictures and letters stand together, so that a frame is drawn from few textures. A picture is painted when it
// is first drawn: what nobody sees costs nothing, and what appears at once is painted on all cores. Each page keeps
// smaller copies of itself below the real one, in the same texture: things that are shown small stay smooth without any
// help of the graphics card.
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Image.h"

#include <functional>
#include <limits>
#include <memory>
#include <span>

class Atlas {
public:
	static constexpr int pageSize = 2048, levels = 3, textureHeight = pageSize * 3 / 2;

	struct Place {
		int x, y, width, height;
	};
	struct Page {
		std::shared_ptr<Pixel[]> pixels;
		// Everything that was ever added, in order; a window uploads what it hasn't seen.
		std::vector<Place> places;
	};
	// Where a picture stands, in pixels of its page; in none until it was drawn.
	struct Spot {
		int page = -1;
		Vec2 at, size;
		// The smaller copies from this one on are there.
		int finest = levels;
		Cover cover{};

		bool IsOpaque() const { return cover.solid.width >= 1 && cover.solid.height >= 1; }
	};

	// Sizes are in pixels; fineness is how many of them a canvas unit has. Paint runs on any core, and when it is drawn from
	// other pictures, these are painted before. What has the same name at the next start looks the same; see PictureCache.
	using Paint = std::function<Image()>;
	static Picture Add(std::string_view name, int width, int height, Paint paint, float fineness = 1, float border = 0,
					   std::vector<DrawQuad> madeOf = {});
	// The same without its colours.
	static int16_t GrayOf(int16_t picture);

	// A sorted list without what lies behind something that fills the whole canvas, as the board does while it loads.
	static std::span<const DrawQuad> Seen(const DrawList& list);
	// For whoever uploads a picture once, however small it first appears.
	static constexpr float whole = std::numeric_limits<float>::infinity();
	// Paints what is drawn for the first time. A DrawTarget begins with it. One that never shows more than so many pixels for
	// a canvas unit may do without the finest copies of what was painted at an earlier start.
	static void Prepare(std::span<const DrawQuad> quads, float pixelsPerUnit = whole);
	// Leaves the pictures for the next start, if many had to be painted in this one. To be called when all is quiet.
	static void Keep();

	static const std::vector<Page>& Pages();
	static const Spot& SpotOf(int picture);

	// Which of the smaller copies suits a quad that is shown at that many pixels per canvas unit.
	static int LevelFor(const DrawQuad& quad, float pixelsPerUnit);
	// Where a point of a picture, from 0 to 1, lies in the texture.
	static Vec2 InTexture(const Spot& spot, Vec2 point, int level) {
		const Vec2 at = (spot.at + spot.size * point) / float(1 << level);
		return level == 0 ? at : at + Vec2{level == 1 ? 0.f : float(pageSize) / 2, float(pageSize)};
	}
	static Place InTexture(const Place& place, int level) {
		return {(place.x >> level) + (level == 2 ? pageSize / 2 : 0), (place.y >> level) + (level ? pageSize : 0),
				place.width >> level, place.height >> level};
	}
};
