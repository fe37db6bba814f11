/*
 * Reads chains and reward tables from content files and answers questions about them by id, name
 * and level. Chains are kept by id, with a second map from name to id; tables are kept by name,
 * with a note of the chains that each can give. Mistakes in the content are told through
 * ContentFile while loading goes on with the rest. Later lookups return null, an empty optional or
 * a placeholder for what isn't known, so callers can ask about ids from old saves.
 */
#include "board/items/ResourceManager.h"

#include "board/items/ItemKinds.h"
#include "board/items/ItemReward.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"

void ResourceManager::OnCreate() {
	Manager::OnCreate();
	// Chains come first: the reward tables name their items by chain and level, and these are
	// looked up while the tables load.
	LoadChains("chains.json");
	LoadRewardTables("rewards.json");
	OnLoadingDone();
}

void ResourceManager::LoadChains(const std::string& fileName) {
	ContentFile file(fileName);
	for (auto& [name, chain] : file.Read<OrderedMap<std::string, ItemContainer>>()) {
		// Looks through all files loaded so far, as ids must be unique across them, not just
		// within one.
		const auto known = std::find_if(idsByName.begin(), idsByName.end(), [id = chain.id](const auto& other) { return other.second == id; });
		file.Expect(chain.id >= 0, name + ".id", "a number from 0 on");
		if (known != idsByName.end()) {
			file.Expect(false, name + ".id", fmt::format("a number of its own; {} has {}, too", known->first, chain.id));
			// The chain that had the id first keeps it; this one is left out altogether.
			continue;
		}
		// A chain of an unknown kind is told but still stored. HasItem says no to it, while
		// GetItemContainer finds it.
		file.Expect(ItemKinds::Find(chain.kind), name + ".kind", "a kind of item, not " + chain.kind);
		for (size_t level = 0; level < chain.levels.size(); ++level)
			file.CheckSettings(chain.kind, chain.levels[level].settings, fmt::format("{}.levels[{}].settings", name, level));
		idsByName[name] = chain.id;
		// Moved last, because the checks above still read the chain.
		chains[chain.id] = std::move(chain);
	}
}

// Each table is a list of rules; each rule names its kind and the items that it gives.
void ResourceManager::LoadRewardTables(const std::string& fileName) {
	ContentFile file(fileName);
	for (const auto& [name, rules] : file.Read<std::map<std::string, std::vector<Json>>>()) {
		// Also if nobody knows its rules: then it gives nothing.
		RewardData& table = rewardTables[name];
		for (size_t i = 0; i < rules.size(); ++i) {
			const std::string place = fmt::format("{}[{}]", name, i), kind = Member<std::string>(rules[i], "rule");
			auto rule = BaseItemReward::Create(kind, rules[i]);
			file.Expect(rule != nullptr, place + ".rule", "a reward rule, not " + kind);
			file.CheckSettings(kind, rules[i], place);
			// An unknown rule adds nothing to the table, but the loop below still checks its items
			// and notes them as contents.
			if (rule)
				table.rewards.push_back(std::move(rule));
			for (const Json& choice : Member<std::vector<Json>>(rules[i], "items"))
				if (const auto item = Member<std::string>(choice, "item"); !item.empty()) {
					const auto found = FindItem(item);
					file.Expect(found.has_value(), place + ".items", "name and level of a chain, not " + item);
					// Only the chain is noted, not the level: "Eggs 0" and "Eggs 3" make one
					// entry.
					if (found)
						tableContents[name].insert(found->id);
				}
		}
	}
}

const RewardData* ResourceManager::GetRewardData(const std::string& name) const {
	const auto found = rewardTables.find(name);
	return found == rewardTables.end() ? nullptr : &found->second;
}

// Settings name tables in many ways: each of their texts may be one.
static bool NamesTable(const Json& settings, const std::set<std::string>& tables) {
	// Goes down through lists and objects to any depth. In objects just the values are compared,
	// not the keys.
	if (settings.is_string())
		return tables.contains(settings.get<std::string>());
	return settings.is_structured() &&
		   std::any_of(settings.begin(), settings.end(), [&](const Json& inside) { return NamesTable(inside, tables); });
}

