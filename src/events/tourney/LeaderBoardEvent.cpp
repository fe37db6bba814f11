/*
 * Runs one tourney for the player: collects points, lets simulated others play along, and pays the
 * road and the final place. Live watches the clock and calls Start and End, and AddPoint brings
 * points in between. Edits of a live tourney go through Change, which also renews the reward
 * index, lets the others catch up and then fires onChange. GiveResults pays and moves the league;
 * isLeaugeRewardGiven keeps that from happening twice and freezes the places. The static methods
 * find the saved record by the tourney's number, so they need no component.
 */
#include "events/tourney/LeaderBoardEvent.h"

#include "board/hud/PlayerProfileManager.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"
#include "events/core/EventButton.h"
#include "events/core/EventCalendar.h"
#include "events/core/Invitations.h"
#include "events/tourney/LeaderBoardLeaugeChangeView.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/tourney/LeaderBoardRewardPopup.h"
#include "events/tourney/LeaderBoardRewardRoadPopUp.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/Season.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// So many in a hundred hold the season's pass.
static constexpr size_t passHolders = 25;

LeaderBoardEvent::LeaderBoardEvent(const LeaderBoardData& data, const EventDates& dates)
	: data(data), dates(dates), progress(PlaceOf(dates.eventID), ofPlayer) {}

std::vector<EventDates> LeaderBoardEvent::Scheduled() {
	return EventCalendar::Scheduled("tourney", "LeaderboardEventManageConfig", "LeaderBoardEvent");
}

static bool HasEnteredList(const LeaderBoardRewardProgressData& progress) {
	return progress.curruntPoint >= LeaderBoardDataAsset::Get().requiredPointUnlockLeaderBoard;
}

// Also true while the tourney runs, as it doesn't look at the dates. Whoever pays has to check the
// end as well, as GiveResults does.
static bool HasResults(const LeaderBoardRewardProgressData& progress) {
	return !progress.isLeaugeRewardGiven && HasEnteredList(progress);
}

bool LeaderBoardEvent::IsOwing(int eventID) {
	return HasResults(*Saved<LeaderBoardRewardProgressData>(PlaceOf(eventID), ofPlayer));
}

std::vector<EventDates> LeaderBoardEvent::Unpaid() {
	std::vector<EventDates> unpaid;
	for (const auto& [name, saved] : DataManager::Instance()->GetSection("features").items()) {
		// The flag is read straight from the stored data, so paid tourneys drop out before IsOwing
		// opens their record.
		if (!name.ends_with(placeEnd) || Member<bool>(saved, "isLeaugeRewardGiven"))
			continue;
		// "12_leaderBoardRewardRoadData" gives 12, and a name without a number in front gives 0.
		const int id = int(IntegerFromText(name.substr(0, name.size() - placeEnd.size())).value_or(0));
		if (IsOwing(id))
			unpaid.push_back(EventCalendar::Find("tourney", id));
	}
	return unpaid;
}

void LeaderBoardEvent::Forget(const EventDates& dates) {
	Saved<LeaderBoardRewardProgressData> road(PlaceOf(dates.eventID), ofPlayer);
	// One that still owes its results keeps its whole record, however old, since place and reward
	// are worked out from it.
	if (!road.WasSaved() || HasResults(*road))
		return;
	if (dates.CanForget())
		road.Forget();
	else if (!road->eventRewardConfigs.empty())
		road.Change([](LeaderBoardRewardProgressData& record) {
			record.ForgetRoad();
			record.leaderBoardPlayerData.clear();
		});
}

// ---- Reports ----

static std::string CurrentLeague() {
	return LeaderBoardManager::Instance()->GetCurrentLeaderBoardConfig().name;
}

std::string LeaderBoardEvent::ReportName() const {
	return fmt::format("{}_{}", dates.eventID, dates.kind);
}

void LeaderBoardEvent::Report(const std::string& what) const {
	AnalyticsEventManager::LogEventOf(what, ReportName(), CurrentLeague());
}

void LeaderBoardEvent::ReportMove(int place) const {
	// In the order of Move, whose value is the index. MoveOf needs the league in which the place
	// was reached; after the move it could pick another name.
	static constexpr const char* moves[]{"Leaderboard_Leaugedown", "Leaderboard_Leaugeretained", "Leaderboard_Leaugeup"};
	const std::string league = CurrentLeague(), rank = std::to_string(place);
	AnalyticsEventManager::LogEvent(moves[LeaderBoardManager::MoveOf(LeaderBoardManager::Instance()->PlayerCurruntLeauge(), place)],
									{{ReportName(), league}, {league, rank}}, fmt::format("{}:{}:{}", ReportName(), league, rank));
}

