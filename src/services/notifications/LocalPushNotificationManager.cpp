#include "services/notifications/LocalPushNotificationManager.h"

#include "engine/app/Reminders.h"
#include "engine/store/ContentFile.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GamePlaySettingManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/TimeManager.h"
#include "framework/views/Localized.h"
#include "services/ServiceJournal.h"

// content/notifications.json
struct NotificationData {
	std::string kind, title, text;
	int repeatHours = 0;
};
JSON_FIELDS(NotificationData, kind, title, text, repeatHours)

void LocalPushNotificationManager::OnCreate() {
	Manager::OnCreate();
	for (const NotificationData& data : ContentFile("notifications.json").Read<std::vector<NotificationData>>())
		if (auto notification = BaseLocalNotification::Create(data.kind, {}))
			localNotifications.push_back({data.title, data.text, data.repeatHours, std::move(notification)});
}

void LocalPushNotificationManager::ScheduleNotification(bool pause) {
	if (!FirebaseRemoteConfig::IsFeatureEnable("LocalPushNotificationEnable"))
		return;
	Reminders::Clear();
	if (pause && GameplayUIManager::Instance() && GamePlaySettingManager::IsNotificationOn())
		for (const Rule& rule : localNotifications)
			Schedule(rule);
}

void LocalPushNotificationManager::Schedule(const Rule& rule) const {
	if (!rule.notification->CanSendNotification())
		return;
	for (const TimeSpan left : rule.notification->GetFireTimes()) {
		if (left <= TimeSpan{})
			continue;
		const Reminder reminder{Localized::Translate(rule.title), Localized::Translate(rule.text), TimeManager::Now() + left,
								TimeSpan::FromHours(rule.repeatHours)};
		Reminders::Schedule(reminder);
		ServiceJournal::Write("notifications", reminder.title, {{"text", reminder.text}, {"at", reminder.time.ToText()}});
	}
}
