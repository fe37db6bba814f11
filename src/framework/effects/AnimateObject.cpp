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

	const Picture& glow = Picture::Find("glow");
	const float height = GetFrame().realSize.y * GetFrame().placement.down.Length();
	// Between two frames a fast icon leaves a gap that more lights close.
	for (size_t i = 1; i < way.size(); ++i)
		for (const float part : {0.33f, 0.67f, 1.f}) {
			const float left = 1 - Lerp(way[i - 1].age, way[i].age, part) / tailSeconds, size = height * (0.3f + 0.5f * left);
			const Vec2 at = Lerp(way[i - 1].at, way[i].at, part);
			list.Add(glow, Affine::At(at - Vec2{size, size} / 2, 0, {1, 1}), {size, size}, tail.WithAlpha(0.45f * left));
		}
	Icon::Draw(list);
}
