/*
 * One tween drives place from 0 to 1, and Draw turns that into a slanted band of light clipped to
 * the frame. Alone, a routine repeats sweep and pause; in a group, nothing starts until DoAnim is
 * called from outside.
 */
#include "framework/effects/ObjectShineAnimation.h"

Tween ObjectShineAnimation::DoAnim() {
	sweep.Kill();
	return sweep = Animate(Object(), speed, [this](float t) { place = t; }).With(Ease::InOutSine);
}

void ObjectShineAnimation::OnEnable() {
	if (!isGroupAnimation)
		StartAnimation();
}

Routine ObjectShineAnimation::StartAnimation() {
	while (true) {
		co_await DoAnim();
		co_await Seconds(delayTime);
	}
}

void ObjectShineAnimation::Draw(DrawList& list) {
	if (place <= 0 || place >= 1)
		return;
	// Round corners stay free of it, because it is faint near the ends of its way.
	const Frame& frame = GetFrame();
	const Vec2 size = frame.realSize, from = frame.placement.origin, to = frame.placement * size;
	const float width = size.y * 0.45f, lean = size.y * 0.35f, edge = size.y * 0.05f;
	// On a frame of 200 by 100, width is 45 and lean 35, so left runs from -80 to 200: at both
	// ends the whole slanted band is outside.
	const float left = Lerp(-width - lean, size.x, place), light = strength * std::sin(place * 3.14159265f);
	// The placement may mirror the frame, so the corners are sorted first.
	list.PushClip({std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x), std::abs(to.y - from.y)});
	const Picture& white = Picture::Find("white");
	// A broad strip and a thin one, as parts of the width: 0 to 0.65 and 0.75 to 0.95.
	for (const auto& [start, part] : {std::pair{0.f, 0.65f}, {0.75f, 0.2f}}) {
		const float near = left + width * start, far = near + width * part;
		const Vec2 corners[4]{frame.placement * Vec2{near + lean, edge}, frame.placement * Vec2{far + lean, edge},
							  frame.placement * Vec2{far, size.y - edge}, frame.placement * Vec2{near, size.y - edge}};
		list.AddQuad(white, corners, Color{}.WithAlpha(light));
	}
	list.PopClip();
}
