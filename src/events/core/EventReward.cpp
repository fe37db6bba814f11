/*
 * Reads rewards as content writes them, draws which of them a player gets, and prepares them for
 * showing and giving. Parse is the base of it: Check tries it on every text, FreshDraw compares
 * things by its result, and Draw ends with it. The season's things stay placeholders in what is
 * drawn, and Resolved replaces them later by those of the season at that moment.
 */
#include "events/core/EventReward.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"
#include "framework/Season.h"
#include "framework/data/MetaDataManager.h"
#include "framework/views/ToastMessageView.h"

std::optional<RewardConfigWithSize> RewardConfigWithSize::Parse(const std::string& text) {
	static const std::map<std::string, CurrencyType> currencies{
			{"coins", CurrencyType::Coin}, {"gems", CurrencyType::Gems}, {"energy", CurrencyType::Energy},
			{"island energy", CurrencyType::EventEnergy}};
	static const std::map<std::string, int> seasonal{{"season item", ItemIDConstant::SeasonalEventItem_NotToUseInItem}, {"season chest", ItemIDConstant::SeasonalEventChest_NotToUseInItem}};

	const size_t space = text.find(' ');
	const auto count = IntegerFromText(text.substr(0, space));
	// Without a number in front, the whole text is the name and the amount is 1. "3 Eggs 2"
	// becomes 3 of "Eggs 2".
	const std::string what = count && space != std::string::npos ? text.substr(space + 1) : text;
	const int amount = count ? int(*count) : 1;
	if (amount < 1)
		return {};
	// The amount of a currency goes into its value and the size stays 1: "50 coins" is one reward
	// of 50. For items it is the size.
	if (const auto currency = currencies.find(what); currency != currencies.end())
		return RewardConfigWithSize{{.isCurruncyReward = true, .currencyType = currency->second, .curruncyValue = amount}, 1};
	const size_t last = what.rfind(' ');
	// The last word is the level of a season's thing: "2 season item 1" gives two of level 1.
	// Other items are looked up with their level still in the name.
	const auto level = IntegerFromText(last == std::string::npos ? "" : what.substr(last + 1));
	if (const auto own = seasonal.find(what.substr(0, last)); own != seasonal.end() && level)
		return RewardConfigWithSize{{.itemID = own->second, .level = int(*level)}, amount};
	const auto item = ResourceManager::Instance()->FindItem(what);
	return item ? std::optional(RewardConfigWithSize{{.itemID = item->id, .level = item->level}, amount}) : std::nullopt;
}

RewardConfig EventReward::Resolved(RewardConfig reward) {
	if (reward.itemID == ItemIDConstant::SeasonalEventItem_NotToUseInItem)
		reward.itemID = Season::itemId;
	else if (reward.itemID == ItemIDConstant::SeasonalEventChest_NotToUseInItem)
		reward.itemID = Season::chestId;
	// A negative id ends as 0 here.
	reward.itemID = std::max(reward.itemID, 0);
	return reward;
}

// One entry for each piece, all alike; a size below 0 gives none.
std::vector<RewardConfig> EventReward::Resolved(const RewardConfig& reward, int size) {
	return std::vector(size_t(std::max(size, 0)), Resolved(reward));
}

// A value of 50 with size 2 reads "x100", three items read "x3".
std::string EventReward::CountText(const RewardConfig& reward, int size) {
	return "x" + std::to_string(reward.isCurruncyReward ? reward.curruncyValue * size : size);
}

void EventReward::TellName(const RewardConfig& reward) {
	const bool isEnergy = reward.isCurruncyReward && reward.currencyType == CurrencyType::EventEnergy;
	ToastMessageView::Tell(isEnergy ? "Energy" : reward.GetRewardName());
}

// Empty single variants are skipped, because they mean the common reward. Whatever stands in the
// lists is checked.
void EventRewardChoice::Check(ContentFile& file, const std::string& place) const {
	std::vector<std::string> all{reward};
	for (const std::string* one : {&variants.withMap, &variants.withSeason})
		if (!one->empty())
			all.push_back(*one);
	for (const auto* list : {&variants.season, &variants.map, &variants.any})
		all.insert(all.end(), list->begin(), list->end());
	for (const std::string& text : all)
		file.Expect(RewardConfigWithSize::Parse(text).has_value(), place, "a reward such as \"2 Eggs 3\" or \"50 coins\", not " + text);
}

std::string FreshDraw::From(const std::vector<std::string>& choices) {
	// Amounts of a currency are all different things.
	const auto thing = [](const std::string& text) {
		// Items are compared by id alone, so another level or number of the same id isn't a new
		// thing.
		const RewardConfig reward = RewardConfigWithSize::Parse(text).value_or(RewardConfigWithSize()).rewardConfig;
		return reward.isCurruncyReward ? text : std::to_string(reward.itemID);
	};
	const auto mixed = Random::PickRandom(choices, choices.size());
	if (mixed.empty())
		return {};
	// Once all things were used, the first of the mixed list is taken again.
	const auto unused = std::ranges::find_if(mixed, [&](const std::string& one) { return !used.contains(thing(one)); });
	const std::string& drawn = unused == mixed.end() ? mixed.front() : *unused;
	used.insert(thing(drawn));
	return drawn;
}

std::vector<RewardConfigWithSize> EventRewardChoice::Draw(const std::vector<EventRewardChoice>& choices) {
	const bool hasMap = MetaDataManager::IsMetaRewardLoad(), hasSeason = Season::isActive;
	FreshDraw fresh;
	std::vector<RewardConfigWithSize> drawn;
	// Only draws from "any" are remembered in fresh; the common rewards and those of season and
	// map don't count as used.
	for (const auto& [reward, variants] : choices) {
		std::string text = reward;
		if (hasMap && hasSeason) {
			// With both map and season, withMap and withSeason aren't looked at: if all three
			// lists are empty, the common reward stays.
			if (const auto& own = variants.season.empty() ? variants.map : variants.season; !own.empty()) {
				text = Random::Pick(own);
			} else if (!variants.any.empty()) {
				text = fresh.From(variants.any);
			}
		} else if (const std::string& other = hasMap ? variants.withMap : variants.withSeason; (hasMap || hasSeason) && !other.empty()) {
			text = other;
		}
		// What can't be read still takes a place, so the result has one entry for each choice, in
		// the same order.
		drawn.push_back(RewardConfigWithSize::Parse(text).value_or(RewardConfigWithSize()));
	}
	return drawn;
}
