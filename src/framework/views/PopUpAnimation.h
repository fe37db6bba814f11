// How a view comes and goes: its parts swing in one after another while the background darkens, and leave in the other
// order. How far, how fast and how springy stands in content/popup-animations.json; a few tunings serve all views.
//
// The view goes on only when the animation calls back, which it does once for each call, even with nothing to move.
#pragma once

#include "engine/core/Tween.h"
#include "engine/store/CurveJson.h"

// Pairs hold the value for coming (x) and for going (y), in seconds.
struct PopUpAnimationDataSO {
	// From one part to the next. The view counts as shown one interval after its last part has set out; without an
	// interval all parts move together, and it is shown when they have arrived.
	Vec2 interval;
	// Of one part's motion, and of the background's.
	Vec2 speed, bgSpeed;
	// Where and how big a part is while hidden, seen from its place in the open view.
	Vec2 startPos, startScale{1, 1};
	// How far the motion is (0 to 1) over its time (0 to 1). Width and height have their own, so that parts can squash and
	// stretch; a position follows the second one.
	Curve xInCurve, yInCurve, xOutCurve, yOutCurve;
	// How much faster than it moves a part becomes opaque.
	float canvasAlphaFadeSpeed = 2;

	static const PopUpAnimationDataSO& Get(const std::string& name);
};
JSON_FIELDS(PopUpAnimationDataSO, interval, speed, bgSpeed, startPos, startScale, xInCurve, yInCurve, xOutCurve, yOutCurve,
			canvasAlphaFadeSpeed)

class PopUpAnimation : public Component {
public:
	explicit PopUpAnimation(const std::string& tuning) : tuning(PopUpAnimationDataSO::Get(tuning)) {}

	// In the order in which they come. A part may have a start of its own, as a character that comes from the side.
	void AddPart(SceneObject& object, std::optional<Vec2> startPos = {});
	// Follows when the view is already shown, as buttons and badges do that can take their time.
	void AddPartAfter(SceneObject& object, std::optional<Vec2> startPos = {});
	void SetBackground(SceneObject& object) { background = &object; }

	void ShowAnimation(std::function<void()> onShow);
	void HideAnimation(std::function<void()> onHide);

private:
	struct Part {
		Ref<SceneObject> object;
		Vec3 startPos, endPos, endScale;
	};
	Part MakePart(SceneObject& object, std::optional<Vec2> startPos) const;
	void Place(const Part& part, float alpha, Vec2 way) const;
	void Start(float seconds, float wait, std::function<void(float t)> apply);
	void Finish(float seconds, std::function<void()> done);
	void Darken(float alpha) const;
	void Stop();

	const PopUpAnimationDataSO& tuning;
	std::vector<Part> parts, partsAfter;
	Ref<SceneObject> background;
	std::vector<Tween> running;
};
