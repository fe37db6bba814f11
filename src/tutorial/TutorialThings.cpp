#include "tutorial/TutorialThings.h"

#include "board/cells/Area.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Log.h"

void TutorialThings::OnStart() {
	const auto kind = Kinds().find(config.kind);
	if (kind == Kinds().end()) {
		LogError("No tutorial knows {}", config.kind);
		return Met();
	}
	if (kind->second.start)
		kind->second.start(*this);
	if (kind->second.isSo)
		AskUntil(kind->second.isSo);
}

void TutorialThings::AskUntil(Ask isSo) {
	if (isSo(*this))
		return onMet();
	After(Object(), 0.25f, [this, isSo] { AskUntil(isSo); });
}

bool TutorialThings::IsSo(const TutorialThingConfig& config) {
	const auto kind = Kinds().find(config.kind);
	return kind != Kinds().end() && kind->second.isSo && kind->second.isSo(TutorialThings(config));
}

void TutorialThings::OnDestroy() {
	if (undo)
		undo();
}

void TutorialThings::Met() {
	if (++times >= config.count)
		onMet();
}

std::optional<ItemContainer::Place> TutorialThings::Item() const {
	return ResourceManager::Instance()->FindItem(config.item);
}

bool TutorialThings::IsItem(int itemId, int level) const {
	if (config.item.empty())
		return true;
	const auto item = Item();
	return item && item->id == itemId && item->level == level;
}

bool TutorialThings::IsCell(const BaseCell* cell) const {
	return cell && (config.areaId == -1 || cell->myArea->AreaId() == config.areaId) &&
		   (config.cellId == -1 || cell->CellId() == config.cellId);
}
