// The hand of the player who plays by himself: it touches the game's own objects as a finger would, and every touch
// takes its time on the game's clock.
#pragma once

#include "engine/app/HeadlessGame.h"
#include "engine/core/SceneObject.h"

class BaseCell;
class BaseItem;
class BaseView;

class Thumb {
public:
	// A tap or a drag, with the look that finds where to.
	static constexpr double touchSeconds = 1.5;

	// Seconds of touching and watching since the last sitting began.
	double sitting = 0;
	int touches = 0;

	explicit Thumb(HeadlessGame& game) : game(game) {}

	void Tap(BaseItem& item);
	void Drop(BaseCell& from, BaseCell& to);
	// The button of that name below the object. False if there is none to press.
	bool Press(const SceneObject& below, const std::string& name);
	void Close(BaseView& view);
	// A touch that was done by hand.
	void Touched() { ++touches, Watch(touchSeconds); }
	void Watch(double seconds);
	// Not counted as play.
	void Settle(double seconds);

private:
	HeadlessGame& game;
};
