/*
 * Creates the island's trading houses once the board's cells are loaded, then looks at them about
 * four times a second to bring each house and its button up to date. InitAllItem fills the list
 * that both Refresh and the order query run over. A button is made only when its house is first
 * found unblocked.
 */
#include "island/trading/ActiveEventTradingItemHelper.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Clock.h"
#include "framework/Constant.h"
#include "framework/Hud.h"
#include "framework/hud/HudEventButton.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/trading/BaseEventTradingItem.h"

void ActiveEventTradingItemHelper::OnStart() {
	AreaManager::Instance()->onCellsLoaded.Add(this, &ActiveEventTradingItemHelper::InitAllItem);
}

void ActiveEventTradingItemHelper::InitAllItem() {
	const ResourceManager& resources = *ResourceManager::Instance();
	for (const std::string& chain : ActiveEventDataManager::Instance()->event.tradingHouses) {
		const auto first = resources.FindItem(chain + " 0");
		// One house is tried for each level from 0 up to the highest: a chain whose highest level
		// is 2 gives up to three. A chain without a level 0 item is skipped.
		for (int level = 0; first && level <= resources.GetItemMaxLevel(first->id); ++level) {
			BaseItem* item = BaseItem::Create(first->id, level, AreaManager::Instance()->Object());
			auto* house = dynamic_cast<BaseEventTradingItem*>(item);
			// Whatever isn't a trading house, or fails its Init, is destroyed at once and never
			// reaches the list.
			if (house && house->Init())
				houses.push_back(house);
			else if (item)
				item->Object().Destroy();
		}
	}
}

bool ActiveEventTradingItemHelper::IsInTradingOrder(int itemId, int level) const {
	return std::any_of(houses.begin(), houses.end(), [=](const BaseEventTradingItem* house) { return house->IsInTradingOrder(itemId, level); });
}

// Things come and go on the board in many ways; looking costs less than hearing of each.
void ActiveEventTradingItemHelper::OnFrame() {
	// The timer starts at 0, so the first frame already refreshes.
	if ((untilLook -= Clock::FrameTime()) > 0)
		return;
	untilLook = 0.25f;
	Refresh();
}

HudEventButton* ActiveEventTradingItemHelper::AddButton(BaseEventTradingItem& house) {
	auto* button = Hud::Instance()->Add<HudEventButton>(Hud::Left, fmt::format("trading {}", house.level), 10 + house.level,
														ResourceManager::Instance()->GetItemRender(house.itemID, house.level));
	button->onClick.Add(this, [&house] {
		house.IsRewardPending() ? ToastMessageView::Tell(ToastMessageConstant::AreaFull) : house.ShowPopUp();
	});
	return button;
}

void ActiveEventTradingItemHelper::Refresh() {
	for (BaseEventTradingItem* house : houses) {
		house->Refresh();
		if (house->IsCellsBlock())
			continue;
		// Looking up a new house inserts a null button, and the reference lets the new one be
		// stored in its place.
		HudEventButton*& button = buttons[house];
		if (!button)
			button = AddButton(*house);
		const std::vector<Order>& orders = house->GetOrderData();
		// This counts entries of the order, not pieces: with 3 of 3 coconuts and 0 of 1
		// sandcastles the note reads "1/2".
		const auto complete = std::count_if(orders.begin(), orders.end(), [](const Order& order) { return order.CanOrderComplete(); });
		button->SetNote(fmt::format("{}/{}", complete, orders.size()));
		button->badge->ShowRedNotificationIcon(house->IsAllOrderComplete());
	}
}
