/*
 * Draws a track with equal segments, filled up to the count. A drop of the count starts a tween,
 * and Draw reads its value to let the lost segment grow and fade.
 */
#include "production/sources/StepBar.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Theme.h"

static constexpr float rim = 6, gap = 5, blinkSeconds = 0.6f;

void StepBar::SetCount(int newCount) {
	if (newCount < count) {
		flaring.Kill();
		flaring = Animate(Object(), 0.5f, [this](float t) { flare = 1 - t; }).With(Ease::OutQuad);
	}
	count = newCount;
}

void StepBar::Draw(DrawList& list) {
	DrawSurface(list, Theme::BarTrack());
	const Vec2 room = GetFrame().realSize - Vec2{2 * rim, 2 * rim};
	// There is one gap fewer than segments, so one is added before the division: 210 of room for 4
	// segments gives 215 / 4 - 5 = 48.75 each.
	const float width = (room.x + gap) / float(size) - gap;
	const float blink = 0.6f + 0.4f * std::cos(float(std::fmod(Clock::RunningTime(), blinkSeconds)) / blinkSeconds * 6.2832f);
	for (int i = 0; i < size; ++i) {
		Rect segment{rim + float(i) * (width + gap), rim, width, room.y};
		if (i < count) {
			// Only the last filled segment takes the blinking alpha, which swings between 0.2 and
			// 1.
			DrawSurface(list, Theme::BarFill(BarRole::Progress), segment, Color{}.WithAlpha(i == count - 1 ? blink : 1));
		} else if (i == count && flare > 0) {
			const float grown = (1 - flare) * 14;
			segment = {segment.x - grown, segment.y - grown, segment.width + 2 * grown, segment.height + 2 * grown};
			DrawSurface(list, Theme::BarFill(BarRole::Energy), segment, Color{}.WithAlpha(flare));
		}
	}
}