// ---- From start to end ----

bool LeaderBoardEvent::IsDue(const EventDates& dates) {
	const Saved<LeaderBoardRewardProgressData> progress(PlaceOf(dates.eventID), ofPlayer);
	// The second condition covers both debts, the place and the rewards of the road, so a tourney
	// whose results were paid can still count through its road.
	return dates.IsThereFor(progress->curruntPoint > 0, HasResults(*progress) || progress->IsRewardRemainClaim());
}

Routine LeaderBoardEvent::Live() {
	bool isOn = false, hasEnded = false;
	for (;;) {
		// isOn lets Start run once per stretch of running time, and hasEnded does the same for
		// End. If the clock is set back after the end, both are false again, so Start runs anew
		// and the next end calls End once more.
		if (dates.IsRunning() && !std::exchange(isOn, true))
			Start();
		if (dates.HasEnded() && !hasEnded) {
			isOn = false;
			End();
		}
		hasEnded = dates.HasEnded();
		co_await Seconds(1);
	}
}

void LeaderBoardEvent::Start() {
	// Has to be read before Change sets the flag, or the button would never introduce itself and
	// the start wouldn't be reported.
	const bool isNew = !progress->isEventStartForGAEvent;
	Change([this](LeaderBoardRewardProgressData& record) {
		record.eventId = dates.eventID;
		// The road is drawn at random, so it is made once per record. A later Start must find the
		// same rewards instead of drawing others.
		if (!std::exchange(record.isFirstTimeSetRewardRoad, true))
			record.eventRewardConfigs = data.MakeRoad();
		record.isEventStartForGAEvent = true;
	});
	if (AddButton()) {
		button->onClick.Add(this, &LeaderBoardEvent::ShowLeaderBoardRewardRoad);
		button->CountTo(dates.endDate);
		isNew ? button->Introduce(data.eventName) : button->ShowNews(progress->IsRewardRemainClaim(), 5);
	}
	shownPoints = progress->curruntPoint;
	ShowOnButton();
	if (isNew)
		Report("LeaderboardEvent_Start");
}

std::string LeaderBoardEvent::ButtonName() const {
	return fmt::format("Tourney {}", dates.eventID);
}

bool LeaderBoardEvent::AddButton() {
	button = EventButton::Add(ButtonName(), 20, data.logo);
	return bool(button);
}

void LeaderBoardEvent::Leave() {
	if (button)
		button->Object().Destroy();
}

// The results of whoever has been away wait on the button.
void LeaderBoardEvent::End() {
	// With the results settled, only rewards of the road that were reached since then can be left.
	if (progress->isLeaugeRewardGiven) {
		// The clock was ahead then.
		GiveReward(BoardCamera::Main().canvasSize / 2);
		Leave();
	} else if (!IsUserParticipants()) {
		Leave();
		// Nothing is edited on this path, so Change doesn't fire the signal.
		onChange();
		if (dates.HasJustEnded())
			ToastMessageView::Tell("The tourney is over. Join in next time!");
	} else if (dates.HasJustEnded()) {
		GiveResults();
	} else {
		if (AddButton()) {
			button->onClick.Add(this, &LeaderBoardEvent::GiveResults);
			button->ShowNews(true, 0);
		}
		// Its road may have been open all night.
		Update();
		// Button and invitation both lead to GiveResults. Whichever comes second finds the results
		// paid and does nothing.
		Invitations::AddResult(ButtonName(), WhileAlive(this, [this] { GiveResults(); }));
	}
}

