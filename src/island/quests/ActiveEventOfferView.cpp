/*
 * Offers the gift for finished quests and a pack for sale in one window, and adds the HUD button
 * that opens it. CanClaim is the one test behind the badge, the opening by itself, the button's
 * look and the gift. Claiming is the same as closing: Hide calls ClaimGift, which does nothing
 * unless the gift is due. ClaimGift is static and so works without the window, too.
 */
#include "island/quests/ActiveEventOfferView.h"

#include "board/items/ResourceManager.h"
#include "economy/market/ChestRewardInfoPopup.h"
#include "economy/purchases/IAPManager.h"
#include "events/core/RoadSlot.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/NumberText.h"
#include "framework/data/Saved.h"
#include "framework/hud/HudEventButton.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "island/events/ActiveEventAnalyticEventHelper.h"
#include "island/events/ActiveEventData.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/events/ActiveEventManager.h"
#include "progression/quests/QuestManager.h"

static constexpr float width = 900;

static Saved<bool> FreeOfferClaimed() {
	return Saved<bool>("FreeOfferClaimed");
}

static std::string QuestCount() {
	const QuestManager& quests = *QuestManager::Instance();
	return fmt::format("{}/{}", quests.CompleteQuestCount(), quests.Book().totalQuest);
}

// Either record is enough: the flag set by ClaimGift, or isQuestGiftPaid in the road's progress,
// which is loaded afresh at each call.
bool ActiveEventOfferView::IsEventFreeOfferClaimed() {
	return *FreeOfferClaimed() || ActiveEventRewardProgressData::Load(ActiveEventDataManager::Instance()->event.DataSaveKey()).isQuestGiftPaid;
}

bool ActiveEventOfferView::CanClaim() {
	return QuestManager::Instance()->IsAllQuestComplete() && !IsEventFreeOfferClaimed();
}

void ActiveEventOfferView::AddButton() {
	auto* button = Hud::Instance()->Add<HudEventButton>(Hud::Left, "quest gift", -5, "ribboned gift");
	button->onClick.Add(button, [] { GameplayUIManager::ShowView<ActiveEventOfferView>(); });
	const auto show = [button](int) {
		button->SetNote(QuestCount());
		button->badge->ShowRedNotificationIcon(CanClaim());
	};
	show(0);
	// Each finished quest renews the count and the badge. Once the gift can be claimed, the window
	// opens without a tap.
	QuestManager::Instance()->onQuestComplete.Add(button, [show](int questId) {
		show(questId);
		if (CanClaim())
			GameplayUIManager::ShowView<ActiveEventOfferView>();
	});
}

void ActiveEventOfferView::Build() {
	// Points into the island's data; OnShowStart and the purchase read it later, so Build has to
	// come first.
	offer = &ActiveEventData::Of(ActiveEventDataManager::Instance()->event).offer;
	BuildPopup(width + 2 * Theme::margin, 1500, offer->offerTitle).With([this](Ui panel) {
		panel.Panel(Look::Card).Size(width, 620).At(Anchor::Top, {0, 110}).With([this](Ui card) {
			questText = card.Text("", TextRole::Heading).Size(width - 60, 70).At(Anchor::Top, {0, 24});
			freeWorth = card.Text("").Size(width - 60, 50).At(Anchor::Top, {0, 96});
			freeRewards = AddRewards(card, offer->freeReward, 165);
			claimButton = card.Button("Claim").Size(440, 130).At(Anchor::Bottom, {0, -24}).OnClick(this, &ActiveEventOfferView::OnFreeButton);
		});
		panel.Panel(Look::Card).Size(width, 640).At(Anchor::Top, {0, 760}).With([this](Ui card) {
			card.Text("A souvenir for home", TextRole::Heading).Do(Localized::Add).Size(width - 60, 70).At(Anchor::Top, {0, 24});
			purchaseWorth = card.Text("").Size(width - 60, 50).At(Anchor::Top, {0, 96});
			AddRewards(card, offer->purchaseReward, 175);
			buyButton = card.Button("").Named("Buy").Size(440, 130).At(Anchor::Bottom, {0, -24}).OnClick(this, &ActiveEventOfferView::OnPurchaseButton);
		});
	});
}

