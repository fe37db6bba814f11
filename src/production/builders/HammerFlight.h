// The hammer that the player sees working: it flies to the building, strikes, and flies back, unless it is used up.
#pragma once

#include "engine/core/Routine.h"

#include <string>

class BaseItem;

class HammerFlight : public Component {
public:
	// From the worker, which stays out of sight until it is back.
	static void Send(BaseItem& worker, BaseItem& building, bool comesBack);

private:
	Routine Work(Ref<BaseItem> worker, Ref<BaseItem> building, bool comesBack);
};
