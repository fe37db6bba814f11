/*
 * Shows the item's picture and merges all of its kind on a press of the button. The item is held
 * by a Ref, as it may vanish while the popup is open, and the cells are collected only on the
 * press.
 */
#include "board/hands/MergePopup.h"

#include "board/cells/AreaManager.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/views/Localized.h"

void MergePopup::Build() {
	BuildPopup(860, 860, "Merge All").With([this](Ui panel) {
		panel.Icon("rays").Size(400, 400).At(Anchor::Top, {0, 60})->tint = Color::Hex(0xffd45c, 0.55f);
		itemImage = panel.Icon("").Size(260, 260).At(Anchor::Top, {0, 130});
		panel.Text("Merge all items of this kind at once?", TextRole::Heading).Do(Localized::Add).At(Anchor::Top, {0, 440}).Size(740, 160);
		panel.Button("Merge").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &MergePopup::OnMergeButton);
	});
}

void MergePopup::Show(BaseItem& newItem) {
	Show([this, shown = Ref<BaseItem>(&newItem)] {
		item = shown;
		if (item)
			itemImage->SetPicture(ResourceManager::Instance()->GetItemRender(item->MyItemID(), item->Level()));
	});
}

void MergePopup::OnMergeButton() {
	if (item && ResourceManager::Instance()->HasItem(item->upgradeItemID, item->upgradeItemLevel)) {
		const std::vector<BaseCell*> cells = AreaManager::Instance()->GetSameTypeMergebleItemCell(item->MyItemID(), item->Level());
		// No target cell is given, since the items may stand anywhere; fewer than three do
		// nothing, and the popup closes all the same.
		if (cells.size() > 2)
			ItemUpgradeManager::Instance()->UpgradeItem(cells);
	}
	Hide();
}
