// The one source of chance. A test seeds it, or says what comes next.
#pragma once

#include <algorithm>
#include "engine/core/Vec.h"

#include <cstddef>
#include <cstdint>
#include <vector>

class Random {
public:
	// The maximum is never drawn.
	static int Range(int from, int below);
	static float Range(float from, float to);
	// True that often out of a hundred.
	static bool Chance(float percent) { return Range(0.f, 100.f) < percent; }
	// The index of one of the weights, drawn by weight; -1 if they add up to nothing.
	static int Weighted(const std::vector<float>& weights);
	template <class List> static auto& Pick(List& list) { return list[size_t(Range(0, int(list.size())))]; }

	// So many of the list, or all if there are fewer, each once and in any order.
	template <class T> static std::vector<T> PickRandom(std::vector<T> list, size_t count) {
		count = std::min(count, list.size());
		for (size_t i = 0; i < count; ++i)
			std::swap(list[i], list[size_t(Range(int(i), int(list.size())))]);
		list.erase(list.begin() + std::ptrdiff_t(count), list.end());
		return list;
	}

	// From 0 to 1, always the same for the same place on the ground and the same salt: for looks that must not change.
	static float ForPlace(Vec3 place, float salt);

	static void Seed(uint64_t seed);
	// The next draws give these, as parts of their range from 0 to 1.
	static void Expect(std::vector<float> parts);

private:
	static double Next();
};
