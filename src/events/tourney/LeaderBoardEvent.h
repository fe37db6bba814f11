// A tourney on the main board, from its start until its results are paid: ordinary work brings points, these lead along a small
// road of rewards, and whoever has enough of them stands in a list of places with others who play. At the end the place brings
// a reward and decides about the league.
//
//	if (!LeaderBoardEvent::IsDue(dates))
//		return;
//	auto* tourney = object.AddComponent<LeaderBoardEvent>(content, dates);
//	tourney->Begin();
//	tourney->AddPoint(15, cell->Position());
//
// Whatever is paid is marked and saved in the same frame.
#pragma once

#include "events/core/EventDates.h"
#include "events/tourney/LeaderBoardBotPlayer.h"
#include "framework/data/Saved.h"

class EventButton;

struct LeaderBoardRewardProgressData : RoadProgress {
	int eventId = 0, curruntRewardIndex = 1;
	// From 0 on.
	int curruntLeaderBoardRankIndex = 0;
	// The results were paid. If the clock was ahead, only the road goes on.
	bool isLeaugeRewardGiven = false;
	// The player has seen it begin.
	bool isEventStartForGAEvent = false;
	// By their place in the list of content.
	OrderedMap<int, LeaderBoardBotPlayer> leaderBoardPlayerData;
};
JSON_FIELDS(LeaderBoardRewardProgressData, eventId, curruntPoint, curruntRewardIndex, curruntLeaderBoardRankIndex, normalClaimIndex,
			isFirstTimeSetRewardRoad, isFirstTimeStart, isLeaugeRewardGiven, isEventStartForGAEvent, eventRewardConfigs,
			leaderBoardPlayerData)

// A line of the list of places.
struct LeaderBoardPlayer {
	std::string name, picture;
	int points = 0;
	bool isUser = false;
	// Only while a season runs.
	bool isSeasonalPassBuy = false;
};

class LeaderBoardEvent : public Component {
public:
	LeaderBoardEvent(const LeaderBoardData& data, const EventDates& dates);

	const LeaderBoardData& data;
	const EventDates dates;
	// Points or claims.
	Signal<> onChange;

	const LeaderBoardRewardProgressData& Progress() const { return *progress; }
	bool IsRunning() const { return dates.IsRunning(); }
	// Something is still to happen in it for this player.
	static bool IsDue(const EventDates& dates);
	// Running, announced, or over but not forgotten.
	static std::vector<EventDates> Scheduled();
	// The player stands in its list and wasn't paid yet. Also on a board where it can't be played.
	static bool IsOwing(int eventID);
	// That the player has taken part in and wasn't paid for, however long ago.
	static std::vector<EventDates> Unpaid();
	// Keeps of one that is long over and owes nothing only what was paid, and in the end not even that.
	static void Forget(const EventDates& dates);

	// Starts now or when its time comes, and ends when it is over.
	void Begin() { Live(); }
	// Nothing of it stays on the main screen.
	void Leave();
	void AddPoint(int points, Vec3 from);
	void ShowLeaderBoardRewardRoad();

	// The player has enough points to stand in the list.
	bool IsUserParticipants() const;
	// The best first. On equal points, the player stands before the others.
	std::vector<LeaderBoardPlayer> GetLeaderBoardPlayer() const;
	// Lets the others play on until now.
	void Update();
	// Everything on the road that was reached, from that point of the canvas.
	void GiveReward(Vec2 from);

private:
	static constexpr std::string_view placeEnd = "_leaderBoardRewardRoadData";
	static std::string PlaceOf(int eventID) { return fmt::format("{}{}", eventID, placeEnd); }
	// Looks at the clock again and again, which may also be set back.
	Routine Live();
	void Start();
	std::string ButtonName() const;
	bool AddButton();
	void End();
	void GiveResults();
	void PlayOthers(LeaderBoardRewardProgressData& record) const;
	template <class Edit> void Change(const Edit& edit);
	void ShowOnButton();
	void TellPlace() const;
	std::string ReportName() const;
	void Report(const std::string& what) const;
	// Before the new league holds.
	void ReportMove(int place) const;

	Saved<LeaderBoardRewardProgressData> progress;
	Ref<EventButton> button;
	// As the button shows them: those on their way haven't landed.
	int shownPoints = 0;
};
