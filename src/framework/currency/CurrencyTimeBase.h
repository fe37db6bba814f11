// A currency that grows back, one unit every unitTimeUpdate seconds up to its cap, also while the game is closed or in
// the background. The time of the last step is saved beside the value; what was missed is added at Init and on resume.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "framework/currency/Currency.h"

class CurrencyTimeBase : public Currency {
public:
	int unitTimeUpdate = 0;

	// Whether the countdown of a unit started or stopped; the second value is always false.
	Signal<bool, bool> onTimerStartOrStop;
	// Each second, with what is left of the present unit.
	Signal<TimeSpan> onTimerTick;
	// Units that a countdown or a resume has added.
	Signal<int> onCurrencyUpdateByTimer;

	CurrencyTimeBase() { announcesWhenAsked = true; }
	~CurrencyTimeBase() override { StopTimer(); }

	void Init() override;
	void OnDestroy() override;
	void RemoveAllCallback() override;

	// The last regeneration step; now if there was none.
	DateTime LastUpdateTime() const;
	DateTime LastUpdateTimeSaved() const;
	void SetLastUpdateTime(DateTime time);
	using Currency::SetValue;
	void SetValue(int value, DateTime lastUpdateTime);

	// When it will be at its cap, without what has run of the present unit.
	DateTime FullTime() const;

	// Until the next unit comes.
	TimeSpan TimeToNext() const;

	void PauseTimer();
	void ResumeTimer();

private:
	void CatchUp(bool isResume);
	void CheckForTimer(int value);
	void OnGameResume(bool paused, TimeSpan pause);
	void StartTimer();
	void StopTimer();
	void Tick();

	Routine timerRoutine;
	// Stays true when a scene change ends the routine before its time.
	bool isCounting = false;
	bool canStartTimer = false;
	// Seconds left in the present unit.
	int time = 0;
};
JSON_FIELDS(CurrencyTimeBase, key, defaultValue, unitTimeUpdate)
