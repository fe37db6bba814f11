// Numbers as the player's language writes them: 23.08% in English, 23,08 % in German. What stays on the screen is to be
// written anew when MergeLocalization::onLanguageChange tells of another language.
#pragma once

#include <string>

struct NumberText {
	// From digits with a point, and whatever stands around them: "1.50 MB" becomes "1,50 MB".
	static std::string Write(std::string digits);
	// With two decimals at most.
	static std::string Percent(double percent);
};