// Works backwards in two steps: first the tables that hold the chain, then the levels that use one
// of them. A level uses a table if its settings name it, or if the table is called after the
// chain's rewards and the level: with rewards "Sack", level 2 uses "Sack 2". The chain itself is
// left out, and the result is ordered by id, then level.
std::vector<ItemContainer::Place> ResourceManager::GiversOf(int itemID) const {
	std::set<std::string> tables;
	for (const auto& [name, items] : tableContents)
		if (items.contains(itemID))
			tables.insert(name);
	std::vector<ItemContainer::Place> givers;
	for (const auto& [id, chain] : chains)
		for (size_t level = 0; level < chain.levels.size(); ++level)
			if (id != itemID && (tables.contains(fmt::format("{} {}", chain.rewards, level)) || NamesTable(chain.levels[level].settings, tables)))
				givers.push_back({id, int(level)});
	return givers;
}

const ItemContainer* ResourceManager::GetItemContainer(int itemID) const {
	const auto found = chains.find(itemID);
	return found == chains.end() ? nullptr : &found->second;
}

bool ResourceManager::HasItem(int itemID, int level) const {
	const ItemContainer* chain = GetItemContainer(itemID);
	return chain && chain->GetItemConfig(level) && ItemKinds::Find(chain->kind);
}

std::optional<ItemContainer::Place> ResourceManager::FindItem(const std::string& text) const {
	// The last space divides, so names may have spaces themselves: "Golden Eggs 2" is level 2 of
	// "Golden Eggs".
	const size_t space = text.rfind(' ');
	const auto id = idsByName.find(text.substr(0, space));
	// Without a space, npos + 1 would wrap to 0 and the whole text would be taken for the level.
	const auto level = IntegerFromText(space == std::string::npos ? "" : text.substr(space + 1));
	if (id == idsByName.end() || !level || !chains.at(id->second).GetItemConfig(int(*level)))
		return {};
	return ItemContainer::Place{id->second, int(*level)};
}

int ResourceManager::GetItemMaxLevel(int itemID) const {
	const ItemContainer* chain = GetItemContainer(itemID);
	// Levels count from 0, so a chain of three gives 2. An unknown chain gives 0, one without
	// levels -1.
	return chain ? int(chain->levels.size()) - 1 : 0;
}

static const ItemConfig& ConfigOf(const ItemContainer* chain, int level) {
	// Static, because a reference to it is returned.
	static const ItemConfig placeholder = [] {
		ItemConfig unknown;
		unknown.picture = "❔";
		return unknown;
	}();
	const ItemConfig* config = chain ? chain->GetItemConfig(level) : nullptr;
	return config ? *config : placeholder;
}

ItemType ResourceManager::GetItemCatagary(int itemID) const {
	const ItemContainer* chain = GetItemContainer(itemID);
	return chain ? chain->category : ItemType::None;
}

std::string ResourceManager::GetItemName(int itemID, int level) const {
	return ConfigOf(GetItemContainer(itemID), level).name;
}

std::string ResourceManager::GetReportName(int itemID, int level) const {
	if (itemID == ItemIDConstant::None)
		return "_";
	// The map is ordered by name, so an id has to be searched for. An unknown id leaves the name
	// empty: level 2 of it is reported as "_2".
	const auto named = std::ranges::find(idsByName, itemID, [](const auto& entry) { return entry.second; });
	const std::string name = named == idsByName.end() ? "" : named->first;
	return level < 0 ? name : fmt::format("{}_{}", name, level);
}

std::string ResourceManager::GetItemRender(int itemID, int level) const {
	return ConfigOf(GetItemContainer(itemID), level).picture;
}

std::string ResourceManager::GetIconRender(int itemID, int level) const {
	const ItemConfig& config = ConfigOf(GetItemContainer(itemID), level);
	return config.uiIcon.empty() ? config.picture : config.uiIcon;
}

std::string ResourceManager::GetCurrencySprite(CurrencyType type) {
	switch (type) {
	case CurrencyType::Coin:
		return "coin";
	case CurrencyType::Gems:
		return "gem";
	case CurrencyType::Energy:
	case CurrencyType::EventEnergy:
		return "energy";
	default:
		return "❔";
	}
}
