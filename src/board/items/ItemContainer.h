// A merge chain as content/chains.json describes it: what its levels are called, look like and give.
#pragma once

#include "engine/store/Json.h"

// What events count a chain as.
enum class ItemType {
	Building, Chest, Planter, Resource, StaticResource, CharacterItems, Gem, Coin, MagicStar, Keys, InstantBuilder, SeasonalPeaces,
	DecorChain, Crop, None
};
ENUM_NAMES(ItemType, Building, Chest, Planter, Resource, StaticResource, CharacterItems, Gem, Coin, MagicStar, Keys, InstantBuilder,
		   SeasonalPeaces, DecorChain, Crop, None)

struct ItemConfig {
	std::string name;
	// On the board, and in views if they show another one.
	std::string picture, uiIcon;
	// Of the picture on the board, in cells.
	float height = 1.1f;
	// Clips of content/animations.json that it plays now and then; without any, it is a still picture.
	std::vector<std::string> moves;
	// Paid when a merge creates it.
	int mergeXp = 0, mergeCoin = 0;
	// What a currency item is worth.
	int size = 0;
	// The removal tool skips it.
	bool irremovable = false;
	// What its class asks for beside that; see there.
	Json settings;
};
JSON_FIELDS(ItemConfig, name, picture, uiIcon, height, moves, mergeXp, mergeCoin, size, irremovable,
			settings)

struct ItemContainer {
	struct Place {
		int id = -1, level = 0;
	};

	int id = -1;
	// The class of its items; see ItemKinds.
	std::string kind = "BaseItem";
	ItemType category = ItemType::None;
	// The reward tables of items that hold something: this name and the level.
	std::string rewards;
	// What three of the last level become, if they can be merged.
	std::optional<Place> becomes;
	// Of content/item-animations.json.
	std::vector<std::string> animations;
	// Kinds of ItemNotification.
	std::vector<std::string> notifications;
	// See DecorationManager.
	bool isDecoration = false;
	// Goes into the inventory when it is collected.
	bool isIngredient = false;
	// Belongs to the map game, or to the event island of that name; all others to the main board.
	bool isOfMap = false;
	std::string island;
	std::vector<ItemConfig> levels;

	// None if there is no such level.
	const ItemConfig* GetItemConfig(int level) const {
		return level >= 0 && size_t(level) < levels.size() ? &levels[size_t(level)] : nullptr;
	}
};
JSON_FIELDS(ItemContainer::Place, id, level)
JSON_FIELDS(ItemContainer, id, kind, category, rewards, becomes, animations, notifications, isDecoration, isIngredient, isOfMap, island, levels)
