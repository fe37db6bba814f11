/*
 * Settles what becomes of an item that is let go. CheckForSwitchOrMerge tries the outcomes in a
 * fixed order: a building is placed, an impossible drop goes back, a building is fed, equal items
 * merge, a worker helps, and whatever is left changes cells. A merge ends in ItemUpgradeManager,
 * and one that is too small falls back to SwitchCellItems. Items from a storage take a path of
 * their own, since they have no cell to return to. The merge hint is kept apart and only animates
 * items.
 */
#include "board/hands/ItemSwitchAndMergeHelper.h"

#include "board/cells/AreaManager.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/items/BaseBuilding.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// The last level of its chain: the others merge like all items.
static bool IsCrystalBooster(const BaseItem& item) {
	return item.itemID == ItemIDConstant::Crystal && !item.CanMergeItem();
}

// All equal items connected with putCell, which comes first, and the dropped one.
static std::vector<BaseCell*> Group(BaseCell* pickCell, BaseCell* putCell) {
	// A crystal differs from putCell's item, so the search can miss it; it must still count
	// towards the three and be used up.
	std::vector<BaseCell*> group = putCell->myArea->FindNeighborsWithSameItem(pickCell, putCell);
	if (std::find(group.begin(), group.end(), pickCell) == group.end())
		group.push_back(pickCell);
	return group;
}

bool ItemSwitchAndMergeHelper::WouldMerge(const BaseItem& item, const BaseCell& putCell) const {
	const BaseItem* other = putCell.Item();
	if (!other || other == &item || putCell.IsBlock() || !other->CanMergeItem())
		return false;
	// Nothing is given away for what this version of the game can't make.
	if (!ResourceManager::Instance()->HasItem(other->upgradeItemID, other->upgradeItemLevel))
		return false;
	// The crystal can't merge by itself, so it has its turn before the ordinary rule, which would
	// refuse it.
	if (IsCrystalBooster(item))
		return other->itemID != ItemIDConstant::Crystal;
	return item.CanMergeItem() && BaseItem::IsMyTypeAndLevel(&item, other);
}

void ItemSwitchAndMergeHelper::CheckForSwitchOrMerge(BaseCell* pickCell, BaseCell* putCell) {
	BaseItem* item = pickCell->Item();
	if (!item)
		return;
	if (auto* building = dynamic_cast<BaseBuilding*>(item))
		return PlaceBuilding(*building, putCell);

	BaseItem* other = putCell ? putCell->Item() : nullptr;
	// A free cell may still keep the record of an item that this version of the game doesn't know.
	if (!putCell || putCell == pickCell || putCell->IsBlock() || !item->CanMoveItem() || (!other && !putCell->IsEmpty()))
		return pickCell->ResetLastPosition();
	if (auto* building = dynamic_cast<BaseBuilding*>(other)) {
		// A building that refuses the item isn't pushed aside for it, so the item goes home.
		if (building->TakeItem(*item))
			return;
		if (item->itemID == ItemIDConstant::InstantWorker)
			ToastMessageView::Tell("Nothing to hammer here just now!");
		return pickCell->ResetLastPosition();
	}
	if (other && !other->CanMoveItem())
		return pickCell->ResetLastPosition();

	// WouldMerge is true only with an item on putCell, so other can be read. Its crystal branch
	// demands different ids, which is why the ids tell the two merges apart.
	if (WouldMerge(*item, *putCell))
		return item->itemID == other->itemID ? MergeItems(pickCell, putCell) : UseCrystalBooster(pickCell, putCell);
	if (other && item->itemID == ItemIDConstant::InstantWorker && other->CanUseInstantWorker())
		return UseInstantWorkerBooster(pickCell, putCell);
	SwitchCellItems(pickCell, putCell);
}

std::vector<BaseCell*> ItemSwitchAndMergeHelper::FindGroupFor(int itemId, int level, BaseCell& putCell) {
	const BaseItem* other = putCell.Item();
	if (!other || putCell.IsBlock() || other->itemID != itemId || other->level != level || !other->CanMergeItem() ||
		!ResourceManager::Instance()->HasItem(other->upgradeItemID, other->upgradeItemLevel))
		return {};
	std::vector<BaseCell*> group = putCell.myArea->FindNeighborsWithSameItem(nullptr, &putCell);
	// The search counts what stands on the board, and the arriving item makes one more: two here
	// are a merge of three.
	return group.size() < 2 ? std::vector<BaseCell*>() : group;
}

bool ItemSwitchAndMergeHelper::CheckForSwitchOrMergeStorage(int itemId, int level, BaseCell* putCell) {
	if (!putCell || putCell->IsBlock() || !ResourceManager::Instance()->HasItem(itemId, level))
		return false;
	BaseItem* other = putCell->Item();
	if (other ? !other->CanMoveItem() || dynamic_cast<BaseBuilding*>(other) : !putCell->IsEmpty())
		return false;
	if (const std::vector<BaseCell*> group = FindGroupFor(itemId, level, *putCell); !group.empty()) {
		// The 1 is the item from the storage, which has no cell: two on the board give a size of 3
		// and so one new item.
		ItemUpgradeManager::Instance()->UpgradeItem(group, putCell, 1);
		return true;
	}
	if (other) {
		// The new home is found before anything moves, so without one the board stays as it was.
		BaseCell* free = putCell->myArea->FindNearestEmpty(putCell);
		if (!free)
			return false;
		putCell->SetItem(nullptr);
		free->SetItem(other);
		free->ResetLastPosition();
	}
	return putCell->AddItem(itemId, level);
}

