/*
 * Gives the time left of the first running builder job longer than 30 minutes. GetFireTimes uses
 * WorkerHelper unchecked, so CanSendNotification must hold first.
 */
#include "production/builders/BuilderTimeNotify.h"

#include "production/TimedJob.h"
#include "production/builders/WorkerHelper.h"

bool BuilderTimeNotify::CanSendNotification() const {
	return WorkerHelper::Instance();
}

std::vector<TimeSpan> BuilderTimeNotify::GetFireTimes() const {
	const TimeSpan longJob = TimeSpan::FromMinutes(30);
	for (const BaseItem* item : WorkerHelper::Instance()->WorkerUseItem())
		if (const TimedJob* job = item->GetComponent<TimedJob>(); job && job->time > longJob && job->IsRunning())
			return {job->TimeLeft()};
	return {};
}
