// The hand that shows how: it taps, or drags the picture of an item from one place to another, on the board and on the
// screen alike, over and over. It looks for what can be done now all the time and goes out of the way of the player's
// own fingers.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/Ui.h"
#include "tutorial/HandWay.h"

class TutorialHandPointer : public Widget {
public:
	void OnCreate() override;
	void OnFrame() override;

	// Who knows what can be done now. Nobody lets the hand rest.
	using Guide = std::function<std::optional<Gesture>()>;
	void Follow(Guide newGuide);
	// What it shows now; none while there is nothing to do.
	const std::optional<Gesture>& Shown() const { return shown; }
	// How long the board has been free for the player without any way to go on.
	float SecondsLost() const { return lost; }

private:
	void Look();
	Routine Move();
	void SetVisiable(bool visible);
	void MoveAlong(float part);
	void BringIntoView(const Gesture& gesture);
	// The player goes other ways; whoever stops to think sees the hand again.
	bool HasGivenUp() const;

	Guide guide;
	std::optional<Gesture> shown;
	Routine moving;
	float aside = 0, lost = 0, untilLook = 0, along = 0, shownFor = 0, idle = 0;
	bool isVisible = false;
	Icon *itemImage = nullptr, *handImage = nullptr;
};
