/*
 * Sorts chains of items into plants, birds and beasts, and draws kinds for rewards from them. The
 * table is read from JSON on first use and shared by the lookups; what the player has discovered
 * is asked anew at each draw, so a new discovery counts at once.
 */
#include "mapgame/animals/AnimalCategory.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "engine/store/LaterContent.h"
#include "framework/Constant.h"
#include "framework/data/MetaDataManager.h"

using Categories = std::map<AnimalCategory, std::vector<int>>;

static const Categories& All() {
	static const Categories categories = [] {
		Categories all;
		ContentFile file("mapgame/animals.json");
		for (const auto& [category, chains] : file.Read<OrderedMap<AnimalCategory, std::vector<std::string>>>())
			for (const std::string& name : chains) {
				// A chain is named without a level in the file; " 0" makes it the name of its
				// first item, whose id stands for the whole chain.
				const auto found = ResourceManager::Instance()->FindItem(name + " 0");
				file.Expect(found.has_value(), EnumName(category), "names of chains, not " + name);
				if (found)
					all[category].push_back(found->id);
			}
		return all;
	}();
	return categories;
}
static const LaterContent later{[] { All(); }};

AnimalCategory AnimalCategoryHelper::GetCatagaryById(int itemId) {
	// Goes in the order of the enum, so a chain listed under two categories counts for the earlier
	// one.
	for (const auto& [category, ids] : All())
		if (std::ranges::count(ids, itemId))
			return category;
	return AnimalCategory::Botany;
}

const std::vector<int>& AnimalCategoryHelper::GetItemsByCatagory(AnimalCategory category) {
	// Lives on as a static because the function returns a reference, also for a category that the
	// file leaves out.
	static const std::vector<int> none;
	const auto found = All().find(category);
	return found == All().end() ? none : found->second;
}

std::vector<int> AnimalCategoryHelper::GetKnownItems(AnimalCategory category) {
	std::vector<int> known = GetItemsByCatagory(category);
	const MetaDataManager* map = MetaDataManager::Instance();
	// Without map data nothing counts as known.
	std::erase_if(known, [&](int id) { return !map || !map->discovery.IsTypeDiscovered(id); });
	return known;
}

int AnimalCategoryHelper::GetUniqueItemByCategory(AnimalCategory category, const std::vector<int>& itemIds) {
	std::vector<int> known = GetKnownItems(category);
	std::erase_if(known, [&](int id) { return std::ranges::count(itemIds, id); });
	// When the known kinds are used up, one of the given ones is repeated: with 5 and 7 known and
	// both in itemIds, it is 5 or 7 again.
	const std::vector<int>& choice = known.empty() ? itemIds : known;
	return choice.empty() ? ItemIDConstant::Coin : choice[size_t(Random::Range(0, int(choice.size())))];
}

const char* AnimalCategoryHelper::Picture(AnimalCategory category) {
	// In the order of the enum, whose value is the index.
	static constexpr const char* pictures[] = {"great maple", "mandarin duck", "stag"};
	return pictures[size_t(category)];
}
