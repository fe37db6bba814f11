// What a trading house asks and what it pays for it, as its level in content tells it: houses have their orders one after the
// other, and then begin again at the one numbered repeat.
//
//	"settings": {"at": [12, 14], "wish": "The blender is hungry!", "repeat": 2, "orders": [
//		{"accept": ["3 Coconuts 1", "Sandcastles 1"], "reward": ["2 Beach Friends 0"]}]}
#pragma once

#include "engine/store/Json.h"

struct Order {
	int itemID = -1, level = 0, numberOfOrder = 1;

	// Ready ones on open land.
	int GetActualOrderCount() const;
	bool CanOrderComplete() const { return GetActualOrderCount() >= numberOfOrder; }
	// "1/3", red or green.
	std::string CountText() const;

	// As content writes it: "3 Coconuts 1". What can't be read is left out.
	static std::vector<Order> Read(const std::vector<std::string>& lines);
};

struct OrderDataConfig {
	std::vector<std::string> accept, reward;
};
JSON_FIELDS(OrderDataConfig, accept, reward)

struct TradingOrderData {
	// See PlacedBuilding.
	std::array<int, 2> at{};
	int size = 2;
	// Can't be carried to another place.
	bool isFixed = false;
	// What they say to visitors.
	std::string wish;
	int repeat = 0;
	std::vector<OrderDataConfig> orders;

	// The order itself if there is such a one.
	int Follow(int index) const { return index < int(orders.size()) ? index : std::min(repeat, int(orders.size()) - 1); }
};
JSON_FIELDS(TradingOrderData, at, size, isFixed, wish, repeat, orders)
