// The collection book of the open board: a tab for the friends, if it has any, and one for each kind of things. It
// opens where a gift waits.
#pragma once

#include "framework/views/PopupView.h"
#include "progression/discovery/DiscoveryBook.h"

class DiscoverTab;
class DiscoveryCharacterTab;
class ExclamationMarkAnimationView;
class Tabs;

class DiscoveryView : public PopupView {
public:
	DiscoveryView() { fadesHud = false; }
	void Build() override;
	void OnShowStart() override;
	void OnHideStart() override;

private:
	struct Page {
		DiscoveryTabType type;
		// None for the friends.
		const DiscoveryTabConfig* config;
		DiscoverTab* tab;
		ExclamationMarkAnimationView* badge;
	};

	void AddTabs();
	void ChooseTab(int number);
	// Where a gift waits; the first tab if there is none.
	int GetNotificationTabNumber() const;
	static bool HasGift(const Page& page);
	void OnUnClaimedItemValueChange(int itemId, int level);
	void SetNotification();
	void ScrollToGift();

	SceneObject* pageArea = nullptr;
	Tabs* tabs = nullptr;
	std::vector<Page> pages;
	DiscoveryCharacterTab* characterDiscoveryTab = nullptr;
	int openTab = -1;
};
