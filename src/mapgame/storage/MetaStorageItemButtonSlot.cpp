/*
 * Shows an item or a free place and turns touches into taking the item out. TouchDown notes the
 * time, TakesDrag judges by it and by the direction whether the slot claims the movement, the
 * first TouchDrag calls TakeOut, and TouchUp makes the slot ready again. An itemId below 0 means a
 * free place, which looks muted and can't be dragged.
 */
#include "mapgame/storage/MetaStorageItemButtonSlot.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Tween.h"
#include "engine/ui/Ui.h"
#include "framework/views/ToastMessageView.h"
#include "mapgame/storage/MetaStorageManager.h"

// Who rests on it longer means something else.
static constexpr double longestPress = 0.5;

void MetaStorageItemButtonSlot::OnCreate() {
	Control::OnCreate();
	SetSize({168, 168});
	iconImage = Ui(*this).Icon("").Size(138, 138).Hidden();
	number = Ui(*this).Text("", TextRole::Amount).At(Anchor::BottomRight, {-14, -6});
}

void MetaStorageItemButtonSlot::SetDetail(int newItemId, int newLevel, int count) {
	itemId = newItemId;
	level = newLevel;
	if (itemId >= 0)
		iconImage->SetPicture(ResourceManager::Instance()->GetIconRender(itemId, level));
	iconImage->Object().SetActive(itemId >= 0);
	number->SetText(count > 0 ? std::to_string(count) : "");
}

void MetaStorageItemButtonSlot::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(itemId < 0 ? Look::CardMuted : Look::Slot));
}

void MetaStorageItemButtonSlot::TouchDown(const Touch&) {
	if (!isTaken)
		pressTime = Clock::RunningTime();
}

bool MetaStorageItemButtonSlot::TakesDrag(Vec2 way) const {
	// The height must be over half the width: (10, 6) gives 12 against 10 and is taken, (10, 4)
	// gives 8 and isn't. Up and down count alike.
	return itemId >= 0 && std::abs(way.y) * 2 > std::abs(way.x) && Clock::RunningTime() - pressTime < longestPress;
}

void MetaStorageItemButtonSlot::TouchDrag(const Touch&) {
	// TakeOut runs once for a drag, however many moves follow.
	if (!std::exchange(isTaken, true))
		MetaStorageManager::Instance()->TakeOut(itemId, level);
}

void MetaStorageItemButtonSlot::TouchClick(const Touch&) {
	if (itemId < 0)
		return ToastMessageView::Tell("There is room for another one.");
	SceneObject& icon = iconImage->Object();
	// Ends the animation of an earlier tap, so that two don't work on the same scale.
	KillTweens(icon);
	icon.scale = {0.8f, 0.8f, 1};
	ScaleTo(icon, 1, 0.3f).With(Ease::OutBack);
	ToastMessageView::Tell("Pull it up onto your land!");
}

void MetaStorageItemButtonSlot::TouchUp(const Touch&) {
	isTaken = false;
}
