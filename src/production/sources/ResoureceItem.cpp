/*
 * Lets the player clear a source step by step, for energy and a builder's time. currentCount goes
 * from StepCount() down to 1: above 1 a step is a short piece of work that ends in CutTree, at 1
 * it starts the timed removal, which ends in OnRemoveTimeOver. Both show the list of rewards that
 * turn points to, and GiveReward deals it out, on a tap or by itself. While turn is -1, no reward
 * waits. It isn't saved itself; InitItem works it out from the flags that GetSaveData writes.
 */
#include "production/sources/ResoureceItem.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/ItemContainer.h"
#include "board/items/PendingRewards.h"
#include "board/items/RewardData.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/BaseView.h"
#include "production/EnergyWork.h"
#include "production/TimedJob.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleItems.h"
#include "production/sources/HarvestFillbar.h"
#include "production/sources/HarvestView.h"
#include "production/sources/StepBar.h"
#include "services/ads/AdConfigManager.h"

// A step, and until what it gave comes out by itself.
static constexpr float stepSeconds = 0.4f, collectSeconds = 0.3f;
static constexpr TimeSpan shortRemoval = TimeSpan::FromSeconds(5);

// ---- Its life ----

void ResoureceItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	itemName = level.name;
	FromJson(level.settings, config);
	// Settings without steps still give one with default values, as the code below looks up energy
	// and XP in this list.
	if (config.harvestConfigs.empty())
		config.harvestConfigs.emplace_back();

	const float top = level.height * 0.75f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	pendingReward->turn = -1;
	pendingReward->makeReady = true;
	if (isStatic)
		pendingReward->adapt = [](RewardConfig& reward) {
			if (CastleItems::IsPlanter(reward.itemID) && CastleItems::currentPlanter >= 0)
				reward.itemID = CastleItems::currentPlanter;
		};
	removal = Object().AddComponent<TimedJob>(TimedJob::Rules{.isSource = true}, top);
	removal->time = TimeSpan::FromSeconds(config.removeTimeInSeconds);
	removal->onDone.Add(this, &ResoureceItem::OnRemoveTimeOver);
	harvestView = BaseItemPopup::Create<HarvestView>(Object(), top);
	harvestFillbar = BaseItemPopup::Create<HarvestFillbar>(Object(), -0.4f);
	harvestView->onButtonClick.Add(this, &ResoureceItem::OnHarvestButton);
	harvestView->onHide.Add(this, &ResoureceItem::UpdateFillbar);
	for (StepBar* steps : {harvestView->steps, harvestFillbar->steps})
		steps->SetSize(StepCount());
}

void ResoureceItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	currentCount = Member(data, "HarvestCount", StepCount());
	// A count outside the range, say 5 when the settings now have 3 steps, leaves just the removal
	// to do.
	if (currentCount < 1 || currentCount > StepCount())
		currentCount = 1;
	pendingReward->lists = Member<std::map<int, PendingRewards::List>>(data, "PendingReward");
	// Drawn once for a new source and saved from then on, so loading it again doesn't change what
	// it gives.
	if (data.is_null())
		PrepareReward();
	// isCutTree is saved as true while the removal runs, too. An EndTime in the record tells the
	// two apart: with it, turn stays -1.
	if (Member<bool>(data, "RemoveAfterReward"))
		pendingReward->turn = StepCount() - 1;
	else if (Member<bool>(data, "isCutTree") && !Member<DateTime>(data, "EndTime").IsSet())
		pendingReward->turn = CurrrentRewardIndex() - 1;
	removal->Load(data);
	UpdateFillbar();
	pendingReward->Show();
}

Json ResoureceItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["HarvestCount"] = currentCount;
	data["RemoveAfterReward"] = CanRemoveAfter();
	data["isCutTree"] = IsCutTreeDone();
	data["PendingReward"] = ToJson(pendingReward->lists);
	removal->Save(data);
	return data;
}

// Holds while a reward waits, but also while the timed removal runs, so callers that mean just the
// reward have to check the removal as well.
bool ResoureceItem::IsCutTreeDone() const {
	return pendingReward->turn >= 0 || removal->IsRunning();
}

bool ResoureceItem::CanRemoveAfter() const {
	return pendingReward->turn == StepCount() - 1;
}

void ResoureceItem::PrepareReward() {
	// Those for castles, and all others; each in a random order.
	PendingRewards::List drawn[2];
	for (const RewardConfig& reward : RewardData::Draw(config.totalReward)) {
		PendingRewards::List& list = drawn[CastleItems::IsCastleItem(reward.itemID) ? 0 : 1];
		list.insert(list.begin() + Random::Range(0, int(list.size()) + 1), reward);
	}
	for (int i = 0; i < StepCount() - 1; ++i) {
		const SourceItemConfig& step = config.harvestConfigs[size_t(i)];
		// Creates the list even if nothing goes into it, because GiveReward takes a missing one
		// for a damaged record.
		PendingRewards::List& given = pendingReward->lists[i];
		// Steps take from what was drawn until it runs out: with 3 castle items and two steps that
		// ask for 2 each, the first gets 2 and the second 1.
		const int counts[]{step.castleItemDropCount, step.otherItemDropCount};
		for (int kind : {0, 1})
			for (int count = counts[kind]; count > 0 && !drawn[kind].empty(); --count) {
				given.push_back(drawn[kind].back());
				drawn[kind].pop_back();
			}
	}
	// The removal has a draw of its own, apart from the total that the other steps share.
	pendingReward->lists[StepCount() - 1] = RewardData::Draw(config.removeReward);
}

// ---- Touch ----

