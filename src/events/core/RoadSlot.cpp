/*
 * Builds all parts of the slot once, then recolours them and switches them on or off for each
 * prize. Show may come before OnCreate: it then only keeps the prize, and OnCreate shows it once
 * the parts exist.
 */
#include "events/core/RoadSlot.h"

#include "engine/ui/Ui.h"
#include "framework/effects/ScaleWithCurve.h"
#include "framework/views/Localized.h"

void RoadSlot::OnCreate() {
	Button::OnCreate();
	SetSize({size, size});
	Ui ui(*this);
	// At the default size of 210 the rays are 367.5 wide and overlap their surroundings, so they
	// must not catch touches.
	rays = ui.Icon("rays").Size(size * 1.75f, size * 1.75f).LetsTouchThrough();
	rays->tint = Color::Hex(0xffe95c);
	TurnTo(rays->Object(), 360, 14).With(Ease::Linear).Repeat();
	plate = ui.Panel(Look::Card).Fill().LetsTouchThrough();
	picture = ui.Icon("").Size(size * 0.78f, size * 0.78f).At(Anchor::Center, {0, -size * 0.06f});
	breath = picture->Object().AddComponent<ScaleWithCurve>();
	breath->startsWhenEnabled = false;
	breath->scaleCurveX = breath->scaleCurveY = {{0, 1}, {0.5f, 1.14f}, {1, 1}};
	count = ui.Text("", TextRole::Light).Size(size * 0.9f, size * 0.27f).At(Anchor::Bottom, {0, -size * 0.02f});
	tick = ui.Icon("circle").Size(size * 0.36f, size * 0.36f).At(Anchor::TopRight, {size * 0.09f, -size * 0.09f});
	tick->tint = Theme::good;
	Ui(*tick).Icon("check").Size(size * 0.27f, size * 0.27f);
	lock = ui.Icon("🔒").Size(size * 0.34f, size * 0.34f).At(Anchor::TopRight, {size * 0.08f, -size * 0.08f});
	// It reaches beyond the slot.
	claim = ui.Button("Claim").Do(Localized::Add).Size(size * 0.74f, size * 0.31f).At(Anchor::Top, {0, -size * 0.2f})
					.OnClick(this, [this] { onClick(); });
	Show(prize);
}

void RoadSlot::Show(const RoadPrize& newPrize) {
	prize = newPrize;
	if (!picture)
		return;
	const bool isClaimable = IsClaimable(), isClaimed = prize.state == RoadPrize::Claimed;
	picture->SetPicture(prize.picture);
	picture->gray = isClaimed ? 0.9f : 0;
	picture->tint = isClaimed ? Color{0.85f, 0.85f, 0.85f, 0.75f} : Color{};
	count->SetText(prize.count);
	// Claimable wins over the pass's violet, so a pass reward that can be taken looks like any
	// other.
	plate->tint = isClaimable ? Color::Hex(0xffe680) : isOfPass ? Color::Hex(0xc39bff) : Color{};
	claim->Object().SetActive(isClaimable);
	rays->Object().SetActive(isClaimable);
	tick->Object().SetActive(isClaimed);
	lock->Object().SetActive(prize.needsPass && !isClaimed);
	// The scale is set back by hand, so a picture stopped in mid-breath doesn't stay enlarged when
	// its prize is no longer claimable.
	breath->StopAnimation();
	picture->Object().scale = {1, 1, 1};
	if (isClaimable)
		breath->StartAnimation();
}

// Its parts are all there is to see.
void RoadSlot::Draw(DrawList&) {}
