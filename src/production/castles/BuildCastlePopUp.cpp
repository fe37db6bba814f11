/*
 * Shows a castle's picture, the part it needs with a count, and three pictures of what that part
 * is merged from. Build lays out the fixed frame once and keeps pointers to the changing pieces,
 * so it has to run before Show fills them.
 */
#include "production/castles/BuildCastlePopUp.h"

#include "board/items/ResourceManager.h"
#include "framework/views/Localized.h"
#include "production/castles/CastleBeauty.h"

void BuildCastlePopUp::Build() {
	BuildPopup(900, 1120).With([this](Ui panel) {
		panel.Icon("rays").Size(560, 560).At(Anchor::Top, {0, 60})->tint = Color::Hex(0xffd45c, 0.5f);
		castleImage = panel.Icon("").Size(540, 540).At(Anchor::Top, {0, 50});
		panel.Text("Merge these parts and put them in:").Do(Localized::Add).Size(780, 60).At(Anchor::Top, {0, 590});
		panel.Row(20).At(Anchor::Top, {0, 670}).With([this](Ui row) {
			preFinalPutItemList = &row.Row(8)->Object();
			row.Icon("chevron").Size(60, 60)->tint = Theme::accent;
			row.Panel(Look::Slot).Size(190, 190).With([this](Ui slot) { putItemImage = slot.Icon("").Fill(16); });
			countText = row.Text("", TextRole::Heading).Size(110, 80);
		});
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

void BuildCastlePopUp::Show(const CastleBeauty& castle) {
	// Filling may happen later than the call, so the castle is held as a Ref; if it is gone by
	// then, nothing is changed.
	Show([this, asked = Ref(&castle)] {
		if (!asked)
			return;
		const ResourceManager& resources = *ResourceManager::Instance();
		titleText->SetText(Localized::Translate(resources.GetItemName(asked->itemID, asked->level)));
		// What it can become.
		castleImage->SetPicture(resources.GetItemRender(asked->itemID, asked->level));
		putItemImage->SetPicture(resources.GetItemRender(asked->PutItemID(), asked->PutItemLevel()));
		// BuildingCount is subtracted, so it counts what is still to come: with 10 needed and a
		// BuildingCount of 7 the text is "3/10".
		const int count = asked->Config().noOfBuildingForCastle;
		countText->SetText(fmt::format("{}/{}", count - asked->BuildingCount(), count));
		// The popup is reused, and the pictures of the last castle would otherwise stay in the
		// row.
		preFinalPutItemList->DestroyChildren();
		// One level below the wanted part: for a part of level 5, three of level 4 stand before
		// the arrow.
		for (int i = 0; i < 3; ++i)
			Ui(*preFinalPutItemList).Icon(resources.GetItemRender(asked->PutItemID(), asked->PutItemLevel() - 1)).Size(110, 110);
	});
}
