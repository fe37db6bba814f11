#include "board/hands/ItemMovement.h"

#include "board/cells/AreaManager.h"
#include "board/hands/ItemMovementHelper.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/BaseBuilding.h"
#include "board/items/BaseItem.h"
#include "board/items/BaseItemPopup.h"
#include "board/items/BaseVFX.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "framework/GameMode.h"

static constexpr double tapTime = 0.2, buildingTime = 0.5, holdTime = 1;
// How far above its cell an item can still be touched if nothing stands behind it, and how high the tallest ones are; in
// world units.
static constexpr float headHeight = 0.4f, tallest = 3.3f;
// A finger that has gone further, in canvas units, moves the view and doesn't tap what stands fast.
static constexpr float dragWay = 40;
// How far from its foot, in cells, an item held by its head is aimed at most.
static constexpr float aimHeight = 0.4f;

BaseItem* ItemMovement::Held() const {
	BaseItem* item = pickItem.Get();
	return item && item->MyCell() && item->MyCell()->Item() == item ? item : nullptr;
}

BaseCell* ItemMovement::PickedCell() const {
	const BaseItem* item = Held();
	return item ? item->MyCell() : nullptr;
}

void ItemMovement::PickSetPickItem(int onlyItemId, int onlyLevel) {
	itemType = onlyItemId;
	level = onlyLevel;
}

Vec3 ItemMovement::PlaceOf(Vec2 point) const {
	return BoardCamera::Main().CanvasToGround(point) + grip;
}

// Some players aim with the foot of what they hold, others with the finger that holds it higher up. A place between the two
// is right for both.
BaseCell* ItemMovement::CellUnder(Vec2 point) const {
	const Vec3 foot = PlaceOf(point);
	const BaseItem* item = Held();
	const float height = grip.Length(), way = item ? Distance(foot, item->MyCell()->Position()) : 0;
	const float toFinger = std::min(0.5f, aimHeight / std::max(height, 0.01f)) * std::min(1.f, way);
	return AreaManager::Instance()->CellAt(foot - grip * toFinger);
}

bool ItemMovement::IsStaticItem() const {
	const BaseItem* item = Held();
	return item && StandsFast(*item);
}

bool ItemMovement::StandsFast(const BaseItem& item) const {
	return !item.CanMoveItem() || (canLift && !canLift(item)) || (!isPicked && dynamic_cast<const BaseBuilding*>(&item));
}

// What lies on top is meant: what floats over the board, then pictures, then whatever is near enough.
BaseCell* ItemMovement::FindTouched(Vec2 point) {
	if (const BaseItem* item = BaseItemPopup::OwnerAt(point))
		return item->MyCell();
	const BoardCamera& camera = BoardCamera::Main();
	const auto below = [&](float height) {
		BaseCell* cell = AreaManager::Instance()->CellAt(camera.CanvasToGround(point + Vec2{0, height * camera.CanvasUnitsPerWorldUnit()}));
		return cell && cell->HasItem() && !cell->IsBlock() ? cell : nullptr;
	};
	// What stands in front hides the others.
	for (float height = tallest; height > 0.2f; height -= 0.25f)
		if (BaseCell* cell = below(height); cell && cell->Item()->animationConfig->IsAt(point))
			return cell;
	if (const BaseItem* item = BaseItemPopup::OwnerAt(point, true))
		return item->MyCell();
	BaseCell* cell = AreaManager::Instance()->CellAt(camera.CanvasToGround(point));
	if (cell && cell->HasItem())
		return cell;
	BaseCell* inFront = below(headHeight);
	return inFront ? inFront : cell;
}

// A building takes what it needs wherever it is seen; everything else falls on the ground.
BaseCell* ItemMovement::FindTarget(const BaseItem& item, Vec2 point) const {
	const BoardCamera& camera = BoardCamera::Main();
	for (float height = tallest; height > 0.2f; height -= 0.25f) {
		const BaseCell* cell = AreaManager::Instance()->CellAt(camera.CanvasToGround(point + Vec2{0, height * camera.CanvasUnitsPerWorldUnit()}));
		const auto* building = cell ? dynamic_cast<const BaseBuilding*>(cell->Item()) : nullptr;
		if (building && building != &item && building->NeedsItem(item) && building->animationConfig->IsAt(point))
			return building->MyCell();
	}
	return CellUnder(point);
}

