/*
 * Turns a reward rule from content into a list of records, then gives all of them or draws some by
 * weight. The constructor builds the list once; Choices copies it and lets adapt change the copy.
 * GetReward and the probability table both start from Choices, so what players are told follows
 * the same list as what they get.
 */
#include "board/items/ItemReward.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"

ItemReward::ItemReward(RewardType type, const Json& settings, Adapt adapt) : type(type), adapt(std::move(adapt)) {
	const auto rule = FromJson<RewardRule>(settings);
	chance = rule.chance;
	count = rule.count;
	for (const RewardChoice& choice : rule.items) {
		RewardConfig record{.isCurruncyReward = choice.currency.has_value(),
							.itemID = ItemIDConstant::None,
							.level = 0,
							.probability = choice.weight,
							.currencyType = choice.currency.value_or(CurrencyType::Coin),
							.curruncyValue = choice.amount};
		// If the name isn't found, the record keeps the item id None and level 0.
		if (const auto item = ResourceManager::Instance()->FindItem(choice.item)) {
			record.itemID = item->id;
			record.level = item->level;
		}
		// Where all are given, a count of 3 puts three records in the list. Where some are drawn,
		// one record is enough, as the weight decides.
		records.insert(records.end(), count ? 1 : size_t(std::max(0, choice.count)), record);
	}
}

ItemReward::Records ItemReward::Choices() const {
	Records choices = records;
	if (adapt)
		adapt(choices);
	return choices;
}

ItemReward::Records ItemReward::GetReward() const {
	if (!Random::Chance(float(chance)))
		return {};
	const Records choices = Choices();
	if (!count)
		return choices;
	std::vector<float> weights;
	for (const RewardConfig& choice : choices)
		weights.push_back(float(std::max(0, choice.probability)));
	Records drawn;
	// The + 1 lets the upper bound be drawn too: [1, 2] gives one or two. Weights don't change
	// between draws, so the same choice can come twice.
	for (int left = Random::Range((*count)[0], (*count)[1] + 1); left > 0; --left)
		if (const int index = Random::Weighted(weights); index >= 0)
			drawn.push_back(choices[size_t(index)]);
	return drawn;
}

RewardProbabilityConfig ItemReward::GetRewardProbabilityConfig() const {
	const Records choices = Choices();
	RewardProbabilityConfig table;
	table.minRange = count ? (*count)[0] : chance < 100 ? 0 : int(choices.size());
	table.maxRange = count ? (*count)[1] : int(choices.size());
	float total = 0;
	for (const RewardConfig& choice : choices)
		total += float(std::max(0, choice.probability));
	// Weights 30 and 10 at a chance of 50 become 30 * 50 / 40 = 37.5 and 12.5. Choices without
	// weight are left out, so total is above 0 wherever it divides.
	for (const RewardConfig& choice : choices)
		if (!count)
			table.rewardWithProbabilities.push_back({choice, float(chance)});
		else if (choice.probability > 0)
			table.rewardWithProbabilities.push_back({choice, float(choice.probability * chance) / total});
	return table;
}
