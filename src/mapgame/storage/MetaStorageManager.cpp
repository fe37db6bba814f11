/*
 * Keeps a saved count for each item id and level and links it with the hands on the board. A held
 * item is followed by ShowDrag, which swaps it for a floating picture while it is over the
 * storage; letting go runs TakeDrop, AddFromBoard and AddItem in turn. The way back starts in
 * TakeOut, which hands over to the movement made in OnStart. Additions, removals and bought slots
 * change the saved data first and then raise onChange, so listeners read the new state.
 */
#include "mapgame/storage/MetaStorageManager.h"

#include "board/cells/BaseCell.h"
#include "board/hands/InputManager.h"
#include "board/hands/ItemMovement.h"
#include "board/hands/ItemMovementHelper.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiEvents.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/SoundManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/Flight.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/views/ToastMessageView.h"
#include "mapgame/animals/AnimalCategory.h"
#include "mapgame/storage/MetaStorageButton.h"
#include "mapgame/storage/MetaStorageItemOutMovment.h"
#include "mapgame/storage/MetaStorageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// Above all windows of the board.
static constexpr int heldOrder = 15;
static constexpr Vec2 aboveThumb{0, -70};

// As it was stored; no record asks for more than a screen can list.
void MetaStorageManager::OnCreate() {
	static constexpr int fewestSlots = 8, mostSlots = 1000;
	Manager::OnCreate();
	// Works on a copy and compares the two as JSON, so the record is written only if a limit has
	// changed something: 3 saved slots become 8, a count of -2 becomes 0.
	MetaStorageDataConfig storage = *data;
	storage.sloatCount = std::clamp(storage.sloatCount, fewestSlots, mostSlots);
	for (auto& [itemId, levels] : storage.items)
		for (auto& [level, count] : levels)
			count = std::clamp(count, 0, mostSlots);
	if (ToJson(storage) != ToJson(*data))
		data.Set(storage);
}

void MetaStorageManager::OnStart() {
	button = Hud::Instance()->Add<MetaStorageButton>(Hud::BottomRight, "storage", 10);
	// Made before the handlers below are added, because EndDrag uses held without a check.
	Object().AddChild("Held", [this](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(heldOrder);
		Icon* icon = Ui(canvas).Icon("").Size(190, 190).Hidden().LetsTouchThrough();
		held = &icon->Object();
	});

	ItemMovementHelper& hands = *ItemMovementHelper::Instance();
	way = hands.Object().AddComponent<MetaStorageItemOutMovment>();
	hands.listOfMovement.push_back(way);
	hands.ItemMovement()->takeDrop = [this](BaseItem& item, Vec2 point) { return TakeDrop(item, point); };
	// While the window is open, only what may be stored can be lifted; with it closed, nothing is
	// refused here.
	hands.ItemMovement()->canLift = [this](const BaseItem& item) {
		return !IsStorageViewActive() || IsvalidItemToPutInStorage(item.itemID);
	};
	InputManager::Instance()->mouseButtonMoveEvent.Add(this, &MetaStorageManager::ShowDrag);
	InputManager::Instance()->mouseButtonUpEvent.Add(this, [this](Vec2) { EndDrag(); });
	InputManager::Instance()->onTouchTaken.Add(this, &MetaStorageManager::EndDrag);
	hands.onItemPick.Add(this, [this](int itemId, int, BaseCell*) {
		if (IsStorageViewActive() && IsvalidItemToPutInStorage(itemId))
			View()->ShowDropMessage(IsStorageFull());
	});
	hands.onItemLetGo.Add(this, [this](int, int) {
		if (IsStorageViewActive())
			View()->HideDropMessage();
	});
	ItemUpgradeManager::Instance()->onItemMerge.Add(this, [this](int, int, const ItemUpgradeManager::Cells&) {
		if (IsStorageViewActive())
			View()->Hide();
	});
}

// ---- What is in it ----

int MetaStorageManager::GetItemCount(int itemId, int level) const {
	// Looks up without adding entries; a kind or level that has no entry counts as 0.
	const auto* levels = data->items.Get(itemId);
	const int* count = levels ? levels->Get(level) : nullptr;
	return count ? *count : 0;
}

int MetaStorageManager::GetSpecificItemCount(int itemId) const {
	int sum = 0;
	if (const auto* levels = data->items.Get(itemId))
		for (const auto& [level, count] : *levels)
			sum += count;
	return sum;
}

int MetaStorageManager::GetAllItemsCount() const {
	int sum = 0;
	for (const auto& [itemId, levels] : data->items)
		sum += GetSpecificItemCount(itemId);
	return sum;
}

bool MetaStorageManager::IsvalidItemToPutInStorage(int itemId) {
	for (const AnimalCategory category : {AnimalCategory::Botany, AnimalCategory::Bird, AnimalCategory::Beast})
		if (const std::vector<int>& items = AnimalCategoryHelper::GetItemsByCatagory(category); std::ranges::count(items, itemId))
			return true;
	return false;
}

bool MetaStorageManager::IsEnableStorage() {
	return TutorialProgress::IsLearned("storage");
}

bool MetaStorageManager::AddItem(int itemId, int level) {
	// Room is counted in animals, not in kinds: two of one level and three of another fill five
	// places.
	if (IsStorageFull()) {
		ToastMessageView::Tell("Storage is Full");
		return false;
	}
	data.Change([=](MetaStorageDataConfig& storage) { ++storage.items[itemId][level]; });
	onStorageAddItemSuccessCellToUI(itemId, level);
	onChange();
	return true;
}

