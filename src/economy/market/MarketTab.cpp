/*
 * Fills the page of one tab with cards for the slots that may be shown now, and finds the free
 * chest among them. Init asks each slot for its offer, and SetLayout then saves it.
 * ScrollToFreeChest looks through the cards that Init left, so it has to come later.
 */
#include "economy/market/MarketTab.h"

#include "economy/market/MarketManager.h"
#include "economy/market/MarketSlotView.h"
#include "engine/ui/Ui.h"
#include "framework/GameMode.h"
#include "framework/data/BoardLevel.h"

void MarketTab::Build() {
	list = Ui(*this).List().Fill();
}

void MarketTab::Init() {
	list->Content().DestroyChildren();
	// These pointers lead to the cards just destroyed, so they must go even when the tab turns out
	// to have no slots.
	marketSlotViews.clear();
	const auto* slots = MarketManager::Instance()->Data().marketItemSlotData.Get(tabType);
	if (!slots)
		return;
	const DiscoveryCollection& known = GameMode::Current().record->discovery;
	Stack* grid = Ui(list->Content()).Grid(3, 20);
	for (const MarketItemSlotConfig& slot : *slots) {
		const MarketSlotSaveDataConfig offer = slot.Offer();
		const bool isKnown = slot.IsFixSlot() || known.IsItemDiscovered(offer.itemId, offer.itemLevel);
		// A slot passed over here is not saved. With unlockLevel 4 it stays hidden at board level
		// 3 and appears at 4.
		if (!isKnown || offer.itemId < 0 || offer.itemLevel < 0 || BoardLevel() < slot.unlockLevel)
			continue;
		MarketSlotView* view = Ui(*grid).Add<MarketSlotView>(fmt::format("Slot {}", slot.id), slot);
		view->SetLayout(offer);
		marketSlotViews.push_back(view);
	}
}

bool MarketTab::HasNews() const {
	return MarketManager::Instance()->HasFreeChest(tabType);
}

void MarketTab::ScrollToFreeChest() {
	const auto free = std::ranges::find_if(marketSlotViews, &MarketSlotView::IsFreeChestWaiting);
	if (free != marketSlotViews.end())
		list->ShowRow((*free)->Object(), 0.5f);
	else
		list->SetPosition(1);
}
