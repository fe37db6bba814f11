// One reason to call the player back, such as energy that is full again. The feature that knows when derives from it and
// registers the kind; content/notifications.json says which are used, in which order, and what they say.
//
//	BaseLocalNotification::Register("EnergyFullNotify", [](const Json&) { return std::make_unique<EnergyFullNotify>(); });
//
// Asked when the game goes to the background, while its board still stands.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/store/KindOf.h"

class BaseLocalNotification : public KindOf<BaseLocalNotification> {
public:
	virtual ~BaseLocalNotification() = default;

	virtual bool CanSendNotification() const { return true; }
	// From now on. Nothing is sent for a time of zero or less.
	virtual std::vector<TimeSpan> GetFireTimes() const = 0;
};