// Stores first and clears the cell last: with a full storage the item stays on the board, and it
// isn't used any more once its cell has let it go.
bool MetaStorageManager::AddFromBoard(BaseItem& item) {
	if (!AddItem(item.itemID, item.level))
		return false;
	SoundManager::PlaySfx(SFXType::ObjectSnap);
	item.MyCell()->RemoveItem();
	return true;
}

void MetaStorageManager::RemoveItem(int itemId, int level) {
	if (GetItemCount(itemId, level) <= 0)
		return;
	// The entry stays, even at 0, so whoever walks through AllItems must expect kinds and levels
	// with nothing in them.
	data.Change([=](MetaStorageDataConfig& storage) { --storage.items[itemId][level]; });
	onChange();
}

void MetaStorageManager::TakeOut(int itemId, int level) {
	if (GetItemCount(itemId, level) > 0 && ResourceManager::Instance()->HasItem(itemId, level))
		way->Start(itemId, level);
}

// ---- How much room there is ----

int MetaStorageManager::GetSlotPlusGemPrice() const {
	const int slots = TotalSlotCount();
	// Up to 80 slots the price is 100. Above that the division cuts toward zero: 84 slots give -16
	// / 20 = 0 and so 150, as do 100 and 119, while 120 slots give 1 and so 200.
	return slots <= 80 ? 100 : 150 + 50 * ((slots - 100) / 20);
}

void MetaStorageManager::AddSlot() {
	// Read once, so that the label, the button's price and the log agree, even if the slot count
	// changes while the question is open.
	const int gems = GetSlotPlusGemPrice();
	const auto buy = [this, gems] {
		data.Change([](MetaStorageDataConfig& storage) { storage.sloatCount += slotPlusCount; });
		onChange();
		AnalyticsEventManager::LogGemsHere(false, gems, "trade", "storage");
	};
	GameplayUIManager::Instance()->GetView<MessageView>()->Show(
			"More room", "Build four more places for your animals?", true,
			{{MessageView::BlueButton, fmt::format("{} {}", Constant::GemsIcon, gems), buy, gems}}, {}, true);
}

// ---- What is held over it ----

MetaStorageView* MetaStorageManager::View() const {
	return GameplayUIManager::Instance()->GetView<MetaStorageView>();
}

bool MetaStorageManager::IsStorageViewActive() const {
	return std::ranges::any_of(BaseView::openView, [](const BaseView* view) { return dynamic_cast<const MetaStorageView*>(view); });
}

// A thumb that holds something doesn't see the button.
bool MetaStorageManager::IsOver(Vec2 point) const {
	static constexpr float nearly = 26;
	// An open window takes the button's place as the target. Otherwise the button reaches 26
	// beyond its edges: one that is 120 wide accepts points less than 86 to either side of its
	// middle. At half alpha or less it accepts none.
	if (IsStorageViewActive())
		return UiEvents::IsOver(MetaStorageView::panelName, point);
	if (!button->Object().IsActive())
		return false;
	const Frame& place = Canvas::Place(button->Object());
	const Vec2 way = point - place.Center(), reach = place.realSize * 0.5f + Vec2{nearly, nearly};
	return place.realAlpha > 0.5f && std::abs(way.x) < reach.x && std::abs(way.y) < reach.y;
}

void MetaStorageManager::ShowDrag(Vec2 point) {
	const ItemMovement& hand = *ItemMovementHelper::Instance()->ItemMovement();
	const BaseCell* cell = hand.PickedCell();
	if (!cell || hand.IsStaticItem() || !IsOver(point))
		return EndDrag();
	// hidden also marks that the picture is set up, so further moves over the storage only shift
	// it. Leaving the storage goes through EndDrag, which empties hidden, and the next entry
	// chooses picture and message afresh.
	if (!hidden) {
		BaseItem& item = *cell->Item();
		hidden = &item;
		item.SetScaleZero(true);
		held->GetComponent<Icon>()->SetPicture(ResourceManager::Instance()->GetIconRender(item.itemID, item.level));
		held->SetActive(true);
		if (!IsStorageViewActive())
			button->Call(Localized::Translate(!IsvalidItemToPutInStorage(item.itemID) ? "Only animals and plants can stay here."
											  : IsStorageFull()						  ? "Storage is Full"
																					  : "Let go to store it"));
	}
	PutAt(*held, point + aboveThumb);
}

// May be called at any time, also when nothing is held: hidden is emptied by the first call, and
// later ones find no item to show again.
void MetaStorageManager::EndDrag() {
	held->SetActive(false);
	if (BaseItem* item = std::exchange(hidden, nullptr).Get())
		item->SetScaleZero(false);
}

bool MetaStorageManager::TakeDrop(BaseItem& item, Vec2 point) {
	if (!IsOver(point) || !IsvalidItemToPutInStorage(item.itemID))
		return false;
	if (AddFromBoard(item)) {
		// The item has left its cell by now. Emptying hidden first keeps EndDrag from scaling it
		// up again.
		hidden = nullptr;
		EndDrag();
		if (IsStorageViewActive())
			View()->ItemAddStorageSucess();
		return true;
	}
	// Only a full storage leads here. The item becomes visible on the board again before more room
	// is offered, and false tells the caller that it wasn't taken.
	EndDrag();
	AddSlot();
	return false;
}
