/*
 * Takes one island event through its start, its end and its last payment, with separate paths for
 * a player on the island and one at home. On the island the end begins a countdown; at home it
 * leads to a farewell or straight to payment. Three flags on completion and the quest gift are
 * kept in the object and written by Save next to the road's progress. StartLastTimer sets
 * completlyEndTime, and the button, the popup, the closing step and CountDown all work from that
 * one time.
 */
#include "island/events/ActiveEvent.h"

#include "board/travel/Travel.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "events/core/EventButton.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/views/ToastMessageView.h"
#include "island/events/ActiveEventAnalyticEventHelper.h"
#include "island/events/ActiveEventData.h"
#include "island/events/ActiveEventOverPopUp.h"
#include "island/events/ActiveEventRemoteAssetData.h"
#include "island/events/ActiveEventRewardRoadPopUp.h"
#include "island/events/EventCompletedPopUp.h"
#include "island/events/EventOverTimerPopUp.h"
#include "island/quests/ActiveEventOfferView.h"
#include "progression/quests/QuestManager.h"

// CountDown starts from 5 * 60 = 300 seconds, so the moments it announces have to lie below that.
static constexpr int lastMinutes = 5;

static bool IsOnIsland() {
	return GameMode::Current().kind == GameMode::Island;
}

ActiveEvent::ActiveEvent(const ActiveEventRemoteAssetData& island, const ActiveEventRewardProgressData& saved)
	: RoadEvent(ActiveEventData::Of(island), island.dates, saved), eventID(island.DataSaveKey()), sceneName(island.sceneName),
	  data(ActiveEventData::Of(island)), isEventComplete(saved.isEventComplete), hasQuestGift(saved.hasQuestGift),
	  isQuestGiftPaid(saved.isQuestGiftPaid) {}

void ActiveEvent::Save(const RoadProgress& progress) {
	ActiveEventRewardProgressData record;
	// Copies the road's part alone; the fields that an island adds are filled in one by one below.
	static_cast<RoadProgress&>(record) = progress;
	record.eventId = eventID;
	// What was settled at home leaves nothing to go back for.
	isEventComplete = progress.isEventOver && (isEventComplete || !IsOnIsland());
	record.isEventComplete = isEventComplete;
	// Away from the island the offer view is not asked, so a gift earned there stays noted until
	// Claim takes it.
	if (IsOnIsland())
		hasQuestGift = ActiveEventOfferView::CanClaim();
	record.hasQuestGift = hasQuestGift;
	record.isQuestGiftPaid = isQuestGiftPaid;
	// Who has completed a stage may come back after the end.
	record.isFirstTimeStart = progress.curruntIndex > 1 || progress.IsReachMaxLevel();
	record.Save();
}

RewardRoadView* ActiveEvent::View() const {
	return GameplayUIManager::GetView<ActiveEventRewardRoadPopUp>();
}

void ActiveEvent::ReportPass(const std::string&) const {
	Report("IAP", "Golden ticket");
}

void ActiveEvent::LoadActiveEventScene() const {
	Travel::To(sceneName);
}

void ActiveEvent::Begin() {
	if (!IsOver())
		RoadEvent::Begin();
	else if (IsOnIsland())
		StartLastTimer();
	else
		PayAll({});
}

// ---- The end ----

bool ActiveEvent::IsDone() const {
	// At home there is no quest manager to ask, so there the end date alone decides.
	const QuestManager* quests = IsOnIsland() ? QuestManager::Instance() : nullptr;
	return dates.HasEnded() || (Progress().IsReachMaxLevel() && quests && quests->IsAllQuestComplete());
}

void ActiveEvent::OnQuestComplete() {
	SaveGift();
	// Finishing the last quest can end the event before its date, but not a second time once the
	// road is marked as over.
	if (!Progress().isEventOver && IsDone())
		OpenRoad();
}

// For the hand that points there.
void ActiveEvent::OnBegin() {
	// The clock was put right in the last minutes.
	if (std::exchange(completlyEndTime, {}).IsSet()) {
		// Otherwise the old closing step would still swap the popups at the time that no longer
		// holds.
		leaving.Stop();
		GameplayUIManager::HideView<EventOverTimerPopUp>();
	}
	if (IsOnIsland())
		SaveGift();
	if (SceneObject* button = Hud::Place(ButtonName()))
		Hud::SetPlace("island road", *button);
}

