/*
 * Counts an order's items on the board, writes that count as coloured text and reads orders from
 * lines of content. The count is taken anew on every call, so it follows the board without any
 * upkeep.
 */
#include "island/trading/Order.h"

#include "board/cells/AreaManager.h"
#include "events/core/EventReward.h"

int Order::GetActualOrderCount() const {
	return int(AreaManager::Instance()->GetSameTypeAllItemCell(itemID, level).size());
}

std::string Order::CountText() const {
	const int count = GetActualOrderCount();
	// The count isn't capped: 5 of 3 reads "5/3" in green.
	return fmt::format("<color={}>{}</color>/{}", count < numberOfOrder ? "#d5352f" : "#3a9a2f", count, numberOfOrder);
}

std::vector<Order> Order::Read(const std::vector<std::string>& lines) {
	std::vector<Order> orders;
	for (const std::string& line : lines)
		if (const auto read = RewardConfigWithSize::Parse(line); read && !read->rewardConfig.isCurruncyReward)
			orders.push_back({read->rewardConfig.itemID, read->rewardConfig.level, read->size});
	return orders;
}