// The views only show what is the player's by then.
void LeaderBoardEvent::GiveResults() {
	// The clock may have been set right meanwhile.
	if (progress->isLeaugeRewardGiven || !dates.HasEnded())
		return;
	Leave();
	LeaderBoardManager& manager = *LeaderBoardManager::Instance();
	// Kept from before the move, as both windows tell about the league in which the place was
	// reached.
	const int league = manager.PlayerCurruntLeauge();
	std::vector<RewardConfig> rewards;
	// The order counts. The others play before the place is read, because Change would let them
	// play only after this edit, and not at all once the flag is set. The move is reported from
	// the old league, but the reward comes from the new one: place 4 in league 2, if that isn't
	// the highest, pays what league 3 has for place 4.
	Change([&](LeaderBoardRewardProgressData& record) {
		PlayOthers(record);
		const int place = record.curruntLeaderBoardRankIndex;
		ReportMove(place);
		manager.SetLeaugeForEndEvent(place);
		rewards = LeaderBoardDataAsset::Get().GetRankReward(manager.PlayerCurruntLeauge(), place).Draw();
		const std::vector<RewardConfig> left = record.ClaimAll();
		rewards.insert(rewards.end(), left.begin(), left.end());
		record.isLeaugeRewardGiven = true;
	});
	const int place = progress->curruntLeaderBoardRankIndex;
	// Comes after Change, which has marked the place as paid and the road as claimed, so another
	// call can't pay them again.
	EventReward::Give(rewards, {}, false);
	AnalyticsEventManager::LogEventOf("Leaderboard_Ended", ReportName(), std::to_string(place));
	AnalyticsEventManager::LogEvent("Leaderboard_Leaugeretained", {{"CurrentLeauge", CurrentLeague()}});

	if (auto* view = GameplayUIManager::GetView<LeaderBoardLeaugeChangeView>()) {
		view->ShowView(place, league);
		ShowLeaderBoardRewardRoad();
	}
	if (auto* view = GameplayUIManager::GetView<LeaderBoardRewardPopup>())
		view->ShowView(place, league, rewards);
}

// ---- The others ----

void LeaderBoardEvent::PlayOthers(LeaderBoardRewardProgressData& record) const {
	const LeaderBoardDataAsset& asset = LeaderBoardDataAsset::Get();
	auto& others = record.leaderBoardPlayerData;
	// Has to be asked before the loop fills the list.
	const bool isNew = others.empty();
	// A league strength of 1.5 and a pace of 2 give 3.
	const float strength = LeaderBoardManager::Instance()->GetCurrentLeaderBoardConfig().strength * data.pace;
	for (size_t i = 0; i < asset.players.size(); ++i) {
		// Somebody added to the content later joins a saved tourney here, but without a pass, as
		// these are handed out only with a new list.
		if (!others.contains(int(i)))
			others[int(i)] = LeaderBoardBotPlayer::New(others);
		others[int(i)].PlayUntil(TimeManager::Now(), dates.Runs(), asset.players[i], strength);
	}
	if (isNew) {
		std::vector<int> ids;
		for (const auto& [id, other] : others)
			ids.push_back(id);
		// Rounded down: 30 others give 31 * 25 / 100 = 7 holders, 3 give one, and 2 give none.
		for (const int id : Random::PickRandom(ids, (ids.size() + 1) * passHolders / 100))
			others[id].isSeasonalPassBuy = true;
	}
	// Only those with more points count: with 60 points against 80, 60 and 60, the place is 1.
	// GetLeaderBoardPlayer has to treat ties the same way.
	record.curruntLeaderBoardRankIndex =
			int(std::ranges::count_if(others, [&](const auto& other) { return other.second.lastPoint > record.curruntPoint; }));
}

std::vector<LeaderBoardPlayer> LeaderBoardEvent::GetLeaderBoardPlayer() const {
	// The player goes in first, and the stable sort below keeps that order on equal points. So the
	// saved place is also the player's index in this list, which TellPlace relies on.
	std::vector<LeaderBoardPlayer> all{{PlayerProfileManager::Username(), PlayerProfileManager::GetCurrentPictureConfig().GetSprite(),
										progress->curruntPoint, true, Season::isActive && Season::isPassHeld}};
	for (const auto& [id, other] : progress->leaderBoardPlayerData)
		all.push_back({other.Profile().name, other.Profile().picture, other.lastPoint, false, Season::isActive && other.isSeasonalPassBuy});
	std::ranges::stable_sort(all, std::greater(), &LeaderBoardPlayer::points);
	return all;
}

bool LeaderBoardEvent::IsUserParticipants() const {
	return HasEnteredList(*progress);
}

// The empty edit is enough, as Change itself lets the others play. It also fires onChange, so a
// listener that answered each signal with Update would go round in circles.
void LeaderBoardEvent::Update() {
	if (!progress->isLeaugeRewardGiven)
		Change([](LeaderBoardRewardProgressData&) {});
}

