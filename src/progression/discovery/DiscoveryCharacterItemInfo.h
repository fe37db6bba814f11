// Tells of the friend who was chosen in the book: the story of who is here already, and for who isn't, the things that
// lead there. The button on it turns from one to the other.
#pragma once

#include "engine/ui/Ui.h"

class DailogueCharacterView;
struct CharacterDiscoveryConfig;

class DiscoveryCharacterItemInfo : public Widget {
public:
	static constexpr float width = 930, height = 500;

	void SetItemInfo(const CharacterDiscoveryConfig& config);
	// To the first gift.
	void SetScrollValue();

	static void Build(DiscoveryCharacterItemInfo& info);

private:
	void OnSwapButtonClick();
	void ShowItems(bool isShowItems);
	void GenerateCharacterItems();

	const CharacterDiscoveryConfig* characterDiscoveryConfig = nullptr;
	DailogueCharacterView* characterImage = nullptr;
	Label *characterName = nullptr, *characterDiscription = nullptr;
	ScrollList* scrollRect = nullptr;
	Button* swapButton = nullptr;
	Icon* swapIcon = nullptr;
};
