/*
 * A routine runs one tween per leg and waits for it; stopping must end both, which OnDisable does
 * for restarts too.
 */
#include "framework/effects/MoveAtPointAnimatiom.h"

void MoveAtPointAnimatiom::OnEnable() {
	if (startsWhenEnabled)
		StartAnimation();
}

void MoveAtPointAnimatiom::OnDisable() {
	running.Stop();
	moving.Kill();
}

void MoveAtPointAnimatiom::StartAnimation() {
	OnDisable();
	// With no points, a looping Run would never wait and never return.
	if (IsRunning() && !positions.empty())
		running = Run();
}

Routine MoveAtPointAnimatiom::Run() {
	do {
		for (size_t i = 0; i < positions.size(); ++i) {
			// After the last point comes the first: with three, i = 2 leads to 0.
			moving = Animate(Object(), time, [this, from = positions[i], to = positions[(i + 1) % positions.size()]](float t) {
						 Object().position = Lerp(from, to, moveCurve.At(t));
					 }).With(Ease::Linear);
			co_await moving;
		}
	} while (isLooping);
}
