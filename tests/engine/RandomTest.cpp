/*
 * Asks for 0 to 7 of five different numbers: a number picked twice would make the set smaller than
 * the list.
 */
#include "engine/core/Random.h"

#include <gtest/gtest.h>

#include <set>

TEST(Random, PicksEachOnceAndNoMoreThanThereAre) {
	const std::vector<int> list{1, 2, 3, 4, 5};
	for (size_t count = 0; count < 8; ++count) {
		const std::vector<int> picked = Random::PickRandom(list, count);
		EXPECT_EQ(picked.size(), std::min(count, list.size()));
		EXPECT_EQ(std::set(picked.begin(), picked.end()).size(), picked.size());
	}
}