SceneObject* ActiveEventOfferView::AddRewards(Ui card, const std::vector<std::string>& rewards, float y) {
	Stack* row = card.Row(22).At(Anchor::Top, {0, y}).With([&](Ui slots) {
		for (const auto& [reward, size] : ActiveEventOfferDataConfig::Read(rewards)) {
			// Four slots of 240 with gaps of 22 would take 1026, more than the card's 900; at 195
			// they take 846. Up to three fit at full size: 764.
			RoadSlot* slot = slots.Add<RoadSlot>("Reward", false, rewards.size() > 3 ? 195.f : 240.f);
			slot->Show({reward.GetRewardSprite(), EventReward::CountText(reward, size)});
			// The click comes long after this loop, so it keeps its own copy of the reward.
			slot->onClick.Add(this, [reward = reward] {
				// Currency is ruled out first, so that its itemID isn't looked up among the
				// board's items.
				if (!reward.isCurruncyReward && ResourceManager::Instance()->GetItemCatagary(reward.itemID) == ItemType::Chest)
					GameplayUIManager::GetView<ChestRewardInfoPopup>()->Show(reward.itemID, reward.level);
				else
					EventReward::TellName(reward);
			});
		}
	});
	return &row->Object();
}

// Count, price and claim may have changed since the last showing, so their texts are set here and
// not in Build.
void ActiveEventOfferView::OnShowStart() {
	PopupView::OnShowStart();
	questText->SetText(fmt::format("{} {}", Localized::Translate("Quests done:"), QuestCount()));
	const std::string worth = fmt::format("{} {} ", Localized::Translate("Worth"), Constant::GemsIcon);
	freeWorth->SetText(worth + offer->freeWorthMessage);
	// The percentage is kept as text; atof makes 0 of what isn't a number.
	purchaseWorth->SetText(fmt::format("{}{}   +{}", worth, offer->purchaseWorthMessage, NumberText::Percent(std::atof(offer->morePercentage.c_str()))));
	// Three states come of two tests: "Claimed" and disabled, "Claim" and disabled while quests
	// are open, "Claim" and primary when the gift is due.
	claimButton->SetText(Localized::Translate(IsEventFreeOfferClaimed() ? "Claimed" : "Claim"));
	claimButton->role = CanClaim() ? ButtonRole::Primary : ButtonRole::Disabled;
	buyButton->SetText(IAPManager::PriceText(offer->productId));
}

void ActiveEventOfferView::OnFreeButton() {
	if (IsEventFreeOfferClaimed())
		return ToastMessageView::Tell("You have this already");
	// Hide gives the gift, so nothing more is needed here.
	CanClaim() ? Hide() : ToastMessageView::Tell("Complete all Quests to claim.");
}

void ActiveEventOfferView::Hide() {
	if (HideCalled())
		return;
	// Before the base hides the window, while the rewards still have their place on the canvas for
	// the gift to start from.
	ClaimGift(Canvas::Place(*freeRewards).Center());
	PopupView::Hide();
}

void ActiveEventOfferView::ClaimGift(Vec2 from) {
	if (!CanClaim())
		return;
	// Marked before anything is given, so that a further call finds CanClaim false and can't pay
	// twice.
	FreeOfferClaimed().Set(true);
	// None if the event isn't there for this player; then the flag above alone remembers the
	// claim.
	if (ActiveEvent* event = ActiveEventManager::Instance()->GetEvent(ActiveEventDataManager::Instance()->event.DataSaveKey()))
		event->SaveGift();
	ActiveEventOfferDataConfig::Give(ActiveEventData::Of(ActiveEventDataManager::Instance()->event).offer.freeReward, from);
	// The badge is otherwise renewed only when a quest is completed, and after the last one that
	// doesn't happen again. The button may be absent.
	if (SceneObject* button = Hud::Place("quest gift"))
		button->GetComponent<HudEventButton>()->badge->ShowRedNotificationIcon(false);
}

void ActiveEventOfferView::OnPurchaseButton() {
	IAPManager::Instance()->PurchaseProduct(offer->productId, WhileAlive(this, [this](const std::string&) {
		ActiveEventAnalyticEventHelper::Report("IAP", "Quest IAP");
		// This is the Hide above: a buyer who has also earned the gift receives it now.
		Hide();
	}));
}
