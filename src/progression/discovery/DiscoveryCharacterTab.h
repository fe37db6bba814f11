// The friends' tab: a card for each of them, and above the cards the one who was chosen, with a story to tell or with
// the things that lead there.
#pragma once

#include "engine/core/Signal.h"
#include "framework/views/SubView.h"

class DiscoveryCharacterItem;
class DiscoveryCharacterItemInfo;
class ScrollList;

class DiscoveryCharacterTab : public SubView {
public:
	void Build() override;
	// Chooses who has a gift, or who is looked for.
	void Show() override;
	void SetNotification();
	void SetScrollValue();

	static bool HasGift();

	// The player is off to hear how it all began.
	static inline Signal<> onStoryWanted;

private:
	static void OpenCutScene();
	void AddCharacters();
	void Select(DiscoveryCharacterItem& item);

	DiscoveryCharacterItemInfo* discoveryCharacterItemInfo = nullptr;
	ScrollList* scrollRect = nullptr;
	std::vector<DiscoveryCharacterItem*> characterItems;
};
