/*
 * Puts the decimal mark of the current language in place of each point.
 */
#include "framework/NumberText.h"

#include "framework/views/Localized.h"

#include <cmath>
#include <fmt/format.h>

std::string NumberText::Write(std::string digits) {
	// Only the first byte of the translation is used.
	std::ranges::replace(digits, '.', Localized::Translate("Numbers/.").front());
	return digits;
}

std::string NumberText::Percent(double percent) {
	// 23.076 gives 2307.6, then 2308, then 23.08.
	return Localized::Translate("{0}%", {Write(fmt::format("{}", std::nearbyint(percent * 100) / 100))});
}
