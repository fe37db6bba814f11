/*
 * Shows a finger that swings to and fro. Both tables are indexed by ArrowDirection and must keep
 * its order.
 */
#include "framework/widgets/PointerArrowConfig.h"

void PointerArrowConfig::OnCreate() {
	static constexpr const char* pictures[]{"👈", "👉", "👆", "👇"};
	arrow = Ui(*this).Icon(pictures[direction]).Size(140, 140);
}

void PointerArrowConfig::Show(Anchor anchor, Vec2 anchorPosition) {
	if (IsActive())
		return;
	SetAnchor(Object(), anchor, anchorPosition);
	Object().SetActive(true);
	static constexpr Vec2 ways[]{{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
	arrow->Object().position = {};
	// The minus sign draws it back from its target: Down moves 45 up, then returns.
	animationTween = MoveTo(arrow->Object(), ways[direction] * -45, 1).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void PointerArrowConfig::Hide() {
	animationTween.Kill();
	Object().SetActive(false);
}
