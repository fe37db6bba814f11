/*
 * Connects the common road event to what belongs to points events. Progress is saved through the
 * manager under the event's ID, and the hooks update the pickups on the board, tell listeners of
 * start and end, and run the event's store offer.
 */
#include "events/points/PassiveEvent.h"

#include "economy/offers/IAPOfferManager.h"
#include "events/points/EventPointObjectHelper.h"
#include "events/points/PassiveEventData.h"
#include "events/points/PassiveEventManager.h"
#include "events/points/PasiveEventInfo.h"
#include "events/points/RushEventPopUp.h"
#include "framework/GameplayUIManager.h"

PassiveEvent::PassiveEvent(const PassiveEventData& content, const EventDates& dates, const RoadProgress& progress)
	: RoadEvent(content, dates, progress), data(content) {}

void PassiveEvent::Save(const RoadProgress& progress) {
	PassiveEventManager::Instance()->SaveData(dates.eventID, progress);
}

RewardRoadView* PassiveEvent::View() const {
	return GameplayUIManager::GetView<RushEventPopUp>();
}

void PassiveEvent::OnEnd() {
	EventPointObjectHelper::Instance()->ShowRunning();
	// What is said there isn't true any more, and the road waits behind it.
	GameplayUIManager::HideView<PasiveEventInfo>();
}

void PassiveEvent::OnBegin() {
	EventPointObjectHelper::Instance()->ShowRunning();
	PassiveEventManager::Instance()->onPassiveEventStart(dates.kind, dates.eventID);
}

void PassiveEvent::OnStage(int index) {
	// Only the first stage starts the offer, and an ID of 0 means there is none.
	if (index == 1 && data.IapOfferID)
		IAPOfferManager::Instance()->ShowPassiveEventIAPOffer(data.IapOfferID, dates.endDate, true);
}

void PassiveEvent::OnOver() {
	EventPointObjectHelper::Instance()->ShowRunning();
	// A completed road can end the event before endDate, the date the offer was given, so the
	// offer has to be stopped here.
	if (data.IapOfferID)
		IAPOfferManager::Instance()->StopIAPOffer(data.IapOfferID);
	PassiveEventManager::Instance()->onPassiveEventEnd(dates.kind, dates.eventID);
}
