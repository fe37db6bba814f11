/*
 * Shows a shovel on the board while removing is enabled, lets the items that it can remove glow,
 * and asks the player before one goes. Enabling only shows the picture; ResetShovelPosition starts
 * the glow and puts it under the finger, and SyncPosition draws it along. Dropping it or lifting
 * all fingers switches both off.
 */
#include "board/hands/ItemRemoveHelper.h"

#include "board/cells/AreaManager.h"
#include "board/hands/RemoveConformationView.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Sprite.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// So that the thumb doesn't hide its blade.
static constexpr float shovelHeight = 0.35f;

// Used for the glow and for the drop, so that both follow the same rule.
static bool IsRemovable(const BaseCell& cell) {
	const BaseItem* item = cell.Item();
	return item && !item->irremovable && item->CanMoveItem() && !cell.IsBlock();
}

void ItemRemoveHelper::OnCreate() {
	Manager::OnCreate();
	shovel = Object().AddHiddenChild("Shovel");
	shovel->AddChild("Picture", [](SceneObject& object) {
		object.position.y = shovelHeight;
		Sprite* picture = object.AddComponent<Sprite>("shovel", 1.5f);
		picture->layer = Layer::UI;
		picture->pivot = {0.5f, 0.9f};
	});
}

void ItemRemoveHelper::SetEnableRemove(bool enable) {
	isRemoveEnable = enable;
	shovel->SetActive(enable);
	if (!enable)
		SetGlow(false);
}

void ItemRemoveHelper::SetGlow(bool glows) {
	for (const BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (IsRemovable(*cell))
			cell->Item()->SetShovelAnimation(glows);
}

void ItemRemoveHelper::ResetShovelPosition() {
	SetGlow(true);
	// Jumps to the newest touch in the list instead of gliding there from where it was last used.
	// Without a touch it stays put.
	if (!Input::Touches().empty())
		shovel->position = BoardCamera::Main().CanvasToGround(Input::Touches().back().position);
}

// The finger may be gone before the board has heard of it.
void ItemRemoveHelper::OnFrame() {
	if (isRemoveEnable && Input::Touches().empty())
		SetEnableRemove(false);
}

void ItemRemoveHelper::SyncPosition(Vec3 position) {
	// A frame of 0.02 seconds covers a fifth of the way that is left. From 0.1 seconds on the
	// limit of 1 applies, so a slow frame can't carry it past the finger.
	shovel->position = Lerp(shovel->position, position, std::min(1.f, 10 * Clock::FrameTime()));
}

void ItemRemoveHelper::RemoveItemFormCell(BaseCell* cell) {
	const bool asks = isRemoveEnable && cell && IsRemovable(*cell);
	// Has to follow the line above, which still reads isRemoveEnable.
	SetEnableRemove(false);
	// A drop on an empty cell or beside the board ends without a message.
	if (!asks && cell && cell->HasItem())
		ToastMessageView::Tell("The shovel can't remove this.");
	RemoveConformationView* question = GameplayUIManager::GetView<RemoveConformationView>();
	if (!asks || !question)
		return;
	const int itemId = cell->Item()->itemID, level = cell->Item()->level;
	// Another item may stand there when the answer comes.
	question->Show(itemId, level, [=, item = Ref(cell->Item())] {
		// The item may be gone, or have moved to another cell, while the question was open; then
		// nothing is removed.
		if (!item || cell->Item() != item.Get())
			return;
		const std::string name = ResourceManager::Instance()->GetReportName(itemId, level);
		AnalyticsEventManager::LogEvent("ShovelRemoveData", {{"ItemName_", name}});
		cell->RemoveItem();
	});
}
