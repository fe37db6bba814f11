/*
 * Keeps a cell in step with what stands on it: the item, the area's index, the saved record and
 * the fog. New items enter through CreateObject and stored ones through LoadItem, while RemoveItem
 * empties the cell. Until LoadData has fetched the record, SaveData does nothing. IsBlock joins
 * the cell's own block, the tutorial's lock and the area's state, and SetCellGraphics turns the
 * answer into fog and grey items.
 */
#include "board/cells/BaseCell.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/cells/PlainSight.h"
#include "board/hands/InputManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ParkedRewards.h"
#include "engine/core/Log.h"
#include "engine/ui/TapAnswer.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/effects/VFXManager.h"

// ---- The item ----

void BaseCell::SetItem(BaseItem* newItem) {
	item = newItem;
	// From here on the record describes the new content, so an unknown item that was kept in it
	// may be overwritten.
	keepsUnknownItem = false;
	if (newItem)
		newItem->SetMyCell(this);
	SaveData();
	AddToSortedCell();
}

// Doesn't save and doesn't tell the item its cell. LoadItem can use it because Place has done the
// latter and LoadData saves at its end.
void BaseCell::SetItem(BaseItem* newItem, bool canAddToSortedCell) {
	item = newItem;
	keepsUnknownItem = false;
	if (canAddToSortedCell)
		AddToSortedCell();
}

void BaseCell::AddToSortedCell() {
	if (const BaseItem* here = Item())
		myArea->AddInSortedCell(here->MyItemID(), here->Level(), this);
	else
		myArea->RemoveFormSortedCell(this);
}

// Only builds the item and ties it to this cell. The cell doesn't hold it, and the index doesn't
// list it, until the caller passes it to SetItem.
BaseItem* BaseCell::Place(int itemID, int level, const Json& data) {
	BaseItem* newItem = BaseItem::Create(itemID, level, *Object().Parent());
	if (!newItem)
		return nullptr;
	// The item is a sibling of the cell, not its child, so the local position can be copied as it
	// is.
	newItem->Object().position = Object().position;
	newItem->SetMyCell(this);
	newItem->Object().SetActive(true);
	newItem->InitItem(this, data);
	return newItem;
}

BaseItem* BaseCell::CreateObject(int itemID, int level, const Json& data, std::optional<Vec3> from,
								 float animationDelay, bool isReadyItem) {
	BaseItem* newItem = Place(itemID, level, data);
	if (!newItem)
		return nullptr;
	SetItem(newItem);
	if (isReadyItem)
		newItem->MakeReadyItem();
	newItem->AddToDiscovery();
	SetCellGraphics();
	if (from)
		newItem->PlayRewardAnimation(*from, animationDelay);
	else
		newItem->PlayPositionAnimation(Position(), animationDelay);
	return newItem;
}

bool BaseCell::AddItem(int itemID, int level, const Json& data, std::optional<Vec3> from, float animationDelay,
					   bool isMakeReadyItem) {
	// A diverted reward counts as added, since it is taken care of; the cell stays as it was and
	// onItemAdd isn't raised.
	if (ParkedRewards::DivertFromMainBoard(itemID, level))
		return true;
	if (!CreateObject(itemID, level, data, from, animationDelay, isMakeReadyItem))
		return false;
	AreaManager::Instance()->onItemAdd(itemID, level, this);
	if (!from)
		ResetLastPosition();
	return true;
}

void BaseCell::UpgradeItemLevel(int level, int itemID, BaseCell* putCell) {
	// Takes only the index entry of the old item away; its object isn't destroyed here. The new
	// item's animation waits half a second if a putCell is given.
	myArea->RemoveFormSortedCell(this);
	BaseItem* newItem = CreateObject(itemID, level, {}, {}, putCell ? 0.5f : 0, false);
	if (!newItem)
		return;
	newItem->GiveXp();
	newItem->GiveMergeCoin();
	newItem->ResetItemPosition();
}

void BaseCell::RemoveAndCreteItem(int itemID, int level, bool makeReady) {
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlaySpwanParticle(*this);
	RemoveItem();
	// The cell's own position as origin makes the item play its reward animation on the spot,
	// whereas ConvertItemToCoin gives no origin and gets the position animation.
	AddItem(itemID, level, {}, Position(), 0, makeReady);
}

void BaseCell::ConvertItemToCoin(int itemID, int level) {
	RemoveItem();
	AddItem(itemID, level);
}

