#include "events/season/SeasonalEvent.h"

#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventManager.h"
#include "events/season/SeasonalEventRewardRoadPopUp.h"
#include "events/season/SeasonalPeaceUnlockView.h"
#include "framework/GameplayUIManager.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"

SeasonalEvent::Record SeasonalEvent::RecordOf(const EventDates& dates) {
	Record record(std::to_string(dates.eventID) + "_SeasonalEventrewardRoadData", besideBoard);
	if (SeasonalEventManager::Instance()->IsPassHeld(dates.eventID) && !record->isTicketBuy)
		record.Change([](auto& progress) { progress.isTicketBuy = true; });
	return record;
}

SeasonalEvent::SeasonalEvent(const SeasonalEventData& data, const EventDates& dates, const Record& record)
	: RoadEvent(data, dates, *record), data(data), record(record), isNew(!record->isFirstTimeSetRewardRoad) {}

void SeasonalEvent::Save(const RoadProgress& progress) {
	const bool isPassNew = progress.isTicketBuy && !record->isTicketBuy;
	record.Change([&](SeasonalEventRewardProgressData& saved) {
		static_cast<RoadProgress&>(saved) = progress;
		saved.eventId = std::to_string(dates.eventID);
	});
	if (isPassNew)
		SeasonalEventManager::Instance()->SavePass(dates.eventID);
}

RewardRoadView* SeasonalEvent::View() const {
	return GameplayUIManager::GetView<SeasonalEventRewardRoadPopUp>();
}

// ---- Pieces ----

void SeasonalEvent::OnBegin() {
	DiscoveryCollection& discovery = DataManager::Instance()->discovery;
	if (isNew) {
		// The same pieces may have been found in an earlier year.
		discovery.Forget(data.ItemId());
		SeasonalEventCell::CoverAnew();
	}
	discovery.onAddToDiscovery.Add(this, &SeasonalEvent::OnNewPeaceDiscover);
	CountPieces({});
}

void SeasonalEvent::OnOver() {
	DataManager::Instance()->discovery.onAddToDiscovery.RemoveAll(this);
}

void SeasonalEvent::OnNewPeaceDiscover(int itemId, int level, Vec3 position) {
	if (itemId != data.ItemId() || !IsRunning())
		return;
	const UnlockRewardsConfig reward = data.GetUnlockRewardConfig(level);
	reward.GiveReward();
	if (auto* view = GameplayUIManager::GetView<SeasonalPeaceUnlockView>())
		view->Show(itemId, level, reward);
	CountPieces(position);
}

// A stage is worth one point: the piece that opens it, with all below it found as well.
void SeasonalEvent::CountPieces(Vec3 position) {
	int found = 0;
	while (DataManager::Instance()->discovery.IsItemDiscovered(data.ItemId(), found))
		++found;
	AddPoints(found - Progress().curruntPoint, position);
}

// ---- Rewards beside the road ----

bool SeasonalEvent::HasReward() const {
	return RoadEvent::HasReward() || !record->isFreeChestClaim || (Progress().isTicketBuy && GetPremiumDailyFreeRewardCount() > 0);
}

int SeasonalEvent::GetPremiumDailyFreeRewardCount() const {
	const DateTime now = TimeManager::Now(), until = std::min(now, dates.endDate), next = record->nextFreeChest;
	if (!Progress().isTicketBuy || !next.IsSet())
		return std::max(data.defaultPremiumItemCount + int((until - dates.startDate).TotalDays()), 1);
	if (now <= next || next >= dates.endDate)
		return 0;
	return std::max(int((until - next).TotalDays() + (until - next > TimeSpan::FromDays(1))), 1);
}

DateTime SeasonalEvent::NextReset() const {
	const DateTime now = TimeManager::Now(), today = now.Date() + TimeSpan::FromHours(data.resetTime);
	return now > today ? today + TimeSpan::FromDays(1) : today;
}

std::vector<RewardConfig> SeasonalEvent::Claim(RoadProgress& road) {
	std::vector<RewardConfig> rewards = RoadEvent::Claim(road);
	const auto add = [&rewards](const std::string& text, int count) {
		const RewardConfigWithSize reward = RewardConfigWithSize::Parse(text).value_or(RewardConfigWithSize());
		const std::vector<RewardConfig> all = EventReward::Resolved(reward.rewardConfig, reward.size * count);
		rewards.insert(rewards.end(), all.begin(), all.end());
	};
	record.Change([&](SeasonalEventRewardProgressData& saved) {
		if (!std::exchange(saved.isFreeChestClaim, true))
			add(data.firstFreeReward, data.freeRewardSize);
		if (const int count = road.isTicketBuy ? GetPremiumDailyFreeRewardCount() : 0; count > 0) {
			add(data.dailyPremiumFreeReward, count);
			saved.nextFreeChest = NextReset();
		}
	});
	return rewards;
}
