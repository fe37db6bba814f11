/*
 * Fills a popup with one card for each slot that WorkerHelper lists and starts the store purchase
 * when a card's button is clicked. Build makes the frame and the empty column once, while ShowView
 * refills that column at each showing. The builders themselves aren't added here: WorkerHelper
 * registers that grant with ProductStore. Showing, clicking, success and closing each go to
 * analytics.
 */
#include "production/builders/ExtraBuilderView.h"

#include "framework/ProductStore.h"
#include "framework/views/Localized.h"
#include "production/builders/WorkerHelper.h"
#include "services/analytics/AnalyticsEventManager.h"

// Showing and closing pass no days and report plain "ExtraWorkerBuy"; a slot of 7 days reports
// "ExtraWorkerBuy7".
static void Report(const std::string& action, int days = 0) {
	const std::string pack = days ? fmt::format("ExtraWorkerBuy{}", days) : "ExtraWorkerBuy";
	AnalyticsEventManager::LogEventOf("IAP_Packs", pack, action);
}

void ExtraBuilderView::Build() {
	BuildPopup(940, 1120, "More Gnomes").With([this](Ui panel) {
		panel.Icon("rays").Size(480, 480).At(Anchor::Top, {0, 30})->tint = Color::Hex(0xffd45c, 0.5f);
		panel.Icon("builder").Size(300, 300).At(Anchor::Top, {0, 130});
		panel.Text("Many hands build castles overnight!").Do(Localized::Add).Size(780, 70).At(Anchor::Top, {0, 440});
		slots = &panel.Column().At(Anchor::Bottom, {0, -Theme::margin})->Object();
	});
}

void ExtraBuilderView::ShowView() {
	Report("Display");
	Show([this] {
		// Without this, the cards of an earlier showing would stay in the column above the new
		// ones.
		slots->DestroyChildren();
		Ui list(*slots);
		for (const ExtraWorkerSlotDataConfig& slot : WorkerHelper::ExtraWorkerSlots())
			AddSlot(list, slot);
	});
}

void ExtraBuilderView::AddSlot(Ui& list, const ExtraWorkerSlotDataConfig& slot) {
	list.Panel(Look::Card).Size(820, 150).With([&](Ui card) {
		card.Icon("builder").Size(110, 110).At(Anchor::Left, {28, 0});
		card.Text(fmt::format("+{}", slot.extraAddBuilderCount), TextRole::Heading).Size(90, 80).At(Anchor::Left, {140, 0});
		card.Text("").Size(220, 80).At(Anchor::Left, {240, 0})
				->SetText(Localized::Translate("{0} days"), {std::to_string(slot.extraWorkerDays)});
		// The handler keeps its own copy of the slot, because the list it comes from is gone once
		// the cards are built.
		card.Button(ProductStore::priceText(slot.extraWorkerIapId)).Named(slot.extraWorkerIapId).Size(290, 110).At(Anchor::Right, {-24, 0})
				.OnClick(this, [this, slot] { OnBuyButtonClick(slot); });
	});
}

void ExtraBuilderView::OnBuyButtonClick(const ExtraWorkerSlotDataConfig& slot) {
	Report("Claimed", slot.extraWorkerDays);
	// Serves both store callbacks, which may come after this view is gone. It calls the base Hide
	// directly, so that the end of a purchase isn't reported as "Close".
	const auto close = WhileAlive(this, [this] { PopupView::Hide(); });
	// The capture copies the slot too, as the reference points into the button's handler, which
	// may not live until the store answers.
	ProductStore::purchase(slot.extraWorkerIapId, [=] {
		Report("Successed", slot.extraWorkerDays);
		close();
	}, close);
}

void ExtraBuilderView::Hide() {
	if (!HideCalled())
		Report("Close");
	PopupView::Hide();
}
