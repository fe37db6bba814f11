/*
 * Provides the ways to fulfil a task of the ad pass: watch an ad, pay with coins or gems, take it
 * free, or buy a product. Each supplies the button's text and role and reacts to the click, and is
 * created by its registered name, with settings where it needs them. Success is reported through
 * the callback done, except for the product purchase, which ignores it and gives out its product
 * id instead.
 */
#include "economy/adpass/AdPassActions.h"

#include "economy/adpass/AdPassTask.h"
#include "economy/purchases/IAPManager.h"
#include "engine/store/KindSettings.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "services/ads/AdManager.h"

struct AdPassAdTask : AdPassAction {
	std::string SetFindButtonText() const override {
		return fmt::format("{} {}", Constant::VideoIcon, Localized::Translate(LocalizationKeyConstant::WATCH));
	}
	ButtonRole Role() const override { return ButtonRole::Ad; }
	void OnFindButtonClick(const std::function<void()>& done) const override {
		// A missing manager and a missing video end alike: the player gets a message, done isn't
		// called, and the task stays open.
		if (!AdManager::Instance() || !AdManager::Instance()->IsRewardVideoAvailable())
			return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
		// The lambda copies done, because the ad may end long after the click handler has
		// returned. An ad that earned nothing changes nothing.
		AdManager::Instance()->ShowAD([done](bool earned) {
			if (earned)
				done();
		}, "AdPassAdTask");
	}
};

struct AdPassPrice {
	int amount = 1;
};
JSON_FIELDS(AdPassPrice, amount)

struct AdPassPayTask : AdPassAction {
	// A reference, so the currency must outlive the task. It also lets Role recognise the coins.
	Currency& currency;
	std::string icon;
	int amount;

	AdPassPayTask(Currency& currency, std::string icon, const Json& settings)
		: currency(currency), icon(std::move(icon)), amount(FromJson<AdPassPrice>(settings).amount) {}
	std::string SetFindButtonText() const override { return fmt::format("{} {}", icon, amount); }
	// Compares addresses, not amounts: just the coin object itself gets the coin look, and another
	// currency gets the premium one.
	ButtonRole Role() const override { return &currency == &DataManager::Coin() ? ButtonRole::Coins : ButtonRole::Premium; }
	// Paying is adding a negative amount: a price of 20 adds -20. The currency receives done as
	// its callback, so this method doesn't call it itself.
	void OnFindButtonClick(const std::function<void()>& done) const override { currency.Add(-amount, done); }
};

struct AdPassFreeTask : AdPassAction {
	std::string SetFindButtonText() const override { return Localized::Translate(LocalizationKeyConstant::FREE); }
	ButtonRole Role() const override { return ButtonRole::Primary; }
	void OnFindButtonClick(const std::function<void()>& done) const override { done(); }
};

// Holds the only setting of a purchase. The price isn't part of it; the button asks IAPManager for
// the text by this id.
struct AdPassProduct {
	std::string productId;
};
JSON_FIELDS(AdPassProduct, productId)

struct AdPassIAPTask : AdPassAction {
	std::string productId;

	explicit AdPassIAPTask(const Json& settings) : productId(FromJson<AdPassProduct>(settings).productId) {}
	std::string SetFindButtonText() const override { return IAPManager::PriceText(productId); }
	ButtonRole Role() const override { return ButtonRole::Money; }
	// Only starts the purchase. Its completion has to be matched through GetProductIdIAP, as done
	// is dropped here.
	void OnFindButtonClick(const std::function<void()>&) const override { IAPManager::Instance()->PurchaseProduct(productId); }
	std::string GetProductIdIAP() const override { return productId; }
};

void RegisterAdPassActions() {
	AdPassAction::Register("IAP", [](const Json& settings) { return std::make_unique<AdPassIAPTask>(settings); });
	AdPassAction::Register("Ad", [](const Json&) { return std::make_unique<AdPassAdTask>(); });
	AdPassAction::Register("Free", [](const Json&) { return std::make_unique<AdPassFreeTask>(); });
	// Gems and coins share one task type and differ just in the currency and icon passed here.
	AdPassAction::Register("Gems", [](const Json& settings) {
		return std::make_unique<AdPassPayTask>(DataManager::Gems(), Constant::GemsIcon, settings);
	});
	AdPassAction::Register("Coin", [](const Json& settings) {
		return std::make_unique<AdPassPayTask>(DataManager::Coin(), Constant::CoinIcon, settings);
	});
	// These names must match the ones registered above. "Ad" and "Free" are absent because their
	// factories ignore the settings.
	KindSettings::Register<AdPassProduct>("IAP");
	KindSettings::Register<AdPassPrice>("Gems");
	KindSettings::Register<AdPassPrice>("Coin");
}
