/*
 * Draws a tail of fading lights through the points where the icon has been, then the icon over it.
 * Draw records the points, OnFrame ages and drops them, so the tail dies away once the icon rests.
 */
#include "framework/effects/AnimateObject.h"

#include "engine/core/Clock.h"

static constexpr float tailSeconds = 0.22f;

void AnimateObject::OnFrame() {
	for (Step& step : way)
		step.age += Clock::FrameTime();
	std::erase_if(way, [](const Step& step) { return step.age > tailSeconds; });
}

void AnimateObject::Draw(DrawList& list) {
	const Vec2 center = GetFrame().Center();
	if (way.empty() || (way.back().at - center).Length() > 4)
		way.push_back({center, 0});

	const Picture& light = Picture::Find("circle");
	const float height = GetFrame().realSize.y * GetFrame().placement.down.Length();
	// With a height of 100, points 35 apart get 1 + 3 = 4 lights.
	for (size_t i = 1; i < way.size(); ++i) {
		// Close to one another, however fast the icon is.
		const int count = 1 + int((way[i].at - way[i - 1].at).Length() / (height * 0.1f));
		for (int n = 1; n <= count; ++n) {
			// At an age of 0.11 seconds, left is 0.5: half the size and half the alpha.
			const float part = float(n) / float(count), left = 1 - Lerp(way[i - 1].age, way[i].age, part) / tailSeconds;
			const float size = height * 0.7f * left;
			const Vec2 corner = Lerp(way[i - 1].at, way[i].at, part) - Vec2{size, size} / 2;
			list.Add(light, Affine::At(corner), {size, size}, tail.WithAlpha(0.12f * left));
		}
	}
	Icon::Draw(list);
}
