// An island event on the board that is open, the island or home: its road with all that belongs to it, and its end. Whoever is
// on the island then has five more minutes there after the last payment, and is brought home. At home, a friend invites to that
// last visit; whoever stays gets everything there. Then the event is gone for good, also if the game was closed meanwhile.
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
	bool HasReward() const override;
	const char* PassTitle() const override { return "Event Pass"; }
	void LoadActiveEventScene() const;
	void OnQuestComplete();
	// The gift for all quests was earned or taken.
	void SaveGift() {
		Change([](RoadProgress&) {});
	}

protected:
	void Save(const RoadProgress& progress) override;
	RewardRoadView* View() const override;
	std::string ReportName() const override { return "ActiveEvent"; }
	const char* PassFlag() const override { return "IsActiveEventTicketBuyWithIAP"; }
	void ReportStart() const override {}
	void ReportPass(const std::string& way) const override;
	void OnBegin() override;
	void OnOver() override;
	void ShowEnd() override;
	std::vector<RewardConfig> Claim(RoadProgress& road) override;

private:
	bool HasGiftAtHome() const;
	void StartLastTimer();
	Routine CountDown();
	void ReportSpending() const;

	bool isEventComplete, hasQuestGift, isQuestGiftPaid;
	// Of the last minutes; not set before them.
	DateTime completlyEndTime;
	Routine leaving;
};