bool ItemMovement::ItemPick(Vec2 point) {
	BaseCell* cell = FindTouched(point);
	if (!cell)
		return false;
	BaseItem* item = cell->Item();
	if (!item || cell->IsBlock()) {
		cell->OnCellClick();
		return false;
	}
	if (GameMode::Current().InMainTutorial() && itemType != -1 && (item->itemID != itemType || item->level != level))
		return false;

	pickItem = item;
	grip = item->MyCell()->Position() - BoardCamera::Main().CanvasToGround(point);
	pressPoint = point;
	pressTime = Clock::RunningTime();
	isPicked = isMoved = false;
	if (!StandsFast(*item))
		item->PlaySelectionParticle();
	return true;
}

void ItemMovement::ItemDrag(Vec2 point) {
	BaseItem* item = Held();
	if (!item)
		return;
	const double time = Clock::RunningTime() - pressTime;
	if (StandsFast(*item)) {
		isMoved |= (point - pressPoint).Length() > dragWay;
		if (!isMoved && item->CanMoveItem() && time >= buildingTime)
			Lift(*item);
		return;
	}
	if (!isPicked && time >= tapTime)
		Lift(*item);

	Follow(*item, point);
	if (time > holdTime && !isMoved && item->CanCallHold()) {
		ItemSwitchAndMergeHelper::Instance()->StopMergeableItemsAnimation();
		item->OnHoldItem();
		item->ResetItemPosition();
		LetGo();
	}
}

void ItemMovement::Lift(BaseItem& item) {
	isPicked = true;
	item.OnItemPick();
	ItemMovementHelper::Instance()->onItemPick(item.itemID, item.level, item.MyCell());
}

void ItemMovement::Follow(BaseItem& item, Vec2 point) {
	BaseCell* target = CellUnder(point);
	isMoved |= !target || !item.IsMyCell(target) || (isPicked && (point - pressPoint).Length() > dragWay);
	if (isPicked || isMoved)
		item.SyncPosition(PlaceOf(point));
	item.vfx->ShowTarget(target && !target->IsBlock() ? target->Position() : item.Object().WorldPosition());

	ItemSwitchAndMergeHelper* rules = ItemSwitchAndMergeHelper::Instance();
	if (target && rules->WouldMerge(item, *target))
		rules->PlayMergeableItemsAnimation(item.MyCell(), target);
	else
		rules->StopMergeableItemsAnimation();
}

void ItemMovement::ItemPut(Vec2 point) {
	if (BaseItem* item = Held()) {
		ItemSwitchAndMergeHelper::Instance()->StopMergeableItemsAnimation();
		if (StandsFast(*item) && isMoved)
			return LetGo();
		if (isPicked || isMoved)
			Drop(*item, point);
		else
			Tap(*item, CellUnder(point));
	}
	LetGo();
}

void ItemMovement::Tap(BaseItem& item, const BaseCell* putCell) {
	// Neither does what may not be lifted now react to a tap.
	if (!item.IsMyCell(putCell) || (canLift && !canLift(item)))
		return item.StopSelectionParticle();
	item.OnItemClicked();
	item.OnItemPut(item.MyCell());
}

void ItemMovement::Drop(BaseItem& item, Vec2 point) {
	BaseCell *cell = item.MyCell(), *putCell = FindTarget(item, point);
	item.OnItemPut(putCell);
	onItemPut(putCell, &item);
	ItemMovementHelper::Instance()->onItemPut(item.itemID, item.level, cell);
	if (!takeDrop || !takeDrop(item, point))
		ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMerge(cell, putCell);
}

void ItemMovement::OnTouchCancel() {
	ItemSwitchAndMergeHelper::Instance()->StopMergeableItemsAnimation();
	if (BaseItem* item = Held()) {
		item->StopSelectionParticle();
		item->vfx->StopItemTrailAnimation();
		item->ResetItemPosition();
	}
	LetGo();
}

void ItemMovement::LetGo() {
	const BaseItem* item = pickItem.Get();
	pickItem = nullptr;
	if (item && std::exchange(isPicked, false))
		ItemMovementHelper::Instance()->onItemLetGo(item->itemID, item->level);
}
