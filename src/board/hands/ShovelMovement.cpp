/*
 * Moves the shovel with the finger while the removal mode is on, and hands the cell under it to
 * ItemRemoveHelper on release. A cancelled touch ends the mode without handing over a cell.
 */
#include "board/hands/ShovelMovement.h"

#include "board/cells/AreaManager.h"
#include "board/hands/ItemRemoveHelper.h"
#include "engine/draw/BoardCamera.h"

bool ShovelMovement::ItemPick(Vec2 point) {
	if (!ItemRemoveHelper::Instance() || !ItemRemoveHelper::Instance()->IsRemoveEnable())
		return false;
	// Sends the shovel to the finger already on the press, before it moves.
	ItemDrag(point);
	return true;
}

void ShovelMovement::ItemDrag(Vec2 point) {
	ItemRemoveHelper* helper = ItemRemoveHelper::Instance();
	const Vec3 ground = BoardCamera::Main().CanvasToGround(point);
	const BaseCell* cell = AreaManager::Instance()->CellAt(ground);
	// Over a cell the shovel snaps to its position.
	if (helper->IsRemoveEnable())
		helper->SyncPosition(cell ? cell->Position() : ground);
}

void ShovelMovement::ItemPut(Vec2 point) {
	if (ItemRemoveHelper* helper = ItemRemoveHelper::Instance(); helper->IsRemoveEnable())
		helper->RemoveItemFormCell(AreaManager::Instance()->CellAt(BoardCamera::Main().CanvasToGround(point)));
}

void ShovelMovement::OnTouchCancel() {
	ItemRemoveHelper::Instance()->SetEnableRemove(false);
}
