/*
 * Shows on the HUD button how full the storage is, opens the storage on a click, and holds a small
 * slot above the button for the item that is being looked at. The note follows
 * MetaStorageManager::onChange; the slot's number is read when the slot is shown.
 */
#include "mapgame/storage/MetaStorageButton.h"

#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/ToastMessageView.h"
#include "mapgame/storage/MetaStorageItemButtonSlot.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/storage/MetaStorageView.h"

void MetaStorageButton::OnCreate() {
	HudEventButton::OnCreate();
	metaItemCountInfo = Ui(*this).Add<MetaStorageItemButtonSlot>("Stored").At(Anchor::Top, {0, -190}).Hidden();
	onClick.Add(this, &MetaStorageButton::OnStorageButtonClick);
}

void MetaStorageButton::OnStart() {
	HudEventButton::OnStart();
	MetaStorageManager::Instance()->onChange.Add(this, &MetaStorageButton::ShowCount);
	// onChange tells of later changes, so the first count is written here.
	ShowCount();
}

void MetaStorageButton::ShowCount() {
	const MetaStorageManager& storage = *MetaStorageManager::Instance();
	SetNote(fmt::format("{}/{}", storage.GetAllItemsCount(), storage.TotalSlotCount()));
}

// The slot may still be open for another item, so with none in the storage it is hidden rather
// than left alone.
void MetaStorageButton::SetDropItemCountInfoPopUp(int itemId, int level) {
	const int count = MetaStorageManager::Instance()->GetItemCount(itemId, level);
	if (count <= 0)
		return HideDropItemCountInfoPopUp();
	SceneObject& popup = metaItemCountInfo->Object();
	popup.SetActive(true);
	metaItemCountInfo->SetDetail(itemId, level, count);
	popup.scale = {};
	ScaleTo(popup, 1, 0.2f).With(Ease::OutBack);
}

void MetaStorageButton::HideDropItemCountInfoPopUp() {
	SceneObject& popup = metaItemCountInfo->Object();
	// It is switched off after it has shrunk, or the animation wouldn't be seen.
	if (popup.IsActiveSelf())
		ScaleTo(popup, 0, 0.15f).Then([&popup] { popup.SetActive(false); });
}

void MetaStorageButton::OnStorageButtonClick() {
	HideDropItemCountInfoPopUp();
	if (!MetaStorageManager::IsEnableStorage())
		return ToastMessageView::Tell("Please complete Tutorial first");
	GameplayUIManager::ShowView<MetaStorageView>();
}
