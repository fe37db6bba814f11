#include "board/cells/BaseCell.h"

#include "board/cells/AreaManager.h"
#include "board/hands/InputManager.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/effects/VFXManager.h"

// ---- The item ----

void BaseCell::SetItem(BaseItem* newItem) {
	item = newItem;
	keepsUnknownItem = false;
	if (newItem)
		newItem->SetMyCell(this);
	SaveData();
	AddToSortedCell();
}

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

BaseItem* BaseCell::Place(int itemID, int level, const Json& data) {
	BaseItem* newItem = ResourceManager::Instance()->GetItem(itemID, level, *Object().Parent());
	if (!newItem)
		return nullptr;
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
	if (ItemRewardseparateHelper::DivertToMapGame(itemID, level))
		return true;
	if (!CreateObject(itemID, level, data, from, animationDelay, isMakeReadyItem))
		return false;
	AreaManager::Instance()->onItemAdd(itemID, level, this);
	if (!from)
		ResetLastPosition();
	return true;
}

void BaseCell::UpgradeItemLevel(int level, int itemID, BaseCell* putCell) {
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
	for (BaseCell* cell : nearByCell)
		if (cell->IsEmpty() && !cell->IsBlock())
			return cell;
	return nullptr;
}

std::vector<BaseCell*> BaseCell::GetNeighborCell() const {
	std::vector<BaseCell*> cells;
	std::copy_if(nearByCell.begin(), nearByCell.end(), std::back_inserter(cells),
				 [](const BaseCell* cell) { return cell->HasItem(); });
	return cells;
}

// ---- Touch ----

void BaseCell::AfterTap(std::function<void()> react) {
	areaTapWaitTween.Kill();
	areaTapWaitTween = After(Object(), 0.15f, [react = std::move(react)] {
		const InputManager* input = InputManager::Instance();
		if (!input || !input->IsMouseDown())
			react();
	});
}

void BaseCell::OnCellClick() {
	if (!myArea->IsAreaUnlock())
		AfterTap([this] { myArea->LockAreaClick(); });
	AreaManager::Instance()->onCellClick(myArea->AreaId(), cellId);
}
