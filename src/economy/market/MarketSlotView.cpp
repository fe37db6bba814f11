/*
 * Shows one market slot as a card and carries a purchase from the click to the reward. SetLayout
 * saves the offer and draws the whole card from it. OnBuyButtonClick chooses the way to pay:
 * nothing, keys, coins or, after a question, gems. Each way ends in GiveItem, which raises the
 * count, hands over the reward and calls SetLayout again, so that the new count is saved and
 * shown.
 */
#include "economy/market/MarketSlotView.h"

#include "board/Deeds.h"
#include "board/items/ResourceManager.h"
#include "economy/RewardCollector.h"
#include "economy/market/ChestRewardInfoPopup.h"
#include "economy/market/ItemBuyConformationView.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/InfoView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

void MarketSlotView::OnCreate() {
	Panel::OnCreate();
	SetSize({290, 440});
	Ui ui(*this);
	name = ui.Text("", TextRole::Small).At(Anchor::Top, {0, 10}).Size(260, 78);
	icon = ui.Icon("").Size(180, 180).At(Anchor::Top, {0, 86});
	quantity = ui.Text("", TextRole::Amount).At(Anchor::Top, {84, 212}).Size(110, 58);
	left = ui.Text("", TextRole::Small).At(Anchor::Top, {0, 268}).Size(200, 40);
	soldOut = ui.Text("Sold out", TextRole::Heading).Do(Localized::Add).At(Anchor::Bottom, {0, -46}).Size(240, 70);
	// Shares its place and its handler with the claim button; SetLayout shows at most one of the
	// two.
	buyButton = ui.Add<PriceButton>("Buy").Size(254, 112).At(Anchor::Bottom, {0, -18})
						.OnClick(this, &MarketSlotView::OnBuyButtonClick);
	claimButton = ui.Button(LocalizationKeyConstant::CLAIM).Do(Localized::Add).Size(254, 112).At(Anchor::Bottom, {0, -18})
						  .OnClick(this, &MarketSlotView::OnBuyButtonClick);
	ui.Button("", ButtonRole::Ghost).Named("Info").Size(84, 84).At(Anchor::TopRight, {2, 86})
			.OnClick(this, &MarketSlotView::OnInfoButtonClick).With([](Ui button) { button.Icon("ℹ️").Size(50, 50); });
}

bool MarketSlotView::IsFreeChestWaiting() const {
	return MarketManager::IsFreeChestWaiting(slot, offer);
}

void MarketSlotView::SetLayout(const MarketSlotSaveDataConfig& newOffer) {
	offer = newOffer;
	// Saved before drawing, because IsFreeChestWaiting and the badges depend on the same count.
	// This also refreshes the market button of the HUD.
	MarketManager::Instance()->Save(slot.tab, slot.id, offer);

	const ResourceManager& items = *ResourceManager::Instance();
	name->SetText(Localized::Translate(items.GetItemName(offer.itemId, offer.itemLevel)));
	icon->SetPicture(items.GetItemRender(offer.itemId, offer.itemLevel));
	quantity->SetText(fmt::format("x{}", slot.numOfQuantity));
	// What remains comes first: with a limit of 3 and one bought, it reads 2/3.
	left->SetText(fmt::format("{}/{}", slot.limit - offer.buyCount, slot.limit));

	// A free chest that cannot be claimed yet, for instance before the market tutorial is learned,
	// looks sold out although its count is below the limit.
	const bool isSoldOut = IsAllItemClaim() || (slot.IsFreeChest(offer) && !IsFreeChestWaiting());
	look = isSoldOut ? Look::CardMuted : Look::Card;
	icon->gray = isSoldOut;
	soldOut->Object().SetActive(isSoldOut);
	left->Object().SetActive(!isSoldOut);
	buyButton->Object().SetActive(!isSoldOut && !IsFree());
	claimButton->Object().SetActive(!isSoldOut && IsFree());
	// Keys go before coins and coins before gems, the same order as in OnBuyButtonClick. Change
	// both together, or the card shows another price than the one that is taken.
	if (slot.keys > 0)
		buyButton->SetPrice(DataManager::Keys(), slot.keys);
	else if (const int coins = slot.GetCoinAmount(offer); coins > 0)
		buyButton->SetPrice(DataManager::Coin(), coins);
	else
		buyButton->SetPrice(DataManager::Gems(), slot.GetGemsAmount(offer));
}

