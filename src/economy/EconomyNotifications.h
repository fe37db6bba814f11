// The reminders of what shops give for nothing.
#pragma once

void RegisterEconomyNotifications();
