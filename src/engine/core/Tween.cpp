/*
 * Changes values over time. Animate puts a State into one list and hands out a Tween that shares
 * it, so With, Wait, Then and the like can still set it up before the first step. Tweens::Frame
 * steps each State, which turns the time passed into a share from 0 to 1, eases it and gives it to
 * the apply function. Ending only sets a flag; the list is cleaned after the walk.
 */
#include "engine/core/Tween.h"

#include "engine/core/Pace.h"
#include "engine/core/Random.h"

#include <utility>
#include <tweeny/tweeny.h>

struct Tween::State {
	Ref<SceneObject> owner;
	float seconds, elapsed = 0, delay = 0;
	std::function<void(float)> apply;
	std::function<void()> done;
	Ease ease = Ease::OutQuad;
	Curve curve;
	// Runs still to play, the current one included; negative means endless.
	int runs = 1;
	bool thereAndBack = false, inPassing = false, ended = false;

	// Takes the share of the run that has passed. There and back folds it before easing: 0.25 and
	// 0.75 both become 0.5, and 1 becomes 0, so such a tween ends where it began.
	void Apply(float t) const {
		if (thereAndBack)
			t = t < 0.5f ? t * 2 : 2 - t * 2;
		if (apply)
			apply(curve.Empty() ? Eased(ease, t) : curve.At(t * curve.Length()));
	}

	void End() {
		ended = true;
		// Taken out before the call, so that the callback runs once at most, even if it comes back
		// to this tween.
		if (const auto then = std::exchange(done, {}))
			then();
	}

	void Frame(float frameSeconds) {
		if (!owner) {
			ended = true;
			return;
		}
		if (delay > 0) {
			delay -= frameSeconds;
			if (delay > 0)
				return;
			// What the frame had left after the wait counts for the run: with 0.1 to wait and a
			// frame of 0.25, the run begins at 0.15.
			frameSeconds = -delay;
		}
		elapsed += frameSeconds;
		if (elapsed < seconds)
			return Apply(elapsed / seconds);
		if (runs != 1 && seconds > 0) {
			// With 2 seconds a run, 4 runs and 5 seconds elapsed, 2 runs are finished: 2 remain,
			// elapsed becomes 1, and the share is 0.5.
			const int finished = int(elapsed / seconds);
			if (runs < 0 || finished < runs) {
				runs -= runs < 0 ? 0 : finished;
				elapsed -= finished * seconds;
				return Apply(elapsed / seconds);
			}
		}
		// A late frame still lands exactly on the end value. The apply function may kill the
		// tween, and then done is not called.
		Apply(1);
		if (!ended)
			End();
	}
};

static std::vector<std::shared_ptr<Tween::State>>& List() {
	static std::vector<std::shared_ptr<Tween::State>> list;
	return list;
}

float Eased(Ease ease, float t) {
	using e = tweeny::easing;
	switch (ease) {
	case Ease::Linear: return t;
	case Ease::InSine: return e::sinusoidalIn.run(t, 0.f, 1.f);
	case Ease::OutSine: return e::sinusoidalOut.run(t, 0.f, 1.f);
	case Ease::InOutSine: return e::sinusoidalInOut.run(t, 0.f, 1.f);
	case Ease::InQuad: return e::quadraticIn.run(t, 0.f, 1.f);
	case Ease::OutQuad: return e::quadraticOut.run(t, 0.f, 1.f);
	case Ease::InOutQuad: return e::quadraticInOut.run(t, 0.f, 1.f);
	case Ease::InCubic: return e::cubicIn.run(t, 0.f, 1.f);
	case Ease::OutCubic: return e::cubicOut.run(t, 0.f, 1.f);
	case Ease::InOutCubic: return e::cubicInOut.run(t, 0.f, 1.f);
	case Ease::InExpo: return e::exponentialIn.run(t, 0.f, 1.f);
	case Ease::OutExpo: return e::exponentialOut.run(t, 0.f, 1.f);
	case Ease::InOutExpo: return e::exponentialInOut.run(t, 0.f, 1.f);
	case Ease::InBack: return e::backIn.run(t, 0.f, 1.f);
	case Ease::OutBack: return e::backOut.run(t, 0.f, 1.f);
	case Ease::InOutBack: return e::backInOut.run(t, 0.f, 1.f);
	case Ease::InElastic: return e::elasticIn.run(t, 0.f, 1.f);
	case Ease::OutElastic: return e::elasticOut.run(t, 0.f, 1.f);
	case Ease::InBounce: return e::bounceIn.run(t, 0.f, 1.f);
	case Ease::OutBounce: return e::bounceOut.run(t, 0.f, 1.f);
	}
	// A value outside the enum acts as linear.
	return t;
}

