// Brings the touches to the controls, before the game sees them. The game asks here whether a touch is still free for
// the board: it isn't when it went down on a widget, and while anything is selected.
#pragma once

#include "engine/app/Touch.h"
#include "engine/core/Signal.h"

#include <string_view>

class SceneObject;
class Widget;

class UiEvents {
public:
	// Once a frame, before the scene tree.
	static void Frame();
	// Forgets everything, for the next engine.
	static void Reset();

	// Ends all running presses without a click. While an InputHold keeps fingers off the views, none begins.
	static void EndPresses();

	static bool IsOverUi(Vec2 point);
	// That finger went down on a widget.
	static bool IsTouchTaken(int finger);
	// It pulls or pushes one.
	static bool IsDragging(int finger);
	// Whether an object of that name, or something below it, is among those at the point, be it covered or not.
	static bool IsOver(std::string_view objectName, Vec2 point);

	// The control that was pressed last. A press elsewhere clears it, and so does its end.
	static SceneObject* Selected();
	static void Select(SceneObject* object);

	// Any finger, wherever it was and whoever has taken it; also while views are held.
	static inline Signal<Touch> onPointerDown, onPointerUp;
};
