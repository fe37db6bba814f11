/*
 * Runs one table of expected texts through the writing of sizes, percentages and prices, one row
 * for each language. The language holds for the whole program, so a row sets it before anything is
 * written.
 */
#include "framework/NumberText.h"
#include "engine/store/StoredSettings.h"
#include "framework/Extension.h"
#include "framework/MergeLocalization.h"

#include <gtest/gtest.h>

TEST(NumberText, WritesAsThePlayersLanguageDoes) {
	const struct {
		const char *language, *half, *chance, *small, *sure, *price, *foreign, *unknown;
	} cases[] = {
			{"English", "0.50 MB/12.00 MB", "23.08%", "0.3%", "100%", "1.99 EUR", "1.99 USD", "None None"},
			{"German", "0,50 MB/12,00 MB", "23,08\u00a0%", "0,3\u00a0%", "100\u00a0%", "1,99\u00a0€", "1,99 USD", "None None"},
			{"Spanish", "0,50 MB/12,00 MB", "23,08\u00a0%", "0,3\u00a0%", "100\u00a0%", "1,99\u00a0€", "1,99 USD", "None None"},
	};
	for (const auto& c : cases) {
		// In the running game.
		MergeLocalization::SetLanguage(c.language);
		EXPECT_EQ(NumberText::Write("0.50 MB/12.00 MB"), c.half);
		// At most two decimals stay and needless zeros go: 23.0769 becomes 23.08, while 0.3 and
		// 100 get no zeros added.
		EXPECT_EQ(NumberText::Percent(23.0769f), c.chance);
		EXPECT_EQ(NumberText::Percent(0.3f), c.small);
		EXPECT_EQ(NumberText::Percent(100), c.sure);
		EXPECT_EQ(Extension::GetIapPriceText({"1.99", "EUR"}), c.price);
		EXPECT_EQ(Extension::GetIapPriceText({"1.99", "USD"}), c.foreign);
		EXPECT_EQ(Extension::GetIapPriceText({"None", "None"}), c.unknown);
	}
	StoredSettings::CloseMain();
}