void ActiveEvent::ShowEnd() {
	auto* farewell = IsOnIsland() ? nullptr : GameplayUIManager::GetView<ActiveEventOverPopUp>();
	const bool canVisit = ActiveEventRewardProgressData::Load(eventID).IsAddToCurrentEventData(dates);
	// The farewell offers a trip to the island, so without that popup, or when the saved progress
	// does not fit these dates, the road opens directly.
	if (!farewell || !canVisit)
		return OpenRoad();
	// Who has just seen it end looks at the road. All others are paid at once.
	farewell->Show(content, WhileAlive(this, [this] { LoadActiveEventScene(); }), WhileAlive(this, [this] {
		if (dates.HasEnded() && !dates.HasJustEnded() && !Progress().isEventOver)
			PayAll(BoardCamera::Main().canvasSize / 2);
	}));
	if (dates.HasJustEnded())
		OpenRoad();
}

bool ActiveEvent::HasGiftAtHome() const {
	// On the island the gift goes through ActiveEventOfferView instead, so it is not counted here
	// as well.
	return hasQuestGift && !IsOnIsland() && dates.HasEnded();
}

bool ActiveEvent::HasReward() const {
	return RoadEvent::HasReward() || HasGiftAtHome();
}

std::vector<RewardConfig> ActiveEvent::Claim(RoadProgress& road) {
	std::vector<RewardConfig> rewards = RoadEvent::Claim(road);
	if (HasGiftAtHome()) {
		// Cleared as the gift is handed over, so that a second claim does not add it again.
		hasQuestGift = false;
		isQuestGiftPaid = true;
		const std::vector<RewardConfig> gift = ActiveEventOfferDataConfig::All(data.offer.freeReward);
		rewards.insert(rewards.end(), gift.begin(), gift.end());
	}
	return rewards;
}

void ActiveEvent::OnOver() {
	if (IsOnIsland())
		StartLastTimer();
	ReportSpending();
}

void ActiveEvent::StartLastTimer() {
	// Both Begin and OnOver lead here; a second call must not start the five minutes afresh.
	if (completlyEndTime.IsSet())
		return;
	// Has to come before the change: on the island, Save keeps this flag but does not set it by
	// itself.
	isEventComplete = true;
	Change([](RoadProgress&) {});
	completlyEndTime = Clock::Now() + TimeSpan::FromMinutes(lastMinutes);
	const auto showTime = [this] {
		if (auto* view = GameplayUIManager::GetView<EventOverTimerPopUp>())
			view->Show(completlyEndTime);
	};
	if (EventButton* button = AddButton()) {
		button->CountTo(completlyEndTime);
		button->onClick.Add(this, showTime);
	}
	// Nothing that was earned stays behind.
	ActiveEventOfferView::ClaimGift(BoardCamera::Main().canvasSize / 2);
	showTime();
	leaving = Period::At(*this, completlyEndTime, [] {
		GameplayUIManager::HideView<EventOverTimerPopUp>();
		GameplayUIManager::ShowView<EventCompletedPopUp>();
	});
	CountDown();
}

Routine ActiveEvent::CountDown() {
	static constexpr std::array told{240, 180, 120, 60, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1};
	int before = lastMinutes * 60;
	while (before > 0) {
		// Rounded up, so 59.2 seconds left count as 60, and zero is reached when the time is
		// really up.
		const int left = std::max(0, int(std::ceil((completlyEndTime - Clock::Now()).TotalSeconds())));
		ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>();
		// Four looks a second see the same number repeatedly; comparing with the one before shows
		// it once. A number that is jumped over, say from 61 to 59, is not announced.
		if (left < before && toasts && std::ranges::count(told, left) > 0)
			toasts->Show(ToastMessageConstant::totalRemainTime + Extension::FormateTimeSpanForDaysInTwoDigit(TimeSpan::FromSeconds(left)), 1, false);
		before = left;
		co_await Seconds(0.25f);
	}
}

void ActiveEvent::ReportSpending() const {
	Report("RewardRoad", "End");
	// Reads the totals by the event's id and then erases them, so it belongs at the very end.
	ActiveEventAnalyticEventHelper::ReportTotal(eventID, content.eventName);
}
