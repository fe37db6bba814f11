/*
 * Shows the collection book as a popup with one tab for each entry of the book's tabDetails. The
 * tabs are made at the first show; each show then sets the badges, listens for changes of gifts
 * and chooses a tab, which leads through ChooseTab to a delayed scroll. The number of a tab is
 * also its index in pages, and openTab remembers the last one that could be opened.
 */
#include "progression/discovery/DiscoveryView.h"

#include "engine/ui/Tabs.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "progression/discovery/DiscoverTab.h"
#include "progression/discovery/DiscoveryCharacterTab.h"
#include "progression/discovery/DiscoveryItemContainerView.h"
#include "progression/discovery/DiscoveryManager.h"

static constexpr float pageTop = 240, pageHeight = 1310;
// The view has come to rest by then.
static constexpr float scrollDelay = 0.55f;

void DiscoveryView::Build() {
	BuildPopup(1030, pageTop + pageHeight + 40, "Collection").With([this](Ui panel) {
		pageArea = &panel.Add<Widget>("Pages")
							.At(Anchor::Top, {0, pageTop})
							.Size(DiscoveryItemContainerView::width, pageHeight)
							->Object();
	});
}

void DiscoveryView::AddTabs() {
	const auto& tabDetails = DiscoveryManager::Instance()->Book().tabDetails;
	tabs = Ui(*pageArea->Parent())
				   .Add<Tabs>("Tabs", std::vector<std::string>(tabDetails.size()), 148.f)
				   .At(Anchor::Top, {0, 104});
	for (const auto& [type, config] : tabDetails) {
		// The size of pages before the new one is added is the number of this tab, so each pass
		// must add exactly one page.
		SceneObject& button = tabs->Tab(int(pages.size()))->Object();
		button.SetName(EnumName(type) + "Tab");
		Ui(button).Icon(config.icon).Size(84, 84).At(Anchor::Center, {0, -4});
		Page page{type, nullptr, nullptr,
				  Ui(button)
						  .Add<ExclamationMarkAnimationView>("Badge")
						  .At(Anchor::TopRight, {26, -42})
						  .LetsTouchThrough()};
		if (type == DiscoveryTabType::Character) {
			characterDiscoveryTab = CreateClosed<DiscoveryCharacterTab>(*pageArea);
		} else {
			// Points into the manager's book, which must therefore stay as it is while this view
			// lives.
			page.config = &config;
			page.tab = CreateClosed<DiscoverTab>(*pageArea);
			page.tab->SetPages(config);
		}
		pages.push_back(page);
	}
	tabs->onChoose.Add(this, &DiscoveryView::ChooseTab);
}

void DiscoveryView::OnShowStart() {
	PopupView::OnShowStart();
	if (!tabs)
		AddTabs();
	SetNotification();
	// Listens only while the view is shown; OnHideStart takes it off again, or each new show would
	// add one more listener.
	GameMode::Current().record->discovery.onUnClaimedItemValueChange.Add(this,
																		 &DiscoveryView::OnUnClaimedItemValueChange);
	tabs->Choose(GetNotificationTabNumber());
}

void DiscoveryView::OnHideStart() {
	GameMode::Current().record->discovery.onUnClaimedItemValueChange.Remove(this,
																			&DiscoveryView::OnUnClaimedItemValueChange);
	PopupView::OnHideStart();
}

void DiscoveryView::ChooseTab(int number) {
	const Page& chosen = pages[size_t(number)];
	if (chosen.config && chosen.config->items.empty()) {
		ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
		// openTab is set only past this check, so the tab gone back to has items and doesn't end
		// up here again. At the first choice it is still -1 and there is nothing to go back to.
		if (openTab >= 0)
			tabs->Choose(openTab);
		return;
	}
	openTab = number;
	for (const Page& page : pages)
		if (page.tab && &page != &chosen)
			page.tab->Hide();
	// Only the friends' page has no tab of its own, so a null tab means that the friends were
	// chosen.
	if (characterDiscoveryTab)
		chosen.tab ? characterDiscoveryTab->Hide() : characterDiscoveryTab->Show();
	if (chosen.tab)
		chosen.tab->Show();
	// The page is looked up when the delay is over: after a quick change of tabs it is the one
	// open by then that scrolls.
	After(*pageArea, scrollDelay, [this] { ScrollToGift(); });
}

void DiscoveryView::ScrollToGift() {
	if (DiscoverTab* tab = pages[size_t(openTab)].tab)
		tab->SetScrollValue();
	else
		characterDiscoveryTab->SetScrollValue();
}

// ---- What is new ----

bool DiscoveryView::HasGift(const Page& page) {
	return page.config ? page.config->FirstGift() >= 0 : DiscoveryCharacterTab::HasGift();
}

// The index of the first page with a gift: if only the third has one, the answer is 2.
int DiscoveryView::GetNotificationTabNumber() const {
	const auto found = std::find_if(pages.begin(), pages.end(), HasGift);
	return found == pages.end() ? 0 : int(found - pages.begin());
}

void DiscoveryView::SetNotification() {
	for (const Page& page : pages)
		page.badge->ShowRedNotificationIcon(HasGift(page));
}

void DiscoveryView::OnUnClaimedItemValueChange(int, int) {
	SetNotification();
	if (characterDiscoveryTab && characterDiscoveryTab->IsActive())
		characterDiscoveryTab->SetNotification();
}
