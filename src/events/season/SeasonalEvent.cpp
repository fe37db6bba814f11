/*
 * Runs one season: pieces found on the board become points of the road, and claims pay out what
 * waits. The account, reached through SeasonalEventManager, knows the levels found and the pass;
 * the record holds the road, the claims and the pieces last seen. A find goes from
 * OnNewPeaceDiscover to the account, then through CountPieces to the points. OnBegin must look for
 * finished pieces before it remembers those that stand, since the second step overwrites what the
 * first compares with.
 */
#include "events/season/SeasonalEvent.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BaseCell.h"
#include "board/hud/TopbarView.h"
#include "board/items/BaseItem.h"
#include "engine/core/RunEnd.h"
#include "events/core/Invitations.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventManager.h"
#include "events/season/SeasonalEventPremiumPassBuyPopUp.h"
#include "events/season/SeasonalEventRewardRoadPopUp.h"
#include "events/season/SeasonalPeaceUnlockView.h"
#include "framework/GameplayUIManager.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"

static SeasonalEvent::Record RoadOf(const EventDates& dates) {
	return SeasonalEvent::Record(std::to_string(dates.eventID) + "_SeasonalEventrewardRoadData", besideBoard);
}

// True when no record is left. A saved one goes only if it owes nothing and its dates allow it;
// otherwise the event stays to be paid.
bool SeasonalEvent::IsForgotten(const EventDates& dates) {
	if (!dates.IsForgotten())
		return false;
	Record record = RoadOf(dates);
	if (record.WasSaved() && !record->IsOwing() && dates.CanForget())
		record.Forget();
	return !record.WasSaved();
}

SeasonalEvent::Record SeasonalEvent::RecordOf(const EventDates& dates) {
	Record record = RoadOf(dates);
	if (SeasonalEventManager::Instance()->IsPassHeld(dates.eventID) && !record->isTicketBuy)
		record.Change([](auto& progress) { progress.isTicketBuy = true; });
	const RewardRoadType road = MetaDataManager::IsMetaRewardLoad() ? RewardRoadType::WithMeta : RewardRoadType::WithNone;
	// A road that was already made is built anew if its type has changed, but not once the season
	// has ended, so its rewards then stay as they were.
	if (!dates.HasEnded() && record->rewardRoadType != road)
		record.Change([&](SeasonalEventRewardProgressData& progress) {
			progress.rewardRoadType = road;
			if (progress.isFirstTimeSetRewardRoad)
				progress.eventRewardConfigs = StageContent::MakeRoad(SeasonalEventData::Of(dates.kind).stages);
		});
	return record;
}

SeasonalEvent::SeasonalEvent(const SeasonalEventData& data, const EventDates& dates, const Record& record)
	: RoadEvent(data, dates, *record), data(data), record(record), isNew(!record->isFirstTimeSetRewardRoad) {}

void SeasonalEvent::Save(const RoadProgress& progress) {
	// Compared before the change, as afterwards both would agree and the account wouldn't hear of
	// the pass.
	const bool isPassNew = progress.isTicketBuy && !record->isTicketBuy;
	record.Change([&](SeasonalEventRewardProgressData& saved) {
		// Copies just the common part, so the free chest, the daily reward and the old pieces stay
		// as saved.
		static_cast<RoadProgress&>(saved) = progress;
		saved.eventId = std::to_string(dates.eventID);
	});
	if (isPassNew)
		SeasonalEventManager::Instance()->SavePass(dates.eventID);
}

RewardRoadView* SeasonalEvent::View() const {
	return GameplayUIManager::GetView<SeasonalEventRewardRoadPopUp>();
}

void SeasonalEvent::ShowPass() {
	if (auto* view = GameplayUIManager::GetView<SeasonalEventPremiumPassBuyPopUp>())
		view->Show(*this);
}

// ---- Pieces ----

void SeasonalEvent::OnBegin() {
	DataManager::Instance()->discovery.onSeen.Add(this, &SeasonalEvent::OnNewPeaceDiscover);
	SeasonalEventCell::GiveTo(dates.eventID, isNew);
	// In a new season the pieces already standing are left from before: they are remembered, not
	// counted as found. GiveTo has to read isNew before it is cleared here.
	if (!std::exchange(isNew, false))
		FindFinishedPieces();
	RememberPieces();
	// Where an old one stood, a new one may come.
	if (AreaManager* board = AreaManager::Instance())
		board->onItemRemove.Add(this, [this](int itemId, int, BaseCell*) {
			if (itemId == data.ItemId())
				After(Object(), 0, [this] { RememberPieces(); });
		});
	CountPieces({});
	OpenByItself();
}

