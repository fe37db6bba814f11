/*
 * Stores one flag through PlayerPrefbsHelper, where a missing key reads as not shown.
 */
#include "framework/LanguageSelectionHelper.h"

#include "framework/MergeLocalization.h"
#include "framework/PlayerPrefbsHelper.h"

void LanguageSelectionHelper::OnCreate() {
	Manager::OnCreate();
	OnLoadingDone();
	// An unset, C or POSIX locale counts as English too, so the flag is set there as well.
	if (MergeLocalization::SystemLanguage() == "English")
		SetIsShowLanguageSelectionView(true);
}

bool LanguageSelectionHelper::IsShowLanguageSelectionView() {
	return PlayerPrefbsHelper::GetInt("IsShowLanguageSelectionView") == 1;
}

void LanguageSelectionHelper::SetIsShowLanguageSelectionView(bool shown) {
	PlayerPrefbsHelper::SetInt("IsShowLanguageSelectionView", shown);
}
