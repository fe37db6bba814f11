/*
 * Checks that blending two curves keeps the key times of both and mixes their values by weight.
 */
#include "engine/core/Curve.h"

#include <gtest/gtest.h>

TEST(Curves, ABlendHasTheKeysOfBoth) {
	const Curve rising{{0, 0}, {0.5f, 2}, {1, 4}}, flat{{0.25f, 1}, {0.5f, 1}};
	const Curve half = Blend(rising, flat, 0.5f), past = Blend(rising, flat, 2);
	// The times 0, 0.25, 0.5 and 1 make four keys, as the shared 0.5 counts once.
	ASSERT_EQ(half.Keys().size(), 4u);
	EXPECT_FLOAT_EQ(half.At(0.5f), 1.5f);
	// The flat curve holds its last value after 0.5, so the middle of 4 and 1 is 2.5.
	EXPECT_FLOAT_EQ(half.At(1), 2.5f);
	// A weight of 2 counts as 1, so only the flat curve is left.
	for (const float time : {0.f, 0.25f, 0.5f, 1.f})
		EXPECT_FLOAT_EQ(past.At(time), 1);
}