void BaseCell::ResetLastPosition() {
	if (BaseItem* here = Item())
		here->ResetItemPosition();
}

void BaseCell::RemoveItem(BaseCell* putCell, float animationDelay) {
	BaseItem* here = Item();
	if (!here)
		return;
	// Read now, because the signal at the end needs them when the item is gone. By then the cell
	// is empty, so a listener finds it free.
	const int itemId = here->MyItemID(), level = here->Level();
	here->RemoveItems(putCell, animationDelay);
	SetItem(nullptr);
	AreaManager::Instance()->onItemRemove(itemId, level, this);
}

// ---- Fog and locks ----

bool BaseCell::IsBlock() const {
	return isBlock || tmpLock || !myArea->IsAreaUnlock();
}

void BaseCell::SetBlock(bool block) {
	isBlock = block;
	SetCellGraphics();
}

void BaseCell::SetTmpLock(bool lock) {
	tmpLock = lock;
	SetCellGraphics();
}

// ---- Neighbours ----

BaseCell* BaseCell::GetNearEmptyCell() const {
	// A free neighbour in plain sight is taken at once. Otherwise the last free one that is
	// covered has to do, and null means that there is none.
	BaseCell* covered = nullptr;
	for (BaseCell* cell : nearByCell)
		if (cell->IsEmpty() && !cell->IsBlock()) {
			if (IsInPlainSight(*cell))
				return cell;
			covered = cell;
		}
	return covered;
}

std::vector<BaseCell*> BaseCell::GetNeighborCell() const {
	std::vector<BaseCell*> cells;
	std::copy_if(nearByCell.begin(), nearByCell.end(), std::back_inserter(cells),
				 [](const BaseCell* cell) { return cell->HasItem(); });
	return cells;
}

BaseCell* BaseCell::GetNearestBlockerCell() const {
	for (BaseCell* cell : nearByCell)
		if (cell->HasItem() && !cell->IsBlock() && !cell->Item()->CanMoveItem())
			return cell;
	return nullptr;
}

// ---- Saved data ----

void BaseCell::Prepare(CellConfig& saved, bool isNew) const {
	// A stored record keeps its own lock; only a new one takes the cell's default.
	if (isNew)
		saved.isCellLock = canBlockCell;
}

bool BaseCell::CanLoad(int itemId) const {
	return itemId != ItemIDConstant::Mine && itemId != ItemIDConstant::Castle;
}

void BaseCell::LoadData() {
	// Keeps an item that is already shown from being loaded twice. Where canShowItem is off,
	// loading goes on although something stands here, and LoadItem parks the stored item.
	if (canShowItem && HasItem())
		return;
	config = GameMode::Current().record->GetCellData(myArea->AreaId(), cellId, Section());
	const bool isNew = !config;
	if (isNew)
		config = std::make_shared<CellConfig>();
	Prepare(*config, isNew);
	if (isNew && defaultData)
		config->itemData = {{"ItemID", defaultData->itemID}, {"Level", defaultData->level}};
	// Has to come before LoadItem, which asks IsBlock whether to swap the item and whether it
	// counts as discovered.
	SetBlock(IsShut(*config));
	LoadItem(isNew);
	if (isNew && makeItemReady && HasItem())
		Item()->MakeReadyItem();
	// Once more, now that the item is there to be greyed; this also hands the state on to the
	// group's cells.
	SetBlockCell();
	SaveData();
}

void BaseCell::KeepUseful() {
	BaseItem* here = Item();
	if (!here || !CharacterChains::IsFound(here->itemID))
		return;
	RewardConfig reward{.itemID = here->itemID, .level = here->Level()};
	CharacterChains::KeepUseful(reward);
	here->Object().Destroy();
	// Empties the index and the record before the replacement comes. If Place can't build it, the
	// cell simply stays empty. No add or remove signal is raised for this swap.
	SetItem(nullptr);
	SetItem(Place(reward.itemID, reward.level, {}));
	SetCellGraphics();
}

