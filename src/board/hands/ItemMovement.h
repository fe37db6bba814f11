// The core gesture of the game: press an item and it lifts, drag it and it follows over the cells while those that would
// merge lean towards it, let go and the drop rules decide. A short touch is a tap; resting on an item shows its chain. What stands
// fast is tapped, however long, and doesn't lift. Buildings are so large that a finger on them mostly means the view: they lift
// only when they are held for a moment first.
#pragma once

#include "board/hands/BaseItemMovement.h"
#include "engine/core/Signal.h"

#include <functional>

class BaseCell;
class BaseItem;

class ItemMovement : public BaseItemMovement {
public:
	// Where the item is dropped (none beside the board), and the item. Before the drop is resolved.
	Signal<BaseCell*, BaseItem*> onItemPut;
	// Takes what is dropped on it, beside the board, such as a storage; true if it did. Everything else is the board's.
	std::function<bool(BaseItem& item, Vec2 point)> takeDrop;
	// While it is set, all others stand fast.
	std::function<bool(const BaseItem& item)> canLift;

	// The cell of the item in the player's hand. None between touches, and after a long press was answered.
	BaseCell* PickedCell() const;
	// While the main board's tutorial runs, only such an item can be picked. -1 lifts it.
	void PickSetPickItem(int onlyItemId, int onlyLevel);

	// The cell that a finger there means: that of the item, or else the one under the finger. None beside the board.
	static BaseCell* FindTouched(Vec2 point);

	bool ItemPick(Vec2 point) override;
	void ItemDrag(Vec2 point) override;
	void ItemPut(Vec2 point) override;
	void OnTouchCancel() override;
	bool IsStaticItem() const override;

private:
	BaseItem* Held() const;
	// The finger on it moves the view.
	bool StandsFast(const BaseItem& item) const;
	void Lift(BaseItem& item);
	// On the ground: where the held item is, and the cell on which it would fall.
	Vec3 PlaceOf(Vec2 point) const;
	BaseCell* CellUnder(Vec2 point) const;
	BaseCell* FindTarget(const BaseItem& item, Vec2 point) const;
	void Follow(BaseItem& item, Vec2 point);
	void Tap(BaseItem& item, const BaseCell* putCell);
	void Drop(BaseItem& item, Vec2 point);
	void LetGo();

	Ref<BaseItem> pickItem;
	// From the place that was pressed to the item's own: it may be held by its head, or cover several squares.
	Vec3 grip;
	Vec2 pressPoint;
	double pressTime = 0;
	// The item knows that it is picked; it has left its cell, or the finger moves the view.
	bool isPicked = false, isMoved = false;
	int itemType = -1, level = 0;
};
