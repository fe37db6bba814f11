/*
 * Lays out one chain of the book as a card with a heading, a progress bar and a grid of item
 * cards. Build makes the widgets once and listens to the onClaim of each item card, so a gift that
 * is taken brings the bar and the mark up to date. Refresh has the item cards read the collection
 * again before it shows the progress.
 */
#include "progression/discovery/DiscoveryItemContainerView.h"

#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/Sparks.h"
#include "progression/discovery/DiscoveryItemInfo.h"

static constexpr float head = 96, edge = 18, rowHeight = DiscoveryItemInfo::height + 8;

void DiscoveryItemContainerView::Build(DiscoveryItemContainerView& view) {
	const int count = int(view.page.itemConfigs.size()), columns = DiscoveryUiConfig::columns;
	// Rows are rounded up: with four columns, say, five items take (5 + 3) / 4 = 2 rows.
	view.SetSize({width, head + float((count + columns - 1) / columns) * rowHeight + edge});
	Ui(view).Panel(Look::Card).Fill().With([&](Ui card) {
		Label* title = card.Text("", TextRole::Heading).Size(590, 60).At(Anchor::TopLeft, {30, 20});
		title->align = Align::Left;
		Localized::Show(*title, view.page.itemName);
		view.bar = card.Bar().Size(210, 40).At(Anchor::TopRight, {-30, 30});
		view.countText = Ui(*view.bar).Text("", TextRole::Counter).Size(190, 40);
		view.doneMark = &card.Icon("✅").Size(58, 58).At(Anchor::TopRight, {-222, 20})->Object();
		const float step = (width - 2 * edge) / float(columns);
		for (int i = 0; i < count; ++i) {
			// The middle of the column less half a card, so the cards stand centred however many
			// columns share the width.
			const Vec2 place{edge + step * (float(i % columns) + 0.5f) - DiscoveryItemInfo::width / 2,
							 head + float(i / columns) * rowHeight};
			DiscoveryItemInfo* item = card.Add<DiscoveryItemInfo>("Card", view.page.itemConfigs[size_t(i)])
											  .Do(DiscoveryItemInfo::Build)
											  .At(Anchor::TopLeft, place);
			item->onClaim.Add(&view, &DiscoveryItemContainerView::OnClaim);
			view.allItemInfo.push_back(item);
		}
	});
	view.ShowProgress();
}

void DiscoveryItemContainerView::Refresh() {
	for (DiscoveryItemInfo* item : allItemInfo)
		item->SetItemInfoUI();
	ShowProgress();
}

void DiscoveryItemContainerView::ShowProgress() {
	const int found = page.DiscoveredCount(), count = int(page.itemConfigs.size());
	countText->SetText(fmt::format("{}/{}", found, count));
	bar->SetValue(float(found) / float(count));
	doneMark->SetActive(found == count && !page.HasGift());
}

// The last gift of a whole chain is a feast.
void DiscoveryItemContainerView::OnClaim() {
	ShowProgress();
	// ShowProgress has just set the mark, so it tells here whether this was the last gift of a
	// chain found in full.
	if (!doneMark->IsActiveSelf())
		return;
	SoundManager::PlaySfx(SFXType::Quest_Complete);
	BurstSparks(*doneMark, {}, 260);
	PunchScale(*doneMark, 0.5f, 0.6f, 2);
}
