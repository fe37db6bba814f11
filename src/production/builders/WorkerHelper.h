// The builders of the main board. Every job that takes time books one for its item and gives it back at the end; while all
// are busy, no new job can start. Which items work isn't saved: each one books its builder again when it is loaded.
//
//	WorkerHelper::Work(*this, [this] { StartRemoval(); });
#pragma once

#include "board/items/BaseItem.h"
#include "engine/core/Signal.h"
#include "engine/core/Routine.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"
#include "production/builders/ExtraWorkerDataConfig.h"

class Builder;
class InstantWorker;

class WorkerHelper : public Manager<WorkerHelper> {
public:
	int defaultWorkerCount = 2;
	// Of the player, for buying more builders.
	int extraWorkerUnlockLevel = 6;

	// How many are free, whenever that changes, and when the board is loaded.
	Signal<int> onValueChange;
	// Once a second, how long the bought builders stay; at last, zero.
	Signal<TimeSpan> onExtraWorkerTimerChange;
	// More builders could be bought, and the player may need some.
	Signal<> onShowRedIcon;

	void OnCreate() override;
	void OnStart() override;

	// For what stands on any board: where there are no builders, the work begins at once.
	static void Work(BaseItem& item, const std::function<void()>& action) {
		Instance() ? Instance()->UseWorker(item, action) : action();
	}
	static void Release(BaseItem& item, bool isGivenUp = false) {
		if (Instance())
			Instance()->FreeWorker(item, isGivenUp);
	}
	// The action runs at once if a builder is free. Otherwise the player is told who works where and until when, and led to
	// the one who is done first. Nothing happens if
	// somebody works there already.
	void UseWorker(BaseItem& item, const std::function<void()>& action);
	// For a job that went on while the game was closed.
	void ResumeWorker(BaseItem& item);
	// Given up: the job was not done, and doesn't count.
	void FreeWorker(BaseItem& item, bool isGivenUp = false);

	int GetWorkerCount() const { return defaultWorkerCount + (IsExtraWorkerBuy() ? std::max(0, extra->extraAddBuilderCount) : 0); }
	int AvailableWorker() const { return std::max(0, GetWorkerCount() - int(bookings.size())); }
	// In the order in which they were booked.
	std::vector<BaseItem*> WorkerUseItem() const;

	// ---- Instant builders: those on open cells ----

	std::vector<InstantWorker*> InstantWorkers() const;
	int InstantWorkerCount() const { return int(InstantWorkers().size()); }
	// None if there is none.
	InstantWorker* GetInstantWorkerWithLeastTime() const;

	// ---- More builders, for money ----

	bool IsExtraWorkerBuy() const;
	bool IsExtraWorkerUnlock() const;
	// Whether they are on sale at this moment.
	bool CanBuyExtraWorker() const;
	static std::vector<ExtraWorkerSlotDataConfig> ExtraWorkerSlots();
	// Also when the board has been left meanwhile.
	static void ExtraWorkerBuySuccess(const ExtraWorkerSlotDataConfig& slot);

private:
	struct Booking {
		Ref<BaseItem> item;
		Ref<Builder> builder;

		// It was merged or removed while someone worked on it.
		bool IsItemGone() const;
	};

	// What a player sees who asks for a builder while all are busy.
	void ShowBusyWorker();
	void ShowRedIcon();
	Routine CountExtraWorkerTime();

	std::vector<Booking> bookings;
	// More than content gives, until their time is over. It stays saved: the clock may have been ahead.
	Saved<ExtraWorkerDataConfig> extra{"extraWorkerData", ofPlayer};
	Routine extraWorkerTimer;
	bool isShowRedIcon = false;
};
