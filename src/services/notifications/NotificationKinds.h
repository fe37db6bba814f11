// Registers the reminders that need nothing but the player's own state.
#pragma once

void RegisterNotificationKinds();