void ResoureceItem::OnItemClicked() {
	if (isStatic && MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	// This tap may collect what waits, so the collection that was due by itself must not come on
	// top of it.
	collecting.Kill();
	if (VFXManager* effects = VFXManager::Instance(); effects && isStatic)
		effects->PlaySourceClickParticle(*MyCell());

	if (removal->OnTap() || isWorkInProgress)
		return;
	if (IsCutTreeDone()) {
		const std::string name = !isStatic ? "ResoureceItem"
								 : GameMode::Current().kind == GameMode::Island ? "ActiveEventMapStaticBlockerItem"
																				: "MapStaticBlockerItem";
		return AdConfigManager::Interrupt(InterstitialAdType::ResourceReward, name, WhileAlive(this, [this] {
											  // Asked again, as the reward may have been given by
											  // the time this is called.
											  if (IsCutTreeDone())
												  GiveReward();
										  }));
	}
	harvestView->IsOpen() ? harvestView->Hide() : AskForStep();
}

void ResoureceItem::AskForStep() {
	// Before the last step the title is the time that the removal takes, in place of the name.
	harvestView->Show(currentCount > 1 ? itemName : Constant::TimerIcon + Extension::FormateTimeSpanForDaysInTwoDigit(removal->time),
					  Step().energy);
	UpdateFillbar();
}

// ---- A step ----

void ResoureceItem::OnHarvestButton() {
	// This just looks whether there is enough energy. It is taken later, at the end of a step or
	// at the start of the removal.
	if (!isWorkInProgress && EnergyWork::CanPay(Step().energy))
		WorkerHelper::Work(*this, [this] { StartStep(); });
}

void ResoureceItem::StartStep() {
	harvestView->Hide();
	SoundManager::PlaySfx(SFXType::MainSource);
	if (currentCount == 1) {
		Pay();
		removal->Start();
		return UpdateFillbar();
	}
	// Keeps taps and the button from starting a second step until CutTree has ended this one.
	isWorkInProgress = true;
	After(Object(), stepSeconds, [this] { CutTree(); });
}

bool ResoureceItem::Pay() {
	if (!EnergyWork::Pay(*this, Step().energy))
		return false;
	Deeds::onDeed({Deed::ObstacleRemoved, itemID, level, 1, MyCell()});
	return true;
}

void ResoureceItem::CutTree() {
	isWorkInProgress = false;
	// Comes before the payment, so the builder is free again even if that fails. The count then
	// stays as it was and the step can be repeated.
	WorkerHelper::Release(*this);
	// The energy may have gone elsewhere since the builder came.
	if (!Pay())
		return;
	// Has to go down before the index is taken: InitItem uses the same expression on the saved
	// count to find the waiting reward again.
	--currentCount;
	ShowReward(CurrrentRewardIndex() - 1);
	collecting = After(Object(), collectSeconds, [this] { CollectAndGoOn(); });
}

// Whoever works on needs one tap for each step.
void ResoureceItem::CollectAndGoOn() {
	// The reward may be gone already, and a running removal has none to give yet.
	if (!IsCutTreeDone() || removal->IsRunning())
		return;
	// Read before GiveReward, which may reset turn or put the reward in the source's place.
	const bool isLast = CanRemoveAfter();
	GiveReward();
	// IsCutTreeDone still holds if not all could be dealt out. The rest then waits for a tap, and
	// the next step isn't offered yet.
	if (!isLast && !IsCutTreeDone() && !BaseItemPopup::LastOpenPopup() && BaseView::blockView.empty() && !TutorialProgress::IsTutorialRunning())
		AskForStep();
}

void ResoureceItem::OnRemoveTimeOver() {
	ShowReward(StepCount() - 1);
	// The player still looks there.
	if (removal->time <= shortRemoval)
		collecting = After(Object(), collectSeconds, [this] { CollectAndGoOn(); });
}

// ---- Rewards ----

void ResoureceItem::ShowReward(int step) {
	// Comes first, as both the bar and the flags in the saved record are derived from it.
	pendingReward->turn = step;
	pendingReward->Show();
	UpdateFillbar();
	MyCell()->SaveData();
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlayChopReadyParticle(*MyCell());
}

void ResoureceItem::GiveReward() {
	// A damaged record ends the source, with new rewards.
	if (!pendingReward->lists.contains(pendingReward->turn)) {
		pendingReward->turn = StepCount() - 1;
		pendingReward->Add(RewardData::Draw(config.removeReward));
	}
	// If something is left over, turn stays and the state is saved, so the next tap goes on with
	// the same list. XP is thus paid once, when the list is done.
	if (!pendingReward->Deal(CanRemoveAfter() ? 1 : 0))
		return MyCell()->SaveData();
	PayXp(config.harvestConfigs[size_t(pendingReward->turn)].xp);
	if (CanRemoveAfter())
		return pendingReward->TakePlace();
	// Not before the XP, which is looked up by turn, but before saving, so that the record doesn't
	// bring the reward back.
	pendingReward->turn = -1;
	MyCell()->SaveData();
}

// ---- Look ----

void ResoureceItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	UpdateFillbar();
}

void ResoureceItem::UpdateFillbar() {
	for (StepBar* steps : {harvestView->steps, harvestFillbar->steps})
		steps->SetCount(currentCount);
	// A static source hides its bar until its first step is done; others show it from the start.
	const bool isUntouched = isStatic && currentCount == StepCount();
	const bool isRemovalOn = removal->IsRunning() || CanRemoveAfter();
	harvestFillbar->SetShown(!MyCell()->IsBlock() && !isUntouched && !isRemovalOn && !harvestView->IsOpen());
}
