/*
 * Asks whether the player wants to pay gems for an area. ShowView keeps the price and the success
 * action for the button; a click hands the negative price to the gems together with a callback,
 * which runs the action, logs the spending and hides the popup.
 */
#include "board/cells/MapGemsBuyView.h"

#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

void MapGemsBuyView::Build() {
	BuildPopup(860, 900, "New Land").With([this](Ui panel) {
		panel.Icon("glow").Size(520, 520).At(Anchor::Top, {0, 70}).Do([](Icon& glow) { glow.tint = Color::Hex(0xfff0b0); });
		panel.Icon("🏝️").Size(330, 330).At(Anchor::Top, {0, 160});
		panel.Text("An island full of treasures waits under these clouds.", TextRole::Heading).Do(Localized::Add)
				.At(Anchor::Top, {0, 530}).Size(720, 130);
		priceButton = panel.Add<PriceButton>("BuyArea").Size(420, 140).At(Anchor::Bottom, {0, -Theme::margin})
				.OnClick(this, &MapGemsBuyView::OnBuyButtonClick);
	});
}

void MapGemsBuyView::ShowView(int newGemsValue, std::function<void()> success) {
	Show([this, newGemsValue, success = std::move(success)] {
		gemsValue = newGemsValue;
		successAction = success;
		priceButton->SetPrice(DataManager::Gems(), gemsValue);
	});
}

void MapGemsBuyView::OnBuyButtonClick() {
	// A price of 0, as before ShowView has set one, buys nothing.
	if (gemsValue <= 0)
		return;
	DataManager::Gems().Add(-gemsValue, [this] {
		successAction();
		AnalyticsEventManager::LogResourceEvent(false, "Gems", float(gemsValue), "trade", "island");
		Hide();
	});
}
