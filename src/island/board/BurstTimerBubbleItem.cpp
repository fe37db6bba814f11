/*
 * Runs a closed bubble against a clock and hands out its rewards once it is opened. SetUp reads
 * the settings and builds the helpers, InitItem restores the saved state, and SetGray starts the
 * countdown, which removes the bubble if it is still closed at the end. OpenChest stops that
 * countdown and moves the rewards into pendingReward, from where GiveReward deals them, again with
 * each later tap if some are left.
 */
#include "island/board/BurstTimerBubbleItem.h"

#include "board/cells/BaseCell.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/TimeManager.h"
#include "island/board/BurstTimerBubbleItemOpenView.h"
#include "production/timers/TimerTicker.h"
#include "services/ads/AdManager.h"

void BurstTimerBubbleItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	FromJson(level.settings, config);
	// The key is the chain's reward name and the level, so "pearl bubble" at level 1 is looked up
	// as "pearl bubble 1".
	rewardData = ResourceManager::Instance()->GetRewardData(fmt::format("{} {}", chain.rewards, itemLevel));
	pendingReward = Object().AddComponent<PendingRewards>(level.height * 0.75f);
	pendingReward->makeReady = true;
	ticker = BaseItemPopup::Create<TimerTicker>(Object(), level.height * 0.75f);
}

void BurstTimerBubbleItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	isOpen = Member<bool>(data, "IsOpen");
	// A bubble without a saved count starts with the configured one, so SetUp must have read the
	// settings before.
	adRemainCount = Member(data, "AdRemainCount", config.adCount);
	endTime = Member<DateTime>(data, "EndTime");
	pendingReward->Add(Member<PendingRewards::List>(data, "PendingReward"));
	pendingReward->Show();
}

Json BurstTimerBubbleItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["IsOpen"] = isOpen;
	data["AdRemainCount"] = adRemainCount;
	data["EndTime"] = endTime;
	if (!pendingReward->IsEmpty())
		data["PendingReward"] = ToJson(pendingReward->Waiting());
	return data;
}

void BurstTimerBubbleItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	// This can be called repeatedly. A countdown that runs isn't started twice, and an open bubble
	// gets none.
	if (!MyCell()->IsBlock() && !isOpen && !counting.IsRunning())
		StartBurstTimer();
}

void BurstTimerBubbleItem::StartBurstTimer() {
	const TimeSpan life = TimeSpan::FromSeconds(config.burstTimeinSecond);
	// The end is fixed once and saved at once, so loading the board goes on with the old time
	// instead of granting a new one.
	if (!endTime.IsSet()) {
		endTime = TimeManager::Now() + life;
		MyCell()->SaveData();
	}
	ticker->Show();
	counting = Count();
}

Routine BurstTimerBubbleItem::Count() {
	// Whoever makes the cell has to finish first.
	co_await NextFrame();
	const AdManager* ads = AdManager::Instance();
	while ((ads && ads->IsShowing()) || endTime > TimeManager::Now()) {
		endTime = TimeManager::EndWithin(endTime, TimeSpan::FromSeconds(config.burstTimeinSecond));
		// A video keeps the loop going beyond the end, so the rest could turn negative without the
		// limit.
		const TimeSpan left = std::max(endTime - TimeManager::Now(), TimeSpan{});
		ticker->SetTimer(left, false);
		// Sleeps a second at most, and at the end just past it: with 0.4 s left it wakes after
		// 0.41 s.
		co_await Seconds(std::min(1.f, float(left.TotalSeconds()) + 0.01f));
	}
	ticker->Hide();
	if (CanOpen())
		MyCell()->RemoveItem();
}

// ---- Opening ----

bool BurstTimerBubbleItem::CanOpen() const {
	return !isOpen && MyCell()->Item() == this;
}

void BurstTimerBubbleItem::OnItemClicked() {
	if (MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	if (isOpen)
		return GiveReward();
	if (auto* view = GameplayUIManager::GetView<BurstTimerBubbleItemOpenView>())
		view->Show(*this);
}

void BurstTimerBubbleItem::WatchAd() {
	AdManager::Instance()->ShowAD(WhileAlive(this, [this](bool isWatched) {
		if (isWatched)
			OnAdWatched();
	}), "BurstTimerBubbleItem");
}

void BurstTimerBubbleItem::OnAdWatched() {
	if (!CanOpen())
		return;
	// With two videos left, the first lowers the count to 1 and saves, the second brings it to 0
	// and opens the bubble.
	if (--adRemainCount <= 0)
		return OpenChest();
	MyCell()->SaveData();
}

void BurstTimerBubbleItem::OpenChest() {
	// From here on CanOpen is false, so no second payment or video can open it again.
	isOpen = true;
	counting.Stop();
	ticker->Hide();
	pendingReward->Add(rewardData ? rewardData->GetRewards() : PendingRewards::List());
	GiveReward();
}

void BurstTimerBubbleItem::GiveReward() {
	// Once Deal reports that it is through, TakePlace finishes the bubble. Otherwise it stays, and
	// what still waits is saved for the next tap.
	if (pendingReward->Deal(1))
		return pendingReward->TakePlace();
	MyCell()->SaveData();
}
