/*
 * Runs coroutines that wait for frames, time, conditions or each other. Their states stand in one
 * list: BeginFrame makes waits begun earlier count, Frame resumes those that are over and then
 * sweeps out what is done, and EndOfFrame resumes those that wait for it. Without BeginFrame,
 * Frame would pass over a fresh wait for ever.
 */
#include "engine/core/Routine.h"

#include <utility>
#include <vector>

struct Routine::State {
	Handle handle;
	const Component* owner;
	RoutineWait wait{RoutineWait::Frame, 0, {}};
	std::shared_ptr<State> waitsFor;
	// How far the frame ran past the end of the last wait. A wait that follows at once is shorter by that, so that a clock
	// made of one-second waits keeps time.
	float late = 0;
	// As executing starts out true, a Stop before the first wait only marks the routine.
	bool executing = true, done = false, stopped = false, fresh = true;

	~State() {
		if (handle)
			handle.destroy();
	}

	void Resume() {
		waitsFor = nullptr;
		executing = true;
		handle.resume();
		executing = false;
		late = 0;
		// A routine that stopped itself is taken apart only now, because a coroutine must not be
		// destroyed while it runs.
		if (stopped || done)
			End();
	}

	void End() {
		// Set first, so that a Stop from a destructor below finds nothing more to do.
		done = true;
		if (const auto inner = std::exchange(waitsFor, nullptr))
			Routine(inner).Stop();
		// Locals of the routine may drop the last hold on other routines.
		if (const Handle ended = std::exchange(handle, nullptr))
			ended.destroy();
	}
};

static std::vector<std::shared_ptr<Routine::State>>& List() {
	static std::vector<std::shared_ptr<Routine::State>> list;
	return list;
}

Routine Routine::promise_type::get_return_object() {
	auto made = std::make_shared<State>();
	made->handle = Handle::from_promise(*this);
	made->owner = owner;
	// The state owns the coroutine and the promise points back weakly, so they don't keep each
	// other alive.
	state = made;
	Routines::Add(made, *owner);
	return Routine(made);
}

std::suspend_always Routine::promise_type::final_suspend() noexcept {
	if (const auto own = state.lock())
		own->done = true, own->executing = false;
	return {};
}

bool Routine::IsRunning() const {
	return state && !state->done && !state->stopped;
}

void Routine::Stop() {
	if (!IsRunning())
		return;
	state->stopped = true;
	if (!state->executing)
		state->End();
}

void Routine::await_suspend(Handle waiting) const {
	const auto outer = waiting.promise().state.lock();
	outer->waitsFor = state;
	outer->fresh = true;
	outer->executing = false;
}

void RoutineWait::await_suspend(Routine::Handle waiting) {
	const auto state = waiting.promise().state.lock();
	state->wait = std::move(*this);
	// With frames of 0.4 s, a wait of 1 s ends 0.2 s late, and one that follows at once takes 0.8
	// s.
	state->wait.seconds -= state->late;
	state->fresh = true;
	state->executing = false;
}

void Routines::BeginFrame() {
	for (const auto& state : List())
		state->fresh = false;
}

void Routines::Frame(float seconds) {
	auto& list = List();
	// Routines added on the way lie past count and wait for the next frame. The list may move
	// meanwhile, so it is read by index and the state held by a copy.
	for (size_t i = 0, count = list.size(); i < count; ++i) {
		const std::shared_ptr<Routine::State> state = list[i];
		if (state->stopped && !state->done)
			state->End();
		if (state->done || state->fresh)
			continue;
		if (state->waitsFor) {
			// A stopped routine releases the one that waits for it just as a finished one does. If
			// it stands later in the list, that is noticed a frame later.
			if (state->waitsFor->done || state->waitsFor->stopped)
				state->Resume();
			continue;
		}
		RoutineWait& wait = state->wait;
		if (wait.kind == RoutineWait::FrameEnd)
			continue;
		if (wait.kind == RoutineWait::Time && (wait.seconds -= seconds) > 0)
			continue;
		// Asking may end the routine.
		if (wait.kind == RoutineWait::Condition && (!wait.condition() || state->done))
			continue;
		if (wait.kind == RoutineWait::Time)
			state->late = -wait.seconds;
		state->Resume();
	}
	std::erase_if(list, [](const auto& state) {
		if (state->done && state->handle)
			state->End();
		return state->done;
	});
}

// Doesn't ask for fresh, so a wait for the frame's end is over in the same frame in which it
// began.
void Routines::EndOfFrame() {
	auto& list = List();
	for (size_t i = 0, count = list.size(); i < count; ++i) {
		const std::shared_ptr<Routine::State> state = list[i];
		if (!state->done && !state->stopped && !state->waitsFor && state->wait.kind == RoutineWait::FrameEnd)
			state->Resume();
	}
}

void Routines::Add(std::shared_ptr<Routine::State> state, Component& owner) {
	owner.hasRoutines = true;
	List().push_back(std::move(state));
}

void Routines::StopAll(const Component& owner) {
	if (!owner.hasRoutines)
		return;
	// Stopping runs destructors that may add routines, so the size is read anew at each step.
	// Entries leave the list at the end of the next Frame.
	auto& list = List();
	for (size_t i = 0; i < list.size(); ++i)
		if (list[i]->owner == &owner)
			Routine(list[i]).Stop();
}

void Routines::Clear() {
	// The list is emptied first, so that routines added by destructors don't disturb the loop.
	for (const auto& state : std::exchange(List(), {}))
		Routine(state).Stop();
}
