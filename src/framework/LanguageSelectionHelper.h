// Remembers whether the player has been shown the choice of languages; until then, a badge on the settings points to
// it. Who plays on an English device needs no showing.
#pragma once

#include "framework/Manager.h"

class LanguageSelectionHelper : public Manager<LanguageSelectionHelper> {
public:
	void OnCreate() override;

	static bool IsShowLanguageSelectionView();
	static void SetIsShowLanguageSelectionView(bool shown);
};
