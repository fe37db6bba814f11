/*
 * Sells one thing at a time for gems. Offer stores the seller and the success callback, puts the
 * price on the button and shows the window; a click takes the gems and then runs the callback.
 * AddBuyButton must come before the first Offer.
 */
#include "economy/GemSaleView.h"

#include "framework/data/DataManager.h"
#include "framework/widgets/PriceButton.h"

void GemSaleView::AddBuyButton(Ui panel) {
	buyButton = panel.Add<PriceButton>("Buy").Size(440, 136).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &GemSaleView::OnBuyButtonClick);
}

void GemSaleView::Offer(const Tracked& newSeller, int gems, int before, std::function<void()> success) {
	seller = &newSeller;
	buyButton->SetPrice(DataManager::Gems(), gems, before);
	successAction = std::move(success);
	Show(std::function<void()>(), true);
}

void GemSaleView::OnBuyButtonClick() {
	if (!successAction)
		return;
	if (!seller)
		return Hide();
	DataManager::Gems().Add(-buyButton->Amount(), [this] {
		// The member is emptied before the callback runs, so a later click stops at the check at
		// the top.
		std::exchange(successAction, {})();
		Hide();
	}, buyButton->Object().WorldPosition());
}
