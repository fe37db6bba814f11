#include "services/notifications/NotificationKinds.h"

#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "services/notifications/BaseLocalNotification.h"

struct EnergyFullNotify : BaseLocalNotification {
	std::vector<TimeSpan> GetFireTimes() const override { return {DataManager::Energy().FullTime() - TimeManager::Now()}; }
};

struct UserGoneNotify : BaseLocalNotification {
	std::vector<TimeSpan> GetFireTimes() const override { return {TimeSpan::FromHours(48)}; }
};

void RegisterNotificationKinds() {
	BaseLocalNotification::Register("EnergyFullNotify", [](const Json&) { return std::make_unique<EnergyFullNotify>(); });
	BaseLocalNotification::Register("UserGoneNotify", [](const Json&) { return std::make_unique<UserGoneNotify>(); });
}
