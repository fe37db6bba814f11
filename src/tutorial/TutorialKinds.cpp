#include "tutorial/TutorialKinds.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/ItemMovement.h"
#include "board/hands/ItemMovementHelper.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "economy/market/MarketManager.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardLevel.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/BaseView.h"
#include "production/characters/Character.h"
#include "production/characters/CharacterManager.h"
#include "production/pixies/PixiHelper.h"
#include "progression/discovery/DiscoveryCharacterTab.h"
#include "progression/quests/QuestManager.h"
#include "tutorial/HandWay.h"
#include "tutorial/TutorialThings.h"

using Thing = TutorialThings;

// ---- What the player does ----

template <Signal<int, int, BaseCell*> AreaManager::*signal> static void OnItem(Thing& thing) {
	(AreaManager::Instance()->*signal).Add(&thing, [&thing](int itemId, int level, BaseCell* cell) {
		if (thing.IsItem(itemId, level) && thing.IsCell(cell))
			thing.Met();
	});
}

static int CountOnBoard(const Thing& thing) {
	return int(HandWay::CellsOf(thing.config.item).size());
}

static void OnAllItemRemove(Thing& thing) {
	AreaManager::Instance()->onItemRemove.Add(&thing, [&thing](int, int, BaseCell*) {
		After(thing.Object(), 0, [&thing] {
			if (CountOnBoard(thing) == 0)
				thing.Met();
		});
	});
}

static void OnItemMerge(Thing& thing) {
	ItemUpgradeManager::Instance()->onItemUpgrade.Add(&thing, [&thing](int itemId, int level, const ItemUpgradeManager::Cells&) {
		if (thing.IsItem(itemId, level))
			thing.Met();
	});
}

// Things are also found without a merge: while three of the level before lie there, it is still to do. Of a friend, there never are.
static bool IsMerged(const Thing& thing) {
	const auto item = thing.Item();
	return item && GameMode::Current().record->discovery.IsItemDiscovered(item->id, item->level) &&
		   AreaManager::Instance()->GetSameTypeMergebleItemCell(item->id, item->level - 1).size() < 3;
}

static void OnItemPut(Thing& thing) {
	ItemMovementHelper::Instance()->ItemMovement()->onItemPut.Add(&thing, [&thing](BaseCell* cell, BaseItem* item) {
		if (item && thing.IsItem(item->MyItemID(), item->Level()) && thing.IsCell(cell))
			thing.Met();
	});
}

static void OnItemMove(Thing& thing) {
	ItemSwitchAndMergeHelper::Instance()->onItemPlaceSwitch.Add(&thing, [&thing](BaseCell* cell) {
		if (cell->HasItem() && thing.IsItem(cell->Item()->MyItemID(), cell->Item()->Level()) && thing.IsCell(cell))
			thing.Met();
	});
}

static void OnCellClick(Thing& thing) {
	AreaManager::Instance()->onCellClick.Add(&thing, [&thing](int areaId, int cellId) {
		if (thing.IsCell(AreaManager::Instance()->FindCell(areaId, cellId)))
			thing.Met();
	});
}

static void OnDeed(Thing& thing) {
	Deeds::onDeed.Add(&thing, [&thing](const Deed& deed) {
		if (EnumNamed<Deed::Kind>(thing.config.name) == deed.kind && deed.count >= thing.config.least && thing.IsItem(deed.itemId, deed.level))
			thing.Met();
	});
}

static bool IsOpen(const Thing& thing) {
	return std::ranges::any_of(BaseView::openView, [&](const BaseView* view) { return view->TypeName() == thing.config.name; });
}

template <Signal<BaseView*>* signal> static void OnView(Thing& thing) {
	signal->Add(&thing, [&thing](BaseView* view) {
		if (view->TypeName() == thing.config.name)
			thing.Met();
	});
}

// ---- What is so ----

// Wands are counted above the board, and food in the pantry.
static int CountInStock(const Thing& thing) {
	const auto item = thing.Item();
	return !item ? 0 : item->id == ItemIDConstant::Key ? DataManager::Keys().Value() : GameMode::Current().record->GetInventory(item->id);
}

static bool IsOwned(const Thing& thing) {
	return CountInStock(thing) >= thing.config.count;
}

// None of it is left in the fog.
static bool IsAllFree(const Thing& thing) {
	const auto item = thing.Item();
	return item && std::ranges::none_of(AreaManager::Instance()->GetAreas(), [&](const Area* area) {
		return area->IsAreaUnlock() && std::ranges::any_of(area->GetSameTypeItemCell(item->id, item->level), &BaseCell::IsBlock);
	});
}

