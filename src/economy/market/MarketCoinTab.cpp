/*
 * Lists the market's coin packs as cards in three columns and sells them for gems. Init rebuilds
 * the cards from MarketManager's data, and a card's button leads to Buy, which opens the
 * confirmation; the coins are added in the callback given to it. Cards and callbacks hold
 * references to the packs in that data, not copies, so its vector must stay as it is while they
 * live.
 */
#include "economy/market/MarketCoinTab.h"

#include "board/Deeds.h"
#include "economy/market/ItemBuyConformationView.h"
#include "economy/market/MarketManager.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/InfoView.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

void MarketCoinTab::Build() {
	list = Ui(*this).List().Fill();
}

void MarketCoinTab::Init() {
	// Old cards go first, or each opening of the page would add the packs once more.
	list->Content().DestroyChildren();
	Stack* grid = Ui(list->Content()).Grid(3, 20);
	for (const MarketCoinSlotConfig& pack : MarketManager::Instance()->Data().marketCoinSlotData)
		AddPack(grid->Object(), pack);
}

void MarketCoinTab::AddPack(SceneObject& grid, const MarketCoinSlotConfig& pack) {
	Ui(grid).Panel(Look::Card).Size(290, 440).With([&](Ui card) {
		card.Text(pack.lableText, TextRole::Small).Do(Localized::Add).At(Anchor::Top, {0, 10}).Size(260, 78);
		Icon* icon = card.Icon(pack.iconImage).Size(156, 156).At(Anchor::Top, {0, 88});
		card.Text(fmt::format("+{}", pack.coinCount), TextRole::Amount).At(Anchor::Top, {0, 246}).Size(240, 54);
		card.Button("", ButtonRole::Ghost).Named("Info").Size(70, 70).At(Anchor::TopRight, {0, 86}).OnClick(this, [] {
			InfoView::Answer("Description", "term Pack of coins!They allow you to buy or useful goods in Market.");
		}).With([](Ui button) { button.Icon("ℹ️").Size(44, 44); });
		PriceButton* button = card.Add<PriceButton>("Buy").Size(254, 112).At(Anchor::Bottom, {0, -18});
		button->SetPrice(DataManager::Gems(), pack.gemsForBuyPack);
		button->onClick.Add(this, [this, &pack, icon] { Buy(pack, *icon); });
	});
}

// The callback takes no gems itself: the price is handed to the confirmation together with it.
void MarketCoinTab::Buy(const MarketCoinSlotConfig& pack, Icon& from) {
	GameplayUIManager::Instance()->GetView<ItemBuyConformationView>()->Show(
			*this, "Do you want to make this Purchase?", pack.iconImage, pack.coinCount, pack.gemsForBuyPack,
			[&pack, icon = Ref<Icon>(&from)] {
				DataManager::Coin().Add(pack.coinCount);
				// The card may have been rebuilt before the answer comes. The coins are added all
				// the same, and just the flight is left out.
				if (icon)
					VFXView::FlyFrom(icon->Object(), "coin", pack.coinCount);
				// For 500 coins at 20 gems this reads 500Coins_20Gems.
				const std::string what = fmt::format("{}Coins_{}Gems", pack.coinCount, pack.gemsForBuyPack);
				AnalyticsEventManager::LogEventOf("Market_PurchaseData", "Coin", what);
				AnalyticsEventManager::LogGemsHere(false, pack.gemsForBuyPack, "trade", "market");
				Deeds::onDeed({.kind = Deed::GoodsBought});
			});
}
