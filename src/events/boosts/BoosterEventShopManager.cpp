/*
 * Loads the offers for boosts, lets remote data change them, and connects them to the store and
 * the market. OnCreate has to fill the list before OnStart walks through it to register a grant
 * for each store product. The market tab later reads the same list.
 */
#include "events/boosts/BoosterEventShopManager.h"

#include "economy/market/MarketView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/store/ContentFile.h"
#include "events/boosts/BoosterEventManager.h"
#include "events/boosts/BoosterEventMarketTab.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"

// Whole units only, rounded down: 7200 gives "2h", 90000 is 25 hours and gives "1d".
std::string BoosterEventShopConfig::ConvertSecondInDateFormetString(int timeInSecond) {
	const int hours = timeInSecond / 3600;
	if (hours >= 24)
		return fmt::format("{}d", hours / 24);
	return hours > 0 ? fmt::format("{}h", hours) : std::to_string(timeInSecond);
}

void BoosterEventShopManager::OnCreate() {
	Manager::OnCreate();
	ContentFile("events/boost-shop.json").Read(boosterEventShopConfigs);
	const auto remote = FirebaseRemoteConfig::GetRemoteData("BoosterShopConfig", std::map<int, Json>());
	// Remote entries are matched by their place in the file, so reordering the file moves them to
	// other offers. Places outside the list are passed over: they can't add offers.
	for (const auto& [place, changed] : remote)
		if (place >= 0 && place < int(boosterEventShopConfigs.size()))
			FromJson(changed, boosterEventShopConfigs[size_t(place)]);
}

void BoosterEventShopManager::OnStart() {
	// Offers that aren't for sale now get a grant too, so a purchase made earlier still finds its
	// boost. The grant holds its own copy of the offer.
	for (const BoosterEventShopConfig& offer : boosterEventShopConfigs)
		if (!offer.productId.empty())
			IAPManager::SetGrant(
					offer.productId,
					[offer] { BoosterEventManager::Instance()->PurchaseBoosterEvent(offer.eventId, offer.Length()); },
					this);
	MarketView::onAddPages.Add(this, [this](MarketView& market) {
		if (GameMode::Current().kind == GameMode::MainBoard && IsEventPurchaseable())
			market.AddPage<BoosterEventMarketTab>(MarketTabType::BoosterShop, "boost");
	});
}

bool BoosterEventShopManager::IsEventPurchaseable() const {
	return std::ranges::any_of(boosterEventShopConfigs, &BoosterEventShopConfig::isPurchaseable);
}
