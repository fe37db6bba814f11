/*
 * Loads a market's content, keeps the saved offers and purchase counts, and begins a new period
 * when the old one has run out. OnCreate reads and checks the content, which OnStart needs to
 * settle the saved end time before it starts the count. The passing of time and ResetMarket both
 * end in Reset, which empties the saved slots and then tells the listeners of onReset. Offers are
 * looked up here but written only through Save.
 */
#include "economy/market/MarketManager.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "economy/market/MarketView.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/Period.h"
#include "framework/TimeManager.h"
#include "framework/data/BoardLevel.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

void MarketManager::OnCreate() {
	Manager::OnCreate();
	ContentFile file(content);
	file.Read(marketTabData);
	file.Expect(marketTabData.resetHour > 0, "resetHour", "at least 1");
	// A period needs a length: content that says 0 or less is reported and then treated as one
	// hour.
	marketTabData.resetHour = std::max(1, marketTabData.resetHour);
	for (auto& [tab, slots] : marketTabData.marketItemSlotData)
		for (MarketItemSlotConfig& slot : slots) {
			// The tab is not among the slot's JSON fields, so it is filled in from the key the
			// slot stands under. Offer looks up the saved draw by it.
			slot.tab = tab;
			const std::string place = EnumName(tab) + fmt::format("[{}]", slot.id);
			file.Expect(MarketRule::Find(slot.rule), place + ".rule", "a known rule");
			// GetSlotConfig returns the first match, so if two slots of a tab have id 3, the
			// second one gets the address of the first and fails this check.
			file.Expect(GetSlotConfig(tab, slot.id) == &slot, place + ".id", "another one for each slot");
		}
}

void MarketManager::OnStart() {
	SetData();
	if (Hud* hud = Hud::Instance()) {
		button = hud->Add<HudButton>(Hud::BottomLeft, "market", 20, "🛒");
		button->onClick.Add(this, [] {
			GameplayUIManager::Instance()->GetView<MarketView>()->Show(MarketTabType::Ingredients);
		});
		UpdateButton();
		// A free chest may come with new land.
		AreaManager::Instance()->onAreaUnlock.Add(this, [this](int) { UpdateButton(); });
	}
	counting = Count();
}

void MarketManager::SetData() {
	// An end time that was never set means a new save, which gets its first full period.
	data->endTime.IsSet() ? Settle() : ResetMarket();
}

// The periods go on as if the game had been open.
void MarketManager::Settle() {
	const DateTime end = Period::Repeating(data->endTime, TimeSpan::FromHours(marketTabData.resetHour)).end;
	// Count comes here every second. Offers and counts are dropped only when the end has moved,
	// not while the period still runs.
	if (end != data->endTime)
		Reset(end);
}

void MarketManager::ResetMarket() {
	// Counted from now, so with six hours a reset at 10:20 ends at 16:20, and later periods follow
	// from that end.
	Reset(TimeManager::Now() + TimeSpan::FromHours(marketTabData.resetHour));
}

void MarketManager::Reset(DateTime endTime) {
	// The empty map drops the purchase counts together with the draws. It must be in place before
	// onReset, because listeners lay out their goods from it.
	data.Set({endTime, {}});
	UpdateButton();
	onReset();
}

Routine MarketManager::Count() {
	for (;;) {
		co_await Seconds(1);
		Settle();
	}
}

int MarketManager::GetPurchaseAmount(int itemId, int level) const {
	// Levels count from 0. With prices 50, 80, 120, level 2 costs 120, while level 3 or a negative
	// one costs 100.
	for (const auto& [chain, prices] : marketTabData.marketHousesPurchaseValues)
		if (const auto part = ResourceManager::Instance()->FindItem(chain + " 0"); part && part->id == itemId)
			return level >= 0 && level < int(prices.size()) ? prices[size_t(level)] : 100;
	return 100;
}

// ---- The slots ----

const MarketItemSlotConfig* MarketManager::GetSlotConfig(MarketTabType tab, int id) const {
	if (const auto* slots = marketTabData.marketItemSlotData.Get(tab))
		for (const MarketItemSlotConfig& slot : *slots)
			if (slot.id == id)
				return &slot;
	return nullptr;
}

const MarketSlotSaveDataConfig* MarketManager::GetSaveItem(MarketTabType tab, int slotId) const {
	const auto* slots = data->sloatSaveData.Get(tab);
	return slots ? slots->Get(slotId) : nullptr;
}

void MarketManager::Save(MarketTabType tab, int slotId, const MarketSlotSaveDataConfig& slot) {
	data.Change([&](MarketDataConfig& market) { market.sloatSaveData[tab][slotId] = slot; });
	UpdateButton();
}

bool MarketManager::IsFreeChestWaiting(const MarketItemSlotConfig& slot, const MarketSlotSaveDataConfig& offer) {
	// The first one is the tutorial's.
	return offer.itemId >= 0 && slot.IsFreeChest(offer) && offer.buyCount < slot.limit && BoardLevel() >= slot.unlockLevel && TutorialProgress::IsLearned("market");
}

bool MarketManager::HasFreeChest(MarketTabType tab) const {
	const auto* slots = marketTabData.marketItemSlotData.Get(tab);
	// Offer may draw for a slot that has nothing saved, but it stores nothing, so asking leaves
	// the goods as they are.
	return slots && std::ranges::any_of(*slots, [](const MarketItemSlotConfig& slot) {
		return IsFreeChestWaiting(slot, slot.Offer());
	});
}

bool MarketManager::HasFreeChest() const {
	return std::ranges::any_of(marketTabData.marketItemSlotData, [this](const auto& tab) { return HasFreeChest(tab.first); });
}

void MarketManager::UpdateButton() {
	// SetData can reset the market before OnStart has made the button, and without a Hud there is
	// none.
	if (!button)
		return;
	// Counts tabs, not chests: two free chests in one tab add 1.
	button->badge->ShowRedNotificationIcon(int(std::ranges::count_if(marketTabData.marketItemSlotData, [this](const auto& tab) { return HasFreeChest(tab.first); })));
}
