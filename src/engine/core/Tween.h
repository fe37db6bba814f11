// Small motions: something goes from here to there in a given time. A tween belongs to an object and ends with it. It
// starts from the values that it finds in its first frame.
//
//	ScaleTo(icon, 1.2f, 0.15f).With(Ease::OutBack).Then([this] { Land(); });
//	MoveTo(arrow, {0, 20}, 0.5f).With(Ease::InOutSine).ThereAndBack().Repeat();
//
// A routine can wait for one: co_await FadeTo(cloud, 0, 0.5f);
#pragma once

#include "engine/core/Curve.h"
#include "engine/core/Routine.h"
#include "engine/core/SceneObject.h"

#include <functional>
#include <memory>

enum class Ease {
	Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InExpo, OutExpo, InOutExpo,
	InBack, OutBack, InOutBack, InElastic, OutElastic, InBounce, OutBounce
};

float Eased(Ease ease, float t);

class Tween {
public:
	struct State;

	Tween& With(Ease ease);
	Tween& With(Curve curve);
	// Endless, or that many times altogether.
	Tween& Repeat(int times = -1);
	Tween& ThereAndBack();
	Tween& Wait(float seconds);
	// Nobody's eyes follow it, though it ends and begins anew: a builder's blows. See Pace.
	Tween& InPassing();
	Tween& Then(std::function<void()> done);

	bool IsRunning() const;
	// Stops where it is; what Then was given does not run.
	void Kill();
	// Jumps to the end and runs what Then was given.
	void Complete();

	bool await_ready() const { return !IsRunning(); }
	void await_suspend(Routine::Handle waiting) const;
	void await_resume() const {}

private:
	friend Tween Animate(SceneObject& owner, float seconds, std::function<void(float t)> apply);
	std::shared_ptr<State> state;
};

// The ground of all others: apply gets the eased time from 0 to 1, once a frame, and 1 at the end for certain.
Tween Animate(SceneObject& owner, float seconds, std::function<void(float t)> apply);

Tween MoveTo(SceneObject& object, Vec3 position, float seconds);
Tween ScaleTo(SceneObject& object, float scale, float seconds);
Tween TurnTo(SceneObject& object, float degrees, float seconds);
// Out by that much and back in dying swings. Elasticity 0 only swings out, 1 also fully to the other side.
Tween PunchScale(SceneObject& object, float by, float seconds, int swings = 10, float elasticity = 1);
Tween PunchPosition(SceneObject& object, Vec3 by, float seconds, int swings = 10, float elasticity = 1);
Tween ShakePosition(SceneObject& object, float strength, float seconds, int swings = 10);
Tween ShakeScale(SceneObject& object, float strength, float seconds, int swings = 10);
// A jump in an arc of that height.
Tween JumpTo(SceneObject& object, Vec3 position, float height, float seconds);
// Calls done later, unless the object has gone by then.
Tween After(SceneObject& owner, float seconds, std::function<void()> done);

// What After waits for still happens.
void KillTweens(SceneObject& owner);

// Drives all tweens. Called by the scene tree.
class Tweens {
public:
	static void Frame(float seconds);
	static void Clear();
};
