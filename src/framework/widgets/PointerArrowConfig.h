// A finger that taps at something on the screen until it is told to stop.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Ui.h"

class PointerArrowConfig : public Widget {
public:
	// Where it points, and so where it comes from.
	enum ArrowDirection { Left, Right, Up, Down };

	explicit PointerArrowConfig(ArrowDirection direction = Down) : direction(direction) {}
	void OnCreate() override;

	// At that point of its parent. One that is shown already stays where it is.
	void Show(Anchor anchor, Vec2 anchorPosition = {});
	void Hide();
	bool IsActive() const { return Object().IsActiveSelf(); }

private:
	ArrowDirection direction;
	Icon* arrow = nullptr;
	Tween animationTween;
};
