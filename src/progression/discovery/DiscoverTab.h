// A tab of the book: the pages of its chains, below one another. They are made when it is opened for the first time.
#pragma once

#include "engine/ui/ScrollList.h"
#include "framework/views/SubView.h"

class DiscoveryItemContainerView;
struct DiscoveryTabConfig;

class DiscoverTab : public SubView {
public:
	void Build() override;
	void SetPages(const DiscoveryTabConfig& newConfig) { config = &newConfig; }
	void Show() override;
	// To the first page with a gift.
	void SetScrollValue();

private:
	const DiscoveryTabConfig* config = nullptr;
	ScrollList* scrollRect = nullptr;
	std::vector<DiscoveryItemContainerView*> itemContainerViews;
};
