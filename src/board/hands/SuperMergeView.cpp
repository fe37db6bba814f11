/*
 * Draws two rows that compare a merge of three with one of five, the eggs first and then what they
 * become.
 */
#include "board/hands/SuperMergeView.h"

#include "board/hands/ItemUpgradeManager.h"
#include "framework/views/Localized.h"

void SuperMergeView::Build() {
	BuildPopup(940, 760, "Super Merge").With([](Ui panel) {
		panel.Column().At(Anchor::Top, {0, 140}).With([](Ui column) {
			for (const int size : {3, 5})
				column.Panel(Look::Slot).Size(840, 190).With([size](Ui slot) {
					slot.Row(8).With([size](Ui row) {
						for (int i = 0; i < size; ++i)
							row.Icon("🥚").Size(84, 84);
						row.Icon("chevron").Size(50, 50)->tint = Theme::accent;
						// Asked from the merge rule itself, so the picture can't differ from it: 3
						// give one, 5 give two.
						for (int i = 0; i < ItemUpgradeManager::GetUpgradeSize(size).upgradeSize; ++i)
							row.Icon("🐣").Size(104, 104);
					});
				});
		});
		panel.Text("Merge five at once and get one more!", TextRole::Heading).Do(Localized::Add).At(Anchor::Top, {0, 570}).Size(800, 120);
	});
}