Tween& Tween::With(Ease ease) {
	state->ease = ease;
	return *this;
}

// A curve that isn't empty wins over any ease, whichever was set last. It is stretched to the
// length of the tween.
Tween& Tween::With(Curve curve) {
	state->curve = std::move(curve);
	return *this;
}

Tween& Tween::Repeat(int times) {
	state->runs = times;
	return *this;
}

Tween& Tween::ThereAndBack() {
	state->thereAndBack = true;
	return *this;
}

Tween& Tween::InPassing() {
	state->inPassing = true;
	return *this;
}

// Waits once, before the first run, and not between repeats.
Tween& Tween::Wait(float seconds) {
	state->delay = seconds;
	return *this;
}

// Replaces an earlier callback, so on a tween from After it would replace the action itself.
Tween& Tween::Then(std::function<void()> done) {
	state->done = std::move(done);
	return *this;
}

bool Tween::IsRunning() const {
	return state && !state->ended && state->owner;
}

// Leaves the value where it stands and doesn't call done.
void Tween::Kill() {
	if (state)
		state->ended = true;
}

// Jumps to the end and calls done, skipping any wait and repeats that remain.
void Tween::Complete() {
	if (!IsRunning())
		return;
	state->Apply(1);
	state->End();
}

void Tween::await_suspend(Routine::Handle waiting) const {
	// The copy keeps the state alive for the question. A killed tween or a lost owner lets the
	// routine go on too.
	RoutineWait{RoutineWait::Condition, 0, [tween = *this] { return !tween.IsRunning(); }}.await_suspend(waiting);
}

Tween Animate(SceneObject& owner, float seconds, std::function<void(float)> apply) {
	Tween tween;
	tween.state = std::make_shared<Tween::State>();
	tween.state->owner = &owner;
	tween.state->seconds = seconds;
	tween.state->apply = std::move(apply);
	List().push_back(tween.state);
	return tween;
}

// Tweens one value from what it is when the tween really begins.
template <class Value, class Get, class Set>
static Tween AnimateValue(SceneObject& object, Value to, float seconds, Get get, Set set) {
	// The start is read at the first step, after any wait, and kept for all repeats.
	return Animate(object, seconds, [=, from = Value(), begun = false](float t) mutable {
		if (!std::exchange(begun, true))
			from = get();
		set(Lerp(from, to, t));
	});
}

Tween MoveTo(SceneObject& object, Vec3 position, float seconds) {
	// A bare pointer will do, because a step checks the owner before it calls this.
	SceneObject* o = &object;
	return AnimateValue(object, position, seconds, [o] { return o->position; }, [o](Vec3 now) { o->position = now; });
}

Tween ScaleTo(SceneObject& object, float scale, float seconds) {
	SceneObject* o = &object;
	return AnimateValue(object, Vec3(scale, scale, scale), seconds, [o] { return o->scale; },
						[o](Vec3 now) { o->scale = now; });
}

Tween TurnTo(SceneObject& object, float degrees, float seconds) {
	SceneObject* o = &object;
	return AnimateValue(object, degrees, seconds, [o] { return o->rotation; }, [o](float now) { o->rotation = now; });
}

// A dying swing: 0 at both ends, 1 at the first turn.
static float Swing(float t, int swings, float elasticity) {
	// Each swing is half a wave. With 2 swings, 0.25 gives 0.75 and 0.75 gives -0.25, of which
	// elasticity then takes its share.
	const float wave = std::sin(t * 3.14159265f * float(std::max(1, swings))) * (1 - t);
	return wave < 0 ? wave * elasticity : wave;
}

