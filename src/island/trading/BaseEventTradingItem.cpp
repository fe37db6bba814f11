/*
 * Runs one trading house: it holds the current order, compares it with the board, swaps the asked
 * items for rewards and moves on to the next order. SetOrder fills asked and paid from the config;
 * Refresh shows them in the bubble and may start Invite; ExchangeItem takes the items, books the
 * rewards in pendingReward and then deals them out. While rewards wait there, no exchange starts,
 * and a click on the house deals them out instead of opening the window.
 */
#include "island/trading/BaseEventTradingItem.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/ItemContainer.h"
#include "board/items/PendingRewards.h"
#include "engine/ui/InputHold.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/views/ToastMessageView.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/trading/EventPendingTradPopUp.h"
#include "island/trading/EventTradingView.h"
#include "progression/story/StoryManager.h"

static constexpr float cameraSeconds = 1, flightSeconds = 0.45f, viewDelay = 2, hintDelay = 2;

void BaseEventTradingItem::SetUp(const ItemContainer& chain, int itemLevel) {
	PlacedBuilding::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	// Load relies on this having run: it needs the orders read here and the pendingReward created
	// below.
	FromJson(level.settings, config);
	const float top = level.height * 0.8f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	pendingReward->makeReady = true;
	eventPendingTradPopUp = BaseItemPopup::Create<EventPendingTradPopUp>(Object(), top);
}

// ---- Its record ----

const Json& BaseEventTradingItem::Record() const {
	return ActiveEventDataManager::Instance()->GetEventTradingItemData(itemID, level);
}

void BaseEventTradingItem::SaveRecord(Json record) {
	ActiveEventDataManager::Instance()->SaveEventCastleItemData(itemID, level, std::move(record));
}

void BaseEventTradingItem::Load(const Json& record) {
	SetOrder(Member<int>(record, "CurrentOderIndex"));
	pendingReward->Add(Member<PendingRewards::List>(record, "LastPendingReward"));
	pendingReward->Show();
}

Json BaseEventTradingItem::GetSaveData() const {
	Json record = PlacedBuilding::GetSaveData();
	// The first order and an empty reward list are left out of the record, which keeps it short.
	if (currentOderIndex > 0)
		record["CurrentOderIndex"] = currentOderIndex;
	if (IsRewardPending())
		record["LastPendingReward"] = ToJson(pendingReward->Waiting());
	return record;
}

// ---- The order ----

void BaseEventTradingItem::SetOrder(int index) {
	if (config.orders.empty())
		return;
	// Past the end it goes on at repeat: with 3 orders and repeat 1, index 3 becomes 1. The max
	// turns a negative result into 0. The wrapped index is the one that is kept and saved, so it
	// doesn't grow without end.
	currentOderIndex = std::max(config.Follow(index), 0);
	const OrderDataConfig& order = config.orders[size_t(currentOderIndex)];
	asked = Order::Read(order.accept);
	paid = Order::Read(order.reward);
	isOrderSeen = false;
}

bool BaseEventTradingItem::IsRewardPending() const {
	return !pendingReward->IsEmpty();
}

bool BaseEventTradingItem::IsAllOrderComplete() const {
	// Without the first test a house that asks nothing would count as complete, since all_of is
	// true for an empty list.
	return !asked.empty() && std::all_of(asked.begin(), asked.end(), [](const Order& order) { return order.CanOrderComplete(); });
}

bool BaseEventTradingItem::IsInTradingOrder(int itemId, int itemLevel) const {
	return !IsCellsBlock() && std::any_of(asked.begin(), asked.end(), [=](const Order& order) {
		return order.itemID == itemId && order.level == itemLevel;
	});
}

void BaseEventTradingItem::Refresh() {
	// It would stick out of the clouds.
	animationConfig->Object().SetActive(MyCell()->myArea->IsAreaUnlock());
	if (IsCellsBlock() || IsRewardPending()) {
		eventPendingTradPopUp->Hide();
		return;
	}
	eventPendingTradPopUp->ShowPopUp(asked);
	if (isOrderSeen || !IsAllOrderComplete())
		return;
	// Set before the invitation starts, so that the next Refresh doesn't start another for the
	// same order.
	isOrderSeen = true;
	inviting = Invite();
}

