#include "app/CheckContent.h"

#include <gtest/gtest.h>

// Here, where all kinds are known. Each mistake names its file and place. What nobody can reach yet may still be in the making.
TEST(ContentTest, ThereAreNoMistakes) {
	std::vector<std::string> mistakes = CheckContent();
	std::erase_if(mistakes, [](const std::string& sentence) { return sentence.find("nobody can reach") != std::string::npos; });
	EXPECT_EQ(mistakes, std::vector<std::string>());
}
