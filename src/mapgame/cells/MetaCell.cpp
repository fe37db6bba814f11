#include "mapgame/cells/MetaCell.h"

#include "board/cells/Area.h"

void MetaCell::HealCell(float seconds) {
	if (!config || !config->isCellLock || !myArea->IsAreaUnlock())
		return;
	fogDelay = seconds;
	config->isCellLock = false;
	UnlockCell();
}
