// An island event on the board that is open, the island or home: its road with all that belongs to it, and its end. After the
// last payment the island stays open for five minutes more. Then the player is brought home, and the event is gone for good,
// also if the game was closed meanwhile.
#pragma once

#include "events/core/RoadEvent.h"
#include "island/events/ActiveEventRewardProgressData.h"

struct ActiveEventData;
struct ActiveEventRemoteAssetData;

class ActiveEvent : public RoadEvent {
public:
	ActiveEvent(const ActiveEventRemoteAssetData& island, const ActiveEventRewardProgressData& saved);

	// The event's id everywhere.
	const std::string eventID;
	const std::string sceneName;
	const ActiveEventData& data;

	void Begin() override;
	// Also before the end, for whoever has the whole road and has done all quests.
	bool IsDone() const override;
	const char* PassTitle() const override { return "Event Pass"; }
	void LoadActiveEventScene() const;
	void OnQuestComplete();

protected:
	void Save(const RoadProgress& progress) override;
	RewardRoadView* View() const override;
	std::string ReportName() const override { return "ActiveEvent"; }
	const char* PassFlag() const override { return "IsActiveEventTicketBuyWithIAP"; }
	void ReportStart() const override {}
	void ReportPass(const std::string& way) const override;
	void OnBegin() override;
	void OnEnd() override;
	void OnOver() override;

private:
	// What the button leads to when there is nothing left to win.
	void AddOverButton();
	void ShowOver() const;
	void StartLastTimer();
	Routine CountDown();
	void EndEventCompletly();
	void ReportSpending() const;

	bool isEventComplete;
	// Of the last minutes; not set before them.
	DateTime completlyEndTime;
};
