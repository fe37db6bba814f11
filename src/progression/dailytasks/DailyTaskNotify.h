// Reminds the player in the evening of the tasks that are still open.
#pragma once

#include "services/notifications/BaseLocalNotification.h"

class DailyTaskNotify : public BaseLocalNotification {
public:
	// Tonight, or tomorrow if today's are done or the evening is over.
	std::vector<TimeSpan> GetFireTimes() const override;
};
