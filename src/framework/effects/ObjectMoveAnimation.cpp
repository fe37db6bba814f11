/*
 * Each call makes a copy, notes it in cloneObject and leaves it to its own FlyCopy routine, which
 * removes it after landing and then calls the action. Disabling destroys whatever is still noted
 * there.
 */
#include "framework/effects/ObjectMoveAnimation.h"

#include "engine/ui/Frame.h"

void ObjectMoveAnimation::DefaultAnimation(Action action, bool isReversAnimation) {
	if (endPos)
		Animate(std::move(action), PlaceOf(*endPos), isReversAnimation);
}

void ObjectMoveAnimation::Animate(Action action, Vec3 endposition, bool isReversAnimation) {
	// While this is not running, the action is dropped uncalled.
	if (!IsRunning())
		return;
	const Vec3 start = PlaceOf(startPoss ? *startPoss : Object());
	SceneObject& parent = instantiateParent ? *instantiateParent : Object();
	SceneObject* copy = parent.AddChild("Copy", [&](SceneObject& object) {
		if (parent.frame)
			object.frame = std::make_unique<Frame>();
		if (objectToAnimate)
			objectToAnimate(object);
		// Comes after the frame is made, because PutAt chooses between canvas and world by it.
		PutAt(object, isReversAnimation ? endposition : start);
	});
	cloneObject.push_back(copy);
	FlyCopy(copy, start, endposition, std::move(action), isReversAnimation);
}

Routine ObjectMoveAnimation::FlyCopy(Ref<SceneObject> copy, Vec3 start, Vec3 end, Action action, bool isReversed) {
	// Fixed at launch: an end that moves later is not followed.
	const FlightPath path = FlightPath::Arc(start, end, tuning.bend);
	const Tween flight = Fly(*copy, [path] { return path; }, tuning, tuning.time, isReversed);
	co_await flight;
	// The copy may have been destroyed during the wait.
	if (copy)
		copy->Destroy();
	std::erase_if(cloneObject, [](const Ref<SceneObject>& clone) { return !clone || clone->IsDestroyed(); });
	if (endPos)
		PlayOnPlaceAnimation(*endPos, tuning);
	if (action)
		action();
}

void ObjectMoveAnimation::OnDisable() {
	for (const Ref<SceneObject>& copy : cloneObject)
		if (copy)
			copy->Destroy();
	cloneObject.clear();
}
