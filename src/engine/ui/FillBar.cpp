/*
 * Keeps the goal in value and glides shown, which is what gets drawn, there from wherever it
 * stands.
 */
#include "engine/ui/FillBar.h"

#include "engine/core/SceneObject.h"

void FillBar::SetValue(float newValue, float seconds) {
	newValue = std::clamp(newValue, 0.f, 1.f);
	// It is there already, or on its way.
	if (seconds > 0 && newValue == value)
		return;
	value = newValue;
	motion.Kill();
	if (seconds <= 0) {
		shown = value;
		return;
	}
	motion = Animate(Object(), seconds, [this, from = shown](float t) {
				 shown = Lerp(from, value, t);
			 }).With(Ease::OutCubic);
}

void FillBar::Draw(DrawList& list) {
	DrawSurface(list, Theme::BarTrack());
	if (shown <= 0)
		return;
	constexpr float rim = 6;
	// In a frame of 200 by 40 the room is 188 by 28, so half full is 108 wide.
	const Vec2 room = GetFrame().realSize - Vec2{2 * rim, 2 * rim};
	// Never narrower than its round ends.
	DrawSurface(list, Theme::BarFill(role), Rect{rim, rim, Lerp(std::min(room.y, room.x), room.x, shown), room.y});
}
