/*
 * Turns worked-off energy into saved gems, lets the bank be broken, and keeps what was broken as a
 * debt until the reward is collected. Deeds raise the count through OnDeed; PuchaseSuccessfully
 * turns the count into owed gems, and PiggyBankBreakSuccessfully pays them and starts the bank
 * over. Count runs beside this and empties a bank whose time is up. Edits of the saved record go
 * through Change, so that the listeners of onChange hear of each.
 */
#include "economy/piggybank/PiggyBankManager.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "economy/piggybank/PiggyBankButton.h"
#include "economy/piggybank/PiggyBankRewardView.h"
#include "economy/piggybank/PiggyBankView.h"
#include "economy/purchases/IAPManager.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr int firstTarget = 10, energyForGem = 5, lowestLevel = 5;

void PiggyBankManager::OnCreate() {
	Manager::OnCreate();
	piggyBankRemoteData = FirebaseRemoteConfig::GetRemoteData("PiggyBankConfig", piggyBankRemoteData);
}

Routine PiggyBankManager::Start() {
	if (!piggyBankRemoteData.isPiggyBankActive || piggyBankRemoteData.finalGemTargetCount <= 0)
		co_return;
	// Level 5 still waits; 6 is the first level that goes on.
	if (DataManager::Level().Value() <= lowestLevel)
		co_await Until([] { return DataManager::Level().Value() > lowestLevel; });
	IAPManager::SetGrant(piggyBankRemoteData.productId, [this] { PuchaseSuccessfully(); }, this);
	Deeds::onDeed.Add(this, &PiggyBankManager::OnDeed);
	if (Hud* hud = Hud::Instance())
		hud->Add<PiggyBankButton>(Hud::Offers, "piggyBankGems", 20);
	if (IsOwed())
		GameplayUIManager::Instance()->ShowView<PiggyBankRewardView>();
	counting = Count();
}

int PiggyBankManager::Target() const {
	return data->isTutorialComplete ? piggyBankRemoteData.finalGemTargetCount : firstTarget;
}

// Before the first break, or with a milestone of 0, this is the full target, so nothing can be
// broken early.
int PiggyBankManager::BreakableFrom() const {
	const int milestone = piggyBankRemoteData.gemMilestoneCount;
	return data->isTutorialComplete && milestone > 0 ? milestone : Target();
}

bool PiggyBankManager::HasReachedMilestone() const {
	return data->isTutorialComplete && CurrentGemCount() >= BreakableFrom();
}

void PiggyBankManager::OnDeed(const Deed& deed) {
	// While gems are owed nothing is collected, since the reset after the payout would wipe it.
	if (deed.kind != Deed::EnergyWorkedOff || IsOwed())
		return;
	if (!IsPiggyBankFull()) {
		// The division drops the rest of each deed: 14 energy gives 2 gems, 4 give none. The
		// second bound stops at the target: with 9 of 10 gems, 25 energy adds 1, not 5.
		const int added = std::min(deed.count / energyForGem, Target() - CurrentGemCount());
		Change([&](PiggyBankSaveData& bank) { bank.currentGemCount += added; });
		if (VFXView* effects = VFXView::Instance(); effects && deed.cell && added > 0)
			effects->To("piggyBankGems").StartAnimation(deed.cell->Position(), added);
	}
	if (IsPiggyBankFull()) {
		// The first, free bank gets no end time. Later ones get it once, when they fill up.
		if (data->isTutorialComplete && !data->endTime.IsSet())
			Change([this](PiggyBankSaveData& bank) {
				bank.endTime = TimeManager::Now() + TimeSpan::FromSeconds(piggyBankRemoteData.endTimeInSeconds);
			});
		if (!std::exchange(isPiggyBankViewShow, true))
			GameplayUIManager::Instance()->ShowView<PiggyBankView>();
	}
}

int PiggyBankManager::OwedGems() const {
	return !IsOwed() ? 0 : data->owedGems > 0 ? data->owedGems : data->currentGemCount;
}

void PiggyBankManager::PuchaseSuccessfully() {
	// If it is empty, its time ran out before the store answered, or it was paid for twice. It was a full one that was
	// paid for.
	const bool isThere = !IsOwed() && (IsPiggyBankFull() || HasReachedMilestone());
	Change([&](PiggyBankSaveData& bank) {
		// Debts add up: with 100 gems owed, another payment against a target of 500 makes 600.
		// With nothing owed and 300 gems in a bank past its milestone of 250, it is just those
		// 300.
		bank.owedGems = OwedGems() + (isThere ? bank.currentGemCount : Target());
		bank.isPurchased = true;
		bank.isRewardCollected = false;
	});
	GameplayUIManager::Instance()->ShowView<PiggyBankRewardView>();
}

void PiggyBankManager::PiggyBankBreakSuccessfully() {
	if (!IsOwed())
		return;
	// Paid before the reset, which brings OwedGems() down to 0. That is also why a second call
	// pays nothing.
	DataManager::Gems().Add(OwedGems());
	AnalyticsEventManager::LogResourceEvent(true, "Gems", float(OwedGems()), "reward", "progress");
	// ResetPiggyBank carries this flag over, so it has to be set first. From then on the remote
	// target counts.
	Change([](PiggyBankSaveData& bank) { bank.isTutorialComplete = true; });
	ResetPiggyBank();
}

void PiggyBankManager::ResetPiggyBank() {
	Change([](PiggyBankSaveData& bank) {
		const bool wasBroken = bank.isTutorialComplete;
		bank = {};
		bank.isTutorialComplete = wasBroken;
		bank.isRewardCollected = true;
	});
}

Routine PiggyBankManager::Count() {
	for (;;) {
		// The clock may have been ahead.
		if (const DateTime end = TimeManager::EndWithin(data->endTime, TimeSpan::FromSeconds(piggyBankRemoteData.endTimeInSeconds)); end != data->endTime)
			Change([end](PiggyBankSaveData& bank) { bank.endTime = end; });
		// What was paid for never runs out.
		if (data->endTime.IsSet() && data->endTime <= TimeManager::Now() && !IsOwed())
			ResetPiggyBank();
		co_await Seconds(1);
	}
}

void PiggyBankManager::Change(const std::function<void(PiggyBankSaveData&)>& edit) {
	data.Change(edit);
	onChange();
}
