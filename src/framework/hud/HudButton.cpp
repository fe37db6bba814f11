/*
 * Builds a square button from a picture and a badge, all scaled from one size. A size of 0 becomes
 * 116 in a vertical stack and 148 elsewhere.
 */
#include "framework/hud/HudButton.h"

#include "engine/ui/Ui.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

void HudButton::OnCreate() {
	Button::OnCreate();
	const Stack* row = Object().Parent()->GetComponent<Stack>();
	if (size == 0)
		size = row && row->axis == Axis::Vertical ? 116 : 148;
	SetSize({size, size});
	Ui ui(*this);
	icon = ui.Icon(picture).Size(size * 0.7f, size * 0.7f).At(Anchor::Center, {0, -size * 0.05f});
	badge = ui.Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {34, -34}).LetsTouchThrough();
	badge->GoOutWith(*this);
	// It leaves the picture in view.
	badge->Object().scale = Vec3{1, 1, 1} * std::min(1.f, size / 148);
}