// The others play after the edit, so the place is counted against the new points. The signal comes
// last, when listeners can read the finished record.
template <class Edit> void LeaderBoardEvent::Change(const Edit& edit) {
	progress.Change([&](LeaderBoardRewardProgressData& record) {
		edit(record);
		record.curruntRewardIndex = record.GetCurrentIndex();
		if (!record.isLeaugeRewardGiven)
			PlayOthers(record);
	});
	onChange();
}

// ---- Points and rewards ----

void LeaderBoardEvent::AddPoint(int points, Vec3 from) {
	if (!IsRunning() || points <= 0)
		return;
	// Taken before Change, to tell afterwards what the new points have brought.
	const bool wasIn = IsUserParticipants(), wasFirst = progress->GetCurrentIndex() == 1;
	const int stage = progress->GetCurrentIndex(), place = progress->curruntLeaderBoardRankIndex;
	const bool wasComplete = progress->IsReachMaxLevel();
	Change([&](LeaderBoardRewardProgressData& record) {
		record.AddEventPoints(points);
		record.isFirstTimeStart |= HasEnteredList(record);
	});
	const bool hasEntered = !wasIn && IsUserParticipants();
	// The end of the road is asked for besides the index, in case the last stage leaves the index
	// as it was. wasComplete keeps further points from announcing it again.
	const bool hasReached = !wasComplete && (progress->GetCurrentIndex() != stage || progress->IsReachMaxLevel());
	if (hasEntered)
		Report("Leaderboard_Entered");
	// The road opens by itself only for points that came in during the first stage. Later rewards
	// just show on the button.
	if (wasFirst && (hasEntered || hasReached))
		After(Object(), 1, [this] { ShowLeaderBoardRewardRoad(); });
	if (!button)
		return;
	if (hasReached)
		button->ShowNews(true, 5);
	// A smaller number is a better place. Points that only now lead into the list don't count as
	// overtaking.
	if (wasIn && progress->curruntLeaderBoardRankIndex < place)
		TellPlace();
	// The record has the points already, while the button counts them as they land: with 45 shown
	// and 10 on their way, it stays at 45 until then.
	button->FlyPoints(from, points, WhileAlive(this, [this](int landed) {
		shownPoints += landed;
		ShowOnButton();
	}));
}

// On the way to the list: how far that is. Then the points with how far the next reward is, and the place.
void LeaderBoardEvent::ShowOnButton() {
	if (!button)
		return;
	const int needed = LeaderBoardDataAsset::Get().requiredPointUnlockLeaderBoard;
	if (shownPoints < needed)
		return button->SetPoints(shownPoints, needed);
	const int length = progress->StageLength();
	button->SetRank(progress->curruntLeaderBoardRankIndex);
	// 15 points into a stage of 30 fill half the bar. A length of 0 shows it full, which also
	// avoids dividing by zero.
	button->SetState(std::to_string(shownPoints), length > 0 ? float(progress->PointsInStage(shownPoints)) / float(length) : 1);
}

// With who is next, and how many points ahead.
void LeaderBoardEvent::TellPlace() const {
	// Needs the button, which AddPoint has checked by then. Place 4 reads "#5", and the one ahead
	// is at index 3 of the sorted list.
	const int place = progress->curruntLeaderBoardRankIndex;
	std::string text = fmt::format("#{}", place + 1);
	if (place > 0) {
		const LeaderBoardPlayer next = GetLeaderBoardPlayer()[size_t(place) - 1];
		text += fmt::format("  {} +{}{}", next.name, next.points - progress->curruntPoint, Constant::StarIcon);
	}
	button->Call(text);
}

void LeaderBoardEvent::GiveReward(Vec2 from) {
	std::vector<RewardConfig> rewards;
	// Claimed within Change before anything is given, so the same rewards can't be taken twice.
	// With nothing to claim, the record stays untouched.
	if (progress->IsRewardRemainClaim())
		Change([&](LeaderBoardRewardProgressData& record) { rewards = record.ClaimAll(); });
	EventReward::Give(rewards, from);
	if (button)
		button->ShowNews(false);
}

void LeaderBoardEvent::ShowLeaderBoardRewardRoad() {
	// Brings the others up to now before the window reads the places. Once the results are paid,
	// it changes nothing.
	Update();
	if (button && !progress->IsRewardRemainClaim())
		button->ShowNews(false);
	if (auto* view = GameplayUIManager::GetView<LeaderBoardRewardRoadPopUp>())
		view->Show(*this);
}
