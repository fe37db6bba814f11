/*
 * Offers a chest for an advert, gems or coins. Show fills in the prices and the chest, a button
 * starts its payment, and all three ways meet in Open. Prices and the chest's id are kept in
 * fields, since the buttons exist before these are known and read them when pressed.
 */
#include "board/hud/AdChestOpenView.h"

#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/views/ToastMessageView.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

void AdChestOpenView::AddButtons(Ui row) {
	const auto add = [&](const char* name, ButtonRole role, auto action) -> Button* {
		return row.Button("", role).Named(name).Size(244, Theme::buttonSize.y).OnClick(this, action);
	};
	adButton = add("AdButton", ButtonRole::Ad, &AdChestOpenView::OnAdButtonClick);
	adButton->SetText(Constant::VideoIcon);
	gemButton = add("GemButton", ButtonRole::Premium, [this] { Pay(DataManager::Gems(), gemsAmount, Gems); });
	coinButton = add("CoinButton", ButtonRole::Primary, [this] { Pay(DataManager::Coin(), coinAmount, Coins); });
}

void AdChestOpenView::Show(bool canShowAd, int coinPrice, int gemsPrice, const std::string& mainPicture,
						   const Pictures& contents, Action onOpen, Action onCancel, int chestId, int chestLevel) {
	Show([=, this] {
		ShowChest(mainPicture, contents, onOpen, onCancel, chestId);
		itemId = chestId, level = chestLevel;
		coinAmount = coinPrice, gemsAmount = gemsPrice;
		adButton->Object().SetActive(canShowAd);
		// A price of 0 means that this way isn't offered, not that the chest is free.
		gemButton->Object().SetActive(gemsPrice > 0);
		gemButton->SetText(fmt::format("{} {}", Constant::GemsIcon, gemsPrice));
		coinButton->Object().SetActive(coinPrice > 0);
		coinButton->SetText(fmt::format("{} {}", Constant::CoinIcon, coinPrice));
	});
}

void AdChestOpenView::OnAdButtonClick() {
	AdManager* ads = AdManager::Instance();
	if (!ads || !AdManager::IsAdEnable() || !ads->IsRewardVideoAvailable())
		return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
	// The answer comes later, when the view may be gone; an advert that wasn't watched closes the
	// view without opening the chest.
	ads->ShowAD(WhileAlive(this, [this](bool isWatched) { isWatched ? Open(Ad) : Hide(); }), "ChestOpen");
}

void AdChestOpenView::Pay(Currency& currency, int price, Payment payment) {
	// Opening waits for this callback, so the press alone doesn't open the chest.
	currency.Add(-price, [=, this] {
		Open(payment);
		if (payment == Gems)
			AnalyticsEventManager::LogResourceEvent(false, "Gems", float(price), "trade", "rewardItem");
	});
}

void AdChestOpenView::Open(Payment payment) {
	// The chest opens before onPaid tells how it was paid for.
	OpenChest();
	onPaid(payment, itemId, level);
}
