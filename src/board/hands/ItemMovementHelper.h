// Gives each touch of the board to one movement: the shovel, things that fly over the board, then the items. It tells the
// other floors what happens to the items in the player's hand.
#pragma once

#include "board/hands/BaseItemMovement.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"

class BaseCell;
class ItemMovement;

class ItemMovementHelper : public Manager<ItemMovementHelper> {
public:
	// In the order in which they are asked.
	std::vector<BaseItemMovement*> listOfMovement;

	// Item id, level, and the cell that it was picked from. Put comes before the drop is resolved.
	Signal<int, int, BaseCell*> onItemPick, onItemPut;
	// Follows each pick in the end, whatever became of it. Item id, level.
	Signal<int, int> onItemLetGo;

	// The movement of the items; none on a board without items.
	class ItemMovement* ItemMovement() const;
	bool IsItemPicked() const;
	bool IsItemStatic() const { return itemMovement && itemMovement->IsStaticItem(); }
	bool IsAnyItemPicked() const { return itemMovement; }

	void CancelPickItem();

	void OnStart() override;
	void OnFrame() override;

private:
	void Press(Vec2 point);
	void Move(Vec2 point);
	void Release(Vec2 point);
	void MoveOnUi(Vec2 point);

	BaseItemMovement* itemMovement = nullptr;
	Ref<BaseCell> lastPickCell;
	bool isCarrying = false;
};