void BaseCell::LoadItem(bool isNew) {
	if (config->itemData.is_null())
		return;
	// Without a readable id, the cell is empty. The damaged record is kept beside the new one.
	const int id = Member(config->itemData, "ItemID", ItemIDConstant::None), level = Member<int>(config->itemData, "Level");
	// The diversion is asked last because it may take the item, and ids that can't stand here must
	// not get that far.
	if (id == ItemIDConstant::None || !CanLoad(id) || ParkedRewards::DivertFromMainBoard(id, level))
		return;
	// A building stood here before the area opened.
	if (HasItem())
		return ParkStoredItem();
	// A new record holds no saved state, so its item starts with empty data.
	BaseItem* stored = Place(id, level, isNew ? Json() : config->itemData);
	if (!stored) {
		LogError("LoadStoredItem Cell{}_{}", id, level);
		// Without this, the save at the end of LoadData would replace the stored item with
		// nothing.
		keepsUnknownItem = true;
		return;
	}
	SetItem(stored, true);
	if (isNew || IsBlock())
		KeepUseful();
	if (!IsBlock())
		Item()->AddToDiscovery();
}

void BaseCell::ParkStoredItem() {
	ParkedRewards::Park({.itemID = Member<int>(config->itemData, "ItemID"), .level = Member<int>(config->itemData, "Level")});
	// Cleared, so that the same item isn't parked again at the next load.
	config->itemData = {};
}

void BaseCell::SaveData() {
	if (!config)
		return;
	if (!keepsUnknownItem) {
		const BaseItem* here = Item();
		config->itemData = here && here->CanCellSaveData() ? here->GetSaveData() : Json();
	}
	GameMode::Current().record->SaveCellData(myArea->AreaId(), cellId, config, Section());
}

void BaseCell::SetBlockCell() {
	SetBlock(config && IsShut(*config));
	// The group gets the full answer of IsBlock, so its cells are also blocked when only this
	// cell's lock or area is the reason.
	for (BaseCell* cell : groupCells)
		cell->SetBlock(IsBlock());
}

void BaseCell::UnlockCell() {
	// The record isn't changed here: whoever calls this must have made IsShut false first, or the
	// cell stays blocked and nothing below runs.
	SetBlock(config && IsShut(*config));
	if (IsBlock())
		return;
	// Each cell of the group unlocks its own group in turn, so groups must not lead back to this
	// cell.
	for (BaseCell* cell : groupCells)
		cell->UnlockCell();
	SaveData();
	if (BaseItem* here = Item()) {
		here->AddToDiscovery();
		AreaManager::Instance()->onBlockCellItemUnlock(here->MyItemID(), here->Level(), this);
	}
}

// ---- Look ----

void BaseCell::SetCellGraphics() {
	// A tutorial lock covers the cell only if canShowItem is set. In a locked area that isn't seen
	// yet, a covered item turns grey but gets no fog.
	const bool isCovered = IsBlock() && (!tmpLock || canShowItem), isFogged = isCovered && (myArea->IsAreaUnlock() || myArea->isSeen);
	if (fog > 0 && !isFogged) {
		// A lift that is already under way isn't started again, so repeated calls don't delay it.
		// The item stays grey until LiftFog.
		if (!lifting.IsRunning())
			lifting = After(Object(), FogDelay(), [this] { LiftFog(); });
		return;
	}
	// Fog comes back at once and ends a lift in progress, which would otherwise go on clearing it.
	lifting.Kill();
	fog = isFogged;
	if (BaseItem* here = Item())
		here->SetGray(isCovered);
}

void BaseCell::LiftFog() {
	lifting = Animate(Object(), 0.5f, [this](float t) { fog = 1 - t; });
	if (BaseItem* here = Item())
		here->SetGray(false);
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlayHealingParticles(Position());
}

// ---- Touch ----

void BaseCell::AnnounceItemClick() {
	if (const BaseItem* here = Item())
		AreaManager::Instance()->onItemClick(here->MyItemID(), here->Level(), this);
}

void BaseCell::AfterTap(std::function<void()> react) {
	// A second tap within 0.15 seconds replaces the first, so the reaction comes once. The wait
	// also shows whether the touch turns into a gesture, in which case it is dropped.
	areaTapWaitTween.Kill();
	areaTapWaitTween = After(Object(), 0.15f, [react = std::move(react)] {
		const InputManager* input = InputManager::Instance();
		const TapAnswer answer;
		if (!input || !input->IsGesture())
			react();
	});
}

void BaseCell::OnCellClick() {
	if (!myArea->IsAreaUnlock())
		AfterTap([this] { myArea->LockAreaClick(); });
	else if (!IsBlock() && IsEmpty())
		AfterTap([this] {
			Object().AddChild("Touch", [](SceneObject& touch) { touch.AddComponent<ParticleEffect>("tileTouched"); })->Destroy(1);
		});
	// Raised at once for each click, also on blocked cells, without waiting for AfterTap.
	AreaManager::Instance()->onCellClick(myArea->AreaId(), cellId);
}
