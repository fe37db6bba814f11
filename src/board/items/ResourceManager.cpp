#include "board/items/ResourceManager.h"

#include "board/items/ItemKinds.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"

void ResourceManager::OnCreate() {
	Manager::OnCreate();
	for (auto& [name, chain] : ContentFile("chains.json").Read<OrderedMap<std::string, ItemContainer>>()) {
		idsByName[name] = chain.id;
		chains[chain.id] = std::move(chain);
	}
	OnLoadingDone();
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

int ResourceManager::GetIdFromName(const std::string& chainName) const {
	const auto found = idsByName.find(chainName);
	return found == idsByName.end() ? -1 : found->second;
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
