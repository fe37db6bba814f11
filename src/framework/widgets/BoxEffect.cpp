/*
 * Lets a gift box swell and shrink while it is enabled, and bursts it on request. StopEffect
 * brings the box back to its plain state, before the blast and when disabled, so it can be shown
 * again whole.
 */
#include "framework/widgets/BoxEffect.h"

#include "engine/core/Random.h"
#include "engine/ui/Ui.h"
#include "framework/widgets/Sparks.h"

void BoxEffect::OnCreate() {
	Icon* icon = Ui(*this).Icon("🎁").Fill();
	box = &icon->Object();
}

void BoxEffect::OnEnable() {
	Idle();
}

Routine BoxEffect::Idle() {
	// Boxes side by side don't breathe as one.
	co_await Seconds(Random::Range(0.f, 0.5f));
	ScaleTo(*box, 1.06f, Random::Range(0.9f, 1.1f)).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void BoxEffect::StartBlastBoxAnimation() {
	if (IsRunning())
		Blast();
}

Routine BoxEffect::Blast() {
	StopEffect();
	ScaleTo(*box, 1.35f, 0.2f).With(Ease::InBack);
	co_await Seconds(0.2f);
	// The sparks fly when the box is at its largest, and it is gone 0.35 seconds after the start.
	BurstSparks(Object(), {}, GetFrame().size.x);
	FadeTo(*box, 0, 0.15f);
	co_await Seconds(0.15f);
	Object().SetActive(false);
}

void BoxEffect::StopEffect() {
	KillTweens(*box);
	box->position = {};
	box->scale = {1, 1, 1};
	box->rotation = 0;
	box->frame->alpha = 1;
}
