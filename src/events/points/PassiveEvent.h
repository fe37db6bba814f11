// A points event on the main board: for a few days, ordinary work there fills its reward road.
#pragma once

#include "events/core/RoadEvent.h"

struct PassiveEventData;

struct EventRewardProgressData : RoadProgress {
	int eventId = 0;
};
JSON_FIELDS(EventRewardProgressData, eventId, ROAD_PROGRESS_FIELDS)

class PassiveEvent : public RoadEvent {
public:
	PassiveEvent(const PassiveEventData& content, const EventDates& dates, const RoadProgress& progress);

	const PassiveEventData& data;

private:
	void Save(const RoadProgress& progress) override;
	RewardRoadView* View() const override;
	std::string ReportName() const override { return "PassiveEvent"; }
	int ReportedStage(int index) const override { return index + 1; }
	const char* PassFlag() const override { return "IsPassiveEventTicketBuyWithIAP"; }
	void OnBegin() override;
	void OnEnd() override;
	void OnStage(int index) override;
	void OnOver() override;
};
