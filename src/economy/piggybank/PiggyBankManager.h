// The piggy bank of the main board collects a gem for every five energy that is worked off. Full, it can be broken: the
// first time for nothing, later for a purchase, and if nobody does in time, it starts over. The record "PiggyBankConfig"
// switches it on and says how much it holds.
//
// What was broken is owed until it is paid out, however often the game ends in between.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"
#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class PiggyBankButton;
struct Deed;

struct PiggyBankRemoteData {
	bool isPiggyBankActive = false;
	// From here on it may be broken before it is full; 0 for not.
	int gemMilestoneCount = 0;
	int finalGemTargetCount = 0;
	std::string productId;
	int endTimeInSeconds = 0;
};
JSON_FIELDS(PiggyBankRemoteData, isPiggyBankActive, gemMilestoneCount, finalGemTargetCount, productId, endTimeInSeconds)

struct PiggyBankSaveData {
	// It was broken once.
	bool isTutorialComplete = false;
	int currentGemCount = 0;
	// When a full one starts over.
	DateTime endTime;
	bool isRewardCollected = false;
	// Broken; gems are owed until they are collected.
	bool isPurchased = false;
	// Of all that were broken until then. 0 where there was only one, which still holds them.
	int owedGems = 0;
};
JSON_FIELDS(PiggyBankSaveData, isTutorialComplete, currentGemCount, endTime, isRewardCollected, isPurchased, owedGems)

class PiggyBankManager : public Manager<PiggyBankManager> {
public:
	Signal<> onChange;

	int CurrentGemCount() const { return data->currentGemCount; }
	int Target() const;
	bool IsPiggyBankFull() const { return CurrentGemCount() >= Target(); }
	bool IsTutorialComplete() const { return data->isTutorialComplete; }
	bool HasReachedMilestone() const;
	// With so many gems it can be broken.
	int BreakableFrom() const;
	bool IsOwed() const { return data->isPurchased && !data->isRewardCollected; }
	int OwedGems() const;
	DateTime GetEndTime() const { return data->endTime; }
	const std::string& ProductId() const { return piggyBankRemoteData.productId; }

	// It is paid for, or free: the gems are owed from now on.
	void PuchaseSuccessfully();
	// Pays what is owed, once.
	void PiggyBankBreakSuccessfully();

	void OnCreate() override;
	void OnStart() override { Start(); }

private:
	// As soon as the player has grown into it.
	Routine Start();
	void OnDeed(const Deed& deed);
	void ResetPiggyBank();
	void Change(const std::function<void(PiggyBankSaveData&)>& edit);
	Routine Count();

	static inline bool isPiggyBankViewShow = false;
	static inline const RunEnd clear{[] { isPiggyBankViewShow = false; }};

	PiggyBankRemoteData piggyBankRemoteData;
	Saved<PiggyBankSaveData> data{"piggyBankData", ofPlayer};
	Routine counting;
};
