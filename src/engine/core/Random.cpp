/*
 * Draws go through Next, which uses up the expected values before it turns to the generator.
 * ForPlace touches neither, so it doesn't disturb their order.
 */
#include "engine/core/Random.h"

#include <algorithm>
#include <random>

static std::mt19937_64 source{std::random_device{}()};
static std::vector<float> expected;

double Random::Next() {
	if (!expected.empty()) {
		const float next = expected.front();
		expected.erase(expected.begin());
		return next;
	}
	return std::uniform_real_distribution<double>(0, 1)(source);
}

int Random::Range(int from, int below) {
	if (below <= from)
		return from;
	// Range(1, 4) gives 2 for a draw of 0.5. An expected 1 would land on 4, so it is held at 3.
	return std::min(below - 1, from + int(Next() * (double(below) - from)));
}

float Random::Range(float from, float to) {
	return from + float(Next()) * (to - from);
}

int Random::Weighted(const std::vector<float>& weights) {
	float sum = 0;
	for (const float weight : weights)
		sum += std::max(0.f, weight);
	if (sum <= 0)
		return -1;
	// With weights 1, 0, 3 and 2.5 drawn, the first leaves 1.5 and the third goes below zero:
	// index 2. If none does, as with an expected 1, the last positive weight is taken.
	float drawn = Range(0.f, sum);
	int last = -1;
	for (size_t i = 0; i < weights.size(); ++i) {
		if (weights[i] <= 0)
			continue;
		last = int(i);
		drawn -= weights[i];
		if (drawn < 0)
			break;
	}
	return last;
}

float Random::ForPlace(Vec3 place, float salt) {
	const float n = std::sin(place.x * 12.9898f + place.z * 78.233f + salt) * 43758.5453f;
	return n - std::floor(n);
}

void Random::Seed(uint64_t seed) {
	source.seed(seed);
	// Values left over would otherwise come before the seeded ones.
	expected.clear();
}

void Random::Expect(std::vector<float> parts) {
	expected = std::move(parts);
}
