/*
 * Shows one offer in a popup, with its packs and the time left. Show passes the popup an action
 * that sets the offer, and OnShowStart fills the window from it. A purchase either redraws the
 * cards, so that the free pack can be claimed, or closes the window; the free pack itself is
 * handed over in OnHideStart.
 */
#include "economy/offers/OfferView.h"

#include "economy/offers/IAPOfferManager.h"
#include "economy/purchases/StorePackSlot.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"
#include "progression/friends/FriendSpeech.h"

void OfferView::Build() {
	BuildPopup(1000, 1180).With([this](Ui panel) {
		speech = panel.Add<FriendSpeech>("Speech").Size(880, 330).At(Anchor::Top, {0, 110}).Do(FriendSpeech::Build);
		packs = panel.Row(20).At(Anchor::Top, {0, 470});
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(700, 70).At(Anchor::Bottom, {0, -50});
		// What is over isn't sold.
		timerText->onEnd.Add(this, [this] { Hide(); });
	});
}

void OfferView::Show(std::function<void()> action, bool isForceShow) {
	// Without an action an offer must have been set before, because OnShowStart dereferences it.
	if (action || offer)
		PopupView::Show(std::move(action), isForceShow);
}

void OfferView::Show(const OfferConfig& newOffer, bool isAsked) {
	// Set inside the action and not at once, so that a request which has to wait doesn't change
	// the offer of the window on show.
	Show([this, &newOffer] { offer = &newOffer; }, isAsked);
}

void OfferView::OnShowStart() {
	PopupView::OnShowStart();
	titleText->SetText(Localized::Translate(offer->title));
	speech->Say(offer->friendPicture, offer->words);
	const DateTime end = IAPOfferManager::Instance()->GetEndTime(offer->offerId);
	timerText->Object().SetActive(end.IsSet());
	if (end.IsSet())
		timerText->CountTo(end, Localized::Translate("Ends in {0}"));
	ShowPacks();
	StorePack::Report(offer->offerName, "Display");
}

void OfferView::ShowPacks() {
	packs->Object().DestroyChildren();
	Ui row(*packs);
	const bool isPaid = IAPOfferManager::Instance()->IsBuyOneGetOneIAPCollected(offer->offerId);
	const size_t cards = offer->packs.size() + (offer->freePack ? 1 : 0);
	// The free pack counts as a card too. Two cards get (880 - 20) / 2 = 430 each, three get (880
	// - 40) / 3 = 280.
	const float width = cards == 1 ? 620 : (880 - 20 * float(cards - 1)) / float(cards);
	for (const StorePack& pack : offer->packs)
		if (!isPaid)
			row.Add<StorePackSlot>("Pack", pack, StorePack::ReportsOf(offer->offerName), Vec2{width, 560})->onBought = [this] {
				IAPOfferManager::Instance()->IsBuyOneGetOneIAPCollected(offer->offerId) ? ShowPacks() : Hide();
			};
	if (offer->freePack)
		AddFreePack(row);
}

void OfferView::AddFreePack(Ui row) {
	row.Panel(Look::Card).Size(420, 560).Named("FreePack").With([this](Ui card) {
		// Fixed when the card is drawn, so ShowPacks has to run again after the payment to enable
		// the button.
		const bool isPaid = IAPOfferManager::Instance()->IsBuyOneGetOneIAPCollected(offer->offerId);
		card.Column(10).At(Anchor::Top, {0, 24}).With([this](Ui column) {
			for (const StorePack::Thing& content : offer->freePack->Contents())
				column.Row(16).With([&](Ui line) {
					line.Icon(content.picture).Size(110, 110);
					line.Text(content.amount, TextRole::Heading);
				});
		});
		card.Button(LocalizationKeyConstant::FREE, isPaid ? ButtonRole::Primary : ButtonRole::Disabled).Do(Localized::Add)
				.Size(340, 116).At(Anchor::Bottom, {0, -20}).OnClick(this, [this, isPaid] {
					// Claiming only closes the window, which leads to the collecting in
					// OnHideStart.
					isPaid ? Hide() : ToastMessageView::Tell("Purchase the pack to claim");
				});
	});
}

void OfferView::Hide() {
	// The timer, a purchase and the claim button can all call Hide; the check keeps the closing
	// from being reported twice.
	if (!HideCalled())
		StorePack::Report(offer->offerName, "Closed");
	PopupView::Hide();
}

// Whoever has paid gets the free pack, however the window is left.
void OfferView::OnHideStart() {
	PopupView::OnHideStart();
	// True implies that freePack is set. The config stays valid although the manager has finished
	// the offer by now.
	if (IAPOfferManager::Instance()->CollectFreePack(*offer))
		offer->freePack->PlayAnimation(packs->Object());
}
