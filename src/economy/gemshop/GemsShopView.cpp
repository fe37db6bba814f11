#include "economy/gemshop/GemsShopView.h"

#include "economy/bundle/ProgressionBundleIAPView.h"
#include "economy/purchases/StorePackSlot.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/Localized.h"

std::vector<GemShopConfig> GemsShopView::Packs() {
	return FirebaseRemoteConfig::GetRemoteData("GemShopConfig", std::vector<GemShopConfig>());
}

void GemsShopView::Build() {
	BuildPopup(980, 1480, "Gems").With([this](Ui panel) {
		list = panel.List().At(Anchor::Bottom, {0, -40}).Size(900, 1300);
	});
}

void GemsShopView::OnShowStart() {
	PopupView::OnShowStart();
	if (!list->Content().Children().empty())
		return;
	Ui rows(list->Content());
	rows.Button("Bundles", ButtonRole::Premium).Do(Localized::Add).Size(870, 120).OnClick(this, [this] {
		Hide();
		GameplayUIManager::Instance()->ShowView<ProgressionBundleIAPView>();
	});
	Stack* small = rows.Grid(2);
	Stack* big = rows.Column();
	for (const GemShopConfig& pack : Packs()) {
		const Vec2 size = pack.isBigSlot ? Vec2{870, 470} : Vec2{423, 440};
		Ui(pack.isBigSlot ? *big : *small)
				.Add<StorePackSlot>(pack.productId, pack.Goods(), "GemShop", size);
	}
}
