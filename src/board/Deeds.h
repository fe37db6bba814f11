// What the player got done on a board, reported once, where it is done. Quests, daily tasks and events listen and count
// what they know; the board knows none of them.
//
//	Deeds::onDeed({Deed::ItemsMerged, itemId, level, count, cell});
//
// Content calls them by these names.
#pragma once

#include "engine/core/Signal.h"
#include "engine/store/Json.h"

class BaseCell;

struct Deed {
	enum Kind {
		// Count is the size of the group.
		ItemsMerged,
		// By a merge; reported just before the item stands on the cell.
		ItemMade,
		PixieCollected,
		ChestOpened,
		SackOpened,
		// Count is the amount that went into the inventory.
		IngredientCollected,
		BuilderTaken,
		// The job was given up.
		BuilderReturned,
		// A step of a source or a blocker.
		ObstacleRemoved,
		// Count is the energy without any discount.
		EnergyWorkedOff,
		// A dish was handed over.
		OrderPaid,
		// A withered crop has made room.
		CropCleared,
		// A builder's time on a part of a castle, a castle or a mine is over.
		BuildingFinished,
		// A part of a castle or a castle can be used now, also one that was given ready.
		TimerItemReady,
		CastleRewardCollected,
		// Tapped, and what the tap gave collected.
		MineWorked,
		MineEmptied,
		// Of a season.
		LandHealed,
		// In a market, for coins or gems. What was free does not count.
		GoodsBought,
		AnimalFed,
		// The clouds over an area are gone; the item's id is the area's.
		LandOpened,
		// Somebody who wasn't there before.
		FriendFound,
		// By a castle.
		StarEarned,
	};

	Kind kind;
	int itemId = -1, level = 0, count = 1;
	BaseCell* cell = nullptr;
};

ENUM_NAMES(Deed::Kind, ItemsMerged, ItemMade, PixieCollected, ChestOpened, SackOpened, IngredientCollected,
		   BuilderTaken, BuilderReturned, ObstacleRemoved, EnergyWorkedOff, OrderPaid, CropCleared, BuildingFinished,
		   TimerItemReady, CastleRewardCollected, MineWorked, MineEmptied, LandHealed, GoodsBought, AnimalFed,
		   LandOpened, FriendFound, StarEarned)

class Deeds {
public:
	static inline Signal<Deed> onDeed;
};
