/*
 * Runs an item that is either ripe, with rewards in pendingReward, or growing, with regrowth
 * running. A tap deals out the rewards, lowers the count and starts the timer; OnItemReady() pays
 * and fills pendingReward again. With a count of 3 there are three such harvests, then a last
 * wait, after which the rewards of removeReward are dealt and the item gives up its place. Count,
 * timer and waiting rewards are saved together.
 */
#include "mapgame/items/MetaHarvestItem.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "engine/draw/Sprite.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/ParticleEffect.h"
#include "production/TimedJob.h"
#include "production/crops/HarvestTimerView.h"

static constexpr const char *HARVEST_COUNT = "HarvestCount", *PENDING_REWARD = "PendingReward";

void MetaHarvestItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& item = *chain.GetItemConfig(itemLevel);
	FromJson(item.settings, config);
	itemName = item.name;
	picture = item.picture;
	// The config names only the chain; " 0" picks its first level.
	itemId = ResourceManager::Instance()->FindItem(config.reward + " 0").value_or(ItemContainer::Place{}).id;

	const float top = item.height * 0.75f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	sparkles = animationConfig->Object().AddHiddenChild("Sparkles");
	sparkles->AddComponent<ParticleEffect>("itemGlitter");
	regrowth = Object().AddComponent<TimedJob>(
			TimedJob::Rules{.endTime = "EndDate", .needsBuilder = false, .showsTicker = false, .isSource = true}, top);
	regrowth->time = TimeSpan::FromSeconds(config.harvestTimeInSeconds);
	regrowth->onDone.Add(this, &MetaHarvestItem::OnItemReady);
}

void MetaHarvestItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	// A new item starts with the full count. A saved count is held to the config: 5 becomes 3 if
	// only 3 are allowed now.
	currentHarvestCount = std::clamp(Member(data, HARVEST_COUNT, config.harvetCount), 0, config.harvetCount);
	pendingReward->Add(Member<PendingRewards::List>(data, PENDING_REWARD));
	// Waiting rewards mean that the item is ripe, so a timer is loaded only without them.
	if (pendingReward->IsEmpty())
		regrowth->Load(data);
	// A new item has no timer running and is therefore ripe at once. Rewards that were loaded stay
	// as they are, since PreperReward() adds none to them.
	if (!regrowth->IsRunning() && currentHarvestCount > 0)
		PreperReward();
	SetCropRender();
}

Json MetaHarvestItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	regrowth->Save(data);
	data[HARVEST_COUNT] = currentHarvestCount;
	if (!pendingReward->IsEmpty())
		data[PENDING_REWARD] = ToJson(pendingReward->Waiting());
	return data;
}

void MetaHarvestItem::PreperReward() {
	if (!pendingReward->IsEmpty() || itemId < 0)
		return;
	// The upper bound is kept at least one above the lower: with both sizes at 1, the call is
	// Range(1, 2).
	const int size = Random::Range(config.minItemSize, std::max(config.minItemSize + 1, config.maxItemSize));
	pendingReward->Add(PendingRewards::List(size_t(std::max(1, size)), RewardConfig{.itemID = itemId, .level = 0}));
}

void MetaHarvestItem::Pay(int xp, int coins) {
	PayXp(xp);
	if (coins <= 0)
		return;
	DataManager::Coin().Add(coins);
	PlayCoinAnimation(coins);
}

// Of a list that may be shorter, or empty.
static int EntryOf(const std::vector<int>& list, int index) {
	// An index past the end gets the last entry: {5, 3} gives 3 for index 2 and all later ones.
	return list.empty() ? 0 : list[size_t(std::clamp(index, 0, int(list.size()) - 1))];
}

void MetaHarvestItem::OnItemReady() {
	// The popup counts down a wait that has just ended.
	if (harvestTimerView)
		harvestTimerView->Hide();
	if (currentHarvestCount > 0) {
		const int index = config.harvetCount - currentHarvestCount;
		Pay(EntryOf(config.xp, index), EntryOf(config.coin, index));
		PreperReward();
	} else {
		// No harvest is left, so this wait ends with the parting payment and the rewards of the
		// final table.
		Pay(config.removeXp, config.removeCoin);
		pendingReward->Add(RewardData::Draw(config.removeReward));
	}
	SetCropRender();
}

void MetaHarvestItem::OnItemClicked() {
	if (MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	if (!pendingReward->IsEmpty()) {
		// Read before the count is lowered: the harvest that takes it from 1 to 0 is still an
		// ordinary one, and only the round after it is the last.
		const bool isLast = currentHarvestCount <= 0;
		// The last round passes 1, to keep one thing back for TakePlace(). If Deal() returns
		// false, the count and the timer stay untouched, and the next tap goes on with the same
		// harvest.
		if (!pendingReward->Deal(isLast ? 1 : 0))
			return MyCell()->SaveData();
		if (isLast)
			return pendingReward->TakePlace();
		SoundManager::PlaySfx(SFXType::Harvest);
		--currentHarvestCount;
		regrowth->Start();
		SetCropRender();
	}
	// Also reached right after a harvest, so the same tap that empties the item opens its timer.
	if (regrowth->IsRunning())
		ShowTimerView();
}

void MetaHarvestItem::ShowTimerView() {
	// Created at the first need, and connected only here, so that further taps don't add the
	// listeners again.
	if (!harvestTimerView) {
		harvestTimerView = BaseItemPopup::Create<HarvestTimerView>(Object(), 1);
		harvestTimerView->onHarvestNow.Add(regrowth, &TimedJob::OfferToFinish);
		regrowth->onTick.Add(harvestTimerView, &HarvestTimerView::SetTimer);
	}
	if (harvestTimerView->IsOpen())
		return harvestTimerView->Hide();
	// Set by hand first, or the popup would have no current time until the next tick.
	harvestTimerView->SetTimer(regrowth->TimeLeft());
	harvestTimerView->ShowView(itemName, picture, config.harvetCount, currentHarvestCount);
}

void MetaHarvestItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	SetCropRender();
}

// Has to be called after each change of pendingReward or of the cell's block, as picture, sparkles
// and bubble all depend on them.
void MetaHarvestItem::SetCropRender() {
	const bool isOpen = !MyCell()->IsBlock();
	// Without a growing picture the ripe one stays, even while the item is empty.
	animationConfig->GetComponent<Sprite>()->SetPicture(pendingReward->IsEmpty() && !config.growing.empty() ? config.growing : picture);
	sparkles->SetActive(isOpen && !pendingReward->IsEmpty());
	isOpen ? pendingReward->Show() : pendingReward->Hide();
}
