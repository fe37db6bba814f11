/*
 * Keeps the state apart from the knob's place: a click switches the state at once and lets the
 * knob follow, while SetOn moves both without telling anyone.
 */
#include "engine/ui/Toggle.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Theme.h"

void Toggle::SetOn(bool nowOn) {
	on = nowOn;
	motion.Kill();
	knob = on;
}

void Toggle::TouchClick(const Touch&) {
	on = !on;
	if (Button::playSound)
		Button::playSound("click");
	motion.Kill();
	// Starts where the knob is now, so a quick second click turns it around without a jump.
	motion = Animate(Object(), 0.2f, [this, from = knob](float t) {
				 knob = Lerp(from, float(on), t);
			 }).With(Ease::OutBack);
	onChange(on);
}

void Toggle::Draw(DrawList& list) {
	const Vec2 size = GetFrame().realSize;
	const float height = size.y * 0.72f, rim = (size.y - height) / 2;
	const Rect track{0, rim, size.x, height};
	DrawSurface(list, Theme::BarTrack(), track);
	DrawSurface(list, Theme::BarFill(BarRole::Progress), Rect{5, rim + 5, size.x - 10, height - 10},
				Color{}.WithAlpha(std::clamp(knob, 0.f, 1.f)));
	// The knob is as wide as the toggle is high: at 170 by 90 it travels 80.
	DrawSurface(list, Theme::Knob(), Rect{knob * (size.x - size.y), 0, size.y, size.y});
}
