// Base of what answers the finger. The UI events call its operations; each press that went down here also goes up here,
// wherever the finger is by then.
#pragma once

#include "engine/app/Touch.h"
#include "engine/ui/Widget.h"

class Control : public Widget {
public:
	Control() { takesTouch = true; }

	bool interactable = true;
	// Itself and every group around it.
	virtual bool Reacts() const { return interactable && GetFrame().reacts; }
	// Whether a thumb that has tapped here since that running time can mean it.
	virtual bool IsMeant([[maybe_unused]] double since) const { return true; }
	// It wasn't meant. Told in place of the press.
	virtual void TouchRefused() {}

	virtual void TouchDown(const Touch&) {}
	virtual void TouchUp(const Touch&) {}
	// Lifted over the control on which it went down, and nothing was scrolled meanwhile.
	virtual void TouchClick(const Touch&) {}
	// The finger came over it or left it, pressed here or elsewhere.
	virtual void TouchEnter(const Touch&) {}
	virtual void TouchExit(const Touch&) {}
	// Asked when a press has moved a little. Who says yes gets the moves; otherwise the controls around it are asked.
	virtual bool TakesDrag([[maybe_unused]] Vec2 way) const { return false; }
	virtual void TouchDrag(const Touch&) {}
};
