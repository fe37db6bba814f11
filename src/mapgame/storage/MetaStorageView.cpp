/*
 * Shows what the storage holds, either as one card for each kind or as one slot for each animal,
 * and tells the player what a drop will do. Build makes the widgets once; Refresh then fills them
 * from MetaStorageManager, and runs after a change in the storage, a new sort order or a switch
 * between the two lists. isMain and itemId choose what Refresh shows. The message panel lies over
 * the list and is driven from outside while something is held.
 */
#include "mapgame/storage/MetaStorageView.h"

#include "board/items/ResourceManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"
#include "framework/widgets/PriceButton.h"
#include "mapgame/animals/AnimalCategory.h"
#include "mapgame/storage/MetaStorageItemButtonSlot.h"
#include "mapgame/storage/MetaStorageManager.h"

static constexpr const char* sortKey = "MetaStorageCategoryButtonIndex";

MetaStorageView::MetaStorageView() {
	// The board has to stay reachable beside this window, since animals are dragged between the
	// two.
	blockRayCast = false;
	fadesHud = true;
}

void MetaStorageView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Popup");
	panel = Ui(*this).Panel(Look::Popup).Named(panelName).Size(1048, 640).At(Anchor::Bottom, {0, -16});
	viewAnimation->AddPart(panel->Object());
	Ui ui(*panel);
	Panel* ribbon = ui.Panel(Look::Ribbon).Size(640, 140).At(Anchor::Top, {0, -74});
	titleText = Ui(*ribbon).Text("", TextRole::Title).At(Anchor::Center, {0, -12}).Size(500, 92);
	closeButton = ui.CloseButton().At(Anchor::TopRight, {22, -34}).OnClick(this, &PopupView::Hide);

	// Back and Plus share one place, and the sort menu and the buy button share another. Refresh
	// shows one of each pair, depending on isMain.
	backButton = ui.Button("‹", ButtonRole::Secondary).Named("Back").Size(110, 100).At(Anchor::TopLeft, {48, 76})
						 .OnClick(this, &MetaStorageView::ShowMainSubView);
	plusButton = ui.Button("+", ButtonRole::Premium).Named("Plus").Size(110, 100).At(Anchor::TopLeft, {48, 76});
	plusButton->onClick.Add(this, [] { MetaStorageManager::Instance()->AddSlot(); });
	storageText = ui.Text("", TextRole::Body).At(Anchor::TopLeft, {180, 98}).Size(400, 56);
	storageText->align = Align::Left;
	dropDownMenu = ui.Dropdown({}).Named("Sort").Size(380, 96).At(Anchor::TopRight, {-64, 78});
	dropDownMenu->onChoose.Add(this, [this](int order) {
		PlayerPrefbsHelper::SetInt(sortKey, order);
		Refresh();
	});
	slotBuyButton = ui.Add<PriceButton>("Buy").Size(380, 104).At(Anchor::TopRight, {-64, 74});
	slotBuyButton->onClick.Add(this, [] { MetaStorageManager::Instance()->AddSlot(); });
	list = ui.List(Axis::Horizontal, 14).Size(952, 380).At(Anchor::Bottom, {0, -46});

	message = ui.Panel(Look::Card).Size(952, 380).At(Anchor::Bottom, {0, -46}).Hidden().LetsTouchThrough();
	messageText = Ui(*message).Text("", TextRole::Heading).Size(860, 200);
	// A closed window skips the work, because OnShowStart refreshes it anyway through
	// ShowMainSubView.
	MetaStorageManager::Instance()->onChange.Add(this, [this] {
		if (IsActive())
			Refresh();
	});
}

void MetaStorageView::OnShowStart() {
	PopupView::OnShowStart();
	dropDownMenu->SetChoices({Localized::Translate("By Order"), Localized::Translate("By Rarity"), Localized::Translate("By Quantity")});
	// The clamp keeps a stored number outside the menu from being chosen: 7 would become 2, the
	// last order.
	dropDownMenu->Choose(std::clamp(PlayerPrefbsHelper::GetInt(sortKey), int(ByOrder), int(ByQuantuty)));
	// Must come before HideDropMessage, which leaves the message standing while isPraising is set.
	isPraising = false;
	HideDropMessage();
	SetFaddIn(true);
	ShowMainSubView();
}

void MetaStorageView::OnHideStart() {
	PopupView::OnHideStart();
	// The window can be closed while it is faded out, for instance by a merge on the board; this
	// gives it back its opacity and its touch.
	SetFaddIn(true);
}

void MetaStorageView::ShowMainSubView() {
	isMain = true;
	// itemId keeps its old value here, which does no harm: with isMain set, Refresh doesn't use it
	// for the title or the list.
	Refresh();
	list->SetPosition(0);
}

void MetaStorageView::ShowItemSubView(int newItemId) {
	isMain = false;
	itemId = newItemId;
	Refresh();
	list->SetPosition(0);
}

