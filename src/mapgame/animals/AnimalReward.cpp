/*
 * Turns a rule of counts for each category into single animals of level 0. Copies settles how many
 * kinds there are and how many of each, and GetReward then draws a kind for each count.
 * GetContents describes the same rule without drawing.
 */
#include "mapgame/animals/AnimalReward.h"

#include "engine/core/Random.h"

#include <numeric>

AnimalReward::AnimalReward(const Json& settings, bool isRandom) : rewards(FromJson<Rule>(settings).rewards), isRandom(isRandom) {}

// How many animals are shared out over kinds, so that most of them can be merged at once.
static std::vector<int> Shares(int total) {
	// Entry n - 1 adds up to n: 7 gives three and four. Totals outside 1 to 10 are clamped, so 12
	// gives ten animals.
	static const std::vector<int> shares[]{{1}, {2}, {3}, {4}, {2, 3}, {3, 3}, {3, 4}, {2, 3, 3}, {3, 3, 3}, {3, 3, 4}};
	return shares[size_t(std::clamp(total, 1, int(std::size(shares))) - 1)];
}

std::vector<int> AnimalReward::Copies(const std::vector<int>& numbers) const {
	if (!isRandom || numbers.empty())
		return numbers;
	// The upper end is excluded: [4, 7] draws 4, 5 or 6. The max keeps the range from being empty,
	// so [4] gives 4.
	return Shares(Random::Range(numbers.front(), std::max(numbers.front() + 1, numbers.back())));
}

std::vector<RewardConfig> AnimalReward::GetReward() const {
	std::vector<RewardConfig> all;
	std::vector<int> drawn;
	for (const auto& [category, numbers] : rewards)
		for (const int count : Copies(numbers)) {
			const int id = AnimalCategoryHelper::GetUniqueItemByCategory(category, drawn);
			// The list runs on through all categories; an id that is in it already was a repeat
			// for want of other kinds.
			if (!std::ranges::count(drawn, id))
				drawn.push_back(id);
			all.insert(all.end(), size_t(std::max(0, count)), RewardConfig{.itemID = id, .level = 0, .probability = 100});
		}
	return all;
}

std::vector<RewardContent> AnimalReward::GetContents() const {
	std::vector<RewardContent> contents;
	for (const auto& [category, numbers] : rewards) {
		const int sum = std::accumulate(numbers.begin(), numbers.end(), 0);
		// [4, 7] reads "4-6" when random, and fixed counts such as [3, 2] read "5".
		contents.push_back({AnimalCategoryHelper::Picture(category),
							isRandom && numbers.size() == 2 ? fmt::format("{}-{}", numbers[0], numbers[1] - 1) : std::to_string(sum)});
	}
	return contents;
}
