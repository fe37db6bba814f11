#include "framework/MergeLocalization.h"
#include "engine/store/ContentFile.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

struct MergeLocalizationTest : testing::Test {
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

TEST_F(MergeLocalizationTest, EveryTextIsTranslated) {
	const Json table = ContentFile("texts.json").Root();
	for (const auto& [category, terms] : table["terms"].items())
		for (const auto& [term, translations] : terms.items())
			for (const Language& language : MergeLocalization::Languages())
				EXPECT_TRUE(language.code == "en" || translations.contains(language.code))
						<< language.name << ": " << term;
	for (const char* term : {ToastMessageConstant::AdNotAvailable, ToastMessageConstant::UnlockAtLevel,
							 ChestUIConstant::FIXREWARD})
		EXPECT_TRUE(MergeLocalization::GetTranslate(term)) << term;
	const Json store = ContentFile("store.json").Root();
	for (const Json& product : store["products"])
		EXPECT_TRUE(MergeLocalization::GetTranslate(product["name"].get<std::string>())) << product;
	const Json loading = ContentFile("loading.json").Root();
	for (const Json& tip : loading["tips"])
		EXPECT_TRUE(MergeLocalization::GetTranslate(tip.get<std::string>())) << tip;
	EXPECT_TRUE(ContentFile::Mistakes().empty());
}
