#include "board/items/ResourceManager.h"

#include "board/items/ItemKinds.h"
#include "board/items/ItemReward.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"

void ResourceManager::OnCreate() {
	Manager::OnCreate();
	for (auto& [name, chain] : ContentFile("chains.json").Read<OrderedMap<std::string, ItemContainer>>()) {
		idsByName[name] = chain.id;
		chains[chain.id] = std::move(chain);
	}
	LoadRewardTables();
	OnLoadingDone();
}

// Each table is a list of rules; each rule names its kind and the items that it gives.
void ResourceManager::LoadRewardTables() {
	ContentFile file("rewards.json");
	for (const auto& [name, rules] : file.Read<std::map<std::string, std::vector<Json>>>())
		for (const Json& settings : rules) {
			const auto kind = Member<std::string>(settings, "rule");
			if (auto rule = BaseItemReward::Create(kind, settings))
				rewardTables[name].rewards.push_back(std::move(rule));
			for (const RewardChoice& choice : Member<std::vector<RewardChoice>>(settings, "items"))
				file.Expect(choice.item.empty() || FindItem(choice.item), name + "." + kind,
							"name and level of a chain, not " + choice.item);
		}
}

const RewardData* ResourceManager::GetRewardData(const std::string& name) const {
	const auto found = rewardTables.find(name);
	return found == rewardTables.end() ? nullptr : &found->second;
}

const ItemContainer* ResourceManager::GetItemContainer(int itemID) const {
	const auto found = chains.find(itemID);
	return found == chains.end() ? nullptr : &found->second;
}

bool ResourceManager::HasItem(int itemID, int level) const {
	const ItemContainer* chain = GetItemContainer(itemID);
	return chain && chain->GetItemConfig(level) && ItemKinds::Find(chain->kind);
}

BaseItem* ResourceManager::GetItem(int itemID, int level, SceneObject& parent) const {
	if (!HasItem(itemID, level)) {
		LogError("ResourceManager GetItem{}_{}", itemID, level);
		return nullptr;
	}
	const ItemContainer& chain = *GetItemContainer(itemID);
	SceneObject* object = parent.AddHiddenChild(chain.GetItemConfig(level)->name);
	BaseItem* item = ItemKinds::Find(chain.kind)(*object);
	item->SetUp(chain, level);
	return item;
}

std::optional<ItemContainer::Place> ResourceManager::FindItem(const std::string& text) const {
	const size_t space = text.rfind(' ');
	const auto id = idsByName.find(text.substr(0, space));
	const auto level = IntegerFromText(space == std::string::npos ? "" : text.substr(space + 1));
	if (id == idsByName.end() || !level || !chains.at(id->second).GetItemConfig(int(*level)))
		return {};
	return ItemContainer::Place{id->second, int(*level)};
}

int ResourceManager::GetItemMaxLevel(int itemID) const {
	const ItemContainer* chain = GetItemContainer(itemID);
	return chain ? int(chain->levels.size()) - 1 : 0;
}

static const ItemConfig& ConfigOf(const ItemContainer* chain, int level) {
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
