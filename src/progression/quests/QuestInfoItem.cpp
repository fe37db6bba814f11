/*
 * Draws one step toward an item, grayed or marked with a riddle by what the player's record has
 * discovered, with an arrow unless it is the last.
 */
#include "progression/quests/QuestInfoItem.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"

void QuestInfoItem::OnCreate() {
	Widget::OnCreate();
	SetSize({size + (isLast ? 0 : arrow), size});
	Ui ui(*this);
	const DiscoveryCollection& discovery = GameMode::Current().record->discovery;
	const bool isKnown = discovery.IsItemDiscovered(itemId, itemLevel);
	ui.Panel(Look::Slot).Size(size, size).At(Anchor::Left).With([&](Ui slot) {
		slot.Icon(ResourceManager::Instance()->GetItemRender(itemId, itemLevel)).Fill(14)->gray = isKnown ? 0 : 1;
		// With level 2 discovered, level 3 is only gray, while level 4 gets the question mark too.
		if (!isKnown && !discovery.IsItemDiscovered(itemId, itemLevel - 1))
			slot.Text("?", TextRole::Title).Size(80, 90);
	});
	if (!isLast)
		ui.Icon("chevron").Size(40, 40).At(Anchor::Right)->tint = Theme::accent;
}
