// The ad pass: a few tasks that renew every few hours. Each pays once, and opens the next.
#pragma once

#include "economy/adpass/AdPassTask.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"

#include <map>

class HudButton;

struct AdPassTaskDataConfig {
	// Task id -> its progress as text.
	std::map<int, std::string> slotData;
	DateTime endTime;
};
JSON_FIELDS(AdPassTaskDataConfig, slotData, endTime)

class AdPassManager : public Manager<AdPassManager> {
public:
	// Something in it changed.
	Signal<> onChange;

	void OnCreate() override;
	// Once the rules for ads have been read.
	void Init();

	bool IsAdPassAvailabel() const;
	const std::vector<AdPassTask>& CurrentTasks() const { return currentTasks; }
	// Those after the first open with the one before them.
	bool IsUnlocked(size_t index) const { return index == 0 || currentTasks[index - 1].IsFinishedTask(); }
	bool CanClaim(size_t index) const;
	TimeSpan TimeLeft() const;

	void DoTask(size_t index);
	// Pays the reward, from that place on the screen. False if there is none to claim.
	bool Claim(size_t index, Vec2 from);

private:
	void UpdateTask(int taskId);
	static void OnBought(const AdPassTaskConfig& task);
	// Whoever finished a task has earned its reward, claimed or not.
	void PayWhatWaits();
	void ResetAllTask();
	void SetTasks(const std::vector<int>& taskIds);
	Routine ShowTimer();
	static void GiveReward(const AdPassTaskConfig& task, Vec2 from);
	void SaveData();
	void UpdateButton();

	std::vector<AdPassTask> currentTasks;
	AdPassTaskDataConfig data;
	Routine timer;
	HudButton* button = nullptr;
};
