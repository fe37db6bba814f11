#include "economy/piggybank/PiggyBankRewardView.h"

#include "economy/piggybank/PiggyBankManager.h"
#include "engine/core/Tween.h"
#include "engine/ui/Ui.h"
#include "framework/SoundManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"
#include "framework/widgets/Sparks.h"

static constexpr int blowsNeeded = 3;

void PiggyBankRewardView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Popup");
	ClickArea* area = Ui(*this).ClickArea().Fill().Named("Hit").OnClick(this, [this](const Touch&) { OnTap(); });
	Panel* dim = Ui(*area).Panel(Look::Dim).Fill().LetsTouchThrough();
	viewAnimation->SetBackground(dim->Object());
	Widget* stage = Ui(*this).Add<Widget>("Stage").Size(900, 1100).LetsTouchThrough();
	viewAnimation->AddPart(stage->Object());
	Ui ui(*stage);
	ui.Icon("rays").Size(860, 860).Do([](Icon& rays) { rays.tint = Color::Hex(0xffb3dc).WithAlpha(0.6f); });
	pig = ui.Icon("🐷").Size(480, 480);
	rewardQuantity = ui.Text("", TextRole::Title).At(Anchor::Top, {0, 60});
	infoText = ui.Text("", TextRole::Title).Size(800, 100).At(Anchor::Bottom, {0, -40});
}

void PiggyBankRewardView::OnShowStart() {
	BaseView::OnShowStart();
	blows = 0;
	pig->SetPicture("🐷");
	rewardQuantity->SetText(fmt::format("x{}", PiggyBankManager::Instance()->CurrentGemCount()));
	infoText->SetText(Localized::Translate("Tap to Break"));
}

void PiggyBankRewardView::OnTap() {
	if (HideCalled())
		return;
	if (blows == blowsNeeded) {
		VFXView::FlyFrom(pig->Object(), "gems", PiggyBankManager::Instance()->CurrentGemCount());
		PiggyBankManager::Instance()->PiggyBankBreakSuccessfully();
		return Hide();
	}
	++blows;
	SoundManager::PlaySfx(blows == blowsNeeded ? SFXType::SpinWheelReward : SFXType::MainSource);
	PunchScale(pig->Object(), 0.25f, 0.4f);
	BurstSparks(pig->Object(), {}, 500);
	if (blows < blowsNeeded)
		return;
	pig->SetPicture("twin gems");
	infoText->SetText(Localized::Translate("Tap to Collect"));
}
