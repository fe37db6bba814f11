// Reminds the player of the game. When it goes to the background, every reminder of content/notifications.json that has a
// reason is handed to the desktop; when the player is back, they are all taken back.
#pragma once

#include "framework/Manager.h"
#include "services/notifications/BaseLocalNotification.h"

class LocalPushNotificationManager : public Manager<LocalPushNotificationManager> {
public:
	void OnCreate() override;
	void OnPause(bool paused) override { ScheduleNotification(paused); }
	void OnQuit() override { ScheduleNotification(true); }

	void ScheduleNotification(bool pause);

private:
	struct Rule {
		std::string title, text;
		int repeatHours = 0;
		std::unique_ptr<BaseLocalNotification> notification;
	};
	void Schedule(const Rule& rule) const;

	std::vector<Rule> localNotifications;
};
