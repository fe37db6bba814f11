// Draws an item out of the storage: the finger goes down on its picture there, carries it over the board, and the board
// decides where it is let go. Until it stands there, it is in the storage; so a touch that is lost loses nothing.
#pragma once

#include "board/hands/BaseItemMovement.h"

class BaseCell;

class MetaStorageItemOutMovment : public BaseItemMovement {
public:
	// With the finger that is on the screen now.
	void Start(int newItemId, int newLevel);
	bool IsStorageItemOutEnable() const { return itemId >= 0; }

	bool ItemPick(Vec2 point) override;
	void ItemDrag(Vec2 point) override;
	void ItemPut(Vec2 point) override;
	void OnTouchCancel() override { End(); }
	bool IsUIMovement() const override { return true; }
	void OnFrame() override;

private:
	void ShowGroup(BaseCell* cell);
	void End();

	int itemId = -1, level = 0;
	// The picture over the board.
	Ref<SceneObject> marker;
	// Those with which it would merge.
	std::vector<Ref<BaseCell>> group;
	bool isPicked = false;
};
