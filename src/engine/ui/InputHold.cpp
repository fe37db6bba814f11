/*
 * Counts holds on board and views separately, and ends presses when the views become held or free,
 * not at each nested hold.
 */
#include "engine/ui/InputHold.h"

#include "engine/ui/UiEvents.h"

bool InputHold::IsHeld(What what) {
	return (what & Board && holds[0] > 0) || (what & Views && holds[1] > 0);
}

void InputHold::Count(int change) const {
	if (what & Board)
		holds[0] += change;
	if (!(what & Views))
		return;
	const bool wasHeld = IsHeld(Views);
	holds[1] += change;
	if (wasHeld != IsHeld(Views))
		UiEvents::EndPresses();
}
