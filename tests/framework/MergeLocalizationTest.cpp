/*
 * Looks up terms in German and English. SetLanguage decides the language of the lookups that
 * follow it, and GetTranslate answers with nothing for a term it does not know.
 */
#include "framework/MergeLocalization.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

struct MergeLocalizationTest : testing::Test {
	// Closes the main settings after each test, so that the next one does not begin with a store
	// this one left open.
	~MergeLocalizationTest() override { StoredSettings::CloseMain(); }
};

TEST_F(MergeLocalizationTest, FindsTermsWithAndWithoutTheirCategory) {
	MergeLocalization::SetLanguage("German");
	EXPECT_EQ(MergeLocalization::GetTranslate("Toast/Area is Full"), "Hier ist kein Platz mehr");
	EXPECT_EQ(MergeLocalization::GetTranslate("Area is Full"), "Hier ist kein Platz mehr");
	EXPECT_EQ(MergeLocalization::GetTranslate("No such term"), std::nullopt);
	MergeLocalization::SetLanguage("English");
	EXPECT_EQ(MergeLocalization::GetTranslate("Area is Full"), "Area is Full");
	EXPECT_EQ(MergeLocalization::GetTranslate(LocalizationKeyConstant::FINISH_NOW), "<sprite=5> Finish now!");
}

TEST_F(MergeLocalizationTest, HasTheTermsOfTheGameItself) {
	for (const char* term : {ToastMessageConstant::AdNotAvailable, ToastMessageConstant::UnlockAtLevel,
							 ChestUIConstant::FIXREWARD})
		EXPECT_TRUE(MergeLocalization::GetTranslate(term)) << term;
}
