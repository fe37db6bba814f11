#include "framework/hud/HudButton.h"

#include "engine/ui/Ui.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

static constexpr float size = 148;

void HudButton::OnCreate() {
	Button::OnCreate();
	SetSize({size, size});
	Ui ui(*this);
	icon = ui.Icon(picture).Size(104, 104).At(Anchor::Center, {0, -8});
	badge = ui.Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {30, -30}).LetsTouchThrough();
}
