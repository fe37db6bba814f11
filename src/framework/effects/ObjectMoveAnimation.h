// Sends a copy of something from its own place to another and calls back when it has arrived: a reward into the bubble
// that collects it, and back again. Several may fly at once.
//
//	auto* fly = slot.AddComponent<ObjectMoveAnimation>("Bubble");
//	fly->objectToAnimate = [](SceneObject& copy) { copy.AddComponent<Icon>("gem"); };
//	fly->endPos = &bubble;
//	fly->DefaultAnimation([this] { GiveReward(); });
#pragma once

#include "engine/core/Routine.h"
#include "framework/effects/Flight.h"

#include <vector>

class ObjectMoveAnimation : public Component {
public:
	using Action = std::function<void()>;

	// The tuning is one of content/flights.json.
	explicit ObjectMoveAnimation(const std::string& tuning) : tuning(FlightTuning::Get(tuning)) {}

	FlightTuning tuning;
	// Makes the copy; the object has a frame if this one has.
	std::function<void(SceneObject& copy)> objectToAnimate;
	// Without a start, it is this object. Without a parent, copies stand below this object.
	Ref<SceneObject> startPoss, endPos, instantiateParent;

	// Reversed, the copy flies from the end to the start. Nothing happens without an end.
	void DefaultAnimation(Action action = {}, bool isReversAnimation = false);
	void Animate(Action action, Vec3 endposition, bool isReversAnimation = false);

	// Copies on their way are gone, and their actions never run.
	void OnDisable() override;

private:
	Routine FlyCopy(Ref<SceneObject> copy, Vec3 start, Vec3 end, Action action, bool isReversed);

	std::vector<Ref<SceneObject>> cloneObject;
};
