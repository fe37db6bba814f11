// Reminds the player that a builder is done with a long job.
#pragma once

#include "services/notifications/BaseLocalNotification.h"

struct BuilderTimeNotify : BaseLocalNotification {
	bool CanSendNotification() const override;
	std::vector<TimeSpan> GetFireTimes() const override;
};
