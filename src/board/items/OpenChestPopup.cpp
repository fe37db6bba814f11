/*
 * Asks the player to open a chest or sack and runs the caller's action once it is free, paid for
 * or earned with an ad. Build makes all four buttons, and Show fills in the contents and switches
 * on the buttons that fit the price. The open button, Pay and the ad callback all end in
 * OpenAndHide, which uses up openAction.
 */
#include "board/items/OpenChestPopup.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/PriceButton.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float slotSize = 150;

void OpenChestPopup::Build() {
	BuildPopup(900, 1010).With([this](Ui panel) {
		panel.Icon("rays").Size(460, 460).At(Anchor::Top, {0, 90})->tint = Color::Hex(0xffd45c, 0.55f);
		mainItemImage = panel.Icon("").Size(300, 300).At(Anchor::Top, {0, 165});
		messageText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 510}).Size(780, 70);
		contentsList = panel.List(Axis::Horizontal).At(Anchor::Top, {0, 600}).Size(780, slotSize + 20);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			openButton = row.Button("Open").Do(Localized::Add).OnClick(this, &OpenChestPopup::OpenAndHide);
			adButton = row.Button("<sprite=5>", ButtonRole::Ad).Named("AdButton").Size(240, 136)
							   .OnClick(this, &OpenChestPopup::OnAdButtonClick);
			gemButton = row.Add<PriceButton>("GemButton").Size(240, 136).OnClick(this, [this] {
				Pay(DataManager::Gems(), price.gems, "AdChestWithGem");
			});
			coinButton = row.Add<PriceButton>("CoinButton", ButtonRole::Secondary).Size(240, 136).OnClick(this, [this] {
				Pay(DataManager::Coin(), price.coins, "AdChestWithCoin");
			});
		});
	});
}

void OpenChestPopup::Show(int itemId, int level, const std::vector<RewardContent>& contents, const ChestPrice& newPrice,
						  std::function<void()> open, std::function<bool()> canOpen) {
	// The arguments are captured by copy, so the caller's references need not outlive this call if
	// the popup has to wait its turn.
	Show([=, this] {
		price = newPrice;
		isStillWanted = canOpen;
		openAction = open;
		itemName = ResourceManager::Instance()->GetItemName(itemId, level);
		const bool isSack = itemId == ItemIDConstant::CropBag;
		titleText->SetText(Localized::Translate(isSack ? "Open Sack" : "Open Chest"));
		messageText->SetText(Localized::Translate(isSack ? "Want to open this sack?" : "Want to open this chest?"));
		mainItemImage->SetPicture(ResourceManager::Instance()->GetItemRender(itemId, level));

		// The popup is used again for other chests, so the slots of the last one go first.
		contentsList->Content().DestroyChildren();
		for (const RewardContent& content : contents)
			Ui(contentsList->Content()).Panel(Look::Slot).Size(slotSize, slotSize).With([&](Ui slot) {
				slot.Icon(content.picture).Fill(18);
				if (!content.count.empty())
					slot.Text(content.count, TextRole::Counter).Size(slotSize, 50).At(Anchor::Bottom, {0, -2});
			});
		contentsList->SetPosition(0);

		// Opening for nothing is offered only if there is no other way. A price with an ad and 5
		// gems shows the ad and gem buttons, but neither this one nor the coins.
		openButton->Object().SetActive(price.IsFree());
		adButton->Object().SetActive(price.canShowAd);
		gemButton->Object().SetActive(price.gems > 0);
		gemButton->SetPrice(DataManager::Gems(), price.gems);
		coinButton->Object().SetActive(price.coins > 0);
		coinButton->SetPrice(DataManager::Coin(), price.coins);
	});
}

void OpenChestPopup::OpenAndHide() {
	// The action is taken out before it runs, so a second tap, or a call from within the action,
	// finds it empty and can't open the chest again.
	if (const auto open = std::exchange(openAction, {})) {
		open();
		Hide();
	}
}

static void ReportOnIsland(const char* event, const std::string& way, const std::string& details) {
	const GameMode& mode = GameMode::Current();
	// Only islands report this; on other boards the call does nothing.
	if (mode.kind == GameMode::Island)
		AnalyticsEventManager::LogEvent(event, {{mode.title, way}}, mode.title + ":" + details);
}

void OpenChestPopup::Pay(Currency& currency, int amount, const char* way) {
	// Once the chest has been opened, another tap must not cost anything.
	if (!openAction)
		return;
	// The chest opens in the callback, not right after the call, so it depends on the payment
	// going through. The amount and way are copied because they are locals of this call, while
	// currency refers to the caller's own object.
	currency.Add(-amount, [&, amount, way] {
		OpenAndHide();
		ReportOnIsland("ActiveEvent_IAP", way, way);
		// Compared by address: coins take the same path but aren't logged as gems.
		if (&currency == &DataManager::Gems())
			AnalyticsEventManager::LogResourceEvent(false, "Gems", float(amount), "trade", "rewardItem");
	});
}

void OpenChestPopup::OnAdButtonClick() {
	AdManager* ads = AdManager::Instance();
	// The popup stays open here, so the player can still choose another way to pay.
	if (!ads || !ads->IsRewardVideoAvailable())
		return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
	// The popup may be gone when the ad ends, hence WhileAlive. An ad that wasn't watched to its
	// end closes the popup and leaves the chest shut.
	ads->ShowAD(WhileAlive(this, [this](bool watched) {
					if (!watched)
						return Hide();
					OpenAndHide();
					ReportOnIsland("ActiveEvent_AdsData", "AdChest", "AdChest:" + itemName);
				}), "ChestOpen");
}
