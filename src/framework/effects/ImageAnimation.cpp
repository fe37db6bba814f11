/*
 * Blends the icon's tint from what it is at the start towards endColor; the tint found on enabling
 * is put back on disabling.
 */
#include "framework/effects/ImageAnimation.h"

#include "engine/ui/Icon.h"

void ImageAnimation::OnEnable() {
	startColor = GetComponent<Icon>()->tint;
	if (startsWhenEnabled)
		StartAnimation();
}

void ImageAnimation::OnDisable() {
	StopAnimation();
	GetComponent<Icon>()->tint = startColor;
}

void ImageAnimation::StartAnimation() {
	// Two pulses would write the same tint.
	StopAnimation();
	pulse = Animate(Object(), time, [icon = GetComponent<Icon>(), from = GetComponent<Icon>()->tint, to = endColor](float t) {
				icon->tint = Lerp(from, to, t);
			}).With(curve).Repeat(loop ? -1 : 1);
}
