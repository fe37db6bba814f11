/*
 * Holds what the kinds of area unlockers share: creation by name, loading the cells once, and
 * opening the area. Opening records the area and sets its flag, then loads the cells and shows
 * their items, and tells listeners last, so that they find the area complete.
 */
#include "board/cells/BaseAreaUnlocker.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "engine/core/Log.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

#include <map>

std::unique_ptr<BaseAreaUnlocker> BaseAreaUnlocker::Create(const std::string& kind, const Json& settings) {
	if (auto unlocker = KindOf::Create(kind, settings))
		return unlocker;
	LogError("Nobody knows the area unlocker {}", kind);
	return std::make_unique<BaseAreaUnlocker>();
}

void BaseAreaUnlocker::LoadArea() {
	if (isAreaLoaded)
		return;
	isAreaLoaded = true;
	for (BaseCell* cell : area->Cells())
		cell->LoadData();
}

void BaseAreaUnlocker::OpenArea() {
	GameMode::Current().record->AddToUnlockArea(area->AreaId());
	// Has to come before LoadArea: cells ask for it through IsBlock while they load, and would
	// otherwise take themselves for blocked.
	area->isAreaUnlock = true;
	LoadArea();
	for (BaseCell* cell : area->Cells()) {
		// Cells that were loaded while the area was locked are skipped by LoadArea, so their block
		// state and look are worked out anew here.
		cell->SetBlockCell();
		BaseItem* item = cell->Item();
		if (!item)
			continue;
		item->PlayInitAnimation();
		if (!cell->IsBlock())
			item->AddToDiscovery();
	}
	AreaManager& board = *AreaManager::Instance();
	board.onAreaUnlock(area->AreaId());
	Deeds::onDeed({Deed::LandOpened, area->AreaId()});
	AnalyticsEventManager::LogEventOf("CloudRemove_Data", fmt::format("AreaID_{}", area->AreaId()), board.GetLastHealCellName());
}

float BaseAreaUnlocker::PartFound(int itemId, int level) {
	const DiscoveryCollection& found = GameMode::Current().record->discovery;
	// Goes down to the highest level found. If 2 is the highest on the way to 4, the result is 3 /
	// 5 = 0.6; if nothing is found, best ends at -1 and the result is 0.
	int best = level;
	while (best >= 0 && !found.IsItemDiscovered(itemId, best))
		--best;
	return float(best + 1) / float(level + 1);
}

void BaseAreaUnlocker::Toast(const std::string& term, const std::string& number) {
	if (ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>())
		toasts->Show(Localized::Translate(term, {number}), 1.6f, false);
}
