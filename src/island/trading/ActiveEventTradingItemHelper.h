// Puts the trading houses of an island on its board and keeps their buttons on the main screen: each shows how much of its
// order is there, and opens it.
#pragma once

#include "framework/Manager.h"

class BaseEventTradingItem;
class HudEventButton;

class ActiveEventTradingItemHelper : public Manager<ActiveEventTradingItemHelper> {
public:
	// In the order of the island's content.
	const std::vector<BaseEventTradingItem*>& Houses() const { return houses; }
	// An open house asks for it now.
	bool IsInTradingOrder(int itemId, int level) const;

	void OnStart() override;
	void OnFrame() override;

private:
	void InitAllItem();
	void Refresh();
	HudEventButton* AddButton(BaseEventTradingItem& house);

	std::vector<BaseEventTradingItem*> houses;
	// Of those that are open.
	std::map<BaseEventTradingItem*, HudEventButton*> buttons;
	float untilLook = 0;
};
