/*
 * Gathers what the window reports between two frames in next, and shows it to readers through now,
 * which changes only in BeginFrame and Reset. A finger stays in now.touches from its Began until
 * the frame after its Ended or Canceled. Reports that can't be shown yet go back into next.
 */
#include "engine/app/Input.h"

#include <utility>

struct InputState {
	std::vector<Touch> touches;
	bool back = false;
	float wheel = 0;
	Vec2 pointer;
	std::string typed;
};

static InputState now, next;

static Touch* FindFinger(int finger) {
	for (Touch& touch : now.touches)
		if (touch.finger == finger)
			return &touch;
	return nullptr;
}

const std::vector<Touch>& Input::Touches() { return now.touches; }
bool Input::BackPressed() { return now.back; }
float Input::Wheel() { return now.wheel; }
Vec2 Input::Pointer() { return now.pointer; }
const std::string& Input::Typed() { return now.typed; }

void Input::Press(int finger, Vec2 point) { next.touches.push_back({finger, Touch::Began, point, {}}); }
void Input::Move(int finger, Vec2 point) { next.touches.push_back({finger, Touch::Moved, point, {}}); }
void Input::Release(int finger, Vec2 point) { next.touches.push_back({finger, Touch::Ended, point, {}}); }
void Input::PressBack() { next.back = true; }
void Input::TurnWheel(float by) { next.wheel += by; }
void Input::Type(std::string_view text) { next.typed += text; }

// Pending reports are dropped, so a finger whose press was still waiting never appears. Those that
// are down get a Canceled in the next frame.
void Input::CancelTouches() {
	next.touches.clear();
	for (const Touch& touch : now.touches)
		if (touch.phase != Touch::Ended && touch.phase != Touch::Canceled)
			next.touches.push_back({touch.finger, Touch::Canceled, touch.position, {}});
}

void Input::BeginFrame() {
	std::erase_if(now.touches, [](const Touch& t) { return t.phase == Touch::Ended || t.phase == Touch::Canceled; });
	for (Touch& touch : now.touches)
		touch.phase = Touch::Stationary, touch.delta = {};

	// Emptied before the loop, so that reports put back below wait for the next frame, ahead of
	// what the window adds later.
	InputState reported = std::exchange(next, {});
	for (const Touch& report : reported.touches) {
		// Taken before the finger is looked up, since a mouse that presses nothing moves too.
		if (report.finger == 0)
			now.pointer = report.position;
		Touch* touch = FindFinger(report.finger);
		const bool isNew = report.phase == Touch::Began;
		if (!touch) {
			if (isNew)
				now.touches.push_back(report);
			continue;
		}
		// A finger that came or went in this frame does nothing else before the next one.
		if (touch->phase != Touch::Stationary && touch->phase != Touch::Moved) {
			next.touches.push_back(report);
			continue;
		}
		if (isNew)
			continue;
		touch->phase = report.phase;
		// Several moves in one frame add up: from 10 to 14 to 17 gives a delta of 7.
		touch->delta += report.position - touch->position;
		touch->position = report.position;
	}
	now.back = reported.back;
	now.wheel = reported.wheel;
	now.typed = std::move(reported.typed);
}

void Input::Reset() {
	now = next = {};
}
