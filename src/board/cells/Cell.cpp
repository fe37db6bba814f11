#include "board/cells/Cell.h"

#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseItem.h"

// All healing that follows from one cause. In it, each cell is healed once, so that it ends where the tutorial holds
// cells that count as blocked whatever happens.
struct Spread {
	static inline int depth = 0, number = 0;
	static inline Vec3 origin;
	explicit Spread(Vec3 from) {
		if (depth++ > 0)
			return;
		++number;
		origin = from;
	}
	~Spread() { --depth; }
};

void Cell::HealCell() {
	const Spread spread(Position());
	if (healedInSpread == Spread::number || !IsBlock() || !myArea->IsAreaUnlock() || !config)
		return;
	healedInSpread = Spread::number;
	config->isCellLock = false;
	UnlockCell();
	if (!HasItem() || Item()->CanMoveItem())
		HealNeighbours();
}

void Cell::HealNeighbours() {
	const Spread spread(Position());
	for (BaseCell* cell : nearByCell)
		if (Cell* plain = dynamic_cast<Cell*>(cell))
			plain->HealCell();
}

// It rolls back from where it began.
float Cell::FogDelay() const {
	return Spread::depth > 0 ? 0.1f * Distance(Spread::origin, Position()) : 0;
}

void Cell::RemoveItem(BaseCell* putCell, float animationDelay) {
	if (HasItem() && !Item()->CanMoveItem())
		HealNeighbours();
	BaseCell::RemoveItem(putCell, animationDelay);
}

void Cell::OnCellClick() {
	BaseCell::OnCellClick();
	const CameraMovement* camera = CameraMovement::Instance();
	if (!IsBlock() || !myArea->IsAreaUnlock() || (camera && camera->lockCamera))
		return;
	if (BaseCell* blocker = myArea->FindNearestBlockerCell(this))
		AfterTap([blocker] {
			AreaManager::Instance()->ShowPointerOnBlockerCell(blocker);
			if (CameraMovement* camera = CameraMovement::Instance())
				camera->SetCameraPosition(blocker->Position());
		});
}
