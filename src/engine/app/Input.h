// The touches and keys of this frame. The user interface sees them first, in the same frame; the game asks UiEvents
// whether a touch belongs to it.
//
// The window, or a test in its place, reports what happens between two frames. Nothing is lost when a finger comes and
// goes within one frame: it goes in the next.
#pragma once

#include "engine/app/Touch.h"

#include <string>
#include <string_view>
#include <vector>

class Input {
public:
	static const std::vector<Touch>& Touches();
	// The back key (Escape on a desktop) went down in this frame.
	static bool BackPressed();
	// Mouse wheel or trackpad, for zooming on a desktop.
	static float Wheel();
	// Where the mouse is, also while it presses nothing.
	static Vec2 Pointer();
	// Text typed in this frame ('\b' deletes, '\n' confirms), for input fields.
	static const std::string& Typed();

	static void Press(int finger, Vec2 point);
	static void Move(int finger, Vec2 point);
	static void Release(int finger, Vec2 point);
	// The platform took all fingers away, as it does when the application goes to the background.
	static void CancelTouches();
	static void PressBack();
	static void TurnWheel(float by);
	static void Type(std::string_view text);

	// Called by the engine.
	static void BeginFrame();
	static void Reset();
};
