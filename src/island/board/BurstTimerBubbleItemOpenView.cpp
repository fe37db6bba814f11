/*
 * Offers up to three ways to open a bubble: videos, coins or gems. Show keeps a Ref to the bubble,
 * and SetButtons fills the panel from its settings and state. The bubble may burst while the popup
 * is up, so Pay and OnAdButtonClick ask CanOpen again before they go on.
 */
#include "island/board/BurstTimerBubbleItemOpenView.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/PriceButton.h"
#include "island/board/BurstTimerBubbleItem.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

void BurstTimerBubbleItemOpenView::Build() {
	BuildPopup(900, 860).With([this](Ui panel) {
		panel.Icon("rays").Size(560, 560).At(Anchor::Top, {0, 90})->tint = Color::Hex(0xffe08a, 0.6f);
		rewardImage = panel.Icon("").Size(360, 360).At(Anchor::Top, {0, 170});
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(600, 80).At(Anchor::Top, {0, 550});
		// This only closes the popup. Removing the bubble is left to its own countdown.
		timerText->onEnd.Add(this, [this] { Hide(); });
		panel.Row(18).At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			adButton = row.Button("", ButtonRole::Ad).Named("Ad").Size(250, 136).OnClick(this, &BurstTimerBubbleItemOpenView::OnAdButtonClick);
			// The amount is read from the button at the click, so it is the price that SetButtons
			// set last.
			coinButton = row.Add<PriceButton>("Coins", ButtonRole::Primary).Size(250, 136).OnClick(this, [this] {
				Pay(DataManager::Coin(), coinButton->Amount());
			});
			gemButton = row.Add<PriceButton>("Gems").Size(250, 136).OnClick(this, [this] { Pay(DataManager::Gems(), gemButton->Amount()); });
		});
	});
}

void BurstTimerBubbleItemOpenView::Show(BurstTimerBubbleItem& newItem) {
	// The bubble is captured as a Ref and checked inside, so the callback doesn't count on it
	// still being there.
	Show([this, shown = Ref(&newItem)] {
		item = shown;
		if (item)
			SetButtons();
	});
}

void BurstTimerBubbleItemOpenView::SetButtons() {
	const ResourceManager& resources = *ResourceManager::Instance();
	const BurstTimerBubbleConfig& config = item->Config();
	titleText->SetText(Localized::Translate(resources.GetItemName(item->itemID, item->level)));
	rewardImage->SetPicture(resources.GetItemRender(item->itemID, item->level));
	timerText->CountTo(item->EndTime(), std::string(Constant::TimerIcon) + " {0}");
	adButton->SetText(fmt::format("{} x{}", Constant::VideoIcon, item->AdRemainCount()));
	// A way with nothing left or no price is hidden. For the coins and gems this matters because a
	// price of 0 would otherwise read as free: with coin 60 and gem 0, only the coin button
	// remains of the two.
	adButton->Object().SetActive(item->AdRemainCount() > 0);
	coinButton->SetPrice(DataManager::Coin(), config.coin);
	coinButton->Object().SetActive(config.coin > 0);
	gemButton->SetPrice(DataManager::Gems(), config.gem);
	gemButton->Object().SetActive(config.gem > 0);
}

void BurstTimerBubbleItemOpenView::Pay(Currency& currency, int amount) {
	if (!item || !item->CanOpen())
		return Hide();
	// The bubble opens inside the callback, so opening hangs on the payment and not on the click.
	// The callback captures by reference and therefore has to run before this method returns.
	currency.Add(-amount, [&] {
		item->OpenChest();
		if (&currency == &DataManager::Gems())
			AnalyticsEventManager::LogResourceEvent(false, "Gems", float(amount), "trade", "rewardItem");
	});
	// The popup closes whether or not the callback ran.
	Hide();
}

void BurstTimerBubbleItemOpenView::OnAdButtonClick() {
	const AdManager* ads = AdManager::Instance();
	// Without a video the player gets a message and the popup stays open, so coins and gems can
	// still be chosen.
	if (!ads || !ads->IsRewardVideoAvailable())
		return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
	if (item && item->CanOpen())
		item->WatchAd();
	Hide();
}
