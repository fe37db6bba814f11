/*
 * Draws nothing unless a season is active; otherwise paints one wide light and, over it, two
 * sagging strings from that season's data. The strings share the knot as an end point, so they
 * look like one garland. No state is kept between calls.
 */
#include "events/season/SeasonGarland.h"

#include "engine/draw/ColorText.h"
#include "engine/draw/Picture.h"
#include "engine/ui/Canvas.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventHelper.h"

// Where it is tied: at the left edge, beside the counters of the right half, and below them.
static constexpr Vec2 left{-12, 136}, knot{598, 176};
static constexpr float right = 246, hanging = 84, distance = 104;

void SeasonGarland::Draw(DrawList& list) {
	const SeasonalEventHelper* seasons = SeasonalEventHelper::Instance();
	const SeasonalEvent* season = seasons ? seasons->GetActiveSeaSonalEvent() : nullptr;
	if (!season)
		return;
	const float width = GetFrame().realSize.x;
	const Vec2 down{0, Canvas::SafeTop()};
	const Vec2 light{width * 1.6f, 520};
	// The light is 1.6 times as wide as the frame and centred, so it starts 0.3 widths left of the
	// edge, with its upper half above the top.
	list.Add(Picture::Find("glow"), GetFrame().placement * Affine::At({(width - light.x) / 2, -light.y / 2}), light,
			 ColorFromText(season->data.lightColor).value_or(Color()));
	DrawString(list, season->data, left + down, knot + down, 78);
	DrawString(list, season->data, knot + down, Vec2{width + 12, right} + down, 64);
}

void SeasonGarland::DrawString(DrawList& list, const SeasonalEventData& season, Vec2 from, Vec2 to, float depth) const {
	const Color color = ColorFromText(season.stringColor).value_or(Color());
	// 4t(1-t) is 0 at both ends and 1 in the middle, so depth is how far the string sags halfway.
	const auto at = [&](float t) { return Lerp(from, to, t) + Vec2{0, depth * 4 * t * (1 - t)}; };
	const auto add = [&](const std::string& picture, Vec2 middle, float size, Color tint = {}) {
		list.Add(Picture::Find(picture), GetFrame().placement * Affine::At(middle - Vec2{size, size} / 2), {size, size}, tint);
	};
	const float length = to.x - from.x;
	for (float way = 0; way <= length; way += 4)
		add("circle", at(way / length), 7, color);
	// The left string spans 610 across, which gives int(5.87) = 5 things, at t = 0.1, 0.3 and so
	// on to 0.9.
	const int things = int(length / distance);
	for (int i = 0; i < things && !season.garland.empty(); ++i) {
		const Vec2 place = at((float(i) + 0.5f) / float(things)) + Vec2{0, hanging * 0.44f};
		add("glow", place, hanging * 1.9f, ColorFromText(season.lightColor).value_or(Color()));
		add(season.garland[size_t(i) % season.garland.size()], place, hanging);
	}
}
