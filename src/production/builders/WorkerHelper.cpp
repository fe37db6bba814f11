/*
 * Keeps one booking for each item that is being worked on, and derives the free builders from it:
 * the default number plus the bought ones, less the bookings. UseWorker and ResumeWorker add a
 * booking, FreeWorker or the loss of the item removes it, and each such change is sent through
 * onValueChange. Bought builders are a saved end time and count, which a routine checks once a
 * second. Instant workers are not booked; they are looked up on the board when asked for.
 */
#include "production/builders/WorkerHelper.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/Hud.h"
#include "framework/ProductStore.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "production/TimedJob.h"
#include "production/builders/Builder.h"
#include "production/builders/BuilderCounter.h"
#include "production/builders/InstantWorker.h"

// To read who is busy.
static constexpr float busySeconds = 3.5f;

void WorkerHelper::OnCreate() {
	Manager::OnCreate();
	extraWorkerTimer = CountExtraWorkerTime();
	// Each grant holds a copy of its slot and calls a static method, so it needs no living
	// WorkerHelper when the store delivers.
	if (ProductStore::IsOpen())
		for (const ExtraWorkerSlotDataConfig& slot : ExtraWorkerSlots())
			ProductStore::setGrant(slot.extraWorkerIapId, [slot] { ExtraWorkerBuySuccess(slot); });
}

std::vector<ExtraWorkerSlotDataConfig> WorkerHelper::ExtraWorkerSlots() {
	return ContentFile("extra-builders.json").Read<std::vector<ExtraWorkerSlotDataConfig>>();
}

void WorkerHelper::OnStart() {
	if (Hud* hud = Hud::Instance())
		hud->Add<BuilderCounter>(Hud::Tools, "builders", 10);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] {
		onValueChange(AvailableWorker());
		ShowRedIcon();
	});
	AreaManager::Instance()->onItemRemove.Add(this, [this](int, int, BaseCell*) {
		// Gives back builders whose item was merged or removed without a call to FreeWorker.
		// Removals that touch no booking send nothing.
		if (std::erase_if(bookings, [](const Booking& booking) { return booking.IsItemGone(); }))
			onValueChange(AvailableWorker());
	});
}

bool WorkerHelper::Booking::IsItemGone() const {
	// The last test catches an item that still points to its cell while the cell already holds
	// another one.
	return !item || !item->MyCell() || item->MyCell()->Item() != item.Get();
}

void WorkerHelper::UseWorker(BaseItem& item, const std::function<void()>& action) {
	// An item has one booking at most through here; a second request returns without running its
	// action.
	if (std::ranges::any_of(bookings, [&item](const Booking& booking) { return booking.item == &item; }))
		return;
	if (AvailableWorker() == 0)
		return ShowBusyWorker();
	// Booked before the action runs, so the action already sees one builder fewer. The deed is
	// told last, when the work has begun.
	ResumeWorker(item);
	action();
	Deeds::onDeed({Deed::BuilderTaken, item.itemID, item.level, 1, item.MyCell()});
}

void WorkerHelper::ResumeWorker(BaseItem& item) {
	// Doesn't ask whether anyone is free. Three loaded jobs may meet only two builders once the
	// bought ones are over; AvailableWorker then answers 0, not -1, and new jobs wait until enough
	// bookings have ended.
	bookings.push_back({&item, &Builder::Send(item)});
	onValueChange(AvailableWorker());
}

void WorkerHelper::FreeWorker(BaseItem& item, bool isGivenUp) {
	const auto booking = std::find_if(bookings.begin(), bookings.end(), [&](const Booking& b) { return b.item == &item; });
	// Releasing an item that has no booking does nothing, so a repeated call does no harm to the
	// count.
	if (booking == bookings.end())
		return;
	if (booking->builder)
		booking->builder->Leave();
	bookings.erase(booking);
	onValueChange(AvailableWorker());
	if (isGivenUp)
		Deeds::onDeed({Deed::BuilderReturned, item.itemID, item.level, 1, item.MyCell()});
}

std::vector<BaseItem*> WorkerHelper::WorkerUseItem() const {
	std::vector<BaseItem*> items;
	for (const Booking& booking : bookings)
		if (BaseItem* item = booking.item.Get())
			items.push_back(item);
	return items;
}

static TimedJob* JobAt(const BaseItem& item) {
	// An item can carry several components; only a job that is running and needs a builder
	// explains why one is busy.
	for (const auto& component : item.Object().Components())
		if (auto* job = dynamic_cast<TimedJob*>(component.get()); job && job->IsRunning() && job->GetRules().needsBuilder)
			return job;
	return nullptr;
}

