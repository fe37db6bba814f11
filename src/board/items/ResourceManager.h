// Knows every merge chain: which item an id and a level stand for, what it is called and looks like.
#pragma once

#include "board/items/ItemContainer.h"
#include "board/items/RewardData.h"
#include "engine/store/OrderedMap.h"
#include "framework/Manager.h"

class ResourceManager : public Manager<ResourceManager> {
public:
	void OnCreate() override;

	// The chain, the level and the kind are known.
	bool HasItem(int itemID, int level) const;

	// None if there is no such chain.
	const ItemContainer* GetItemContainer(int itemID) const;
	const std::map<int, ItemContainer>& Chains() const { return chains; }
	// As content writes it: the chain's name and a level, "Eggs 0".
	std::optional<ItemContainer::Place> FindItem(const std::string& text) const;
	int GetItemMaxLevel(int itemID) const;
	ItemType GetItemCatagary(int itemID) const;
	std::string GetItemName(int itemID, int level) const;
	// For reports, the same in all languages: the chain's name and the level, "Eggs_2"; the level is left out if it is -1.
	std::string GetReportName(int itemID, int level = -1) const;
	// Names of pictures. A placeholder for what doesn't exist.
	std::string GetItemRender(int itemID, int level) const;
	std::string GetIconRender(int itemID, int level) const;
	static std::string GetCurrencySprite(CurrencyType type);

	// Add to what is known; mistakes are told. Files are named as in ContentFile.
	void LoadChains(const std::string& fileName);
	void LoadRewardTables(const std::string& fileName);

	// None if there is no such table.
	const RewardData* GetRewardData(const std::string& name) const;
	// Items that hold something of this chain, to be opened, worked or harvested: each level that does.
	std::vector<ItemContainer::Place> GiversOf(int itemID) const;

private:
	std::map<int, ItemContainer> chains;
	std::map<std::string, int> idsByName;
	std::map<std::string, RewardData> rewardTables;
	// Table -> the chains in it.
	std::map<std::string, std::set<int>> tableContents;
};
