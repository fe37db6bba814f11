/*
 * Keeps an item grey and out of merges until its timed job is done. SetUp makes the job and its
 * popup, and must run before InitItem, which loads into that job. A tap or a merge opens the
 * popup, whose button leads through the energy check and a worker to the start of the timer. The
 * end of the timer and MakeReadyItem both go through BecomeReady, but only the former gives xp and
 * coins.
 */
#include "production/timers/TimerItem.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/ItemContainer.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/VFXManager.h"
#include "production/EnergyWork.h"
#include "production/TimedJob.h"
#include "production/builders/InstantWorker.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "production/timers/ItemTimeDetailView.h"

void TimerItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& itemConfig = *chain.GetItemConfig(itemLevel);
	FromJson(itemConfig.settings, config);
	const float top = itemConfig.height * 0.75f;
	timer = Object().AddComponent<TimedJob>(
			TimedJob::Rules{.instantWorkerUse = "IsInstantWokerUsed", .isFastBuild = true, .hasAd = true, .canGiveUp = true}, top);
	timer->time = TimeSpan::FromSeconds(config.timeInSeconds);
	timer->onDone.Add(this, &TimerItem::OnTimerEnd);
	timeDetailView = BaseItemPopup::Create<ItemTimeDetailView>(Object(), top);
	timeDetailView->Offer(*timer, config.energy);
	timeDetailView->onTimerButton.Add(this, &TimerItem::OnTimerButton);
}

void TimerItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	// Small parts need no time.
	isItemReady = Member<bool>(data, "IsItemReady") || timer->time <= TimeSpan{};
	if (isItemReady)
		return;
	// If the job ends within Load, OnTimerEnd runs with this flag set: the item becomes ready and
	// gives its xp and coins, but the particles, the animation and onMadeReady are left out.
	isLoading = true;
	timer->Load(data);
	isLoading = false;
}

Json TimerItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["IsItemReady"] = isItemReady;
	data["RemainTime"] = int(timer->FullTime().TotalSeconds());
	timer->Save(data);
	return data;
}

bool TimerItem::IsItemReadyAndIsTimerTick() const {
	return !isItemReady && !timer->IsRunning() && !MyCell()->IsBlock();
}

// ---- Its life ----

// The lesson about them points at others.
static bool IsMyTutorial() {
	return TutorialProgress::IsTutorialRunning() && TutorialProgress::IsLearned("second tower") &&
		   !TutorialProgress::IsLearned("golden hammer");
}

void TimerItem::OnTimerButton() {
	if (IsMyTutorial())
		return;
	// The energy is checked before a worker is asked, but paid only in the callback. If the
	// payment fails there, the timer doesn't start. A price of 0 skips both.
	if (config.energy > 0 && !EnergyWork::CanPay(config.energy))
		return;
	WorkerHelper::Work(*this, [this] {
		if (config.energy <= 0 || EnergyWork::Pay(*this, config.energy))
			timer->Start();
	});
}

void TimerItem::OnTimerEnd() {
	// This has to come first, as GiveXp and GiveMergeCoin do nothing until isItemReady is set.
	BecomeReady();
	GiveXp();
	GiveMergeCoin();
	Deeds::onDeed({Deed::BuildingFinished, itemID, level, 1, MyCell()});
	if (isLoading)
		return;
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlaySpwanParticle(*MyCell());
	PlayInitAnimation();
	onMadeReady(itemID, level, MyCell());
}

// Makes the item ready without its timer: no xp, no coins and no BuildingFinished deed. A second
// call changes nothing.
void TimerItem::MakeReadyItem() {
	if (isItemReady)
		return;
	BecomeReady();
	MyCell()->SaveData();
}

void TimerItem::BecomeReady() {
	// The flag goes first, because SetGray, AddToDiscovery and IsReadyToPutInCastle below all read
	// it.
	isItemReady = true;
	if (!MyCell()->IsBlock())
		Deeds::onDeed({Deed::TimerItemReady, itemID, level, 1, MyCell()});
	SetGray(isCovered);
	AddToDiscovery();
	if (CastleAndMineHelper* castles = CastleAndMineHelper::Instance(); castles && IsReadyToPutInCastle())
		castles->ActivateCastle(config.castleId);
}

// An unfinished item isn't recorded as discovered; BecomeReady calls this again when it counts.
void TimerItem::AddToDiscovery() {
	if (isItemReady)
		BaseItem::AddToDiscovery();
}

void TimerItem::GiveXp() {
	if (isItemReady)
		BaseItem::GiveXp();
}

void TimerItem::GiveMergeCoin() {
	if (isItemReady)
		BaseItem::GiveMergeCoin();
}

// ---- Touch ----

void TimerItem::UseBooster(BaseItem* item) {
	if (auto* worker = dynamic_cast<InstantWorker*>(item); worker && !isItemReady)
		timer->UseInstantWorker(*worker);
}

void TimerItem::OnItemClicked() {
	if (MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	// A tap that the timer takes for itself ends here, so the popup and the castle see only what
	// it leaves over.
	if (IsMyTutorial() || timer->OnTap())
		return;
	if (!isItemReady)
		return timeDetailView->IsActive() ? timeDetailView->Hide() : timeDetailView->Show();
	CastleAndMineHelper* castles = CastleAndMineHelper::Instance();
	if (CastleBeauty* castle = castles && IsReadyToPutInCastle() ? castles->GetCastle(config.castleId) : nullptr)
		castle->AddItemInCastle(*this);
}

void TimerItem::OnItemMergeDone() {
	if (IsItemReadyAndIsTimerTick() && !BaseItemPopup::LastOpenPopup())
		timeDetailView->Show();
}

void TimerItem::SetGray(bool isGray) {
	// The cover is remembered apart from the readiness, since either makes the item grey.
	// Uncovering an unfinished item leaves it grey, and BecomeReady passes the stored value in
	// again to bring the colours back only if nothing covers it.
	isCovered = isGray;
	BaseItem::SetGray(isGray || !isItemReady);
}
