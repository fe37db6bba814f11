/*
 * Takes a point 0.4 above the cell's position and looks there for a touch object or an item's
 * popup.
 */
#include "board/cells/PlainSight.h"

#include "board/cells/BaseCell.h"
#include "board/hands/TouchObject.h"
#include "board/items/BaseItemPopup.h"
#include "engine/draw/BoardCamera.h"

bool IsInPlainSight(const BaseCell& cell) {
	static constexpr Vec3 middleOfItem{0, 0.4f};
	const Vec2 point = BoardCamera::Main().WorldToCanvas(cell.Position() + middleOfItem);
	return !TouchObject::At(point) && !BaseItemPopup::OwnerAt(point);
}
