/*
 * Feeds the same time spans to five formatters of Extension, so that a table row shows where their
 * rules part, and pins the gem price of a wait and the trimming of titles and prices.
 */
#include "framework/Extension.h"

#include <gtest/gtest.h>

TEST(Extension, WritesTimeSpans) {
	const struct {
		int seconds;
		const char *plain, *days, *withoutColon, *twoDigit, *threeDigit;
	} cases[] = {
			{45, "00:45", "00:45", "00m 45s", "00:45", "00:45"},
			{3599, "59:59", "59:59", "59m 59s", "59:59", "59:59"},
			{3600, "01:00:00", "01:00:00", "01h 00m 00s", "01h:00m", "01h:00m"},
			{86400, "24:00:00", "01d:00h:00m", "24h 00m 00s", "24h:00m", "24h:00m"},
			{25 * 3600 + 1800, "25:30:00", "01d:01h:30m", "01d 01h 30m", "01d:01h", "01d:01h:30m"},
	};
	// A full day, 86400 seconds, is written in days by FormateTimeSpanForDays alone; the others
	// still say 24 hours there, and the plain form never wraps, as 25:30:00 shows.
	for (const auto& c : cases) {
		const TimeSpan span = TimeSpan::FromSeconds(c.seconds);
		EXPECT_EQ(Extension::FormateTimeSpan(span), c.plain);
		EXPECT_EQ(Extension::FormateTimeSpanForDays(span), c.days);
		EXPECT_EQ(Extension::FormateTimeSpanWithoutColon(span), c.withoutColon);
		EXPECT_EQ(Extension::FormateTimeSpanForDaysInTwoDigit(span), c.twoDigit);
		EXPECT_EQ(Extension::FormateTimeSpanForDaysInThreeDigit(span), c.threeDigit);
	}
	EXPECT_EQ(Extension::FormateTimeSpanForDaysInTwoDigit(TimeSpan::FromSeconds(-5)), "00:00");
}

TEST(Extension, PricesAWait) {
	const std::pair<int, int> cases[] = {{-86400, 0}, {0, 0},	  {1, 1},	  {59, 1},	  {600, 7},		{1800, 20},
										 {3599, 39},  {3600, 39}, {3601, 40}, {7200, 65}, {36000, 273}, {86400, 636}};
	// Time that has run out costs nothing, a single second costs one gem, and one second past the
	// hour lifts the price from 39 to 40.
	for (const auto& [seconds, gems] : cases)
		EXPECT_EQ(Extension::GetGemsCount(TimeSpan::FromSeconds(seconds)), gems) << seconds;
}

TEST(Extension, CleansTexts) {
	EXPECT_EQ(Extension::GetEventTitle("Daily-Task #3 done!"), "DailyTask 3 done");
	EXPECT_EQ(Extension::GetIapPriceText({"$4.99", "USD"}), "$4.99 USD");
	EXPECT_EQ(Extension::GetIapPriceText({"USD", "4.990"}), "USD 4.99");
}
