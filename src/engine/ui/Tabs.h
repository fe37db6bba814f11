// A row of tabs, one of which is chosen and stands out. The owner shows what belongs to it:
//
//	Tabs* tabs = panel.Add<Tabs>("Tabs", std::vector<std::string>{"Shop", "🎁 Free"});
//	tabs->onChoose.Add(this, &ShopView::ShowPage);
//	tabs->Choose(0);
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Stack.h"

class Tabs : public Stack {
public:
	// Texts may hold marks and emoji. Width is that of one tab; 0 follows its text.
	explicit Tabs(std::vector<std::string> names, float width = 0)
		: Stack(Axis::Horizontal, 8), names(std::move(names)), width(width) {}

	// By the player or by Choose, also when it stood there already.
	Signal<int> onChoose;

	void Choose(int number);
	int Chosen() const { return chosen; }
	// To put a badge on it, or to switch it off.
	Button* Tab(int number) const { return tabs[size_t(number)]; }

	void OnCreate() override;

private:
	std::vector<std::string> names;
	const float width;
	std::vector<Button*> tabs;
	int chosen = -1;
};
