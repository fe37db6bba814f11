/*
 * Holds the player's league and the tourneys that matter to the player now. Init takes over an
 * older record of the league, waits until tourneys are allowed, lets past ones be forgotten, and
 * then hands AddTourneys to the calendar and Count to the deeds. Count turns deeds into points for
 * whatever is running. At its end a tourney calls SetLeaugeForEndEvent, which applies the rule of
 * MoveOf.
 */
#include "events/tourney/LeaderBoardManager.h"

#include "events/core/EventCalendar.h"
#include "events/tourney/LeaderBoardMapDecoration.h"
#include "framework/GameMode.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/BaseView.h"

// The level before it is the last one without tourneys.
static constexpr int firstLevel = 7;
// Stands in the older record of the league once it was moved.
static constexpr int wasMoved = -1;

void LeaderBoardManager::OnCreate() {
	Manager::OnCreate();
	deeds = Object().AddComponent<EventDeeds>();
}

bool LeaderBoardManager::CanEventStart() {
	return GameMode::Current().IsTutorialPlayed() && DataManager::Level().Value() >= firstLevel;
}

Routine LeaderBoardManager::Init() {
	// The higher of both records wins, so nobody drops a league. The mark is set last: if the move
	// is cut short before it, doing it again leads to the same league.
	if (Saved<int> older{"leaderboardCurrentLeauge", ofPlayer}; *older != wasMoved) {
		SetLeauge(std::max(*older, PlayerCurruntLeauge()));
		older.Set(wasMoved);
	}
	if (!CanEventStart()) {
		deeds->Stop();
		co_await Until(CanEventStart);
	}
	decoration = LeaderBoardMapDecoration::Add(Object());
	for (const EventDates& dates : EventCalendar::Past("tourney"))
		LeaderBoardEvent::Forget(dates);
	EventCalendar::Follow(*this, [this] { AddTourneys(); });
	deeds->CountFor(this, &LeaderBoardManager::Count);
}

void LeaderBoardManager::AddTourneys() {
	std::vector<EventDates> joined = LeaderBoardEvent::Unpaid();
	// Results are paid before their windows open, and these still need the tourney.
	for (const LeaderBoardEvent* tourney : leaderboards)
		if (tourney->Progress().isLeaugeRewardGiven && !BaseView::IsQuiet())
			joined.push_back(tourney->dates);
	const std::vector<EventDates> scheduled = EventCalendar::WithEnded(LeaderBoardEvent::Scheduled(), joined);
	// Has to come before known is taken, since it works on the same list.
	EventCalendar::KeepPlanned(leaderboards, scheduled);
	const size_t known = leaderboards.size();
	for (const EventDates& dates : scheduled) {
		// Keeps a tourney from being added twice, as this method goes through the whole schedule
		// on each call.
		if (GetLeaderBoard(dates.eventID) || !LeaderBoardEvent::IsDue(dates))
			continue;
		SceneObject* object = Object().AddChild(std::to_string(dates.eventID));
		leaderboards.push_back(object->AddComponent<LeaderBoardEvent>(LeaderBoardDataAsset::Get().Kind(dates.kind), dates));
	}
	// Begins only after all have been added, so a tourney that starts or ends at once finds the
	// list complete.
	for (size_t i = known; i < leaderboards.size(); ++i)
		leaderboards[i]->Begin();
}

LeaderBoardEvent* LeaderBoardManager::GetLeaderBoard(int eventID) const {
	const auto found = std::ranges::find_if(leaderboards, [=](const LeaderBoardEvent* tourney) { return tourney->dates.eventID == eventID; });
	return found == leaderboards.end() ? nullptr : *found;
}

LeaderBoardEvent* LeaderBoardManager::GetCurrentRunningLeaderBoard() const {
	const auto found = std::ranges::find_if(leaderboards, &LeaderBoardEvent::IsRunning);
	return found == leaderboards.end() ? nullptr : *found;
}

bool LeaderBoardManager::IsRunning(const std::string& kind) const {
	return std::ranges::any_of(leaderboards, [&](const LeaderBoardEvent* tourney) { return tourney->dates.kind == kind && tourney->IsRunning(); });
}

void LeaderBoardManager::Count(const EventDeed& deed) {
	// One deed can count in several running tourneys, and each of its awards is added on its own.
	for (LeaderBoardEvent* tourney : leaderboards)
		if (tourney->IsRunning())
			for (const auto& [points, rule] : tourney->data.points.AwardsFor(deed))
				tourney->AddPoint(points, deed.position);
}

// ---- Leagues ----

LeaderBoardManager::Move LeaderBoardManager::MoveOf(int league, int place) {
	// Places count from 0: below the highest league 0 to 9 lead up, 10 to 19 stay and 20 on lead
	// down. In the highest, 0 to 9 stay and the rest go down.
	const bool isHighest = league >= TotalLeauge();
	if (place < 10)
		return isHighest ? Retained : Up;
	return place < 20 && !isHighest ? Retained : Down;
}

void LeaderBoardManager::SetLeauge(int number) {
	league.Change([=](LeaderServerBoardSaveData& record) {
		// The inner max keeps the upper bound from falling below 0, which clamp wouldn't allow.
		record.currentRank = std::clamp(number, 0, std::max(TotalLeauge(), 0));
		record.allTimeHighestLeauge = std::max(record.allTimeHighestLeauge, record.currentRank);
	});
	// There is no decoration yet when Init takes over the older record.
	if (decoration)
		decoration->SetLeaugeSprite(GetCurrentLeaderBoardConfig().icon);
}

void LeaderBoardManager::SetLeaugeForEndEvent(int place) {
	// Move counts down, retained, up from 0, so taking off Retained gives a step of -1, 0 or 1.
	// Place 25 in league 0 leads to -1, which SetLeauge raises to 0.
	SetLeauge(PlayerCurruntLeauge() + int(MoveOf(PlayerCurruntLeauge(), place)) - int(Retained));
}
