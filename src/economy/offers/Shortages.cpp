/*
 * Connects shortages of coins, gems and energy, and clicks on their counters, with offers and
 * shops. OnStart first registers the goods of the gem packs, then gives each currency an attempt
 * at an offer and a shop to fall back on. The shop opens if the attempt returns false; a counter
 * opens it directly.
 */
#include "economy/offers/Shortages.h"

#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/market/MarketView.h"
#include "economy/offers/IAPOfferManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudCounter.h"
#include "framework/views/ToastMessageView.h"

static void OpenCoins() {
	if (auto* market = GameplayUIManager::GetView<MarketView>())
		market->Show(MarketTabType::Coin);
}

static void OpenGems() {
	GameplayUIManager::ShowView<GemsShopView>();
}

static void OpenEnergy() {
	if (auto* shop = GameplayUIManager::GetView<EnergyView>())
		shop->Show(EnergyView::Shop);
}

static bool OfferEnergy() {
	IAPOfferManager* offers = IAPOfferManager::Instance();
	const EnergyShopManager* shop = EnergyShopManager::Instance();
	// The offer is asked last, because that call may open a window and mark it as shown for this
	// run.
	return offers && shop && shop->IsEnergyTutorialComplete() && offers->ShowEnergyOneTimeOffer();
}

void Shortages::OnStart() {
	for (const GemShopConfig& pack : GemsShopView::Packs())
		pack.Goods().Register(this);
	// An offer of the board steps in, or the shop opens. During lessons, just for energy.
	const auto answer = [this](Currency& currency, std::function<bool()> offer, void (*open)()) {
		// Compared by address: only the Currency object that the current mode uses as its energy
		// is answered during a tutorial.
		const bool isForWork = &currency == GameMode::Current().energy;
		// Captured by value, since the parameters and isForWork are gone by the time the signal
		// fires.
		currency.onShortage.Add(this, [=](int) {
			if (!isForWork && TutorialProgress::IsTutorialRunning())
				ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
			else if (!offer())
				open();
		});
	};
	const auto from = [](bool (IAPOfferManager::*show)()) {
		// The manager is looked up at the shortage itself; if there is none, the result is false
		// and the shop opens.
		return [show] { return IAPOfferManager::Instance() && (IAPOfferManager::Instance()->*show)(); };
	};
	const GameMode& mode = GameMode::Current();
	answer(DataManager::Coin(), from(&IAPOfferManager::ShowCoinOneTimeOffer), OpenCoins);
	answer(DataManager::Gems(), from(&IAPOfferManager::ShowGemOneTimeOffer), OpenGems);
	// A mode without energy gets no answer here, and one with its own offerEnergy replaces the
	// usual offers.
	if (mode.energy)
		answer(*mode.energy, mode.offerEnergy ? mode.offerEnergy : OfferEnergy, OpenEnergy);
	using Open = void (*)();
	for (const auto& [name, open] : {std::pair<const char*, Open>("coinCounter", OpenCoins), {"gemsCounter", OpenGems}, {"energyCounter", OpenEnergy}})
		if (SceneObject* counter = Hud::Place(name))
			counter->GetComponent<HudCounter>()->onClick.Add(this, open);
}