void ItemSwitchAndMergeHelper::PlaceBuilding(BaseBuilding& building, const BaseCell* putCell) {
	const std::vector<BaseCell*> place = putCell ? building.FindPlace(*putCell) : std::vector<BaseCell*>();
	if (place.empty())
		return building.ResetItemPosition();
	building.PlaceItem(place);
}

void ItemSwitchAndMergeHelper::SwitchCellItems(BaseCell* pickCell, BaseCell* putCell) {
	BaseItem *item = pickCell->Item(), *other = putCell->Item();
	// Emptied first, so that the item pushed away can land here: directly if the cells are
	// neighbours, or if the search finds this cell.
	pickCell->SetItem(nullptr);
	if (other) {
		// Neighbours change places.
		const std::vector<BaseCell*>& beside = putCell->NearByCell();
		const bool isNeighbour = std::find(beside.begin(), beside.end(), pickCell) != beside.end();
		BaseCell* free = isNeighbour ? pickCell : putCell->myArea->FindNearestEmpty(putCell);
		// No room: other hasn't been touched yet, so giving the item back to pickCell restores
		// everything.
		if (!free) {
			pickCell->SetItem(item);
			return pickCell->ResetLastPosition();
		}
		putCell->SetItem(nullptr);
		free->SetItem(other);
		free->ResetLastPosition();
	}
	putCell->SetItem(item);
	putCell->ResetLastPosition();
	onItemPlaceSwitch(putCell);
}

void ItemSwitchAndMergeHelper::MergeItems(BaseCell* pickCell, BaseCell* putCell) {
	const std::vector<BaseCell*> group = Group(pickCell, putCell);
	// The dropped item counts: with one equal item the group is 2 and they only change places,
	// with two connected ones it is 3 and merges.
	if (group.size() < 3)
		return SwitchCellItems(pickCell, putCell);
	ItemUpgradeManager::Instance()->UpgradeItem(group, putCell);
}

static void MergeWithCrystal(BaseCell* pickCell, BaseCell* putCell) {
	// putCell leads the group, so its item and not the crystal decides what is made.
	ItemUpgradeManager::Instance()->UpgradeItem(Group(pickCell, putCell), putCell);
	// Read again after the merge, since the report names the new item.
	const BaseItem* made = putCell->Item();
	if (!made)
		return;
	const std::string name = ResourceManager::Instance()->GetReportName(made->itemID, made->level);
	AnalyticsEventManager::LogEventOf("MagicStar_Used", name, std::to_string(DataManager::Level().Value()));
}

void ItemSwitchAndMergeHelper::UseCrystalBooster(BaseCell* pickCell, BaseCell* putCell) {
	if (Group(pickCell, putCell).size() < 3)
		return SwitchCellItems(pickCell, putCell);
	MessageView* question = GameplayUIManager::GetView<MessageView>();
	// Without a view to ask with, or in the main tutorial, the merge goes ahead unasked.
	if (!question || GameMode::Current().InMainTutorial())
		return MergeWithCrystal(pickCell, putCell);

	// The board may change while the question waits: then the crystal just goes home.
	const auto answer = [=, this, crystal = Ref(pickCell->Item()), other = Ref(putCell->Item())](bool merge) {
		if (!crystal || pickCell->Item() != crystal.Get())
			return;
		if (!other || putCell->Item() != other.Get() || Group(pickCell, putCell).size() < 3)
			return pickCell->ResetLastPosition();
		// Refusing the merge doesn't take back the drop: the crystal still moves to putCell and
		// pushes its item aside.
		merge ? MergeWithCrystal(pickCell, putCell) : SwitchCellItems(pickCell, putCell);
	};
	question->Show("Use Crystal", "Do you want to use Crystalicon ?", true,
				   {{MessageView::BlueButton, Localized::Translate("Cancel"), [=] { answer(false); }},
					{MessageView::GreenButton, Localized::Translate("Ok"), [=] { answer(true); }}},
				   [=] { answer(false); }, true);
}

void ItemSwitchAndMergeHelper::UseInstantWorkerBooster(BaseCell* pickCell, BaseCell* putCell) {
	putCell->Item()->UseBooster(pickCell->Item());
	// A worker with time left waits beside the work.
	BaseItem* worker = pickCell->Item();
	if (!worker)
		return;
	// During the tutorial, or without a free cell, the worker stays in pickCell and
	// ResetItemPosition brings it back there.
	BaseCell* free = GameMode::Current().InMainTutorial() ? nullptr : putCell->myArea->FindNearestEmpty(putCell);
	if (free) {
		pickCell->SetItem(nullptr);
		free->SetItem(worker);
	}
	worker->ResetItemPosition();
}

void ItemSwitchAndMergeHelper::PlayMergeableItemsAnimation(BaseCell* pickedCell, BaseCell* putCell) {
	// A repeated call for the same pair leaves the running hint alone, so calling it throughout a
	// drag doesn't restart it.
	if (pickAnimateCell == pickedCell && putAnimatecell == putCell)
		return;
	StopMergeableItemsAnimation();
	pickAnimateCell = pickedCell;
	putAnimatecell = putCell;
	for (const BaseCell* cell : putCell->myArea->FindNeighborsWithSameItem(pickedCell, putCell)) {
		animatedItems.push_back(cell->Item());
		cell->Item()->PlayMergeAnimation(putCell);
	}
}

void ItemSwitchAndMergeHelper::StopMergeableItemsAnimation() {
	// Items that have vanished meanwhile read as null and are skipped.
	for (const Ref<BaseItem>& item : std::exchange(animatedItems, {}))
		if (item)
			item->StopMergeAnimation(true);
	pickAnimateCell = putAnimatecell = nullptr;
}