// Once in each run of the game, and whenever the player comes home and something waits. First the player is greeted, and the
// level celebrated that brought the season.
Routine SeasonalEvent::OpenByItself() {
	static std::set<int> shown;
	static const RunEnd clear{[] { shown.clear(); }};
	do
		co_await Seconds(1);
	while (TopbarView::Instance() && TopbarView::Instance()->IsCelebrating());
	// The insert succeeds once for an event in each run; after that, only a waiting reward opens
	// the road.
	if (shown.insert(dates.eventID).second || HasReward())
		Invitations::Add("season", WhileAlive(this, [this] { OpenRoad(); }));
}

void SeasonalEvent::OnOver() {
	DataManager::Instance()->discovery.onSeen.RemoveAll(this);
}

void SeasonalEvent::OnNewPeaceDiscover(int itemId, int level, Vec3 position) {
	SeasonalEventManager& account = *SeasonalEventManager::Instance();
	if (itemId != data.ItemId() || !IsRunning() || account.IsPieceFound(dates.eventID, level))
		return;
	// Saved first, so that the same level isn't paid twice and CountPieces below already sees it.
	account.SavePiece(dates.eventID, level);
	const UnlockRewardsConfig reward = data.GetUnlockRewardConfig(level);
	reward.GiveReward();
	if (auto* view = GameplayUIManager::GetView<SeasonalPeaceUnlockView>())
		view->Show(itemId, level, reward);
	CountPieces(position);
}

// Builders may have finished them while the game was closed.
void SeasonalEvent::FindFinishedPieces() {
	// A copy from which matches are struck off one by one, so two pieces of a level need two old
	// ones. With old levels 0, 0, 2 and now 0, 2, 2 on the board, the second 2 is new.
	std::vector<int> old = record->oldPieces;
	for (const BaseItem* piece : PiecesOnBoard())
		if (const auto same = std::ranges::find(old, piece->level); same != old.end())
			old.erase(same);
		else
			OnNewPeaceDiscover(piece->itemID, piece->level, piece->MyCell()->Position());
}

void SeasonalEvent::RememberPieces() {
	std::vector<int> levels;
	for (const BaseItem* piece : PiecesOnBoard())
		levels.push_back(piece->level);
	if (levels != record->oldPieces)
		record.Change([&](SeasonalEventRewardProgressData& progress) { progress.oldPieces = levels; });
}

std::vector<const BaseItem*> SeasonalEvent::PiecesOnBoard() const {
	std::vector<const BaseItem*> pieces;
	if (const AreaManager* board = AreaManager::Instance())
		for (const BaseItem* item : board->GetAllItems())
			if (item->itemID == data.ItemId() && !item->MyCell()->IsBlock() && item->IsItemReadyToGiveAnySystem())
				pieces.push_back(item);
	return pieces;
}

// A stage is worth one point: the piece that opens it, with all below it found as well.
void SeasonalEvent::CountPieces(Vec3 position) {
	// Stops at the first gap: with levels 0, 1 and 3 found it gives 2, and finding level 2 then
	// brings it to 4. Just the difference to the road's points is passed on, which is 0 if nothing
	// new counts.
	int found = 0;
	while (SeasonalEventManager::Instance()->IsPieceFound(dates.eventID, found))
		++found;
	AddPoints(found - Progress().curruntPoint, position);
}

// ---- Rewards beside the road ----

bool SeasonalEvent::HasReward() const {
	// The pass is asked for here because the count is at least 1 without one.
	return RoadEvent::HasReward() || !record->isFreeChestClaim || (Progress().isTicketBuy && GetPremiumDailyFreeRewardCount() > 0);
}

int SeasonalEvent::GetPremiumDailyFreeRewardCount() const {
	const DateTime now = TimeManager::Now(), until = std::min(now, dates.endDate), next = record->nextFreeChest;
	// Before the first claim, whole days since the start are added to the default: with a default
	// of 3, 5 wait after 2.5 days. Without a pass, the same sum tells what it would bring.
	if (!Progress().isTicketBuy || !next.IsSet())
		return std::max(data.defaultPremiumItemCount + int((until - dates.startDate).TotalDays()), 1);
	if (now <= next || next >= dates.endDate)
		return 0;
	// A day that has begun counts as well: half a day after the reset gives 1, a day and a half
	// gives 2.
	return std::max(int((until - next).TotalDays() + (until - next > TimeSpan::FromDays(1))), 1);
}

DateTime SeasonalEvent::NextReset() const {
	// With resetTime 10, a claim at 9:00 leads to 10:00 today, one at 11:00 to 10:00 tomorrow.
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
	// These claims live in the record, not in road, so they are written here. The daily count must
	// be taken before nextFreeChest moves on, since it is worked out from it.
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
