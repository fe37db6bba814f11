// The reminders of what takes long on the main board.
#pragma once

#include "services/notifications/BaseLocalNotification.h"

// A builder is done with a long job.
struct BuilderTimeNotify : BaseLocalNotification {
	std::vector<TimeSpan> GetFireTimes() const override;
};

// A friend has cooked a big dish.
struct OrderCompleteNotify : BaseLocalNotification {
	std::vector<TimeSpan> GetFireTimes() const override;
};
