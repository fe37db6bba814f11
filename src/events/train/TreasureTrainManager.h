// The treasure train: as long as a points event runs, a train stands at the station whose wagons are opened one after
// the other. Each event brings a new one.
//
// What is in a wagon is drawn once, when the train comes in, and saved with it. A wagon is checked, marked, paid and
// saved in one step, whoever opens it: a press, the end of an ad, or the store at a later start.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/RunEnd.h"
#include "events/train/TreasureTrainData.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class EventButton;
struct EventDates;

struct TreasureTrainBoxSaveDataConfig {
	bool isUseSlot = false;
	std::vector<RewardConfig> rewards;
};
JSON_FIELDS(TreasureTrainBoxSaveDataConfig, isUseSlot, rewards)

struct TreasureTrainSaveDataConfig {
	// -1 is none.
	int eventId = -1, trainId = -1;
	OrderedMap<int, TreasureTrainBoxSaveDataConfig> data;
	DateTime endTime;
};
JSON_FIELDS(TreasureTrainSaveDataConfig, eventId, trainId, data, endTime)

class TreasureTrainManager : public Manager<TreasureTrainManager> {
public:
	// A wagon was opened.
	Signal<int> onClaim;

	void OnCreate() override;

	const TreasureTrainSaveDataConfig& Record() const { return *record; }
	// Of the train that stands here; empty without one.
	const TreasureTrain& CurrentTrain() const;
	// The first wagon that is still closed; 0 if none is.
	int GetCurrentBoxIndex() const;
	bool IsAllRewardClaim() const;
	bool IsCurrentTrainSlotUse(int id) const;
	// The player has seen it come in.
	bool IsFirstTimeStartTrain() const { return *hasArrived == 1; }
	void SetArrived() { hasArrived.Set(1); }

	// The player wants the next wagon: gives it, or shows the ad or the store first.
	void Claim(int id);
	void Open();
	// Brings the train anew. For developers.
	void Restart();

private:
	void ResetData();
	// At the start of the board, and of an event while it is open.
	void Init();
	void StartTrain(const EventDates& event);
	Routine OpenByItself();
	void Leave();
	void UseSlot(int eventId, int id);
	void OnBought(const std::string& productId);
	void Give(const std::vector<RewardConfig>& rewards);

	Saved<TreasureTrainSaveDataConfig> record{"TreasureTrainData", ofPlayer};
	// The one before: if the clock was wrong, it comes again, and what it gave isn't given twice.
	Saved<TreasureTrainSaveDataConfig> before{"TreasureTrainBefore", ofPlayer};
	Saved<int> hasArrived{"IsFirstTimeStartTrain", ofPlayer};
	Ref<EventButton> button;
	bool isHere = false;
	static inline bool isShowPopupFirstTime = false;
	static inline const RunEnd forget{[] { isShowPopupFirstTime = false; }};
};
