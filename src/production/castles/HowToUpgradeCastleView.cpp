/*
 * Shows a castle's picture and a row of its part levels with the points each one adds, read from
 * the same itemPutPoint list that the castle counts with.
 */
#include "production/castles/HowToUpgradeCastleView.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"
#include "production/castles/CastleBeauty.h"

void HowToUpgradeCastleView::Build() {
	BuildPopup(960, 1040, "Fill the Stars").With([this](Ui panel) {
		castleImage = panel.Icon("").Size(410, 410).At(Anchor::Top, {0, 66});
		panel.Text("Drop more parts onto the castle. The better they are, the faster its next star fills.").Do(Localized::Add)
				.Size(800, 0).At(Anchor::Top, {0, 480});
		parts = &panel.Row(6).At(Anchor::Top, {0, 640})->Object();
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

void HowToUpgradeCastleView::Show(const CastleBeauty& castle) {
	// Takes copies, so the lambda doesn't touch the castle when it runs.
	Show([this, id = castle.PutItemID(), points = castle.Config().itemPutPoint, picture = castle.PictureName()] {
		castleImage->SetPicture(picture);
		// The row is rebuilt each time, as another castle may have other parts or more levels.
		parts->DestroyChildren();
		Ui row(*parts);
		// The index is the part's level, counted from 0. With points {1, 3, 9} there are three
		// slots and two chevrons between them, as the first slot has none before it.
		for (size_t level = 0; level < points.size(); ++level) {
			if (level > 0)
				row.Icon("chevron").Size(44, 44)->tint = Theme::accent;
			row.Panel(Look::Slot).Size(130, 190).With([&](Ui slot) {
				slot.Icon(ResourceManager::Instance()->GetItemRender(id, int(level))).Size(104, 104).At(Anchor::Top, {0, 14});
				slot.Text(fmt::format("{}{}", Constant::StarIcon, points[level]), TextRole::Small).Size(120, 50).At(Anchor::Bottom, {0, -12});
			});
		}
	}, true);
}
