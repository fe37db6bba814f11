// Runs the boosts: tells the lower floors through Boosts which are on, on every board, and shows them on the main
// screen. It looks at the clock every second, so a boost begins and ends also while the game is open, asleep, or its
// clock is changed.
//
//	BoosterEventManager::Instance()->PurchaseBoosterEvent(Boosts::FastBuild, TimeSpan::FromHours(2));
#pragma once

#include "events/boosts/BoosterEventData.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

#include <set>

class EventButton;

struct BooasterEventPurchaseData {
	bool isPurchasedEventRunning = false;
	DateTime endTime;
};
JSON_FIELDS(BooasterEventPurchaseData, isPurchasedEventRunning, endTime)

struct BoosterEventSaveData {
	std::map<int, BooasterEventPurchaseData> boosterEventsSaveData;
	// Those that the player has been told of.
	std::vector<int> lastRunningEventIds;
};
JSON_FIELDS(BoosterEventSaveData, boosterEventsSaveData, lastRunningEventIds)

class BoosterEventManager : public Manager<BoosterEventManager> {
public:
	// One began, ended, or lasts longer.
	Signal<> onChange;

	void OnCreate() override;
	void OnStart() override;

	// None if there is no such boost.
	const BoosterEventData* GetBoosterEvent(int eventID) const;
	// The player may have it: it is switched on, the tutorial is over and the level reached.
	bool IsOpen(const BoosterEventData& boost) const;
	// Not set if it doesn't run.
	DateTime GetEventEndTime(int eventID) const;
	// From now on. A boost that runs goes on for that much longer.
	void PurchaseBoosterEvent(int eventID, TimeSpan length);
	// By itself, once in each run of the game.
	void ShowInfoPopup(int eventID);

private:
	Routine Watch();
	void Update();
	void NoteNewOnes();
	void ShowButtons();

	struct Shown {
		Ref<EventButton> button;
		DateTime end;
	};

	std::vector<BoosterEventData> allBoosterEventData;
	Saved<BoosterEventSaveData> savedData{"BoosterEventSaveData", ofPlayer};
	std::set<int> showBoosterEventPopupIDs;
	std::map<int, Shown> buttons;
	std::map<int, DateTime> ends;
};
