/*
 * Unlocks a cell once its area is open, and answers a tap on a cell still blocked there by calling
 * the key helper.
 */
#include "mapgame/cells/MetaCell.h"

#include "board/cells/Area.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/storage/MetaStorageManager.h"

void MetaCell::OnCellClick() {
	BaseCell::OnCellClick();
	if (IsBlock() && myArea->IsAreaUnlock() && !MetaStorageManager::Instance()->IsStorageViewActive())
		AfterTap([] { MetaAreaUnlockerKeyHelper::Instance()->ShowTheWay(); });
}

void MetaCell::HealCell(float seconds) {
	if (!config || !config->isCellLock || !myArea->IsAreaUnlock())
		return;
	// Set before UnlockCell(), so that FogDelay() already returns the new value there.
	fogDelay = seconds;
	config->isCellLock = false;
	UnlockCell();
}
