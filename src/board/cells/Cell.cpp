#include "board/cells/Cell.h"

#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Log.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/effects/VFXManager.h"

void Cell::LoadData(bool) {
	if (canShowItem && HasItem())
		return;
	config = GameMode::Current().record->GetCellData(myArea->AreaId(), cellId);
	const bool isSaved = bool(config);
	if (!isSaved)
		config = std::make_shared<CellConfig>(CellConfig{.isCellLock = canBlockCell, .healCount = 0, .itemData = {}});
	if (!isSaved && defaultData)
		config->itemData = {{"ItemID", defaultData->itemID}, {"Level", defaultData->level}};
	SetBlock(config->isCellLock);
	LoadItem(isSaved);
	if (!isSaved && makeItemReady && HasItem())
		Item()->MakeReadyItem();
	SetBlockCell();
	SaveData();
}

void Cell::LoadItem(bool isSaved) {
	if (config->itemData.is_null())
		return;
	// Without a readable id, the cell is empty. The damaged record is kept beside the new one.
	const int id = Member(config->itemData, "ItemID", ItemIDConstant::None), level = Member<int>(config->itemData, "Level");
	// Buildings cover several cells and place themselves.
	if (id == ItemIDConstant::None || id == ItemIDConstant::Mine || id == ItemIDConstant::Castle)
		return;
	if (ItemRewardseparateHelper::DivertToMapGame(id, level))
		return;
	BaseItem* stored = Place(id, level, isSaved ? config->itemData : Json());
	if (!stored) {
		LogError("LoadStoredItem Cell{}_{}", id, level);
		keepsUnknownItem = true;
		return;
	}
	SetItem(stored, true);
	if (!IsBlock())
		stored->AddToDiscovery();
}

void Cell::SaveData() {
	if (!config)
		return;
	if (!keepsUnknownItem) {
		const BaseItem* here = Item();
		config->itemData = here && here->CanCellSaveData() ? here->GetSaveData() : Json();
	}
	GameMode::Current().record->SaveCellData(myArea->AreaId(), cellId, config);
}

void Cell::DeleteData() {
	if (!config)
		return;
	config->itemData = {};
	GameMode::Current().record->SaveCellData(myArea->AreaId(), cellId, config);
}

// ---- Fog ----

void Cell::SetBlockCell() {
	SetBlock(config && config->isCellLock);
	for (BaseCell* cell : groupCells)
		cell->SetBlock(IsBlock());
}

void Cell::UnlockCell() {
	SetBlock(config && config->isCellLock);
	if (IsBlock())
		return;
	for (BaseCell* cell : groupCells)
		cell->UnlockCell();
	SaveData();
	if (BaseItem* here = Item()) {
		here->AddToDiscovery();
		AreaManager::Instance()->onBlockCellItemUnlock(here->MyItemID(), here->Level(), this);
	}
}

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

	// The fog rolls back from where it began.
	static float Delay(Vec3 at) { return depth > 0 ? 0.1f * Distance(origin, at) : 0; }
};

void Cell::HealCell() {
	const Spread spread(Position());
	if (healedInSpread == Spread::number || !IsBlock() || !myArea->IsAreaUnlock() || !config)
		return;
	healedInSpread = Spread::number;
	config->isCellLock = false;
	UnlockCell();
	if (!HasItem() || Item()->CanMoveItem())
		BroadcastCellMessageForUnlock();
}

void Cell::BroadcastCellMessageForUnlock() {
	const Spread spread(Position());
	for (BaseCell* cell : nearByCell)
		cell->HealCell();
}

void Cell::RemoveItem(BaseCell* putCell, float animationDelay) {
	if (HasItem() && !Item()->CanMoveItem())
		BroadcastCellMessageForUnlock();
	BaseCell::RemoveItem(putCell, animationDelay);
}

BaseCell* Cell::GetNearestBlockerCell() const {
	for (BaseCell* cell : nearByCell)
		if (cell->HasItem() && !cell->IsBlock() && !cell->Item()->CanMoveItem())
			return cell;
	return nullptr;
}

// ---- Look and touch ----

void Cell::SetCellGraphics() {
	const bool isCovered = IsBlock() && (!tmpLock || canShowItem), isFogged = isCovered && myArea->IsAreaUnlock();
	if (fog > 0 && !isFogged) {
		if (!lifting.IsRunning())
			lifting = After(Object(), Spread::Delay(Position()), [this] { LiftFog(); });
		return;
	}
	lifting.Kill();
	fog = isFogged;
	if (BaseItem* here = Item())
		here->SetGray(isCovered);
}

void Cell::LiftFog() {
	lifting = Animate(Object(), 0.5f, [this](float t) { fog = 1 - t; });
	if (BaseItem* here = Item())
		here->SetGray(false);
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlayHealingParticles(Position());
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
