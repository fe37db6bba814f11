/*
 * Fills a popup with the item of a balloon and offers it for gems. Show sets picture, name,
 * discount and price, then hands the sale to Offer with a callback that delivers the item before
 * it logs the gems.
 */
#include "economy/balloons/SpecialOfferPopUp.h"

#include "board/items/ResourceManager.h"
#include "economy/balloons/BalloonHelper.h"
#include "framework/NumberText.h"
#include "framework/views/Localized.h"
#include "services/analytics/AnalyticsEventManager.h"

void SpecialOfferPopUp::Build() {
	BuildPopup(820, 940, "Caught in Passing").With([this](Ui panel) {
		panel.Icon("rays").Size(600, 600).At(Anchor::Top, {0, 90}).Do([](Icon& rays) { rays.tint = Color::Hex(0xffe27a).WithAlpha(0.5f); });
		itemImage = panel.Icon("").Size(330, 330).At(Anchor::Top, {0, 210});
		itemName = panel.Text("", TextRole::Heading).Size(640, 70).At(Anchor::Top, {0, 600});
		panel.Panel(Look::Badge).Size(150, 110).At(Anchor::TopRight, {-110, 190}).With([this](Ui badge) {
			offerText = badge.Text("", TextRole::Counter).Size(130, 70);
		});
		AddBuyButton(panel);
	});
}

void SpecialOfferPopUp::Show(const Tracked& seller, int itemId, int itemLevel, std::function<void()> success,
							 std::function<void()> hide) {
	const BalloonItemBuyConfig* known = BalloonHelper::Instance()->GetPrice(itemId, itemLevel);
	// An item without a price, such as one on a restored balloon whose entry has since been
	// removed, costs 100 gems with no discount.
	const BalloonItemBuyConfig price = known ? *known : BalloonItemBuyConfig{.gemsPurchaseCount = 100};
	itemImage->SetPicture(ResourceManager::Instance()->GetItemRender(itemId, itemLevel));
	itemName->SetText(Localized::Translate(ResourceManager::Instance()->GetItemName(itemId, itemLevel)));
	// The parent is the badge, so the whole badge disappears and not just its text.
	offerText->Object().Parent()->SetActive(price.isActiveOffer);
	offerText->SetText("-" + NumberText::Percent(price.offerPercentage));
	hideAction = std::move(hide);
	// With 50 gems and 15 percent off, integer division takes 7 away and the price is 43, whether
	// or not the offer is shown. The full 50 is passed along only if it is.
	Offer(seller, price.Price(), price.isActiveOffer ? price.gemsPurchaseCount : 0, [gems = price.Price(), success = std::move(success)] {
		success();
		AnalyticsEventManager::LogGemsHere(false, gems, "trade", "balloon");
	});
}

void SpecialOfferPopUp::OnHideStart() {
	PopupView::OnHideStart();
	// Emptied before the call, so the action runs once for each Show even if hiding starts again.
	if (const auto hide = std::exchange(hideAction, {}))
		hide();
}
