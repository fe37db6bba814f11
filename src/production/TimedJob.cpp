/*
 * Keeps a job as one moment, endTime: while it is set the job runs, and TimeLeft is worked out
 * from the clock. Start, Load and UseInstantWorker set it, Run replaces the countdown, and Count
 * calls Finish when nothing is left. Finish and GiveUp both go through Stop, which clears it, then
 * signal, then save; a second call finds nothing running and does nothing.
 */
#include "production/TimedJob.h"

#include "board/items/BaseBuilding.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/TimeManager.h"
#include "framework/views/ToastMessageView.h"
#include "production/builders/CompleteActionPopup.h"
#include "production/builders/InstantWorker.h"
#include "production/builders/WorkerHelper.h"
#include "production/timers/TimerTicker.h"

void TimedJob::OnCreate() {
	if (!rules.showsTicker)
		return;
	ticker = BaseItemPopup::Create<TimerTicker>(Object(), height);
	ticker->onSkip.Add(this, &TimedJob::Finish);
}

BaseItem& TimedJob::Item() const {
	return *GetComponent<BaseItem>();
}

TimeSpan TimedJob::TimeLeft() const {
	return IsRunning() ? std::max(endTime - TimeManager::Now(), TimeSpan{}) : TimeSpan{};
}

// ---- Its run ----

TimeSpan TimedJob::FullTime() const {
	return rules.isFastBuild ? Boosts::BuildTime(time) : time;
}

void TimedJob::Start() {
	if (IsRunning())
		return;
	endTime = TimeManager::Now() + FullTime();
	if (rules.needsBuilder && !rules.isSource)
		SoundManager::PlaySfx(SFXType::BuildingConstruction);
	Run();
	// A job without length can be over by now, and Finish has then saved the item itself.
	if (IsRunning())
		BaseBuilding::SaveItem(Item());
	for (const Boosts::Id boost : {Boosts::FastBuild, Boosts::GoldenTimer})
		if (rules.isFastBuild && Boosts::IsRunning(boost))
			Boosts::onNoticed(boost);
}

void TimedJob::Load(const Json& record) {
	endTime = Member<DateTime>(record, rules.endTime);
	if (time > TimeSpan{})
		endTime = TimeManager::EndWithin(endTime, time);
	isInstantWokerUse = rules.instantWorkerUse && Member<bool>(record, rules.instantWorkerUse);
	if (!IsRunning())
		return;
	// A job that ended while the game was closed needs no builder; Run takes it on to Finish.
	if (rules.needsBuilder && !isInstantWokerUse && TimeLeft() > TimeSpan{})
		if (WorkerHelper* builders = WorkerHelper::Instance())
			builders->ResumeWorker(Item());
	Run();
}

void TimedJob::Save(Json& record) const {
	if (IsRunning())
		record[rules.endTime] = endTime;
	if (isInstantWokerUse)
		record[rules.instantWorkerUse] = true;
}

void TimedJob::Run() {
	if (ticker)
		ticker->Show();
	// Shorten and UseInstantWorker come here while a countdown may be running; two at once would
	// tick twice.
	counting.Stop();
	counting = Count();
}

Routine TimedJob::Count() {
	while (TimeLeft() > TimeSpan{}) {
		// The clock may be set back at any time.
		if (time > TimeSpan{})
			endTime = TimeManager::EndWithin(endTime, time);
		if (ticker)
			ticker->SetTimer(TimeLeft(), IsFree());
		onTick(TimeLeft());
		// The extra 0.01 wakes it just after the end: with 0.4 seconds left it waits 0.41, with 5
		// left it waits 1.
		co_await Seconds(std::min(1.f, float(TimeLeft().TotalSeconds()) + 0.01f));
	}
	Finish();
}

// ---- Its end ----

void TimedJob::Stop(bool isGivenUp) {
	endTime = {};
	isInstantWokerUse = false;
	counting.Stop();
	if (ticker)
		ticker->Hide();
	if (WorkerHelper* builders = WorkerHelper::Instance())
		builders->FreeWorker(Item(), isGivenUp);
}

void TimedJob::Finish() {
	if (!IsRunning())
		return;
	// Stopped before the signal, so a handler of onDone can call Start again; saved after it, so
	// what handlers change on the item is included.
	Stop(false);
	onDone();
	BaseBuilding::SaveItem(Item());
}

void TimedJob::GiveUp() {
	if (!IsRunning())
		return;
	Stop(true);
	onGiveUp();
	BaseBuilding::SaveItem(Item());
}

void TimedJob::Shorten(TimeSpan by) {
	if (!IsRunning())
		return;
	endTime = endTime - by;
	Run();
	BaseBuilding::SaveItem(Item());
}

// ---- Instant builders ----

void TimedJob::UseInstantWorker(InstantWorker& worker) {
	if (!Item().CanUseInstantWorker())
		return;
	if (!IsRunning())
		endTime = TimeManager::Now() + FullTime();
	// What UseWorker returns is the time still to go: 4 minutes puts the end 4 minutes from now,
	// zero finishes the job at once.
	const TimeSpan left = worker.UseWorker(TimeLeft(), Item());
	endTime = TimeManager::Now() + left;
	if (left <= TimeSpan{})
		return Finish();
	// From here on CanGiveUp is false, and Load won't book a builder again, as the normal one is
	// freed below.
	isInstantWokerUse = true;
	if (WorkerHelper* builders = WorkerHelper::Instance())
		builders->FreeWorker(Item());
	Run();
	BaseBuilding::SaveItem(Item());
}

void TimedJob::UseInstantWorker() {
	const WorkerHelper* builders = WorkerHelper::Instance();
	if (InstantWorker* worker = builders ? builders->GetInstantWorkerWithLeastTime() : nullptr)
		UseInstantWorker(*worker);
	else
		ToastMessageView::Tell(ToastMessageConstant::NoWokerAvailable);
}

// ---- Touch ----

bool TimedJob::OnTap() {
	if (!IsRunning())
		return false;
	// With 25 seconds left the tap finishes the job; with 31 it offers to.
	IsFree() ? Finish() : OfferToFinish();
	return true;
}

void TimedJob::OfferToFinish() {
	if (auto* popup = GameplayUIManager::GetView<CompleteActionPopup>())
		popup->Show(*this);
}
