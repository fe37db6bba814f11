// Code that waits, written from top to bottom. A member function of a component that returns Routine runs at once up to
// its first co_await and goes on in later frames; it ends when its object is switched off or destroyed.
//
//	Routine Balloon::Rise() {
//		co_await Seconds(2);
//		while (Object().position.y < 10) {
//			Object().position.y += Clock::FrameTime();
//			co_await NextFrame();
//		}
//	}
//
// Never make a lambda with captures a routine: the captures die before the routine does. And within a co_await
// expression, a lambda captures only pointers, references and numbers, and no text is chosen with ?: there: GCC 12
// destroys such values twice. What needs them gets a name in a line before, and is awaited by it.
#pragma once

#include "engine/core/Component.h"

#include <coroutine>
#include <functional>
#include <memory>

class Routine {
public:
	struct promise_type;
	struct State;
	using Handle = std::coroutine_handle<promise_type>;

	Routine() = default;
	bool IsRunning() const;
	void Stop();

	// Another routine can wait for this one.
	bool await_ready() const { return !IsRunning(); }
	void await_suspend(Handle waiting) const;
	void await_resume() const {}

private:
	friend class Routines;
	explicit Routine(std::shared_ptr<State> state) : state(std::move(state)) {}
	std::shared_ptr<State> state;
};

struct Routine::promise_type {
	// The routine belongs to the component whose member function it is, or that is its first argument.
	template <class Owner, class... Args> promise_type(Owner& owner, Args&&...) : owner(&owner) {}

	Routine get_return_object();
	std::suspend_never initial_suspend() noexcept { return {}; }
	std::suspend_always final_suspend() noexcept;
	void return_void() {}
	[[noreturn]] void unhandled_exception() { std::terminate(); }

	Component* owner;
	std::weak_ptr<State> state;
};

// What a routine can wait for.
struct RoutineWait {
	enum Kind { Frame, FrameEnd, Time, Condition } kind;
	float seconds = 0;
	std::function<bool()> condition;

	bool await_ready() const { return false; }
	void await_suspend(Routine::Handle waiting);
	void await_resume() const {}
};

inline RoutineWait NextFrame() { return {RoutineWait::Frame, 0, {}}; }
inline RoutineWait EndOfFrame() { return {RoutineWait::FrameEnd, 0, {}}; }
inline RoutineWait Seconds(float seconds) { return {RoutineWait::Time, seconds, {}}; }
// Asked once a frame, from the next frame on.
template <class Condition> RoutineWait Until(Condition condition) {
	static_assert(std::is_trivially_copyable_v<Condition>, "GCC 12 would destroy twice what this lambda captures");
	return {RoutineWait::Condition, 0, condition};
}

// Resumes the routines. Driven by the scene tree.
class Routines {
public:
	// What starts to wait after this is resumed in the next frame at the earliest.
	static void BeginFrame();
	static void Frame(float seconds);
	static void EndOfFrame();
	static void StopAll(const Component& owner);
	static void Clear();

private:
	friend struct Routine::promise_type;
	static void Add(std::shared_ptr<Routine::State> state, Component& owner);
};
