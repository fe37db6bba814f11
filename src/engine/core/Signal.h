// The one list of callbacks. What happened on a lower floor goes up through signals: the class where it happened fires,
// whoever cares listens. Listeners are called in the order in which they came, each is listed once, may add and remove
// listeners while the signal fires, and drops out by itself when its owner is gone. A lambda that captures more than
// pointers and numbers can't be told from another: each one that is added is listed.
//
//	currency.onCurrencyChange.Add(this, &TopbarView::ShowCoins);
//	button.onClick.Add(this, [this] { Hide(); });
#pragma once

#include "engine/core/Ref.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <functional>
#include <typeindex>
#include <vector>

template <class... Args> class Signal {
public:
	// Adding the same operation of the same owner again changes nothing.
	template <class Owner, class Callable> void Add(Owner* owner, Callable callable) {
		const Key key = MakeKey(owner, callable);
		for (const auto& listener : listeners)
			if (!listener->removed && listener->key == key && !listener->life.expired())
				return;
		std::function<void(const Args&...)> call;
		if constexpr (std::is_member_function_pointer_v<Callable>)
			call = [owner, callable](const Args&... args) { (owner->*callable)(args...); };
		else
			call = std::move(callable);
		listeners.push_back(std::make_shared<Listener>(Listener{key, owner->Life(), std::move(call)}));
	}

	template <class Owner, class Callable> void Remove(Owner* owner, Callable callable) {
		const Key key = MakeKey(owner, callable);
		Drop([&](const Listener& listener) { return listener.key == key; });
	}

	void RemoveAll(const Tracked* owner) {
		Drop([&](const Listener& listener) { return listener.key.owner == owner; });
	}

	void Clear() {
		Drop([](const Listener&) { return true; });
	}

	bool Empty() const {
		return std::none_of(listeners.begin(), listeners.end(),
							[](const auto& l) { return !l->removed && !l->life.expired(); });
	}

	void operator()(const Args&... args) {
		++firing;
		for (size_t i = 0; i < listeners.size(); ++i) {
			const std::shared_ptr<Listener> listener = listeners[i];
			if (listener->life.expired())
				listener->removed = true;
			if (!listener->removed)
				listener->call(args...);
		}
		--firing;
		Sweep();
	}

private:
	// Tells whether two operations are the same: the same member function, or the same lambda with the same captures.
	struct Key {
		const Tracked* owner;
		std::type_index type;
		std::array<char, 32> operation;
		bool operator==(const Key&) const = default;
	};
	struct Listener {
		Key key;
		std::weak_ptr<const char> life;
		std::function<void(const Args&...)> call;
		bool removed = false;
	};

	template <class Owner, class Callable> static Key MakeKey(const Owner* owner, const Callable& callable) {
		Key key{owner, typeid(Callable), {}};
		if constexpr (std::is_trivially_copyable_v<Callable> && sizeof(Callable) <= sizeof key.operation) {
			Callable bytes = callable;
			if constexpr (std::is_class_v<Callable>)
				__builtin_clear_padding(&bytes);
			std::memcpy(key.operation.data(), &bytes, sizeof bytes);
		} else {
			static uint64_t count = 0;
			std::memcpy(key.operation.data(), &++count, sizeof count);
		}
		return key;
	}

	template <class Which> void Drop(Which which) {
		for (const auto& listener : listeners)
			if (which(*listener))
				listener->removed = true;
		Sweep();
	}

	void Sweep() {
		if (firing == 0)
			std::erase_if(listeners, [](const auto& listener) { return listener->removed; });
	}

	std::vector<std::shared_ptr<Listener>> listeners;
	int firing = 0;
};
