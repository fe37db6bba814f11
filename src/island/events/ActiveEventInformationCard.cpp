/*
 * Builds a popup in which a friend explains the island above two pages of item icons. Build fills
 * both pages from the island's data and ties the button's caption to the page shown. OnNextButton
 * turns the page or closes the card, and OnShowStart goes back to the first page.
 */
#include "island/events/ActiveEventInformationCard.h"

#include "board/items/ResourceManager.h"
#include "framework/views/Localized.h"
#include "island/events/ActiveEventData.h"
#include "island/events/ActiveEventDataManager.h"
#include "progression/friends/FriendSpeech.h"

// The scrolling area and its pages share this size, so one page fills the view exactly.
static constexpr Vec2 page{840, 470};

void ActiveEventInformationCard::Build() {
	const ActiveEventData& data = ActiveEventData::Of(ActiveEventDataManager::Instance()->event);
	const ActiveEventInformation& information = data.information;
	BuildPopup(page.x + 2 * Theme::margin, 1160).With([&](Ui panel) {
		Localized::Show(*titleText, data.eventName);
		panel.Add<FriendSpeech>("Speech").Size(page.x, 310).Do(FriendSpeech::Build).At(Anchor::Top, {0, 110})
				->Say(information.characterName, information.message);
		horizontalScrollSnap = panel.Pages().Size(page.x, page.y).At(Anchor::Top, {0, 450});
		// The secondary items stand on both pages, on the right as the result and then on the left
		// as the start of the next step.
		AddPage(horizontalScrollSnap->Content(), information.primary, information.secondary);
		AddPage(horizontalScrollSnap->Content(), information.secondary, information.main);
		Button* next = panel.Button("").Named("Next").Size(460, 150).At(Anchor::Bottom, {0, -Theme::margin})
							   .OnClick(this, &ActiveEventInformationCard::OnNextButton);
		const auto name = [this, next](int shown) {
			// Pages count from 0: with two of them, page 0 gives 1 < 2 and "Next", page 1 gives 2
			// < 2, which fails, and "OK".
			Localized::Show(*next, shown + 1 < horizontalScrollSnap->PageCount() ? "Next" : "OK");
		};
		// Sets the first caption by hand, before any page has changed.
		name(0);
		horizontalScrollSnap->onPageChange.Add(this, name);
	});
}

void ActiveEventInformationCard::AddPage(Ui pages, const std::vector<std::string>& from, const std::vector<std::string>& to) {
	const ResourceManager& resources = *ResourceManager::Instance();
	pages.Panel(Look::Card).Size(page.x, page.y).With([&](Ui card) {
		const auto addItems = [&](const std::vector<std::string>& items, Anchor side, float size) {
			// The offset points inwards from either edge, hence the change of sign.
			card.Column(8).At(side, {side == Anchor::Left ? 60.f : -60.f, 0}).With([&](Ui column) {
				// Names that match no item leave no gap; ActiveEventData reports them when the
				// file is loaded.
				for (const std::string& name : items)
					if (const auto item = resources.FindItem(name))
						column.Icon(resources.GetItemRender(item->id, item->level)).Size(size, size);
			});
		};
		addItems(from, Anchor::Left, 130);
		card.Icon("chevron").Size(100, 100)->tint = Theme::accent;
		addItems(to, Anchor::Right, 140);
	});
}

void ActiveEventInformationCard::OnShowStart() {
	PopupView::OnShowStart();
	// The card may have been closed on its last page.
	horizontalScrollSnap->SetPage(0, 0);
}

void ActiveEventInformationCard::OnNextButton() {
	const int next = horizontalScrollSnap->Page() + 1;
	// Uses the same test as the caption, so "OK" is what closes the card.
	next < horizontalScrollSnap->PageCount() ? horizontalScrollSnap->SetPage(next) : Hide();
}
