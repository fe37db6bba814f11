/*
 * Carries one item from the storage over the board and offers it to a cell. Start remembers id and
 * level and fades out what covers the board; ItemPick makes the picture, ItemDrag moves it and
 * marks the group it would merge with, and ItemPut asks the board to take it. Put, cancel and a
 * lost touch all finish in End, which clears that state and fades the window or the HUD back in.
 * An itemId of -1 means that nothing is being drawn out.
 */
#include "mapgame/storage/MetaStorageItemOutMovment.h"

#include "board/cells/AreaManager.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/BaseItem.h"
#include "board/items/BaseItemPopup.h"
#include "board/items/ResourceManager.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Sprite.h"
#include "framework/Hud.h"
#include "framework/SoundManager.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/storage/MetaStorageView.h"

void MetaStorageItemOutMovment::Start(int newItemId, int newLevel) {
	// Closes an earlier draw while itemId still names it; otherwise its picture and its marked
	// group would stay behind.
	End();
	itemId = newItemId;
	level = newLevel;
	BaseItemPopup::HideItemLastView();
	SoundManager::PlaySfx(SFXType::ObjectPick);
	MetaStorageManager& storage = *MetaStorageManager::Instance();
	if (storage.IsStorageViewActive())
		storage.View()->SetFaddIn(false);
	else
		Hud::Instance()->SetFaddIn(false);
}

bool MetaStorageItemOutMovment::ItemPick(Vec2 point) {
	if (!IsStorageItemOutEnable())
		return false;
	isPicked = true;
	const ItemConfig& item = *ResourceManager::Instance()->GetItemContainer(itemId)->GetItemConfig(level);
	marker = Object().AddChild("TakenOut", [&](SceneObject& object) {
		auto* picture = object.AddComponent<Sprite>(ResourceManager::Instance()->GetIconRender(itemId, level), item.height);
		picture->pivot = BaseAnimationConfig::foot;
		picture->layer = Layer::UI;
		object.SetWorldPosition(BoardCamera::Main().CanvasToGround(point));
	});
	ItemDrag(point);
	return true;
}

void MetaStorageItemOutMovment::ItemDrag(Vec2 point) {
	if (!marker)
		return;
	const Vec3 ground = BoardCamera::Main().CanvasToGround(point), now = marker->WorldPosition();
	BaseCell* cell = AreaManager::Instance()->CellAt(ground);
	const Vec3 target = (cell ? cell->Position() : ground) + Vec3{0, 0.3f, 0};
	// Covers a share of the way that is left: a frame of 0.02 s moves it by a fifth. From 0.1 s on
	// it lands on the target, as the clamp keeps a slow frame from overshooting.
	marker->SetWorldPosition(Lerp(now, target, std::clamp(Clock::FrameTime() * 10, 0.f, 1.f)));
	ShowGroup(cell);
}

void MetaStorageItemOutMovment::ShowGroup(BaseCell* cell) {
	std::vector<Ref<BaseCell>> now;
	if (cell)
		for (BaseCell* equal : ItemSwitchAndMergeHelper::FindGroupFor(itemId, level, *cell))
			now.emplace_back(equal);
	const auto isSame = [](const Ref<BaseCell>& a, const Ref<BaseCell>& b) { return a.Get() == b.Get(); };
	// Comes by with each drag, so an unchanged group stops here and its animation isn't started
	// anew.
	if (std::ranges::equal(now, group, isSame))
		return;
	for (const Ref<BaseCell>& old : std::exchange(group, {}))
		if (old && old->HasItem())
			old->Item()->StopMergeAnimation(true);
	group = std::move(now);
	for (const Ref<BaseCell>& equal : group)
		equal->Item()->PlayMergeAnimation(cell);
}

void MetaStorageItemOutMovment::ItemPut(Vec2 point) {
	ShowGroup(nullptr);
	BaseCell* cell = AreaManager::Instance()->CellAt(BoardCamera::Main().CanvasToGround(point));
	MetaStorageManager& storage = *MetaStorageManager::Instance();
	const int id = itemId, itemLevel = level;
	// The count is asked again, since it may have changed since Start. The item leaves the storage
	// only after the board has accepted it, so a refused drop costs nothing.
	if (IsStorageItemOutEnable() && storage.GetItemCount(id, itemLevel) > 0 &&
		ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMergeStorage(id, itemLevel, cell)) {
		storage.RemoveItem(id, itemLevel);
		storage.onStorageAddItemSuccessUIToCell(id, itemLevel);
	}
	End();
}

// The finger may be gone before the board has heard of it.
void MetaStorageItemOutMovment::OnFrame() {
	// Start has already faded the window out; if no pick follows, this is what brings it back.
	if (IsStorageItemOutEnable() && !isPicked && Input::Touches().empty())
		End();
}

void MetaStorageItemOutMovment::End() {
	if (!IsStorageItemOutEnable())
		return;
	ShowGroup(nullptr);
	itemId = -1;
	isPicked = false;
	if (marker)
		marker->Destroy();
	marker = nullptr;
	MetaStorageManager& storage = *MetaStorageManager::Instance();
	if (storage.IsStorageViewActive())
		storage.View()->SetFaddIn(true);
	else
		Hud::Instance()->SetFaddIn(true);
}