void WorkerHelper::ShowBusyWorker() {
	std::vector<TimedJob*> jobs;
	// A booked item without such a job adds nothing here. With 3 bookings and 2 jobs the list
	// would be incomplete, so the short message below is shown instead.
	for (const BaseItem* item : WorkerUseItem())
		if (TimedJob* job = JobAt(*item))
			jobs.push_back(job);
	ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>();
	// Somebody is free in a moment.
	if (jobs.size() < bookings.size() || jobs.empty() || !toasts)
		return ToastMessageView::Tell(ToastMessageConstant::NoWokerAvailable);
	// Earliest end first: this orders the lines of the message and makes jobs.front() the one that
	// the pointer and the camera go to.
	std::ranges::sort(jobs, {}, &TimedJob::EndTime);
	std::string message = Localized::Translate("All gnomes are at work:");
	for (const TimedJob* job : jobs)
		message += fmt::format("\n{} {}{}", Localized::Translate(ResourceManager::Instance()->GetItemName(job->Item().itemID, job->Item().level)),
							   Constant::TimerIcon, Extension::FormateTimeSpanForDaysInTwoDigit(job->TimeLeft()));
	toasts->Show(message, busySeconds, false);
	BaseCell* cell = jobs.front()->Item().MyCell();
	AreaManager::Instance()->ShowPointerAtCell(cell);
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(cell->Position());
	ShowRedIcon();
}

// ---- Instant builders ----

std::vector<InstantWorker*> WorkerHelper::InstantWorkers() const {
	std::vector<InstantWorker*> workers;
	for (const BaseCell* cell : AreaManager::Instance()->GetItemsWithItemId(ItemIDConstant::InstantWorker, false))
		if (auto* worker = dynamic_cast<InstantWorker*>(cell->Item()))
			workers.push_back(worker);
	return workers;
}

InstantWorker* WorkerHelper::GetInstantWorkerWithLeastTime() const {
	const std::vector<InstantWorker*> workers = InstantWorkers();
	// Among equal times the first one found wins.
	const auto least = std::min_element(workers.begin(), workers.end(), [](const InstantWorker* a, const InstantWorker* b) {
		return a->RemainTime() < b->RemainTime();
	});
	return least == workers.end() ? nullptr : *least;
}

// ---- More builders ----

bool WorkerHelper::IsExtraWorkerBuy() const {
	// Before the first purchase, and from the very second of the end time, this is false.
	return extra->endTime > TimeManager::Now();
}

bool WorkerHelper::IsExtraWorkerUnlock() const {
	// The level is needed in both cases. Builders that are already bought keep this true even if
	// the remote switch is off.
	return DataManager::Level().Value() >= extraWorkerUnlockLevel &&
		   (IsExtraWorkerBuy() || FirebaseRemoteConfig::IsFeatureEnable("ExtraWorkerEnable"));
}

bool WorkerHelper::CanBuyExtraWorker() const {
	return IsExtraWorkerUnlock() && !IsExtraWorkerBuy() && ProductStore::IsOpen() && !GameMode::Current().InMainTutorial() &&
		   !TutorialProgress::IsTutorialRunning();
}

void WorkerHelper::ShowRedIcon() {
	// The flag is set only if a purchase is possible, so a call that comes too early doesn't use
	// up the one signal that this manager sends.
	if (!CanBuyExtraWorker() || std::exchange(isShowRedIcon, true))
		return;
	onShowRedIcon();
}

// One that was paid earlier may come while those of another purchase are here: it takes nothing from them.
static ExtraWorkerDataConfig WithBought(const ExtraWorkerDataConfig& before, const ExtraWorkerSlotDataConfig& slot) {
	const DateTime now = TimeManager::Now();
	// Builders whose time is over no longer count towards the new number.
	const int still = before.endTime > now ? before.extraAddBuilderCount : 0;
	// The days add up, but of the two counts the larger one holds. With 2 builders for 1 more day,
	// a slot of 1 builder for 3 days gives 2 builders for 4 days. Had the first ones expired, it
	// would be 1 builder for 3 days from now.
	return {std::max(now, before.endTime) + TimeSpan::FromDays(slot.extraWorkerDays), std::max(still, slot.extraAddBuilderCount)};
}

void WorkerHelper::ExtraWorkerBuySuccess(const ExtraWorkerSlotDataConfig& slot) {
	const auto add = [&slot](ExtraWorkerDataConfig& bought) { bought = WithBought(bought, slot); };
	// Without a manager the purchase goes straight into the saved data under the same key, where
	// the next manager finds it.
	WorkerHelper* builders = Instance();
	if (!builders)
		return Saved<ExtraWorkerDataConfig>("extraWorkerData", ofPlayer).Change(add);
	builders->extra.Change(add);
	// A fresh count starts with wereHere false and so sends onValueChange on its first pass. The
	// old one would stay silent if a purchase raised the number while bought builders were already
	// here.
	builders->extraWorkerTimer = builders->CountExtraWorkerTime();
}

Routine WorkerHelper::CountExtraWorkerTime() {
	for (bool wereHere = false;;) {
		const bool areHere = IsExtraWorkerBuy();
		// The pass on which the time runs out still enters through wereHere and sends the final
		// zero; later passes send nothing.
		if (areHere || wereHere)
			onExtraWorkerTimerChange(std::max(extra->endTime - TimeManager::Now(), TimeSpan{}));
		// Stores the new state and compares it with the old one, so listeners hear only of the
		// start and the end.
		if (std::exchange(wereHere, areHere) != areHere)
			onValueChange(AvailableWorker());
		co_await Seconds(1);
	}
}
