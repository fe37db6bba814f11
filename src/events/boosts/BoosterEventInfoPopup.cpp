#include "events/boosts/BoosterEventInfoPopup.h"

#include "economy/market/MarketView.h"
#include "events/boosts/BoosterEventManager.h"
#include "events/boosts/BoosterEventShopManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

void BoosterEventInfoPopup::Build() {
	BuildPopup(900, 1240).With([this](Ui panel) {
		panel.Panel(Look::Card).Size(790, 500).At(Anchor::Top, {0, 110}).With([this](Ui card) {
			card.Icon("rays").Size(600, 600).At(Anchor::Center, {-170, 0}).Do([](Icon& rays) {
				rays.tint = Color::Hex(0xffd45c, 0.6f);
				TurnTo(rays.Object(), 360, 20).With(Ease::Linear).Repeat();
			});
			iconImage = card.Icon("").Size(340, 340).At(Anchor::Center, {-170, 0});
			characterImage = card.Icon("").Size(400, 400).At(Anchor::Center, {190, 40});
		});
		shortDiscription = panel.Text("", TextRole::Heading).Size(780, 110).At(Anchor::Top, {0, 640});
		longDiscription = panel.Text("", TextRole::Body).Size(760, 170).At(Anchor::Top, {0, 765});
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(760, 64).At(Anchor::Top, {0, 955});
		timerText->onEnd.Add(this, [this] { Hide(); });
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			shopButton = row.Button("More boosts", ButtonRole::Secondary).Do(Localized::Add).OnClick(this, [this] {
				Hide();
				GameplayUIManager::GetView<MarketView>()->Show(MarketTabType::BoosterShop);
			});
			row.Button("Great!").Do(Localized::Add).OnClick(this, [this] { Hide(); });
		});
	});
}

void BoosterEventInfoPopup::Show(int eventID, bool isForceShow) {
	Show([this, eventID] { SetLayout(eventID); }, isForceShow);
}

void BoosterEventInfoPopup::SetLayout(int eventID) {
	const BoosterEventData* boost = BoosterEventManager::Instance()->GetBoosterEvent(eventID);
	if (!boost)
		return;
	titleText->SetText(Localized::Translate(boost->mainTitle));
	iconImage->SetPicture(boost->iconSprite);
	characterImage->SetPicture(boost->characterImageName);
	shortDiscription->SetText(Localized::Translate(boost->shortDiscription), {std::to_string(boost->Worth())});
	longDiscription->SetText(Localized::Translate(boost->longDiscription));
	const DateTime end = BoosterEventManager::Instance()->GetEventEndTime(eventID);
	timerText->Object().SetActive(end.IsSet());
	if (end.IsSet())
		timerText->CountTo(end, Localized::Translate("Ends in {0}"));
	const auto* market = GameplayUIManager::GetView<MarketView>();
	shopButton->Object().SetActive(market && !market->IsActive() &&
								   BoosterEventShopManager::Instance()->IsEventPurchaseable());
}
