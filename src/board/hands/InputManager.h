// Turns the first finger on the screen into press, move and release on the board, and answers the back key. A finger that
// went down on a widget, or comes while a view covers the board, isn't the board's.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Vec.h"
#include "framework/Manager.h"

struct Touch;

class InputManager : public Manager<InputManager> {
public:
	// Points of the canvas. Each press ends with a release, or with onTouchTaken: a view opened, an InputHold
	// keeps fingers off the board, or
	// a second finger came to zoom. A resting finger moves in every frame, too.
	Signal<Vec2> mouseButtonDownEvent, mouseButtonMoveEvent, mouseButtonUpEvent;
	Signal<> onTouchTaken;
	// A finger that went down on a widget: in every frame, and when it is lifted. If it is taken away, onTouchTaken.
	Signal<Vec2> onUIClick, onUIPointerUp;

	// Cleared by features for the length of a gesture; set again when no finger touches the screen.
	bool canMoveCamera = true;

	bool IsMouseDown() const { return isMouseDown; }
	// The finger is down, or the last one moved the view, or there were two: that is no tap.
	bool IsGesture() const { return isMouseDown || wasGesture; }
	// Where the finger is that does something: the first one, or one that pulls something out of a button.
	Vec2 Finger() const { return finger; }
	static bool RaycastBlock();

	void OnFrame() override;

	// Closes all that lies over the board, to show something on it.
	static void ShowBoard();

private:
	const Touch& FindActing(const std::vector<Touch>& touches) const;
	void FollowOnBoard(const Touch& touch);
	void TakeTouch();
	// What the back key does. Without open views it asks whether to quit.
	static void HideLastOpenView();

	bool isMouseDown = false, isOnWidget = false;
	// How far the finger has gone since it came down.
	Vec2 finger, pressPoint;
	float way = 0;
	bool wasGesture = false;
};
