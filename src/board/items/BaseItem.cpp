#include "board/items/BaseItem.h"

#include "board/cells/BaseCell.h"
#include "board/items/ItemContainer.h"
#include "engine/core/Tween.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"

void BaseItem::SetUp(const ItemContainer& chain, int itemLevel) {
	const ItemConfig& config = *chain.GetItemConfig(itemLevel);
	itemID = chain.id;
	level = itemLevel;
	const bool isLast = itemLevel + 1 == int(chain.levels.size());
	isFinalItem = isLast && !chain.becomes;
	upgradeItemID = isLast && chain.becomes ? chain.becomes->id : itemID;
	upgradeItemLevel = isLast && chain.becomes ? chain.becomes->level : itemLevel + 1;
	irremovable = config.irremovable;
	mergeXp = config.mergeXp;
	mergeCoin = config.mergeCoin;

	Object().AddComponent<DrawGroup>(Layer::ItemLayer);
	Sprite* shadow = Object().AddChild("Shadow")->AddComponent<Sprite>("spot", 1.1f);
	shadow->lying = true;
	shadow->tint = Color{0, 0, 0, 0.35f};
	Sprite* picture = Object().AddChild("Picture")->AddComponent<Sprite>(config.picture, 0.95f);
	picture->order = 1;
	picture->pivot = {0.5f, 0.8f};
}

void BaseItem::InitItem(BaseCell* cell, const Json&) {
	myCell = cell;
}

Json BaseItem::GetSaveData() const {
	return {{"Level", level}, {"ItemID", itemID}};
}

void BaseItem::AddToDiscovery() {
	if (BoardRecord* record = GameMode::Current().record)
		record->discovery.AddToDiscovery(itemID, level, Object().WorldPosition());
}

void BaseItem::ResetItemPosition() {
	MoveTo(Object(), myCell->Object().position, 0.5f).With(Ease::OutQuad);
}

void BaseItem::GiveXp() {
	if (mergeXp > 0)
		DataManager::XP().Add(mergeXp);
}

void BaseItem::GiveMergeCoin() {
	if (mergeCoin > 0)
		DataManager::Coin().Add(mergeCoin);
}

void BaseItem::SetGray(bool gray) {
	GetComponent<DrawGroup>()->gray = gray ? 1 : 0;
}

void BaseItem::RemoveItems(BaseCell* putCell, float animationTime) {
	if (putCell)
		MoveWorldTo(Object(), putCell->Position(), animationTime);
	else
		ScaleTo(Object(), 0, animationTime);
	Object().Destroy(animationTime);
}

void BaseItem::PlayPositionAnimation(Vec3, float delay) {
	Object().scale = {0, 0, 1};
	ScaleTo(Object(), 1, 0.35f).With(Ease::OutBack).Wait(delay);
}

void BaseItem::PlayRewardAnimation(Vec3 startPosition, float delay) {
	Object().SetWorldPosition(startPosition);
	JumpTo(Object(), myCell->Object().position, 2, 0.45f).Wait(delay);
}

void BaseItem::PlayInitAnimation() {
	PlayPositionAnimation({}, 0);
}