// Whenever a view was open, there are so many seconds again to wait.
static void AfterSilence(Thing& thing, float left, float again) {
	static constexpr float step = 0.25f;
	if (left <= 0)
		return thing.onMet();
	After(thing.Object(), step, [&thing, again, next = BaseView::IsQuiet() ? left - step : again] { AfterSilence(thing, next, again); });
}

// What the level brings is celebrated first, and friends have their say.
static void TeachAtLevel(Thing& thing) {
	static constexpr float silence = 6;
	if (BoardLevel() >= thing.config.level)
		return AfterSilence(thing, silence, silence);
	After(thing.Object(), 0.25f, [&thing] { TeachAtLevel(thing); });
}

// Lessons come one by one, also those of one level: between them the player plays.
static void OnLevelUp(Thing& thing) {
	static constexpr float restSeconds = 60;
	After(thing.Object(), restSeconds, [&thing] { TeachAtLevel(thing); });
}

static bool IsFreeChestTaken(const Thing&) {
	return !MarketManager::Instance()->HasFreeChest();
}

// A friend has begun to cook, has cooked, or has served: each counts for those before it.
static bool IsCooked(const Thing& thing) {
	const std::string& stage = thing.config.name;
	return GameMode::Current().record->discovery.IsTypeDiscovered(ItemIDConstant::Recipe) ||
		   (stage != "Served" && std::ranges::any_of(CharacterManager::Instance()->Characters(), [&](const Character* character) {
				return character->HasPendingReward() || (character->IsItemInProgress() && stage != "Ready");
			}));
}

static bool IsFirstQuestDone(const Thing&) {
	return QuestManager::Instance()->IsPast(QuestManager::Instance()->Book().firstQuest);
}

// Stories and celebrations wait for the end of a lesson. This is a break for them.
static void Pause(Thing& thing) {
	TutorialProgress::isRunning = false;
	thing.undo = [] { TutorialProgress::isRunning = true; };
}

static void LetTalk(Thing& thing) {
	static constexpr float secondsOfSilence = 3;
	Pause(thing);
	AfterSilence(thing, secondsOfSilence, 1);
}

// It is told elsewhere, and nobody leaves in the middle of a lesson.
static void OnStory(Thing& thing) {
	Pause(thing);
	DiscoveryCharacterTab::onStoryWanted.Add(&thing, [&thing] { thing.Met(); });
}

// ---- What the step does itself ----

// They lead to a friend who is there already.
static bool IsFriendFound(int itemId) {
	return CharacterChains::IsCharacterItem(itemId) &&
		   GameMode::Current().record->discovery.IsItemDiscovered(
				   ItemIDConstant::Character, ResourceManager::Instance()->GetItemContainer(itemId)->becomes->level);
}

// So many within reach of each other, on one area. False if there is no room.
static bool Bring(const Thing& thing) {
	const auto item = thing.Item();
	if (!item || IsFriendFound(item->id))
		return true;
	std::map<int, int> counts;
	for (const BaseCell* cell : HandWay::CellsOf(thing.config.item))
		++counts[cell->myArea->AreaId()];
	const auto most = std::ranges::max_element(counts, {}, &std::pair<const int, int>::second);
	// What is new comes where the player looks: it is for something that was just shown.
	const Vec3 from = most == counts.end() ? BoardCamera::Main().target : AreaManager::Instance()->GetArea(most->first)->Position();
	const int areaId = AreaManager::Instance()->FindNearArea(from)->AreaId();
	for (int missing = thing.config.count - counts[areaId]; missing > 0; --missing)
		if (!AreaManager::Instance()->AddItemInPerticulerArea(from, item->id, item->level, false, areaId))
			return false;
	return true;
}

static void CreateItem(Thing& thing) {
	if (!Bring(thing))
		After(thing.Object(), 1, [&thing] { CreateItem(thing); });
}

// For who has used it up otherwise.
static void KeepItem(Thing& thing) {
	if (CountOnBoard(thing) < thing.config.count)
		Bring(thing);
	After(thing.Object(), 1, [&thing] { KeepItem(thing); });
}

// What is missing there lies on the board.
static void KeepStock(Thing& thing) {
	if (const auto item = thing.Item())
		for (int missing = thing.config.count - CountInStock(thing) - CountOnBoard(thing); missing > 0; --missing)
			AreaManager::Instance()->AddItem(BoardCamera::Main().target, item->id, item->level);
	After(thing.Object(), 1, [&thing] { KeepStock(thing); });
}

