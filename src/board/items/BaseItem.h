// Everything that stands on a cell, on all boards. A plain merge item is just this; chests, producers, buildings and
// characters derive from it and say what they do when they are tapped, held, dropped or made.
//
// An item belongs to its cell, which makes it, saves it and lets it go.
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/store/Json.h"

class BaseAnimationConfig;
class BaseCell;
class BaseVFX;
class ItemAnimation;
class RewardData;
struct ItemContainer;

class BaseItem : public Component {
public:
	int itemID = -1, level = 0;
	// What a merge of it creates.
	int upgradeItemID = -1, upgradeItemLevel = 0;
	// The removal tool skips what is irremovable.
	bool isFinalItem = false, irremovable = false;
	// Paid when a merge creates it.
	int mergeXp = 0, mergeCoin = 0;
	// Between the finger's point on the ground and the dragged item, so that the thumb doesn't hide it.
	Vec3 positionOffSet;
	// Its picture, its effects, and the small motions it has while its cell is open.
	BaseAnimationConfig* animationConfig = nullptr;
	BaseVFX* vfx = nullptr;
	std::vector<ItemAnimation*> animations;

	int MyItemID() const { return itemID; }
	int Level() const { return level; }
	BaseCell* MyCell() const { return myCell; }
	void SetMyCell(BaseCell* cell) { myCell = cell; }
	virtual bool IsMyCell(const BaseCell* cell) const { return cell == myCell; }
	static bool IsMyTypeAndLevel(const BaseItem* a, const BaseItem* b) {
		return a && b && a->itemID == b->itemID && a->level == b->level;
	}

	// ---- Its life ----

	// Below the parent, switched off until it has its place. None, and a log line, if there is no such chain, level or kind.
	static BaseItem* Create(int itemID, int level, SceneObject& parent);
	// Called when it is made, while it is still switched off: takes what content says of it, and builds its look.
	virtual void SetUp(const ItemContainer& chain, int itemLevel);
	// Called when it stands on its cell. Data holds its saved values; null for a new item.
	virtual void InitItem(BaseCell* cell, const Json& data);
	virtual Json GetSaveData() const;
	virtual bool CanCellSaveData() const { return true; }
	virtual void AddToDiscovery();
	// A built item is ready at once.
	virtual void MakeReadyItem() {}
	// Its object goes, after flying towards putCell if there is one.
	void RemoveItems(BaseCell* putCell, float animationTime);

	// ---- What may be done with it ----

	virtual bool CanMoveItem() const { return true; }
	virtual bool CanMergeItem() const { return !isFinalItem; }
	// A long press shows its chain.
	virtual bool CanCallHold() const { return true; }
	virtual bool IsReadyToPutInCastle() const { return false; }
	// Orders, castles and events may take it.
	virtual bool IsItemReadyToGiveAnySystem() const { return true; }
	virtual bool CanUseInstantWorker() const { return false; }
	virtual void UseBooster([[maybe_unused]] BaseItem* item) {}
	// What it may give, for its information. None if it gives nothing.
	virtual const RewardData* GetRewardData() const { return nullptr; }

	// ---- Touch ----

	virtual void OnItemPick();
	// Dropped; before the drop is resolved.
	virtual void OnItemPut(BaseCell* putCell);
	virtual void OnHoldItem();
	virtual void OnItemClicked();
	// Follows the finger, a part of the way in each frame.
	void SyncPosition(Vec3 position);
	// Glides back to its cell.
	virtual void ResetItemPosition();
	void SetScaleZero(bool isZero);

	// ---- What a merge pays ----

	virtual void GiveXp();
	virtual void GiveMergeCoin();
	virtual void ShowBonustext(int size);
	// Its appearance is over.
	virtual void OnItemMergeDone() {}

	// ---- Look ----

	// Gray and still under fog.
	virtual void SetGray(bool isGray);
	// Starts its small motions, or stops them while its cell is blocked.
	virtual void SetAnimation();
	// The removal tool is in the player's hand.
	virtual void SetShovelAnimation(bool isPlay);
	// Lifts it off the ground the moment it is touched.
	void PlaySelectionParticle();
	void StopSelectionParticle();
	void PlayHighlightAnimation();
	void StopHighlightAnimation();
	// It would merge with what is dropped on putCell, and leans there.
	void PlayMergeAnimation(BaseCell* putCell);
	void StopMergeAnimation(bool resetLastPosition);
	// Comes to its cell from that place of the world.
	void PlayPositionAnimation(Vec3 startPosition, float delay);
	// The same for something new, in a high arc.
	void PlayRewardAnimation(Vec3 startPosition, float delay);
	void PlayInitAnimation();

protected:
	// For work, where the board pays experience.
	void PayXp(int amount);
	// An icon flies to its counter.
	void PlayXpAnimation(int amount);
	void PlayCoinAnimation(int amount);

private:
	void PayLater(void (BaseItem::*play)(int), int amount);

	BaseCell* myCell = nullptr;
	Tween glide;
	bool isHeld = false;
};
