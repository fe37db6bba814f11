/*
 * One class gives things in three ways, and the settings choose between them: energy pays for a
 * TimedJob, taps are counted down, and givesByItself gives once after the item is made. In each
 * case the rewards first go into pendingReward, and GiveReward deals them out from there and saves
 * the cell. What finds no room keeps waiting and is given before new work or another tap can
 * begin.
 */
#include "island/board/GivingItem.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseVFX.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/currency/CurrencyTimeBase.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/BaseView.h"
#include "production/EnergyWork.h"
#include "production/TimedJob.h"
#include "production/sources/HarvestView.h"
#include "production/sources/StepBar.h"

// The player sees it first.
static constexpr float givesAfter = 1, collectSeconds = 0.3f;

void GivingItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	itemName = level.name;
	FromJson(level.settings, config);
	rewardData = ResourceManager::Instance()->GetRewardData(fmt::format("{} {}", chain.rewards, itemLevel));
	const float top = level.height * 0.75f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	pendingReward->makeReady = true;
	work = Object().AddComponent<TimedJob>(TimedJob::Rules{.needsBuilder = false, .isSource = true}, top);
	work->time = TimeSpan::FromSeconds(config.seconds);
	work->onDone.Add(this, &GivingItem::OnWorkDone);
	harvestView = BaseItemPopup::Create<HarvestView>(Object(), top);
	harvestView->steps->Object().SetActive(false);
	harvestView->onButtonClick.Add(this, &GivingItem::OnHarvestButton);
}

void GivingItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	tapsLeft = Member(data, "HarvestCount", config.taps);
	pendingReward->Add(Member<PendingRewards::List>(data, "PendingReward"));
	// Null data means a new item, not a loaded one. The rewards are added at once and dealt a
	// second later, so a save in between keeps them, and loading it doesn't add a second set.
	if (data.is_null() && config.givesByItself && !cell->IsBlock()) {
		pendingReward->Add(rewardData ? rewardData->GetRewards() : PendingRewards::List());
		After(Object(), givesAfter, [this] { GiveReward(); });
	}
	// Work that ended while the player was away can report itself done during Load. The flag makes
	// OnWorkDone stop after adding the rewards, with no sound and no dealing while the board is
	// loading.
	isLoading = true;
	work->Load(data);
	isLoading = false;
	ShowSize();
	if (!data.is_null())
		pendingReward->Show();
}

Json GivingItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	if (config.taps > 0)
		data["HarvestCount"] = tapsLeft;
	if (!pendingReward->IsEmpty())
		data["PendingReward"] = ToJson(pendingReward->Waiting());
	work->Save(data);
	return data;
}

bool GivingItem::CanMergeItem() const {
	// One used tap is enough to rule out a merge: 2 left of 3 isn't the full count. Items without
	// taps pass this part with 0 on both sides.
	return pendingReward->IsEmpty() && !work->IsRunning() && tapsLeft == config.taps && BaseItem::CanMergeItem();
}

void GivingItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	pendingReward->Show();
}

void GivingItem::OnItemClicked() {
	if (MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	// This tap takes over from the delayed collection, which would otherwise still go off after
	// it.
	collecting.Kill();
	// The order matters: a running job may use up the tap, then waiting rewards are given, and
	// only then does new work or a counted tap follow. So a hamper with something over it loses no
	// tap.
	if (work->OnTap())
		return;
	if (!pendingReward->IsEmpty())
		return GiveReward();
	if (config.energy > 0)
		return harvestView->IsOpen() ? harvestView->Hide() : harvestView->Show(itemName, config.energy);
	if (config.taps <= 0)
		return;
	SoundManager::PlaySfx(SFXType::BuildingConstruction);
	// Counted before dealing, because GiveReward asks IsLastTap: the third of three taps has to be
	// at 0 by then.
	--tapsLeft;
	Prepare();
	GiveReward();
}

void GivingItem::OnHarvestButton() {
	// Checked at the press, since things may have changed while the view stood open.
	if (work->IsRunning() || !pendingReward->IsEmpty() || !EnergyWork::CanPay(config.energy))
		return;
	harvestView->Hide();
	// Work starts only after the payment went through.
	if (!EnergyWork::Pay(*this, config.energy))
		return;
	SoundManager::PlaySfx(SFXType::MainSource);
	vfx->PlayWorkAnimation();
	work->Start();
}

void GivingItem::OnWorkDone() {
	Prepare();
	if (isLoading)
		return;
	SoundManager::PlaySfx(SFXType::BuildingConstruction);
	// Whoever works on needs one tap each time.
	collecting = After(Object(), collectSeconds, [this] {
		// A tap in the meantime may have emptied it.
		if (pendingReward->IsEmpty())
			return;
		GiveReward();
		const CurrencyTimeBase* energy = GameMode::Current().energy;
		// The view comes back by itself only if everything found room, the energy covers another
		// round, and no popup, blocking view or tutorial is in the way.
		if (pendingReward->IsEmpty() && energy && energy->Value() >= config.energy && !BaseItemPopup::LastOpenPopup() && BaseView::blockView.empty() && !TutorialProgress::IsTutorialRunning())
			harvestView->Show(itemName, config.energy);
	});
}

void GivingItem::Prepare() {
	// An item without reward data adds an empty list.
	pendingReward->Add(rewardData ? rewardData->GetRewards() : PendingRewards::List());
	pendingReward->Show();
}

void GivingItem::GiveReward() {
	// After the last tap Deal is called with 1 instead of 0, and TakePlace ends the item once Deal
	// reports success. If something is still waiting, even a used-up item stays and is saved.
	const bool isAllGiven = pendingReward->Deal(IsLastTap() ? 1 : 0);
	if (isAllGiven && IsLastTap())
		return pendingReward->TakePlace();
	ShowSize();
	MyCell()->SaveData();
}

void GivingItem::ShowSize() {
	if (config.taps <= 0)
		return;
	// With 3 taps the size goes from 1 to 0.67 and 0.33. At 0 left it stays at 0.33, so an item
	// with rewards still waiting doesn't shrink to nothing.
	const float size = float(std::max(tapsLeft, 1)) / float(config.taps);
	vfx->SetIdlePose(0, {size, size});
}
