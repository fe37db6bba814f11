// Over a trading house: what it asks for, and how much of that is there.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "island/trading/Order.h"

class EventPendingTradPopUp : public BaseItemPopup {
public:
	void Build() override;
	bool AddToLastOpenView() const override { return false; }
	// Opens it, or writes what has changed.
	void ShowPopUp(const std::vector<Order>& orders);
	void Hide(std::function<void()> onHideComplete = {}) override;

private:
	SceneObject *bubble = nullptr, *row = nullptr;
	// As it is shown; empty while it is closed.
	std::string shown;
};
