/*
 * Adapts the common reward road to a season by putting an extra stop in front of the stages. Stops
 * builds it with the free chest on one side and the daily reward of the pass on the other, and
 * OnPress handles presses on it, while stages go on to RewardRoadView. CountDown refreshes the
 * stops each second while a wait is shown.
 */
#include "events/season/SeasonalEventRewardRoadPopUp.h"

#include "board/items/ResourceManager.h"
#include "events/core/RewardRoad.h"
#include "events/season/SeasonalEvent.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventInfoPopUp.h"
#include "framework/Extension.h"
#include "framework/TimeManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"

// Only valid while Event() is set, which callers that may run without one check first.
SeasonalEvent& SeasonalEventRewardRoadPopUp::Season() const {
	return static_cast<SeasonalEvent&>(*Event());
}

void SeasonalEventRewardRoadPopUp::OnShowButtonClick() {
	SeasonalEventInfoPopUp::ShowSeason();
}

void SeasonalEventRewardRoadPopUp::OnShowStart() {
	RewardRoadView::OnShowStart();
	counting.Stop();
	counting = CountDown();
	// Without an event there are neither dates nor a focus to read. Below, insert reports true
	// only for an id that is new to the set, so a season has its first sight once in this view's
	// life.
	if (!Event())
		return;
	// At first sight it glides from the great prize at its end.
	if (shownSeasons.insert(Event()->dates.eventID).second)
		road->SetPosition(1);
	else
		road->ShowPlace(Focus());
}

// The beginning has what doesn't depend on pieces.
float SeasonalEventRewardRoadPopUp::Focus() const {
	// Rewards of stages that wait to be claimed go before the daily one; then the base chooses the
	// place.
	const SeasonalEvent& season = Season();
	const bool isDailyReady = season.Progress().isTicketBuy && season.GetPremiumDailyFreeRewardCount() > 0;
	return isDailyReady && !season.Progress().IsRewardRemainClaim() ? 1 : RewardRoadView::Focus();
}

// Until the daily reward comes back.
Routine SeasonalEventRewardRoadPopUp::CountDown() {
	while (Event()) {
		// The event may be gone after the wait, so it is tested again before Season() is used.
		co_await Seconds(1);
		if (Event() && Season().Progress().isTicketBuy && Season().NextFreeChest().IsSet())
			road->SetStops(Stops());
	}
}

std::vector<RoadStop> SeasonalEventRewardRoadPopUp::Stops() const {
	const SeasonalEvent& season = Season();
	std::vector<RoadStop> stops = RewardRoadView::Stops();
	// Done before the extra stop is inserted, while index and item level still agree. Afterwards
	// level 0 stands at stop 1, which is why firstStage is 1.
	for (size_t i = 0; i < stops.size(); ++i)
		stops[i] = {"", stops[i].isReached, stops[i].normal, stops[i].ofPass, ResourceManager::Instance()->GetItemRender(season.data.ItemId(), int(i))};

	const auto prize = [](const std::string& reward, int count, bool canClaim, bool isClaimed) {
		const RewardConfigWithSize one = RewardConfigWithSize::Parse(reward).value_or(RewardConfigWithSize());
		const RewardConfig resolved = EventReward::Resolved(one.rewardConfig);
		return RoadPrize{resolved.GetRewardSprite(), EventReward::CountText(resolved, one.size * count),
						 canClaim ? RoadPrize::Claimable : isClaimed ? RoadPrize::Claimed : RoadPrize::Ahead};
	};
	const bool hasPass = season.Progress().isTicketBuy;
	const int daily = season.GetPremiumDailyFreeRewardCount();
	// The pass's prize is never marked as claimed, because it comes back. With none waiting, max
	// still shows the size of one portion; with 2 waiting, a size of 5 shows as 10.
	RoadStop first{"", true,
				   prize(season.data.firstFreeReward, season.data.freeRewardSize, !season.IsFreeChestClaimed(), season.IsFreeChestClaimed()),
				   prize(season.data.dailyPremiumFreeReward, std::max(daily, 1), hasPass && daily > 0, false), season.data.logo};
	first.ofPass->needsPass = !hasPass;
	// With the pass and nothing to take, the time left replaces the count.
	if (hasPass && daily == 0)
		first.ofPass->count = Extension::FormateTimeSpan(season.NextFreeChest() - TimeManager::Now());
	stops.insert(stops.begin(), std::move(first));
	return stops;
}

void SeasonalEventRewardRoadPopUp::ShowProgress() {
	const SeasonalEventCell* land = SeasonalEventCell::Next();
	star->SetPicture("lucky clover");
	star->Object().SetActive(land);
	fillBar->Object().SetActive(land);
	if (!land)
		return;
	// Both are cast, as whole numbers would give 0 until the land is done: 7 of 20 is 0.35.
	fillBar->SetValue(float(land->Done()) / float(land->Target()));
	fillBarText->SetText(fmt::format("{}/{}", land->Done(), land->Target()));
}

void SeasonalEventRewardRoadPopUp::OnPress(int stop, bool isOfPass) {
	if (!Event())
		return;
	const SeasonalEvent& season = Season();
	// The pass is offered to whoever takes the first gift of the season.
	const bool isFirstClaim = !season.IsFreeChestClaimed();
	if (stop >= firstStage)
		RewardRoadView::OnPress(stop, isOfPass);
	else if (isOfPass ? season.Progress().isTicketBuy && season.GetPremiumDailyFreeRewardCount() > 0 : isFirstClaim)
		TakeAll(stop, isOfPass);
	else if (isOfPass && !season.Progress().isTicketBuy)
		return OfferPass();
	else
		ToastMessageView::Tell(isOfPass ? "Come back tomorrow" : "You have this already");
	// isFirstClaim was read before the press was handled, so this holds only for the press that
	// took the free chest.
	if (isFirstClaim && season.IsFreeChestClaimed() && season.IsRunning())
		OfferPass();
}

void SeasonalEventRewardRoadPopUp::TellMissing(const EventRewardConfig& stage) const {
	if (Event()->Progress().IsReached(stage))
		return ToastMessageView::Tell("You have this already");
	// Stages count from 1 and item levels from 0: stage 5 asks for the piece of level 4.
	const std::string name = ResourceManager::Instance()->GetItemName(Season().data.ItemId(), stage.index - 1);
	ToastMessageView::Tell("Make this first: {0}", {Localized::Translate(name)});
}
