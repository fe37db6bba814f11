/*
 * Shows how full the bank is and offers to break it, free the first time and for a price after
 * that. Build lays out the popup with empty texts; SetView fills in what depends on the bank, once
 * on showing and again with each onChange. The button's handler asks the manager anew when it is
 * pressed, by the same conditions that choose the caption in SetView.
 */
#include "economy/piggybank/PiggyBankView.h"

#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyPicture.h"
#include "economy/purchases/IAPManager.h"
#include "framework/Constant.h"
#include "framework/views/InfoView.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

void PiggyBankView::Build() {
	BuildPopup(900, 1180, "Piggy Bank").With([this](Ui panel) {
		panel.Icon("rays").Size(560, 560).At(Anchor::Top, {0, 60}).Do([](Icon& rays) { rays.tint = Color::Hex(0xff9ccf).WithAlpha(0.4f); });
		pig = panel.Add<PiggyPicture>("Pig", 440.f).At(Anchor::Top, {0, 110});
		rectFillBar = panel.Bar(BarRole::Premium).Size(640, 70).At(Anchor::Top, {0, 580});
		mark = &Ui(*rectFillBar).Icon("golden hammer").Size(84, 84)->Object();
		fillBarText = Ui(*rectFillBar).Text("", TextRole::Counter).Size(500, 56);
		breakText = panel.Text("", TextRole::Heading).Size(720, 60).At(Anchor::Top, {0, 676});
		description = panel.Text("", TextRole::Body).Size(720, 120).At(Anchor::Top, {0, 746});
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(500, 60).At(Anchor::Bottom, {0, -210});
		okButton = panel.Button("").Named("Break").Size(640, 136).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &PiggyBankView::OnOkButtonClick);
		panel.Button("", ButtonRole::Ghost).Named("Info").Size(110, 110).At(Anchor::TopLeft, {40, 110}).OnClick(this, [] {
			InfoView::Answer("Piggy Bank", "Every five energy that you work off put a gem into the pig. Break it when it is full!");
		}).With([](Ui button) { button.Icon("ℹ️").Size(64, 64); });
	});
}

void PiggyBankView::OnShowStart() {
	PopupView::OnShowStart();
	PiggyBankManager::Instance()->onChange.Add(this, &PiggyBankView::SetView);
	// The signal only tells of later changes, so the present state is drawn here.
	SetView();
}

void PiggyBankView::SetView() {
	const PiggyBankManager& piggy = *PiggyBankManager::Instance();
	const bool isFull = piggy.IsPiggyBankFull(), isFree = isFull && !piggy.IsTutorialComplete();
	const float fill = float(piggy.CurrentGemCount()) / float(piggy.Target());
	pig->SetFill(fill);
	rectFillBar->SetValue(fill);
	// Before the first break BreakableFrom() equals the target, so this is the same as isFull
	// then.
	const bool canBreak = piggy.CurrentGemCount() >= piggy.BreakableFrom();
	// The mark is placed from the middle of the bar, which is 640 wide: breakable from 400 of 500
	// gives 640 * (0.8 - 0.5) = 192 to the right, and 250 of 500 gives 0.
	SetAnchor(*mark, Anchor::Center, {640 * (float(piggy.BreakableFrom()) / float(piggy.Target()) - 0.5f), 0});
	mark->SetActive(!canBreak);
	breakText->Object().SetActive(!canBreak);
	breakText->SetText(Localized::Translate("It can be broken from {0} on."),
					   {fmt::format("{}{}", Constant::GemsIcon, piggy.BreakableFrom())});
	okButton->SetRole(!canBreak ? ButtonRole::Secondary : isFree ? ButtonRole::Primary : ButtonRole::Money);
	fillBarText->SetText(fmt::format("{} {}/{}", Constant::GemsIcon, piggy.CurrentGemCount(), piggy.Target()));
	description->SetText(Localized::Translate(isFull ? "The pig is full, and looks a little worried." : "It rattles already. Work on, and it gets heavier!"));
	// A full first bank says "Break". Later, with a milestone of 250 and a target of 500, 300 gems
	// show the price, and 200 only "OK".
	okButton->SetText(isFree ? Localized::Translate("Break")
					  : isFull || piggy.HasReachedMilestone()
							  ? Localized::Translate("Break for") + " " + IAPManager::PriceText(piggy.ProductId())
							  : Localized::Translate("OK"));
	// The manager sets an end time only for a full bank after the first break, so the timer stays
	// hidden while gems are still being collected.
	timerText->Object().SetActive(piggy.GetEndTime().IsSet());
	if (piggy.GetEndTime().IsSet())
		timerText->CountTo(piggy.GetEndTime());
}

void PiggyBankView::OnOkButtonClick() {
	PiggyBankManager& piggy = *PiggyBankManager::Instance();
	const bool isFull = piggy.IsPiggyBankFull();
	if (isFull && !piggy.IsTutorialComplete()) {
		// Closes first, because PuchaseSuccessfully opens the reward view.
		Hide();
		piggy.PuchaseSuccessfully();
	} else if (isFull || piggy.HasReachedMilestone()) {
		// The gems come from the grant that PiggyBankManager set for this product; success only
		// closes this view. After a failure it stays open for another try.
		IAPManager::Instance()->PurchaseProduct(piggy.ProductId(), WhileAlive(this, [this](const std::string&) { Hide(); }));
	} else {
		Hide();
	}
}
