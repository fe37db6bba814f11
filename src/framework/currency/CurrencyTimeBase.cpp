/*
 * Reckons growth from a saved time, not by counting ticks. TakeGain turns the time since the last
 * step into whole units and moves the step on; Tick calls it four times a second during a
 * countdown, CatchUp at Init and on resume. A changed value comes back through onCurrencyChange to
 * CheckForTimer, which starts the countdown below the cap and ends it at the cap. While
 * canStartTimer is false, CheckForTimer does nothing.
 */
#include "framework/currency/CurrencyTimeBase.h"

#include "framework/CoroutineRunner.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"

void CurrencyTimeBase::Init() {
	Currency::Init();
	CatchUp(false);
	onCurrencyChange.Add(this, &CurrencyTimeBase::CheckForTimer);
	if (TimeManager* clock = TimeManager::Instance())
		clock->onTimerPause.Add(this, &CurrencyTimeBase::OnGameResume);
}

void CurrencyTimeBase::OnDestroy() {
	Currency::OnDestroy();
	StopTimer();
	onCurrencyChange.Remove(this, &CurrencyTimeBase::CheckForTimer);
	if (TimeManager* clock = TimeManager::Instance())
		clock->onTimerPause.Remove(this, &CurrencyTimeBase::OnGameResume);
}

void CurrencyTimeBase::RemoveAllCallback() {
	Currency::RemoveAllCallback();
	onTimerStartOrStop.Clear();
	onTimerTick.Clear();
	onCurrencyUpdateByTimer.Clear();
}

// ---- The last step ----

static DateTime OrNow(const std::string& text) {
	const DateTime time = FromText<DateTime>(text);
	return time.IsSet() ? time : TimeManager::Now();
}

DateTime CurrencyTimeBase::LastUpdateTime() const { return OrNow(PlayerPrefbsHelper::GetString(key + "_Time")); }
DateTime CurrencyTimeBase::LastUpdateTimeSaved() const { return OrNow(PlayerPrefbsHelper::GetSavedString(key + "_Time")); }
void CurrencyTimeBase::SetLastUpdateTime(DateTime time) { PlayerPrefbsHelper::SetString(key + "_Time", ToText(time)); }

void CurrencyTimeBase::SetValue(int value, DateTime lastUpdateTime) {
	SetValue(value);
	SetLastUpdateTime(lastUpdateTime);
}

DateTime CurrencyTimeBase::FullTime() const {
	const int missing = std::max(defaultValue - Value(), 0);
	return TimeManager::Now() + TimeSpan::FromSeconds(double(unitTimeUpdate) * missing);
}

TimeSpan CurrencyTimeBase::TimeToNext() const {
	const TimeSpan unit = TimeSpan::FromSeconds(unitTimeUpdate);
	return std::clamp(LastUpdateTime() + unit - TimeManager::Now(), TimeSpan{}, unit);
}

// The units that have grown since the last step, which moves on with them. Time is the clock's: frames stand still while a
// computer sleeps, and run short on a slow one.
static int TakeGain(CurrencyTimeBase& currency, int& secondsLeft) {
	const int64_t unit = std::max<int64_t>(currency.unitTimeUpdate, 1) * 1000;
	const int64_t elapsed = (TimeManager::Now() - currency.LastUpdateTime()).milliseconds;
	// The clock may have been set back.
	const int64_t run = (elapsed % unit + unit) % unit;
	// With a unit of 100 s and 250 s gone, 2 units are due, run is 50 s, and the step moves to 50
	// s ago. With the clock 30 s before the step, nothing is gained and run is 70 s, so the step
	// lies in the past again.
	if (elapsed != run || !PlayerPrefbsHelper::HasKey(currency.key + "_Time"))
		currency.SetLastUpdateTime(TimeManager::Now() - TimeSpan{run});
	secondsLeft = currency.unitTimeUpdate - 1 - int(run / 1000);
	return int(std::clamp<int64_t>(elapsed / unit, 0, std::max(currency.defaultValue - currency.Value(), 0)));
}

// Adds what was gained since the last step and goes on with the unit that is under way.
void CurrencyTimeBase::CatchUp(bool isResume) {
	StopTimer();
	// Keeps CheckForTimer quiet while the gain is written; it would set the step to now and lose
	// the part of a unit that TakeGain has kept.
	canStartTimer = false;
	const int value = Value(), gain = value < defaultValue ? TakeGain(*this, time) : 0;
	if (gain > 0) {
		// At Init, a gain that just fills the currency up is written plainly, a smaller one is
		// announced as earned: at 3 of 5, that is a gain of 1 but not of 2.
		if (isResume || value + gain == defaultValue)
			SetValue(value + gain);
		else
			Add(gain);
		if (isResume)
			onCurrencyUpdateByTimer(gain);
	}
	canStartTimer = true;
	if (Value() < defaultValue)
		StartTimer();
	else if (isResume)
		onTimerStartOrStop(false, false);
}

void CurrencyTimeBase::OnGameResume(bool paused, TimeSpan) {
	if (!paused && canStartTimer && Value() < defaultValue && GameMode::Current().kind != GameMode::MapGame)
		CatchUp(true);
}

// ---- The countdown ----

void CurrencyTimeBase::CheckForTimer(int value) {
	if (!canStartTimer)
		return;
	if (!isCounting) {
		// No unit was under way, so a new one begins now. If one is, a change that stays below the
		// cap leaves it running.
		SetLastUpdateTime(TimeManager::Now());
		if (value < defaultValue)
			return StartTimer();
	} else if (value < defaultValue) {
		return;
	}
	onTimerStartOrStop(false, false);
	StopTimer();
}

void CurrencyTimeBase::StartTimer() {
	StopTimer();
	isCounting = true;
	// No real count is -1, so the first Tick announces the time left.
	time = -1;
	onTimerStartOrStop(true, false);
	Tick();
	// That Tick may have filled the currency up and ended the countdown again.
	if (isCounting && !timerRoutine.IsRunning())
		timerRoutine = CoroutineRunner::InvokeRepeat(0.25f, [this] { Tick(); });
}

void CurrencyTimeBase::StopTimer() {
	timerRoutine.Stop();
	isCounting = false;
}

void CurrencyTimeBase::Tick() {
	const int before = time;
	if (const int gain = TakeGain(*this, time); gain > 0) {
		SetValue(Value() + gain);
		onCurrencyUpdateByTimer(gain);
	}
	if (isCounting && time != before)
		onTimerTick(TimeSpan::FromSeconds(time));
}

void CurrencyTimeBase::PauseTimer() {
	if (Value() >= defaultValue)
		return;
	canStartTimer = false;
	StopTimer();
	onTimerStartOrStop(false, false);
}

void CurrencyTimeBase::ResumeTimer() {
	if (Value() >= defaultValue)
		return;
	canStartTimer = true;
	// The pause itself doesn't count: with a unit of 100 s and 40 s left, the step is put 60 s
	// back.
	SetLastUpdateTime(TimeManager::Now() - TimeSpan::FromSeconds(unitTimeUpdate - time));
	StartTimer();
}
