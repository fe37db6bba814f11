// The builders of the main board. Every job that takes time books one for its item and gives it back at the end; while all
// are busy, no new job can start. Which items work isn't saved: each one books its builder again when it is loaded.
//
//	WorkerHelper::Instance()->UseWorker(*this, [this] { StartRemoval(); });
#pragma once

#include "board/items/BaseItem.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"

class Builder;

class WorkerHelper : public Manager<WorkerHelper> {
public:
	int defaultWorkerCount = 2;

	// How many are free, whenever one was taken or came back, and when the board is loaded.
	Signal<int> onValueChange;

	void OnStart() override;

	// The action runs at once if a builder is free. Otherwise the player is told, and shown one who works.
	void UseWorker(BaseItem& item, const std::function<void()>& action);
	// For a job that went on while the game was closed.
	void ResumeWorker(BaseItem& item);
	// Given up: the job was not done, and doesn't count.
	void FreeWorker(BaseItem& item, bool isGivenUp = false);
	bool WokerInUse(const BaseItem& item) const;

	int GetWorkerCount() const { return defaultWorkerCount; }
	int AvailableWorker() const { return std::max(0, GetWorkerCount() - int(bookings.size())); }
	// In the order in which they were booked.
	std::vector<BaseItem*> WorkerUseItem() const;

private:
	struct Booking {
		Ref<BaseItem> item;
		Ref<Builder> builder;

		// It was merged or removed while someone worked on it.
		bool IsItemGone() const;
	};

	void ShowBusyWorker() const;

	std::vector<Booking> bookings;
};
