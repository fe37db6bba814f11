/*
 * Offers a single fire time, counted from now: 22 o'clock today or a day later.
 */
#include "progression/dailytasks/DailyTaskNotify.h"

#include "framework/TimeManager.h"
#include "progression/dailytasks/DailyTaskManager.h"

static constexpr int hour = 22;

std::vector<TimeSpan> DailyTaskNotify::GetFireTimes() const {
	const DateTime now = TimeManager::Now();
	const TimeSpan untilTonight = now.Date() + TimeSpan::FromHours(hour) - now;
	const DailyTaskManager* tasks = DailyTaskManager::Instance();
	// Without a task manager it is tomorrow as well.
	const bool isTonight = tasks && !tasks->IsAllTaskFinish() && untilTonight >= TimeSpan{};
	// At 23:00 untilTonight is -1 hour, and 23 hours with the day added.
	return {isTonight ? untilTonight : untilTonight + TimeSpan::FromDays(1)};
}
