/*
 * Builds a card for each boost on offer and takes a purchase from its button to the running boost.
 * Build makes the list once; Init empties it and fills it again from the offers of
 * BoosterEventShopManager. A card's button leads to Buy, which asks before spending gems or hands
 * over to the store. A boost that starts or ends comes back through onChange, which runs Init
 * again, so no card is changed in place.
 */
#include "events/boosts/BoosterEventMarketTab.h"

#include "economy/market/MarketView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/ui/Ui.h"
#include "events/boosts/BoosterEventInfoPopup.h"
#include "events/boosts/BoosterEventManager.h"
#include "events/boosts/BoosterEventShopManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

void BoosterEventMarketTab::Build() {
	list = Ui(*this).List().Fill();
	BoosterEventManager::Instance()->onChange.Add(this, [this] {
		// A shelf that isn't in view is left alone; Init reads everything afresh, so nothing has
		// to be remembered for it.
		if (Object().IsActive())
			Init();
	});
}

bool BoosterEventMarketTab::IsOpen() const {
	return GameMode::OfMainBoard().IsTutorialPlayed();
}

bool BoosterEventMarketTab::HasNews() const {
	return IsOpen() && !BoosterEventShopManager::Instance()->IsBoostsTabOpened();
}

void BoosterEventMarketTab::Init() {
	BoosterEventShopManager& shop = *BoosterEventShopManager::Instance();
	// The flag is set before UpdateNews, because HasNews reads it; the other way round the mark
	// would stay. When nothing is for sale, IsBoostsTabOpened is already true and nothing is
	// saved.
	if (!shop.IsBoostsTabOpened()) {
		shop.SetBoostsTabOpened(true);
		GameplayUIManager::GetView<MarketView>()->UpdateNews();
	}
	// Init runs many times on the same list, so without this each change would add a second set of
	// cards.
	list->Content().DestroyChildren();
	for (const BoosterEventShopConfig& offer : shop.GetBoosterShopConfig()) {
		const BoosterEventData* boost = BoosterEventManager::Instance()->GetBoosterEvent(offer.eventId);
		// AddSlot and Buy use the boost without testing for null, so an offer whose eventId is
		// unknown has to be dropped here. A boost that is switched on but not yet reached stays,
		// as a muted card.
		if (offer.isPurchaseable && boost && boost->IsEnable)
			AddSlot(list->Content(), offer);
	}
}

// A card takes one of three forms: running with a countdown, locked with the level it needs, or
// for sale with a price. The click keeps a reference to the offer, so it must be one from the shop
// manager's own list, not a temporary copy.
void BoosterEventMarketTab::AddSlot(SceneObject& shelf, const BoosterEventShopConfig& offer) {
	const BoosterEventManager& boosts = *BoosterEventManager::Instance();
	const BoosterEventData& boost = *boosts.GetBoosterEvent(offer.eventId);
	const DateTime end = boosts.GetEventEndTime(offer.eventId);
	const bool isOpen = boosts.IsOpen(boost);
	Ui(shelf).Panel(isOpen ? Look::Card : Look::CardMuted).Size(920, 236).Named(boost.eventName).With([&](Ui card) {
		card.Icon(boost.iconSprite).Size(190, 190).At(Anchor::Left, {18, 0})->gray = isOpen ? 0 : 0.9f;
		card.Text(Localized::Translate(boost.mainTitle), TextRole::Heading)
				.Size(400, 60)
				.At(Anchor::TopLeft, {222, 22});
		Label* text = card.Text("", TextRole::Small).Size(400, 112).At(Anchor::TopLeft, {222, 92});
		text->SetText(Localized::Translate(boost.shortDiscription), {std::to_string(boost.Worth())});
		card.Button("", ButtonRole::Ghost)
				.Named("Info")
				.Size(70, 70)
				.At(Anchor::TopRight, {-6, 4})
				.OnClick(this,
						 [id = offer.eventId] { GameplayUIManager::GetView<BoosterEventInfoPopup>()->Show(id, true); })
				.With([](Ui button) { button.Icon("ℹ️").Size(44, 44); });

		// A boost that runs gets no price button, so it can't be bought from this card until
		// onChange has the shelf built again.
		if (end.IsSet()) {
			card.Text("Active", TextRole::Heading).Do(Localized::Add).Size(250, 56).At(Anchor::Right, {-24, -18});
			card.Add<CountdownLabel>("Left", TextRole::Body)
					.Size(250, 54)
					.At(Anchor::Right, {-24, 46})
					->CountTo(end, std::string(Constant::TimerIcon) + "{0}");
			return;
		}
		card.Text(Constant::TimerIcon + BoosterEventShopConfig::ConvertSecondInDateFormetString(offer.timeInSeconds),
				  TextRole::Heading)
				.Size(170, 60)
				.At(Anchor::TopRight, {-82, 22});
		PriceButton* button =
				card.Add<PriceButton>("Buy", ButtonRole::Premium).Size(254, 112).At(Anchor::BottomRight, {-20, -22});
		// Levels count from 0 but are shown from 1: a minLevel of 4 reads "Level 5".
		if (!isOpen) {
			button->SetText("🔒 " + Localized::Translate("Level {0}", {std::to_string(boost.minLevel + 1)}));
			button->SetRole(ButtonRole::Disabled);
		} else if (offer.gemPurchase > 0 || offer.productId.empty()) {
			button->SetPrice(DataManager::Gems(), offer.gemPurchase);
		} else {
			button->SetStorePrice(IAPManager::PriceText(offer.productId));
		}
		button->onClick.Add(this, [this, &offer] { Buy(offer); });
	});
}

void BoosterEventMarketTab::Buy(const BoosterEventShopConfig& offer) {
	const BoosterEventData& boost = *BoosterEventManager::Instance()->GetBoosterEvent(offer.eventId);
	// Asked again at the click, since locked cards are connected to Buy too.
	if (!BoosterEventManager::Instance()->IsOpen(boost))
		return ToastMessageView::Tell("You'll get this at a higher level");
	if (offer.gemPurchase <= 0) {
		if (offer.productId.empty())
			return ToastMessageView::Tell("Not avalible");
		// Nothing is given here. The boost starts through the grant that BoosterEventShopManager
		// registers for this product.
		return IAPManager::Instance()->PurchaseProduct(offer.productId);
	}
	const std::string question =
			Localized::Translate("Are you sure you want to purchase {0} for {1}.",
								 {Localized::Translate(boost.mainTitle), BoosterEventShopConfig::ConvertSecondInDateFormetString(offer.timeInSeconds)});
	// Runs from the blue button of the question, long after Buy has returned, and holds the offer
	// by reference. It starts the boost but takes no gems itself; the amount is handed to
	// MessageView beside it.
	const auto buy = [&offer] {
		BoosterEventManager::Instance()->PurchaseBoosterEvent(offer.eventId, offer.Length());
		SoundManager::PlaySfx(SFXType::Pixie);
		AnalyticsEventManager::LogGemsHere(false, offer.gemPurchase, "trade", "boost");
	};
	GameplayUIManager::GetView<MessageView>()->Show(
			Localized::Translate("Confirm"), question, false,
			{{MessageView::BlueButton, fmt::format("{} {}", Constant::GemsIcon, offer.gemPurchase), buy,
			  offer.gemPurchase}},
			{}, true);
}
