#include "economy/balloons/SpecialOfferPopUp.h"

#include "board/items/ResourceManager.h"
#include "economy/balloons/BalloonHelper.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

void SpecialOfferPopUp::Build() {
	BuildPopup(820, 940, "Caught in passing").With([this](Ui panel) {
		panel.Icon("rays").Size(600, 600).At(Anchor::Top, {0, 90}).Do([](Icon& rays) { rays.tint = Color::Hex(0xffe27a).WithAlpha(0.5f); });
		itemImage = panel.Icon("").Size(330, 330).At(Anchor::Top, {0, 210});
		itemName = panel.Text("", TextRole::Heading).Size(640, 70).At(Anchor::Top, {0, 600});
		panel.Panel(Look::Badge).Size(150, 110).At(Anchor::TopRight, {-110, 190}).With([this](Ui badge) {
			offerText = badge.Text("", TextRole::Counter).Size(130, 70);
		});
		buyButton = panel.Add<PriceButton>("Buy").Size(440, 136).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &SpecialOfferPopUp::OnBuyButtonClick);
	});
}

void SpecialOfferPopUp::Show(const Tracked& newSeller, int itemId, int itemLevel, std::function<void()> success,
							 std::function<void()> hide) {
	seller = &newSeller;
	const BalloonItemBuyConfig* known = BalloonHelper::Instance()->GetPrice(itemId, itemLevel);
	const BalloonItemBuyConfig price = known ? *known : BalloonItemBuyConfig{.gemsPurchaseCount = 100};
	itemImage->SetPicture(ResourceManager::Instance()->GetItemRender(itemId, itemLevel));
	itemName->SetText(Localized::Translate(ResourceManager::Instance()->GetItemName(itemId, itemLevel)));
	offerText->Object().Parent()->SetActive(price.isActiveOffer);
	offerText->SetText(fmt::format("-{}%", price.offerPercentage));
	buyButton->SetPrice(DataManager::Gems(), price.Price(), price.isActiveOffer ? price.gemsPurchaseCount : 0);
	successAction = std::move(success);
	hideAction = std::move(hide);
	Show(std::function<void()>(), true);
}

void SpecialOfferPopUp::OnBuyButtonClick() {
	if (!successAction)
		return;
	if (!seller)
		return Hide();
	DataManager::Gems().Add(-buyButton->Amount(), [this] {
		std::exchange(successAction, {})();
		const GameMode::Kind board = GameMode::Current().kind;
		if (board != GameMode::MapGame)
			AnalyticsEventManager::LogResourceEvent(false, "Gems", float(buyButton->Amount()), board == GameMode::Island ? "tradeEvent" : "trade", "balloon");
		Hide();
	}, buyButton->Object().WorldPosition());
}

void SpecialOfferPopUp::OnHideStart() {
	PopupView::OnHideStart();
	if (const auto hide = std::exchange(hideAction, {}))
		hide();
}
