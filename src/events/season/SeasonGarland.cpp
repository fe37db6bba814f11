#include "events/season/SeasonGarland.h"

#include "engine/draw/ColorText.h"
#include "engine/draw/Picture.h"
#include "engine/ui/Canvas.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventHelper.h"

static constexpr float height = 136, hanging = 74, distance = 96;

void SeasonGarland::Draw(DrawList& list) {
	const SeasonalEventHelper* seasons = SeasonalEventHelper::Instance();
	const SeasonalEvent* season = seasons ? seasons->GetActiveSeaSonalEvent() : nullptr;
	if (!season)
		return;
	const float width = GetFrame().realSize.x, top = height + Canvas::SafeTop();
	const Vec2 light{width * 1.6f, 520};
	list.Add(Picture::Find("glow"), GetFrame().placement * Affine::At({(width - light.x) / 2, -light.y / 2}), light,
			 ColorFromText(season->data.lightColor).value_or(Color()));
	const float middle = width * 0.52f;
	DrawString(list, season->data, {-12, top}, {middle, top}, 74);
	DrawString(list, season->data, {middle, top}, {width + 12, top}, 128);
}

void SeasonGarland::DrawString(DrawList& list, const SeasonalEventData& season, Vec2 from, Vec2 to, float depth) const {
	const Color color = ColorFromText(season.stringColor).value_or(Color());
	const auto at = [&](float t) { return Lerp(from, to, t) + Vec2{0, depth * 4 * t * (1 - t)}; };
	const auto add = [&](const std::string& picture, Vec2 middle, float size, Color tint = {}) {
		list.Add(Picture::Find(picture), GetFrame().placement * Affine::At(middle - Vec2{size, size} / 2), {size, size}, tint);
	};
	const float length = to.x - from.x;
	for (float way = 0; way <= length; way += 4)
		add("circle", at(way / length), 7, color);
	const int things = int(length / distance);
	for (int i = 0; i < things && !season.garland.empty(); ++i)
		add(season.garland[size_t(i) % season.garland.size()], at((float(i) + 0.5f) / float(things)) + Vec2{0, hanging * 0.44f}, hanging);
}
