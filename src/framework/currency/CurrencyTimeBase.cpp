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

// Adds what was gained since the last step and goes on with the unit that is under way.
void CurrencyTimeBase::CatchUp(bool isResume) {
	StopTimer();
	canStartTimer = false;
	const int value = Value();
	if (value < defaultValue) {
		const int64_t unit = int64_t(unitTimeUpdate) * 1000;
		const int64_t elapsed = (TimeManager::Now() - LastUpdateTime()).milliseconds;
		// The clock may have been set back.
		const int64_t run = (elapsed % unit + unit) % unit / 1000;
		if (elapsed >= unit) {
			const int gain = int(std::min<int64_t>(elapsed / unit, defaultValue - value));
			if (isResume || value + gain == defaultValue)
				SetValue(value + gain);
			else
				Add(gain);
			SetLastUpdateTime(TimeManager::Now() - TimeSpan{run * 1000});
			if (isResume)
				onCurrencyUpdateByTimer(gain);
		}
		time = unitTimeUpdate - int(run);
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
		SetLastUpdateTime(TimeManager::Now());
		time = unitTimeUpdate;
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
	onTimerStartOrStop(true, false);
	Tick();
	if (isCounting && !timerRoutine.IsRunning())
		timerRoutine = CoroutineRunner::InvokeRepeat(1, [this] { Tick(); });
}

void CurrencyTimeBase::StopTimer() {
	timerRoutine.Stop();
	isCounting = false;
}

void CurrencyTimeBase::Tick() {
	if (time > 0) {
		--time;
		onTimerTick(TimeSpan::FromSeconds(time));
		return;
	}
	StopTimer();
	SetValue(Value() + 1);
	onCurrencyUpdateByTimer(1);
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
	SetLastUpdateTime(TimeManager::Now() - TimeSpan::FromSeconds(unitTimeUpdate - time));
	StartTimer();
}
