// What one tab of the market's window shows. Floors above derive pages of their own and add them in MarketView::onAddPages.
#pragma once

#include "framework/views/SubView.h"

class MarketPage : public SubView {
public:
	// Lays the goods out anew, each time the page comes on the screen.
	virtual void Init() = 0;
	// Its tab stands there now.
	virtual bool IsOpen() const { return true; }
	// There is something to take for nothing, or to see for the first time.
	virtual bool HasNews() const { return false; }
	// New goods come after a while, or for gems.
	virtual bool ChangesGoods() const { return false; }
	// Brings what is free into view.
	virtual void ScrollToFreeChest() {}
};
