/*
 * Shows the pages of one tab in a list, made at the first Show and refreshed at later ones.
 * SetPages must come before Show, which reads the config.
 */
#include "progression/discovery/DiscoverTab.h"

#include "progression/discovery/DiscoveryBook.h"
#include "progression/discovery/DiscoveryItemContainerView.h"

static constexpr float scrollSeconds = 0.6f;

void DiscoverTab::Build() {
	scrollRect = Ui(*this).List(Axis::Vertical, 18).Fill();
}

void DiscoverTab::Show() {
	if (itemContainerViews.empty())
		for (const DiscoveryUiConfig& page : config->items)
			itemContainerViews.push_back(Ui(scrollRect->Content())
												 .Add<DiscoveryItemContainerView>(page.itemName, page)
												 .Do(DiscoveryItemContainerView::Build));
	else
		for (DiscoveryItemContainerView* page : itemContainerViews)
			page->Refresh();
	SubView::Show();
	scrollRect->SetPosition(1);
}

void DiscoverTab::SetScrollValue() {
	const int page = config->FirstGift();
	// -1 means no gift, and page 0 needs no scrolling.
	if (page <= 0 || !IsActive())
		return;
	float offset = 0;
	// For page 2 this adds two heights and two gaps.
	for (int i = 0; i < page; ++i)
		offset += itemContainerViews[size_t(i)]->GetFrame().size.y + scrollRect->Rows().gap;
	scrollRect->SetOffset(offset, scrollSeconds);
}
