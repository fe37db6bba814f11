/*
 * Sells a pack of energy, coins, gems and drawn rewards, and hands it over. Register leaves a copy
 * of the pack with IAPManager, whose grant calls Give; Buy asks for the purchase, and its own
 * actions only report and play the animation. Register therefore has to come before Buy. Because
 * the goods don't depend on Buy, a purchase from an earlier run is given in the same way. Contents
 * lists the pack for showing.
 */
#include "economy/purchases/StorePack.h"

#include "board/hud/ItemRewardseparateHelper.h"
#include "board/items/ResourceManager.h"
#include "economy/purchases/IAPManager.h"
#include "engine/ui/Canvas.h"
#include "framework/BuildInSceneName.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "services/analytics/AnalyticsEventManager.h"

// The rest is a surprise.
static constexpr size_t mostShown = 6;

// The more there is, the more one sees: pictures, and from which amount on.
using Heaps = std::array<std::pair<int, const char*>, 5>;
static constexpr Heaps energyHeaps{{{0, "energy"}, {60, "three bolts"}, {200, "🔋"}, {500, "three batteries"}, {1000, "wall of batteries"}}};
static constexpr Heaps gemHeaps{{{0, "gem"}, {100, "twin gems"}, {200, "gem bowl"}, {500, "gem bowls"}, {1000, "gem chest"}}};
static constexpr Heaps coinHeaps{{{0, "coin"}, {100, "coin pile"}, {500, "coin bag"}, {1000, "coin casket"}, {3000, "coin hoard"}}};

// Searches from the highest threshold down, so the first hit is the largest one reached: 250
// energy takes the picture from 200 on, and exactly 500 the one from 500. The tables have to rise
// and start at 0, and the amount mustn't be negative, or there is no entry to read.
static const char* HeapOf(const Heaps& heaps, int amount) {
	return std::find_if(heaps.rbegin(), heaps.rend(), [=](const auto& heap) { return heap.first <= amount; })->second;
}

void StorePack::Register(const Tracked* owner) const {
	// The grant keeps its own copy of the pack, as it may run long after this call. BoughtAt() is
	// read when it runs, not now.
	IAPManager::SetGrant(productId, [pack = *this] { pack.Give(IAPManager::BoughtAt()); }, owner);
}

// An island's energy waits for its island, or for home if that has gone.
static void GiveEnergy(int amount, const std::string& boughtAt) {
	const bool isOfIsland = boughtAt != BuildInSceneName::GAMEPLAY_SCENE && boughtAt != BuildInSceneName::META_GAMEPLAY_SCENE;
	const RewardConfig energy{.isCurruncyReward = true, .currencyType = isOfIsland ? CurrencyType::EventEnergy : CurrencyType::Energy,
							  .curruncyValue = amount};
	// Energy bought on either of the two named scenes is given at once. An island's goes to
	// ParkedRewards first, and is given here only if that returns false.
	if (!isOfIsland || !ParkedRewards::KeepFor(boughtAt, energy))
		energy.GiveCurrencyReward();
}

void StorePack::Give(const std::string& boughtAt) const {
	if (energyValue > 0)
		GiveEnergy(energyValue, boughtAt);
	if (coinValue > 0)
		DataManager::Coin().Add(coinValue);
	if (gemsValue > 0) {
		DataManager::Gems().Add(gemsValue);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(gemsValue), "purchase", "iap");
	}
	if (!rewards.empty())
		ItemRewardseparateHelper::GiveAllRewardWithRewardScreen(RewardData::Draw(rewards), false);
}

void StorePack::PlayAnimation(SceneObject& from) const {
	VFXView::FlyFrom(from, "energy", energyValue);
	VFXView::FlyFrom(from, "coin", coinValue);
	VFXView::FlyFrom(from, "gems", gemsValue);
}

void StorePack::Report(const std::string& offerName, const std::string& action) {
	AnalyticsEventManager::LogEventOf("IAP_Packs", offerName, action);
}

StorePack::Reports StorePack::ReportsOf(const std::string& offerName) {
	return [offerName](Step step) {
		if (step != Failed)
			Report(offerName, step == Pressed ? "Claimed" : "Successed");
	};
}

void StorePack::Buy(const Reports& report, SceneObject& from, std::function<void()> done) const {
	report(Pressed);
	// Captured by value, since the store may answer much later. If the object that the animation
	// starts from is gone by then, only the animation is left out.
	const auto bought = [=, pack = *this, from = Ref(&from)](const std::string&) {
		report(Bought);
		if (from)
			pack.PlayAnimation(*from);
		if (done)
			done();
	};
	IAPManager::Instance()->PurchaseProduct(productId, bought, [report](const std::string&) { report(Failed); });
}

// Finds the chest behind a picture of the reward table: the first entry of a "ChestItem" chain
// whose sprite is that picture. It is empty if the picture shows something else.
static std::optional<ItemContainer::Place> ChestWith(const std::string& picture, const RewardData& table) {
	for (const auto& [type, entries] : table.GetRewardProbability())
		for (const auto& entry : entries.rewardWithProbabilities)
			if (const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(entry.rewardConfig.itemID);
				chain && chain->kind == "ChestItem" && entry.rewardConfig.GetRewardSprite() == picture)
				return ItemContainer::Place{chain->id, entry.rewardConfig.level};
	return {};
}

std::vector<StorePack::Thing> StorePack::Contents() const {
	std::vector<Thing> contents;
	// Currencies come first, and amounts of 0 are left out. The reward table gets what remains of
	// the six places: four, if the pack has energy and gems but no coins.
	for (const auto& [heaps, amount] : {std::pair(&energyHeaps, energyValue), {&gemHeaps, gemsValue}, {&coinHeaps, coinValue}})
		if (amount > 0)
			contents.push_back({HeapOf(*heaps, amount), std::to_string(amount)});
	if (const RewardData* table = ResourceManager::Instance()->GetRewardData(rewards))
		for (const auto& [picture, count] : table->GetContents())
			if (contents.size() < mostShown)
				contents.push_back({picture, count, ChestWith(picture, *table)});
	return contents;
}
