/*
 * Keeps a displayed number apart from the currency's real value, so that it can change in step
 * with what the player sees. Spending lowers it from the shown number, landing icons raise it by
 * their shares, and Settle later corrects what is left over. Subclasses replace Build, Write and
 * Target; the counting stays here.
 */
#include "framework/hud/HudCounter.h"

#include "engine/ui/Ui.h"
#include "framework/Hud.h"
#include "framework/currency/Currency.h"
#include "framework/views/ToastMessageView.h"

static constexpr float countSeconds = 0.65f, settleSeconds = 1.2f;

HudCounter::HudCounter(Currency& currency, std::string place, std::string picture)
	: currency(currency), place(std::move(place)), picture(std::move(picture)) {}

void HudCounter::OnCreate() {
	Button::OnCreate();
	Build();
	Set(Target());
}

void HudCounter::Build() {
	SetSize({210, 76});
	Ui ui(*this);
	text = ui.Text("", TextRole::Counter).Size(106, 60).At(Anchor::Center, {8, 0});
	Icon* icon = ui.Icon(picture).Size(84, 84).At(Anchor::Left, {-18, 0});
	Hud::SetPlace(place, icon->Object());
	plus = &ui.Icon("circle").Size(48, 48).At(Anchor::Right, {6, 0}).Hidden().Do([](Icon& disc) { disc.tint = Theme::good; })
					->Object();
	Ui(*plus).Icon("plus").Size(34, 34);
}

void HudCounter::OnStart() {
	if (VFXView* effects = VFXView::Instance()) {
		animation = &effects->To(place);
		animation->onObjectAnimationComplete.Add(this, &HudCounter::OnLanding);
	}
	currency.onCurrencySpend.Add(this, &HudCounter::OnSpend);
	currency.onCurrencyChange.Add(this, &HudCounter::OnChange);
	currency.onShortage.Add(this, &HudCounter::OnShortage);
	// Nothing listened to the currency before this, so a change since OnCreate is taken over here.
	Set(Target());
}

void HudCounter::OnFrame() {
	// A subclass whose Build makes no plus leaves this null.
	if (plus)
		plus->SetActive(!onClick.Empty());
}

void HudCounter::TouchClick(const Touch& touch) {
	Button::TouchClick(touch);
	Advise();
}

void HudCounter::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(Look::Counter));
}

int HudCounter::Target() const {
	return currency.Value();
}

void HudCounter::Write(int number) {
	text->SetText(format ? format(number) : std::to_string(number));
}

void HudCounter::Set(int number) {
	// A count still running would write over the new number in the next frame.
	counting.Kill();
	Write(shown = written = number);
}

void HudCounter::CountTo(int number) {
	shown = number;
	counting.Kill();
	// It starts from what is written, not from the old goal, so a count that is cut short goes on
	// without a jump.
	counting = Animate(Object(), countSeconds, [this, from = written](float t) {
		written = from + int(float(shown - from) * t);
		Write(written);
	});
	counting.With(Ease::Linear);
}

void HudCounter::Refresh() {
	CountTo(Target());
}

void HudCounter::OnSpend(int amount, Vec3) {
	// Others may still be on their way here.
	CountTo(std::max(shown - amount, 0));
}

void HudCounter::OnShortage(int) {
	if (!IsFlying())
		Refresh();
	// Brings a shake that still runs to its end, so that two of them don't write the same
	// rotation, scale and tint.
	refusing.Complete();
	refusing = Animate(Object(), 0.6f, [this](float t) {
		const float swing = std::sin(t * 6 * 3.14159f) * (1 - t);
		Object().rotation = 5 * swing;
		Object().scale = {1 + 0.14f * (1 - t), 1 + 0.14f * (1 - t), 1};
		text->tint = Lerp(Theme::bad, Color(), t * t);
	});
	refusing.With(Ease::Linear);
	Advise();
}

void HudCounter::Advise() const {
	if (advice && onClick.Empty())
		ToastMessageView::Say(advice());
}

void HudCounter::OnLanding(int share, bool isLast) {
	// A share never lifts the number above the real value, nor does it lower a number that is
	// already above it. With 10 shown, a share of 5 and a real value of 12, it shows 12.
	Set(isLast ? Target() : std::min(shown + share, std::max(Target(), shown)));
}

void HudCounter::OnChange(int) {
	// Each change starts the wait anew, so a quick series is settled once.
	settling.Stop();
	settling = Settle();
}

Routine HudCounter::Settle() {
	do
		co_await Seconds(settleSeconds);
	while (IsFlying() || BaseView::isViewOpen);
	if (shown != Target())
		Refresh();
}
