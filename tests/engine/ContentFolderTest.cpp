/*
 * Checks that the content folder found at run time holds README.md.
 */
#include "engine/core/ContentFolder.h"

#include <gtest/gtest.h>

TEST(ContentFolder, IsFoundFromTheBuildFolder) {
	EXPECT_TRUE(std::filesystem::is_regular_file(ContentFolder() / "README.md"));
}
