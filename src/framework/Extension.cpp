/*
 * Writes spans of time, prices and report names as text, and prices a wait in gems. The time forms
 * share a pattern: the longest unit that applies picks the format, and shorter spans are handed on
 * to a simpler form or written in minutes and seconds. They differ in whether exactly one day
 * already counts as a day.
 */
#include "framework/Extension.h"

#include "engine/ui/FillIn.h"
#include "framework/MergeLocalization.h"
#include "framework/NumberText.h"

#include <charconv>
#include <cmath>
#include <fmt/format.h>

static const TimeSpan hour = TimeSpan::FromHours(1), day = TimeSpan::FromDays(1);

// Counts the days in, so that 25 hours read as 25 and not as one hour past a day.
static int WholeHours(TimeSpan span) {
	return int(span.TotalHours());
}

std::string Extension::FormateTimeSpan(TimeSpan span) {
	if (span >= hour)
		return fmt::format("{:02}:{:02}:{:02}", WholeHours(span), span.Minutes(), span.Seconds());
	return fmt::format("{:02}:{:02}", span.Minutes(), span.Seconds());
}

std::string Extension::FormateTimeSpanForDays(TimeSpan span) {
	if (span >= day)
		return fmt::format("{:02}d:{:02}h:{:02}m", span.Days(), span.Hours(), span.Minutes());
	return FormateTimeSpan(span);
}

std::string Extension::FormateTimeSpanWithoutColon(TimeSpan span) {
	// Strictly more than a day: exactly 24 hours still read "24h 00m 00s".
	if (span > day)
		return fmt::format("{:02}d {:02}h {:02}m", span.Days(), span.Hours(), span.Minutes());
	if (span >= hour)
		return fmt::format("{:02}h {:02}m {:02}s", WholeHours(span), span.Minutes(), span.Seconds());
	return fmt::format("{:02}m {:02}s", span.Minutes(), span.Seconds());
}

std::string Extension::FormateTimeSpanForDaysInTwoDigit(TimeSpan span) {
	if (span > day)
		return fmt::format("{:02}d:{:02}h", span.Days(), span.Hours());
	if (span >= hour)
		return fmt::format("{:02}h:{:02}m", WholeHours(span), span.Minutes());
	// Only spans under an hour get here, and one below zero is shown as 00:00.
	return FormateTimeSpan(std::max(span, TimeSpan{}));
}

std::string Extension::FormateTimeSpanForDaysInThreeDigit(TimeSpan span) {
	if (span > day)
		return fmt::format("{:02}d:{:02}h:{:02}m", span.Days(), span.Hours(), span.Minutes());
	return FormateTimeSpanForDaysInTwoDigit(span);
}

int Extension::GetGemsCount(TimeSpan left) {
	const double seconds = std::max(left.TotalSeconds(), 0.0);
	// Rounded up, so a started gem counts whole: 30 minutes give 19.2 and cost 20. A full hour
	// gives 38.4 and costs 39, which is the base of the lower rate below; two hours cost 39 + 26 =
	// 65.
	if (left <= hour)
		return int(std::ceil(float(seconds * 0.01067f)));
	return 39 + int(std::ceil(float((seconds - 3600) * 0.0072f)));
}

std::string Extension::GetIapPriceText(const std::pair<std::string, std::string>& price) {
	const auto& [first, second] = price;
	double number = 0;
	const auto [end, error] = std::from_chars(second.data(), second.data() + second.size(), number);
	// Only a text that is a number to its last character is rounded to cents. "1,99" stops at the
	// comma and is kept as it came.
	const bool isNumber = error == std::errc() && end == second.data() + second.size();
	// The amount is already in the text that is looked up, while the place of the first part stays
	// open as {0}. Without a translation the same text serves as the pattern.
	const std::string both = "{0} " + (isNumber ? NumberText::Write(fmt::format("{}", std::nearbyint(number * 100) / 100)) : second);
	// Where a language has a sign of its own for the currency, the texts tell.
	return FillIn(MergeLocalization::GetTranslate(both).value_or(both), {NumberText::Write(first)});
}

std::string Extension::GetEventTitle(const std::string& text) {
	// Works byte by byte, so a letter outside ASCII vanishes whole in UTF-8: "Café 2" becomes "Caf
	// 2".
	std::string title;
	for (const char c : text)
		if ((c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '.' || c == ' ')
			title += c;
	return title;
}
