/*
 * Fills a horizontal list from the landmark store and shows which landmark is being tried out. It
 * keeps no state of the exchange: Refresh reads Shown and MainItem from MetaLandmarkItemHelper and
 * the counts from MetaLandmarkStorageManager, then builds the slots anew. So the helper has to set
 * up the exchange before the view is shown. A tap goes to Try and then to Refresh; hiding goes to
 * Settle.
 */
#include "mapgame/landmarks/MetaLandmarkExchangeView.h"

#include "board/items/ResourceManager.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"
#include "mapgame/landmarks/MetaLandmarkStorageManager.h"

MetaLandmarkExchangeView::MetaLandmarkExchangeView() {
	blockRayCast = false;
	fadesHud = true;
}

void MetaLandmarkExchangeView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Popup");
	Panel* panel = Ui(*this).Panel(Look::Popup).Size(1048, 500).At(Anchor::Bottom, {0, -16});
	viewAnimation->AddPart(panel->Object());
	Ui ui(*panel);
	Panel* ribbon = ui.Panel(Look::Ribbon).Size(700, 140).At(Anchor::Top, {0, -74});
	titleText = Ui(*ribbon).Text("", TextRole::Title).At(Anchor::Center, {0, -12}).Size(560, 92);
	closeButton = ui.CloseButton().At(Anchor::TopRight, {22, -34}).OnClick(this, &PopupView::Hide);
	list = ui.List(Axis::Horizontal, 14).Size(952, 350).At(Anchor::Bottom, {0, -46});
}

void MetaLandmarkExchangeView::OnShowStart() {
	PopupView::OnShowStart();
	Refresh();
	list->SetPosition(0);
}

// However it is closed, what was only tried out goes.
void MetaLandmarkExchangeView::OnHideStart() {
	PopupView::OnHideStart();
	// An answer of OK isn't undone here: End settles with true before it hides the view, and this
	// call then finds no exchange and returns.
	MetaLandmarkItemHelper::Instance()->Settle(false);
}

// The one that stands there first, then those of its kind, then the others.
void MetaLandmarkExchangeView::Refresh() {
	const MetaLandmarkItemHelper& landmarks = *MetaLandmarkItemHelper::Instance();
	const ItemIdAndLevelConfig &shown = landmarks.Shown(), &mainItem = landmarks.MainItem();
	titleText->SetText(Localized::Translate(ResourceManager::Instance()->GetItemName(shown.itemId, shown.level)));
	list->Content().DestroyChildren();
	// A count of 0 writes no number: this one stands on the map and not in the store.
	AddSlot(mainItem, 0);
	bool hasOther = false;
	// Goes through the store once for each value of isSameKind: with a Standard one in place,
	// other Standard ones come first and Special ones after. Counts of 0 are skipped because
	// RemoveItem leaves such entries behind.
	const auto add = [&](bool isSameKind) {
		for (const auto& [itemId, levels] : MetaLandmarkStorageManager::Instance()->AllItems())
			for (const auto& [level, count] : levels)
				if (const ItemIdAndLevelConfig which{itemId, level}; count > 0 && which != mainItem &&
					(landmarks.GetLandmarkTypeById(itemId) == landmarks.GetLandmarkTypeById(mainItem.itemId)) == isSameKind) {
					AddSlot(which, count);
					hasOther = true;
				}
	};
	add(true);
	add(false);
	if (!hasOther)
		Ui(list->Content()).Text(Localized::Translate("Each new land brings another landmark."), TextRole::Body).Size(620, 200);
}

void MetaLandmarkExchangeView::AddSlot(const ItemIdAndLevelConfig& which, int count) {
	const bool isShown = which == MetaLandmarkItemHelper::Instance()->Shown();
	const ResourceManager& resources = *ResourceManager::Instance();
	Ui(list->Content()).Button("", isShown ? ButtonRole::Primary : ButtonRole::Ghost).Named(resources.GetItemName(which.itemId, which.level)).Size(270, 320)
			.OnClick(this, [this, which] {
				MetaLandmarkItemHelper::Instance()->Try(which);
				Refresh();
			})
			.With([&](Ui slot) {
				slot.Icon(resources.GetIconRender(which.itemId, which.level)).Size(230, 230).At(Anchor::Top, {0, 18});
				slot.Text(Localized::Translate(resources.GetItemName(which.itemId, which.level)), isShown ? TextRole::Button : TextRole::Small).Size(240, 56).At(Anchor::Bottom, {0, -12});
				if (count > 1)
					slot.Text(fmt::format("x{}", count), TextRole::Amount).At(Anchor::TopRight, {-20, 14});
				// The check stays with the one from before the exchange, while the Primary button
				// marks the one tried out.
				if (which == MetaLandmarkItemHelper::Instance()->MainItem())
					slot.Icon("check").Size(62, 62).At(Anchor::TopRight, {-8, 8})->tint = Theme::good;
			});
}
