// Ref<T> keeps hold of something that may go away, and turns empty when it does. Whatever is kept across frames is kept
// as a Ref; a bare pointer lives no longer than the call it was handed to.
#pragma once

#include <memory>
#include <utility>

// Base of everything that a Ref can follow or that can listen to a Signal.
class Tracked {
public:
	Tracked() = default;
	Tracked(const Tracked&) {}
	Tracked& operator=(const Tracked&) { return *this; }
	virtual ~Tracked() = default;

	std::weak_ptr<const char> Life() const {
		if (!life)
			life = std::make_shared<const char>();
		return life;
	}

private:
	mutable std::shared_ptr<const char> life;
};

template <class T> class Ref {
public:
	Ref() = default;
	Ref(T* target) : target(target) {
		if (target)
			life = target->Life();
	}

	T* Get() const { return life.expired() ? nullptr : target; }
	T* operator->() const { return Get(); }
	T& operator*() const { return *Get(); }
	explicit operator bool() const { return Get(); }
	bool operator==(const Ref& o) const { return Get() == o.Get(); }
	bool operator==(const T* o) const { return Get() == o; }

private:
	T* target = nullptr;
	std::weak_ptr<const char> life;
};

// A callback that does nothing once its owner is gone, for answers that may come late:
//
//	service.Answer(WhileAlive(this, [this](bool reached) { ... }));
template <class Callable> auto WhileAlive(const Tracked* owner, Callable callable) {
	return [life = owner->Life(), callable = std::move(callable)](auto&&... arguments) {
		if (!life.expired())
			callable(std::forward<decltype(arguments)>(arguments)...);
	};
}