// Adds only the change since the last step, so other changes to the same member survive. Offsets
// of 3, 5 and the final 0 add 3, 2 and -5. Killed midway, the tween leaves its last offset in
// place.
template <class Offset> static Tween Swinging(SceneObject& object, Vec3 SceneObject::*member, float seconds, Offset offset) {
	SceneObject* o = &object;
	return Animate(object, seconds, [=, applied = Vec3()](float t) mutable {
			   const Vec3 now = t >= 1 ? Vec3() : offset(t);
			   o->*member += now - applied;
			   applied = now;
		   }).With(Ease::Linear);
}

Tween PunchScale(SceneObject& object, float by, float seconds, int swings, float elasticity) {
	return Swinging(object, &SceneObject::scale, seconds,
					[=](float t) { return Vec3(by, by, by) * Swing(t, swings, elasticity); });
}

Tween PunchPosition(SceneObject& object, Vec3 by, float seconds, int swings, float elasticity) {
	return Swinging(object, &SceneObject::position, seconds,
					[=](float t) { return by * Swing(t, swings, elasticity); });
}

static Vec3 RandomStep(float strength) {
	return {Random::Range(-strength, strength), Random::Range(-strength, strength)};
}

Tween ShakePosition(SceneObject& object, float strength, float seconds, int swings) {
	return Swinging(object, &SceneObject::position, seconds,
					[=, step = -1, from = Vec3(), to = Vec3()](float t) mutable {
						// With 4 swings, a share of 0.3 gives 1.2: a fifth of the way from the
						// target of step 0 to that of step 1. Targets shrink as time passes.
						const float at = t * float(swings);
						if (int(at) != step) {
							step = int(at);
							from = std::exchange(to, RandomStep(strength * (1 - t)));
						}
						return Lerp(from, to, at - float(step));
					});
}

Tween ShakeScale(SceneObject& object, float strength, float seconds, int swings) {
	return Swinging(object, &SceneObject::scale, seconds, [=](float t) {
		// Whole waves here, with x and y opposed: the object widens as it flattens.
		const float wave = std::sin(t * 6.2831853f * float(swings)) * (1 - t) * strength;
		return Vec3(wave, -wave, 0);
	});
}

Tween JumpTo(SceneObject& object, Vec3 position, float height, float seconds) {
	SceneObject* o = &object;
	// Unlike MoveTo, the start is read when this is called, not after a wait. The arc adds nothing
	// at the ends and the full height at 0.5.
	return AnimateValue(object, 1.f, seconds, [] { return 0.f; }, [=, from = object.position](float t) {
			   o->position = Lerp(from, position, t) + Vec3(0, height * 4 * t * (1 - t));
		   }).With(Ease::Linear);
}

Tween After(SceneObject& owner, float seconds, std::function<void()> done) {
	// Without an apply function this is a bare timer: KillTweens passes it over, and it doesn't
	// count as movement.
	return Animate(owner, seconds, {}).Then(std::move(done));
}

void KillTweens(SceneObject& owner) {
	for (const auto& state : List())
		if (state->apply && state->owner == &owner)
			state->ended = true;
}

static bool isAnythingMoving = false;

bool Pace::IsAnythingMoving() {
	return isAnythingMoving;
}

void Tweens::Frame(float seconds) {
	auto& list = List();
	isAnythingMoving = false;
	// Callbacks may start tweens; those are first stepped in the next frame.
	for (size_t i = 0, count = list.size(); i < count; ++i) {
		const std::shared_ptr<Tween::State> state = list[i];
		if (state->ended)
			continue;
		state->Frame(seconds);
		// Endless tweens, those still waiting and those in passing don't count, or the answer
		// might never turn false.
		isAnythingMoving |= state->apply && !state->inPassing && state->runs >= 0 && state->delay <= 0;
	}
	std::erase_if(list, [](const auto& state) { return state->ended; });
}

void Tweens::Clear() {
	List().clear();
}
