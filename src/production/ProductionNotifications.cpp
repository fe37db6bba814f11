/*
 * Works out when to remind the player of long work, from the jobs that builders and friends are
 * busy with. Without the manager in question there is no reminder.
 */
#include "production/ProductionNotifications.h"

#include "production/TimedJob.h"
#include "production/builders/WorkerHelper.h"
#include "production/characters/Character.h"
#include "production/characters/CharacterManager.h"

// Of the first item whose running job takes longer than that in all.
template <class Items> static std::vector<TimeSpan> TimeLeft(const Items& items, TimeSpan longJob) {
	// The full length without boosts decides, not what is left: for builders, a 45-minute job with
	// 10 minutes left gives 10 minutes, while one of exactly 30 gives nothing.
	for (const BaseItem* item : items)
		if (const TimedJob* job = item->GetComponent<TimedJob>(); job && job->IsRunning() && job->time > longJob)
			return {job->TimeLeft()};
	return {};
}

std::vector<TimeSpan> BuilderTimeNotify::GetFireTimes() const {
	const WorkerHelper* builders = WorkerHelper::Instance();
	return builders ? TimeLeft(builders->WorkerUseItem(), TimeSpan::FromMinutes(30)) : std::vector<TimeSpan>();
}

std::vector<TimeSpan> OrderCompleteNotify::GetFireTimes() const {
	const CharacterManager* friends = CharacterManager::Instance();
	return friends ? TimeLeft(friends->Characters(), TimeSpan::FromMinutes(15)) : std::vector<TimeSpan>();
}
