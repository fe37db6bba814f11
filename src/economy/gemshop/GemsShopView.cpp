/*
 * Fills the gem shop from the remote record each time it opens. Each pack becomes a StorePackSlot,
 * which gets its goods and a function that reports what happens to the purchase.
 */
#include "economy/gemshop/GemsShopView.h"

#include "economy/bundle/ProgressionBundleIAPView.h"
#include "economy/purchases/StorePackSlot.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "services/analytics/AnalyticsEventManager.h"

std::vector<GemShopConfig> GemsShopView::Packs() {
	return FirebaseRemoteConfig::GetRemoteData("GemShopConfig", std::vector<GemShopConfig>());
}

void GemsShopView::Build() {
	BuildPopup(980, 1480, "Gems").With([this](Ui panel) {
		list = panel.List().At(Anchor::Bottom, {0, -40}).Size(900, 1300);
	});
}

static StorePack::Reports ReportsOf(const std::string& productId) {
	// The id is kept by value, as the slot may call this after the pack in the loop is gone. The
	// level is read at that moment: a press at level 12 is logged as "id:Click:12".
	return [productId](StorePack::Step step) {
		const std::string action = step == StorePack::Pressed ? "Click" : step == StorePack::Bought ? "BuySuccess" : "BuyFailed";
		const std::string level = std::to_string(DataManager::Level().Value());
		AnalyticsEventManager::LogEvent("GemShop_ClickData", {{productId, action}, {action, level}},
										fmt::format("{}:{}:{}", productId, action, level));
	};
}

void GemsShopView::OnShowStart() {
	PopupView::OnShowStart();
	// Anew each time: the store may not have known its prices before.
	list->Content().DestroyChildren();
	Ui rows(list->Content());
	rows.Button("Bundles", ButtonRole::Secondary).Do(Localized::Add).Size(870, 120).OnClick(this, [this] {
		Hide();
		GameplayUIManager::Instance()->ShowView<ProgressionBundleIAPView>();
	});
	// Made before the loop, so small packs stand two abreast above the big ones, whatever their
	// order in the record.
	Stack* small = rows.Grid(2);
	Stack* big = rows.Column();
	for (const GemShopConfig& pack : Packs()) {
		const Vec2 size = pack.isBigSlot ? Vec2{870, 470} : Vec2{423, 440};
		Ui(pack.isBigSlot ? *big : *small)
				.Add<StorePackSlot>(pack.productId, pack.Goods(), ReportsOf(pack.productId), size);
	}
}
