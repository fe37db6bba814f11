// One who is fully grown is given away for little ones of a rarer sort: a plant for birds, a bird for beasts. Only kinds
// that the player knows take part.
#pragma once

#include "board/items/ItemContainer.h"
#include "framework/Manager.h"
#include "mapgame/animals/AnimalCategory.h"

// content/mapgame/trade.json
struct AnimalTradeConfig {
	int receiveItemLevel = 0, receiveItemCount = 3;
};
JSON_FIELDS(AnimalTradeConfig, receiveItemLevel, receiveItemCount)

class AnimalTradeManager : public Manager<AnimalTradeManager> {
public:
	struct Offer {
		ItemContainer::Place item;
		int count = 0;
	};
	// Of the last level, on the board and in the storage; those that there are.
	std::vector<Offer> GetAllMaxLeveltem(AnimalCategory category) const;
	std::vector<Offer> GetAllRecieveItem(AnimalCategory category) const;
	static int Count(const ItemContainer::Place& item);

	// Takes one away, from the storage if there is one. False if there is none any more.
	bool RemoveItem(const ItemContainer::Place& item);

	void OnCreate() override;
	void OnStart() override;

private:
	AnimalTradeConfig config;
};
