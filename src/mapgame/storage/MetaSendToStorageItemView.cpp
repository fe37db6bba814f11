/*
 * Ties the popup over an item to the storage button: Show and Hide also switch the button's count
 * of equal items, and a confirmation moves the item into the storage and lets its picture fly
 * there. The item is found among the parents, so the popup has to hang below a BaseItem.
 */
#include "mapgame/storage/MetaSendToStorageItemView.h"

#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "mapgame/storage/MetaStorageButton.h"
#include "mapgame/storage/MetaStorageManager.h"

void MetaSendToStorageItemView::Build() {
	ConformationPopup::Build();
	onConfirm.Add(this, &MetaSendToStorageItemView::OnSendButtonClick);
}

void MetaSendToStorageItemView::Show() {
	ConformationPopup::Show();
	const BaseItem& item = *Object().GetComponentInParents<BaseItem>();
	MetaStorageManager::Instance()->Button().SetDropItemCountInfoPopUp(item.itemID, item.level);
}

void MetaSendToStorageItemView::Hide(std::function<void()> onHideComplete) {
	ConformationPopup::Hide(std::move(onHideComplete));
	MetaStorageManager::Instance()->Button().HideDropItemCountInfoPopUp();
}

void MetaSendToStorageItemView::OnSendButtonClick() {
	BaseItem& item = *Object().GetComponentInParents<BaseItem>();
	// Place and picture are read before AddFromBoard, as the flight needs them after the item has
	// gone.
	const Vec3 place = item.Object().WorldPosition();
	const std::string picture = ResourceManager::Instance()->GetIconRender(item.itemID, item.level);
	Hide();
	// If the item isn't accepted, the popup is closed all the same, but nothing flies.
	if (!MetaStorageManager::Instance()->AddFromBoard(item))
		return;
	if (VFXView* flights = VFXView::Instance())
		flights->To("storage").StartAnimation(place, 1, picture);
}
