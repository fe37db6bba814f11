/*
 * Lets the player hit the pig open and then collect its gems. Build creates the widgets,
 * OnShowStart puts them back to an unbroken pig for each showing, and OnTap counts the blows until
 * BurstOpen swaps the pig for the chest. The amount comes from PiggyBankManager, which is told to
 * pay only by the collecting tap, so the gems stay owed if the view goes away earlier.
 */
#include "economy/piggybank/PiggyBankRewardView.h"

#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyPicture.h"
#include "engine/core/Tween.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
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
	pig = ui.Add<PiggyPicture>("Pig", 620.f);
	gems = ui.Icon("gem chest").Size(480, 480).Hidden();
	rewardQuantity = ui.Text("", TextRole::Title).At(Anchor::Top, {0, 60});
	infoText = ui.Text("", TextRole::Title).Size(800, 100).At(Anchor::Bottom, {0, -40});
}

void PiggyBankRewardView::OnShowStart() {
	BaseView::OnShowStart();
	blows = 0;
	gems->Object().SetActive(false);
	pig->Object().SetActive(true);
	pig->SetFill(1);
	pig->SetCracks(0);
	rewardQuantity->SetText(fmt::format("{} {}", Constant::GemsIcon, PiggyBankManager::Instance()->OwedGems()));
	infoText->SetText(Localized::Translate("Tap to Break"));
}

void PiggyBankRewardView::OnTap() {
	// A tap while the view is already closing must neither count as a blow nor collect again.
	if (HideCalled())
		return;
	if (blows == blowsNeeded) {
		// The flight needs the amount, so it starts before the payout clears the debt.
		VFXView::FlyFrom(gems->Object(), "gems", PiggyBankManager::Instance()->OwedGems());
		PiggyBankManager::Instance()->PiggyBankBreakSuccessfully();
		return Hide();
	}
	++blows;
	SoundManager::PlaySfx(blows == blowsNeeded ? SFXType::SpinWheelReward : SFXType::MainSource);
	pig->SetCracks(blows);
	PunchScale(pig->Object(), 0.25f, 0.4f);
	BurstSparks(*pig->Object().Parent(), {}, 500);
	if (blows == blowsNeeded)
		BurstOpen();
}

void PiggyBankRewardView::BurstOpen() {
	pig->Object().SetActive(false);
	gems->Object().SetActive(true);
	gems->Object().scale = {0.4f, 0.4f, 1};
	ScaleTo(gems->Object(), 1, 0.5f).With(Ease::OutBack);
	static constexpr int count = 18;
	for (int i = 0; i < count; ++i) {
		SceneObject& gem = Ui(*gems->Object().Parent()).Icon("gem").Size(90, 90)->Object();
		// Spreads the 18 gems over a full circle, 20 degrees apart. Odd ones fly 560 far and even
		// ones 400, which makes two rings of nine.
		const float turn = float(i) * 6.28319f / count, reach = i % 2 ? 560.f : 400.f;
		JumpTo(gem, {std::cos(turn) * reach, std::sin(turn) * reach}, -160, 0.8f).With(Ease::OutCubic);
		ScaleTo(gem, 0, 0.9f).With(Ease::InCubic);
		// Lasts as long as the shrinking above, so each gem is removed just when it has become
		// invisible.
		gem.Destroy(0.9f);
	}
	// Another one may have been paid for meanwhile.
	rewardQuantity->SetText(fmt::format("{} {}", Constant::GemsIcon, PiggyBankManager::Instance()->OwedGems()));
	infoText->SetText(Localized::Translate("Tap to Collect"));
}
