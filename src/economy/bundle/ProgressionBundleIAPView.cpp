/*
 * Sells sets of item bundles for gems or for nothing, with a purchase limit for each slot that
 * starts over every period. Showing the view reads the content if needed and calls Renew, which
 * settles the period and then draws the chosen set. A purchase runs through Take, which hands over
 * the items and lowers the stored limit. The limits and the end of the period live in
 * PlayerPrefbs, so they outlast the view.
 */
#include "economy/bundle/ProgressionBundleIAPView.h"

#include "board/hud/RewardSlot.h"
#include "board/items/ResourceManager.h"
#include "economy/RewardCollector.h"
#include "engine/store/LaterContent.h"
#include "framework/Period.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr const char* periodEnd = "BundlesEndTime";
static const LaterContent later{[] { ContentFile("bundles.json").Read<BundlesConfig>(); }};

void ProgressionBundleIAPView::Build() {
	BuildPopup(980, 1160, "Bundles").With([this](Ui panel) {
		selectedItemNameText = panel.Text("", TextRole::Heading).Size(560, 70).At(Anchor::Top, {0, 100});
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Small).Size(560, 44).At(Anchor::Top, {0, 168});
		timerText->onEnd.Add(this, &ProgressionBundleIAPView::Renew);
		panel.Button("", ButtonRole::Secondary).Named("Swap").Size(110, 110).At(Anchor::TopRight, {-60, 100}).OnClick(this, [this] {
			selectionId = (selectionId + 1) % int(config.sets.size());
			ShowSet();
		}).With([](Ui button) { button.Icon("🔄").Size(70, 70); });
		slotList = panel.List().At(Anchor::Bottom, {0, -40}).Size(900, 880);
		collector = panel.Add<RewardCollector>("Taken").At(Anchor::TopLeft, {-20, -230});
	});
}

void ProgressionBundleIAPView::OnShowStart() {
	PopupView::OnShowStart();
	// Read only while empty. The buy buttons keep references to the bundles in config, which
	// reading it again could leave dangling.
	if (config.sets.empty())
		ContentFile("bundles.json").Read(config);
	selectionId = 0;
	Renew();
}

// The periods follow each other, whether anybody looks or not.
void ProgressionBundleIAPView::Renew() {
	const auto saved = FromText<DateTime>(PlayerPrefbsHelper::GetString(periodEnd));
	// A setting below one day counts as one day.
	const DateTime end = Period::Repeating(saved, TimeSpan::FromDays(std::max(1, config.days))).end;
	// A different end means that a new period has begun, or that none was stored yet. Deleting the
	// limits makes SlotBuyLimit fall back to the configured ones. When the countdown runs out with
	// the view open, onEnd leads here as well.
	if (end != saved) {
		PlayerPrefbsHelper::SetString(periodEnd, ToText(end));
		for (const BundleSetConfig& set : config.sets)
			for (size_t i = 0; i < set.slots.size(); ++i)
				PlayerPrefbsHelper::DeleteKey(LimitKey(int(i)));
	}
	timerText->CountTo(end, Localized::Translate("New goods in {0}"));
	ShowSet();
}

void ProgressionBundleIAPView::ShowSet() {
	slotList->Content().DestroyChildren();
	if (config.sets.empty())
		return;
	const BundleSetConfig& set = config.sets[size_t(selectionId)];
	selectedItemNameText->SetText(Localized::Translate(set.name));
	for (size_t i = 0; i < set.slots.size(); ++i)
		AddSlot(Ui(slotList->Content()), set.slots[i], int(i));
}

int ProgressionBundleIAPView::SlotBuyLimit(int number) const {
	// The starting limit comes from the first set, whichever is shown. If that has three slots and
	// slot 1 allows 5, slot 1 starts at 5, while slot 3 of a longer set starts at 0 and shows as
	// sold out.
	const auto& first = config.sets[0].slots;
	return PlayerPrefbsHelper::GetInt(LimitKey(number), number < int(first.size()) ? first[size_t(number)].limit : 0);
}

std::string ProgressionBundleIAPView::LimitText(int number) const {
	return fmt::format("{} {}", Localized::Translate("Limit -"), SlotBuyLimit(number));
}

void ProgressionBundleIAPView::AddSlot(Ui list, const BundleSlotConfig& bundle, int number) {
	list.Panel(Look::Card).Size(870, 270).Named(fmt::format("Bundle {}", number)).With([&](Ui card) {
		Stack* row = card.Row(10).At(Anchor::Left, {24, 0});
		// Items the ResourceManager doesn't know are left out here and in Take alike, so the card
		// shows what will be given.
		for (const auto& [item, count] : bundle.slotItemData)
			if (const auto place = ResourceManager::Instance()->FindItem(item)) {
				RewardSlot* slot = Ui(*row).Add<RewardSlot>(item, 190.f);
				slot->Show(ResourceManager::Instance()->GetItemRender(place->id, place->level), fmt::format("x{}", count));
			}
		Label* left = card.Text(LimitText(number), TextRole::Small).Size(220, 44).At(Anchor::TopRight, {-22, 44});
		PriceButton* button = card.Add<PriceButton>("Buy").Size(226, 116).At(Anchor::Right, {-22, 28});
		button->SetPrice(DataManager::Gems(), bundle.isFreeClaim ? 0 : bundle.costAmount);
		// Returns before the purchase handler is attached; a tap only tells how long until new
		// goods arrive.
		if (SlotBuyLimit(number) <= 0) {
			button->SetStorePrice(Localized::Translate("Sold out"));
			button->SetRole(ButtonRole::Disabled);
			return button->onClick.Add(this, [this] { ToastMessageView::Say(timerText->Text()); });
		}
		const auto take = [=, this, &bundle] {
			// Take lowers the limit first, so the check below sees what is left. After the last
			// one ShowSet rebuilds the list, which destroys this card and its button.
			Take(bundle, number, row->Object());
			// The same button stays for whoever takes another one.
			SlotBuyLimit(number) > 0 ? left->SetText(LimitText(number)) : ShowSet();
		};
		button->onClick.Add(this, [button, take] {
			// Free bundles have a price of 0 and skip the gems and their report.
			if (button->Amount() <= 0)
				return take();
			DataManager::Gems().Add(-button->Amount(), [&] {
				// Logged before take, which may destroy the button whose amount is read here.
				AnalyticsEventManager::LogResourceEvent(false, "Gems", float(button->Amount()), "trade", "market");
				take();
			}, button->Object().WorldPosition());
		});
	});
}

void ProgressionBundleIAPView::Take(const BundleSlotConfig& bundle, int number, SceneObject& from) {
	std::vector<RewardConfig> rewards;
	for (const auto& [item, count] : bundle.slotItemData)
		if (const auto place = ResourceManager::Instance()->FindItem(item)) {
			// Adds one reward for each piece but lets one picture fly for each kind: 3 of one item
			// and 1 of another make four rewards and two flights.
			rewards.insert(rewards.end(), size_t(count), {.itemID = place->id, .level = place->level});
			collector->Fly(from, ResourceManager::Instance()->GetItemRender(place->id, place->level));
		}
	collector->Keep(rewards);
	// Before the first purchase nothing is stored, so a configured limit of 5 is written as 4.
	// AddSlot offers a purchase only while the limit is above zero.
	PlayerPrefbsHelper::SetInt(LimitKey(number), SlotBuyLimit(number) - 1);
}