void MarketSlotView::OnBuyButtonClick() {
	if (IsAllItemClaim())
		return;
	// Free goods are handled before the tutorial check, so they can be claimed while a tutorial is
	// running.
	if (IsFree()) {
		CrossSceneNotificationManager::SaveChestTime(MarketManager::Instance()->EndTime());
		return GiveItem(false);
	}
	if (TutorialProgress::IsTutorialRunning())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	// A lack of keys gets its own message, before anything is taken.
	if (slot.keys > DataManager::Keys().Value())
		return ToastMessageView::Tell(ToastMessageConstant::InsufficientKeysWand);
	// The item is given in the callback of Add rather than after the call, so handing it over
	// waits for the payment to report back. Coins work the same way.
	if (slot.keys > 0)
		return DataManager::Keys().Add(-slot.keys, [this] { GiveItem(true); }, buyButton->Object().WorldPosition());
	if (const int coins = slot.GetCoinAmount(offer); coins > 0)
		return DataManager::Coin().Add(-coins, [this] { GiveItem(true); }, buyButton->Object().WorldPosition());

	// Only gems are left here, and more than 0 of them: IsFree has ruled out a slot without a
	// price, and keys and coins have returned. The amount is captured so that the log names the
	// price that was asked.
	const int gems = slot.GetGemsAmount(offer);
	GameplayUIManager::Instance()->GetView<ItemBuyConformationView>()->Show(
			*this, "Do you want to make this Purchase?", icon->PictureName(), slot.numOfQuantity, gems, [this, gems] {
				GiveItem(true);
				AnalyticsEventManager::LogGemsHere(false, gems, "trade", "market");
			});
}

// Expects buyCount to be raised already. Claims of free goods are reported too, not just paid
// ones.
void MarketSlotView::ReportPurchase() const {
	const std::string item = ResourceManager::Instance()->GetReportName(offer.itemId, offer.itemLevel);
	if (GameMode::Current().kind == GameMode::MapGame)
		return AnalyticsEventManager::LogEvent("ZivedeRuzizad_MarketPurchase", {{"ItemName", item}});
	// For a price of 40 coins the text ends in _40c_0g.
	const std::string what = fmt::format("{}_{}c_{}g", item, slot.GetCoinAmount(offer), slot.GetGemsAmount(offer));
	// With a limit of 3, the third purchase sends this event as well as the usual one below.
	if (offer.buyCount == slot.limit)
		AnalyticsEventManager::LogEventOf("Market_MaxPurchaseData", EnumName(slot.tab), what);
	AnalyticsEventManager::LogEventOf("Market_PurchaseData", EnumName(slot.tab), what);
	if (slot.GetGemsAmount(offer) > 0)
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_market");
}

void MarketSlotView::GiveItem(bool isBought) {
	// Raised first, since ReportPurchase compares it with the limit and SetLayout saves it.
	++offer.buyCount;
	ReportPurchase();
	auto* view = GameplayUIManager::Instance()->GetView<MarketView>();
	// One entry for each piece: a quantity of 3 keeps three rewards of the same item and level.
	view->Bought().Keep(std::vector<RewardConfig>(size_t(slot.numOfQuantity), {.itemID = offer.itemId, .level = offer.itemLevel}));
	view->Bought().Fly(icon->Object(), icon->PictureName());
	// Stores the raised count, and mutes the card once the limit is reached.
	SetLayout(offer);
	MarketManager::Instance()->onGiven(offer.itemId, offer.itemLevel);
	// A claim for nothing sends onGiven but is no purchase, so it makes no deed.
	if (isBought)
		Deeds::onDeed({.kind = Deed::GoodsBought, .itemId = offer.itemId, .level = offer.itemLevel});
	// Comes after SetLayout, because the badges are worked out from the saved count.
	view->UpdateNews();
}

void MarketSlotView::OnInfoButtonClick() {
	if (TutorialProgress::IsTutorialRunning())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	if (slot.isChestSlot)
		GameplayUIManager::Instance()->GetView<ChestRewardInfoPopup>()->Show(offer.itemId, offer.itemLevel);
	else
		InfoView::Answer("Description", slot.infoText);
}