void MetaStorageView::Refresh() {
	const MetaStorageManager& storage = *MetaStorageManager::Instance();
	// When the last animal of the shown kind is gone, the count is 0 and the window falls back to
	// the list of kinds instead of showing empty slots under that name.
	const int count = itemId < 0 ? storage.GetAllItemsCount() : storage.GetSpecificItemCount(itemId);
	isMain |= count == 0;

	const ResourceManager& resources = *ResourceManager::Instance();
	titleText->SetText(Localized::Translate(isMain	   ? "Animal Barn"
											: itemId < 0 ? "All"
														 : resources.GetItemName(itemId, resources.GetItemMaxLevel(itemId))));
	storageText->SetText(fmt::format("{} {}/{}", Localized::Translate("Storage used"), storage.GetAllItemsCount(), storage.TotalSlotCount()));
	for (const Component* part : std::initializer_list<Component*>{backButton, slotBuyButton})
		part->Object().SetActive(!isMain);
	for (const Component* part : std::initializer_list<Component*>{plusButton, dropDownMenu})
		part->Object().SetActive(isMain);
	slotBuyButton->SetPrice(DataManager::Gems(), storage.GetSlotPlusGemPrice(), 0,
							fmt::format("+{}", MetaStorageManager::slotPlusCount));
	// The rows are built anew each time and hold no state of their own. Scrolling back to the
	// start is left to the two methods that switch lists.
	list->Content().DestroyChildren();
	isMain ? AddKinds(list->Content()) : AddItems(list->Content());
}

// ---- The lists ----

void MetaStorageView::AddKinds(Ui row) {
	const MetaStorageManager& storage = *MetaStorageManager::Instance();
	const ResourceManager& resources = *ResourceManager::Instance();
	list->Rows().columns = 1;
	const auto addCard = [&](int kind, const std::string& picture, const std::string& name, int count) {
		// The click comes long after this method has returned, so it holds its own copy of kind.
		row.Button("", ButtonRole::Ghost).Named("Kind").Size(220, 330).OnClick(this, [this, kind] { ShowItemSubView(kind); }).With([&](Ui card) {
			card.Icon(picture).Size(170, 170).At(Anchor::Top, {0, 26});
			card.Text(Localized::Translate(name), TextRole::Small).At(Anchor::Top, {0, 200}).Size(196, 60);
			card.Text(fmt::format("x{}", count), TextRole::Amount).At(Anchor::Bottom, {0, -18}).Size(190, 50);
			if (kind >= 0)
				card.Icon(AnimalCategoryHelper::Picture(AnimalCategoryHelper::GetCatagaryById(kind))).Size(56, 56).At(Anchor::TopRight, {-8, 8});
		});
	};

	std::vector<int> kinds;
	// Kinds that were taken out completely still have entries with a count of 0, and are left out
	// here.
	for (const auto& [kind, levels] : storage.AllItems())
		if (storage.GetSpecificItemCount(kind) > 0)
			kinds.push_back(kind);
	// Both sorts are stable, so equals keep the order of AllItems: counts of 2, 5 and 2 become 5,
	// then the two 2s as they stood. ByOrder leaves the list as it was collected.
	if (dropDownMenu->Chosen() == ByRarity)
		std::ranges::stable_sort(kinds, {}, &AnimalCategoryHelper::GetCatagaryById);
	if (dropDownMenu->Chosen() == ByQuantuty)
		std::ranges::stable_sort(kinds, std::greater(), [&](int kind) { return storage.GetSpecificItemCount(kind); });

	if (kinds.empty()) {
		row.Text(Localized::Translate("Nobody is here yet. Drop animals and plants into the barn: they keep until you need them."), TextRole::Body).Size(940, 300);
		return;
	}
	// -1 stands for all kinds, which ShowItemSubView accepts as it is; such a card gets no
	// category picture.
	addCard(-1, "animal barn", "All", storage.GetAllItemsCount());
	for (const int kind : kinds)
		addCard(kind, resources.GetIconRender(kind, 0), resources.GetItemName(kind, 0), storage.GetSpecificItemCount(kind));
}

void MetaStorageView::AddItems(Ui places) {
	const MetaStorageManager& storage = *MetaStorageManager::Instance();
	list->Rows().columns = 2;
	const auto add = [&](int kind, int level) {
		MetaStorageItemButtonSlot* slot = places.Add<MetaStorageItemButtonSlot>("Slot");
		slot->SetDetail(kind, level);
	};
	for (const auto& [kind, levels] : storage.AllItems())
		if (itemId < 0 || itemId == kind)
			for (const auto& [level, count] : levels)
				for (int i = 0; i < count; ++i)
					add(kind, level);
	// Free places follow whichever kind is shown. With 8 slots, 5 animals and 2 of them of this
	// kind, the list has 2 filled slots and 3 empty ones. If there is no room left, the loop
	// doesn't run.
	for (int i = 0; i < storage.GetRemainSlotCount(); ++i)
		add(-1, 0);
}

// ---- While one is held ----

void MetaStorageView::SetFaddIn(bool isFaddIn) {
	fade.Kill();
	// Touch switches at once and doesn't wait for the 0.2 s fade, so the board can be reached as
	// soon as the carrying starts.
	Object().frame->blocksTouch = isFaddIn;
	fade = FadeTo(Object(), isFaddIn ? 1 : 0, 0.2f);
}

void MetaStorageView::ShowDropMessage(bool isFull) {
	isPraising = false;
	isFull ? Say("Storage is Full", Theme::bad) : Say("Let go to store it", Theme::accent);
}

void MetaStorageView::HideDropMessage() {
	if (!isPraising)
		message->Object().SetActive(false);
}

void MetaStorageView::ItemAddStorageSucess() {
	Say("Stored!", Theme::good);
	isPraising = true;
	// Until the time is up, isPraising keeps HideDropMessage from removing the praise when the
	// item is let go. If ShowDropMessage has cleared the flag meanwhile, the timer leaves the
	// newer message alone.
	After(message->Object(), 0.5f, [this] {
		if (std::exchange(isPraising, false))
			HideDropMessage();
	});
}

void MetaStorageView::Say(const std::string& term, Color color) {
	messageText->SetText(Localized::Translate(term));
	messageText->tint = color;
	message->Object().SetActive(true);
}
