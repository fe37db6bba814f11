// The touches and keys of this frame, as the platform reported them. The user interface sees them first, in the same
// frame; the game asks UiEvents whether a touch belongs to it.
#pragma once

#include "engine/app/Touch.h"

#include <string>
#include <vector>

class Input {
public:
	static const std::vector<Touch>& Touches();
	// The back key (Escape on a desktop) went down in this frame.
	static bool BackPressed();
	// Mouse wheel or trackpad, for zooming on a desktop.
	static float Wheel();
	// Text typed in this frame ('\b' deletes), for input fields.
	static const std::string& Typed();
};
