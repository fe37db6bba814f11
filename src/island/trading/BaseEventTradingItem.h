// A house on an island that trades: it asks for things that lie on the board and pays with others. What it takes, what it owes
// and what it asks next are saved in one step, before anything flies: whatever ends the game, nothing is lost or paid twice.
//
// It is gray, and asks nothing, until all of its land is open.
#pragma once

#include "engine/core/Routine.h"
#include "island/trading/Order.h"
#include "production/castles/PlacedBuilding.h"

class EventPendingTradPopUp;
class PendingRewards;

class BaseEventTradingItem : public PlacedBuilding {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	Json GetSaveData() const override;
	bool CanMoveItem() const override { return !config.isFixed; }
	void OnItemClicked() override;
	void UpdateLook() override { Refresh(); }

	// What it asks now, and what it pays for it.
	const std::vector<Order>& GetOrderData() const { return asked; }
	const std::vector<Order>& GetOrderRewardData() const { return paid; }
	const std::string& Wish() const { return config.wish; }
	bool IsRewardPending() const;
	bool IsAllOrderComplete() const;
	bool IsInTradingOrder(int itemId, int itemLevel) const;

	// The player sees it happen; nobody else touches the board meanwhile.
	Routine ExchangeItem();
	// The player looks at the order.
	void ShowPopUp();
	// Shows what has changed on the board. The registry calls it a few times a second.
	void Refresh();

protected:
	const char* PositionKey() const override { return "ItemPosition"; }
	const Json& Record() const override;
	void SaveRecord(Json record) override;
	void Load(const Json& record) override;

private:
	void SetOrder(int index);
	// False if the order isn't complete any more.
	bool TakeExchangeItem();
	void GiveReward();
	Routine Invite();
	// Once on each island: where new land can be opened.
	void RedirectCamera();

	TradingOrderData config;
	int currentOderIndex = 0;
	std::vector<Order> asked, paid;
	// The window has opened for this order, by itself or for the player.
	bool isOrderSeen = false;
	Routine inviting;
	PendingRewards* pendingReward = nullptr;
	EventPendingTradPopUp* eventPendingTradPopUp = nullptr;
};
