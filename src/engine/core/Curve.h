// A value over time as designers draw it: a few keys, smooth or straight between them, and the first or last key's value
// beyond. Used for flights, blinks and the ease of tweens. Gradient is the same for colours.
#pragma once

#include "engine/core/Vec.h"

#include <initializer_list>
#include <vector>

template <class Value> class KeyedCurve {
public:
	struct Key {
		float time;
		Value value;
	};

	KeyedCurve() = default;
	KeyedCurve(std::initializer_list<Key> keys, bool smooth = true) : keys(keys), smooth(smooth) {}
	explicit KeyedCurve(std::vector<Key> keys, bool smooth = true) : keys(std::move(keys)), smooth(smooth) {}

	Value At(float time) const {
		if (keys.empty())
			return {};
		size_t next = 0;
		while (next < keys.size() && keys[next].time <= time)
			++next;
		if (next == 0)
			return keys.front().value;
		if (next == keys.size())
			return keys.back().value;
		const Key &from = keys[next - 1], &to = keys[next];
		float t = (time - from.time) / (to.time - from.time);
		if (smooth)
			t = t * t * (3 - 2 * t);
		return from.value + (to.value - from.value) * t;
	}
	float Length() const { return keys.empty() ? 0 : keys.back().time; }
	bool Empty() const { return keys.empty(); }
	const std::vector<Key>& Keys() const { return keys; }

private:
	std::vector<Key> keys;
	bool smooth = true;
};

// What lies between two curves: the first at 0, the second at 1, with the keys of both.
template <class Value>
KeyedCurve<Value> Blend(const KeyedCurve<Value>& from, const KeyedCurve<Value>& to, float t) {
	std::vector<float> times;
	for (const auto* curve : {&from, &to})
		for (const auto& key : curve->Keys())
			times.push_back(key.time);
	std::sort(times.begin(), times.end());
	times.erase(std::unique(times.begin(), times.end()), times.end());

	std::vector<typename KeyedCurve<Value>::Key> keys;
	for (const float time : times)
		keys.push_back({time, Lerp(from.At(time), to.At(time), std::clamp(t, 0.f, 1.f))});
	return KeyedCurve<Value>(std::move(keys));
}

using Curve = KeyedCurve<float>;
using Gradient = KeyedCurve<Color>;