static void Look(Thing& thing) {
	const auto item = thing.Item();
	const std::vector<BaseCell*> cells = item ? AreaManager::Instance()->FindItemCell(item->id, item->level) : std::vector<BaseCell*>();
	if (CameraMovement* camera = CameraMovement::Instance(); camera && !cells.empty())
		camera->SetCameraPosition(cells.front()->Position());
}

// They are quick, and a thumb may need more than one try.
static void SendPixies(Thing& thing, int times) {
	static constexpr float flightSeconds = 6;
	const bool isOneThere = HandWay::FindPixie().has_value();
	if (!isOneThere)
		PixiHelper::Instance()->SpawnPixiWithArrow();
	if (isOneThere || times > 1)
		After(thing.Object(), isOneThere ? 0.5f : flightSeconds, [&thing, next = times - !isOneThere] { SendPixies(thing, next); });
}

static void ActiveCell(Thing& thing) {
	AreaManager::Instance()->LockCellTemp(thing.config.areaId, {thing.config.cellId});
	thing.undo = [] {
		if (AreaManager* areas = AreaManager::Instance())
			areas->UnlockTmpLockCell();
	};
}

static void PickSpecificItem(Thing& thing) {
	const auto item = thing.Item();
	if (!item)
		return;
	ItemMovementHelper::Instance()->ItemMovement()->PickSetPickItem(item->id, item->level);
	thing.undo = [] {
		if (ItemMovementHelper* hands = ItemMovementHelper::Instance())
			hands->ItemMovement()->PickSetPickItem(-1, 0);
	};
}

void RegisterTutorialKinds() {
	Thing::Register("OnItemMergeThing", OnItemMerge, IsMerged);
	Thing::Register("OnItemCreateThing", OnItem<&AreaManager::onItemAdd>);
	Thing::Register("OnRemoveItemThing", OnItem<&AreaManager::onItemRemove>);
	Thing::Register("OnItemClickThing", OnItem<&AreaManager::onItemClick>);
	Thing::Register("OnItemFreeThing", OnItem<&AreaManager::onBlockCellItemUnlock>, IsAllFree);
	Thing::Register("OnAllItemRemoveThing", OnAllItemRemove);
	Thing::Register("OnItemPutThings", OnItemPut);
	Thing::Register("MoveItemThing", OnItemMove);
	Thing::Register("OnCellClickThings", OnCellClick);
	Thing::Register("OnDeedThing", OnDeed);
	Thing::Register("OnViewShowThing", OnView<&BaseView::onViewShow>, IsOpen);
	Thing::Register("OnViewHideThing", OnView<&BaseView::onViewHide>);
	Thing::Register("WaitAndDoThing",
					[](Thing& thing) { After(thing.Object(), thing.config.seconds, [&thing] { thing.Met(); }); });

	Thing::Register("LetTalkThing", LetTalk);
	Thing::Register("OnStoryThing", OnStory);
	Thing::Register("OnOwnThing", IsOwned);
	Thing::Register("OnCookThing", IsCooked);
	Thing::Register("OnFirstQuestThing", IsFirstQuestDone);
	Thing::Register("OnFreeChestThing", IsFreeChestTaken);
	Thing::Register("OnEarnThing", [](Thing& thing) {
		DataManager::Coin().onCurrencyEarned.Add(&thing, [&thing](int, Vec3) { thing.Met(); });
	});
	Thing::Register("OnLevelUpTrigger", OnLevelUp);
	Thing::Register("OnAreaUnlockTrigger", [](const Thing& thing) { return AreaManager::Instance()->IsUNlockArea(thing.config.areaId); });
	Thing::Register("OnItemCreateTrigger", [](const Thing& thing) { return CountOnBoard(thing) >= thing.config.count; });

	Thing::Register("CreateItem", CreateItem);
	Thing::Register("KeepItem", KeepItem);
	Thing::Register("KeepStock", KeepStock);
	Thing::Register("LookThing", Look);
	Thing::Register("AddQuestThing", [](Thing&) { QuestManager::Instance()->GiveQuest(); });
	Thing::Register("SpawnPixiWithArrow", [](Thing& thing) { SendPixies(thing, 3); });
	Thing::Register("ForceUpdateLevelThing", [](Thing&) { DataManager::XP().ForceUpdateLevel(); });
	Thing::Register("ActiveCell", ActiveCell);
	Thing::Register("PickSpecificItem", PickSpecificItem);
}