// Not over a feast, nor while somebody speaks.
Routine BaseEventTradingItem::Invite() {
	// The wait comes at least once and is repeated until the story is quiet. By then the order may
	// have been paid or its items used up, so both are checked again before the window opens.
	const int index = currentOderIndex;
	do
		co_await Seconds(viewDelay);
	while (!StoryManager::IsQuiet());
	if (index == currentOderIndex && IsAllOrderComplete())
		ShowPopUp();
}

// ---- Touch ----

void BaseEventTradingItem::OnItemClicked() {
	if (IsCellsBlock())
		return ToastMessageView::Tell(ToastMessageConstant::RemoveBlocker);
	PlacedBuilding::OnItemClicked();
	IsRewardPending() ? GiveReward() : ShowPopUp();
}

void BaseEventTradingItem::ShowPopUp() {
	// Looking at an incomplete order doesn't mark it as seen, so the invitation still comes when
	// the rest is there.
	isOrderSeen |= IsAllOrderComplete();
	if (auto* view = GameplayUIManager::GetView<EventTradingView>())
		view->Show(*this);
}

// ---- The exchange ----

Routine BaseEventTradingItem::ExchangeItem() {
	// Input is held for as long as this object lives, which includes the early return below.
	const InputHold hold(InputHold::Everything);
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(MyCell()->Position());
	co_await Seconds(cameraSeconds);
	// The order is checked again after the camera's pause. The wait that follows is as long as the
	// flight of the taken items, so the cheer comes when they arrive.
	if (!TakeExchangeItem())
		co_return;
	co_await Seconds(flightSeconds);
	Cheer();
	GiveReward();
	RedirectCamera();
}

bool BaseEventTradingItem::TakeExchangeItem() {
	if (IsRewardPending() || !IsAllOrderComplete())
		return false;
	for (const Order& order : asked) {
		// IsAllOrderComplete has just found at least numberOfOrder cells for this entry, which
		// keeps the index below in range.
		const std::vector<BaseCell*> cells = AreaManager::Instance()->GetSameTypeAllItemCell(order.itemID, order.level);
		for (int i = 0; i < order.numberOfOrder; ++i)
			cells[size_t(i)]->RemoveItem(MyCell(), flightSeconds);
	}
	// A reward of 2 pieces is booked as two single entries. This must come before SetOrder, which
	// replaces paid with the next order's rewards.
	for (const Order& reward : paid)
		pendingReward->Add(PendingRewards::List(size_t(reward.numberOfOrder), RewardConfig{.itemID = reward.itemID, .level = reward.level}));
	SetOrder(currentOderIndex + 1);
	// Saved once the items are gone, the rewards booked and the order advanced, so the record
	// never shows a half-done exchange.
	SaveData();
	Deeds::onDeed({Deed::OrderPaid, itemID, level, 1, MyCell()});
	return true;
}

// Saving after the deal records what still waits, and Refresh then brings the bubble back if
// nothing does.
void BaseEventTradingItem::GiveReward() {
	pendingReward->Deal();
	SaveData();
	Refresh();
}

void BaseEventTradingItem::RedirectCamera() {
	const std::string key = ActiveEventDataManager::Instance()->event.DataSaveKey() + "CanRedirectCamera";
	if (PlayerPrefbsHelper::GetInt(key) != 0)
		return;
	// The key is set only when the camera really moves. If the next order is complete already, the
	// hint is skipped and gets another chance after a later exchange.
	After(Object(), hintDelay, [this, key] {
		const Area* area = AreaManager::Instance()->GetLastUnlokedArea();
		CameraMovement* camera = CameraMovement::Instance();
		// First comes what can be traded right away.
		if (!area || !camera || IsAllOrderComplete())
			return;
		PlayerPrefbsHelper::SetInt(key, 1);
		camera->SetCameraPosition(area->Position());
	});
}
