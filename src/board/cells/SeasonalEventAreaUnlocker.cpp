/*
 * Marks the area as unlocked at Init and loads it.
 */
#include "board/cells/SeasonalEventAreaUnlocker.h"

#include "board/cells/Area.h"

void SeasonalEventAreaUnlocker::Init(Area& newArea) {
	BaseAreaUnlocker::Init(newArea);
	area->isAreaUnlock = true;
	LoadArea();
}
