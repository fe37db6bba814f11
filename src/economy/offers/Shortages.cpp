#include "economy/offers/Shortages.h"

#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/market/MarketView.h"
#include "economy/offers/IAPOfferManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudCounter.h"

template <class View> static View& Window() {
	return *GameplayUIManager::Instance()->GetView<View>();
}

static void OpenCoins() {
	Window<MarketView>().Show(MarketTabType::Coin);
}

static void OpenGems() {
	Window<GemsShopView>().Show();
}

static void OpenEnergy() {
	Window<EnergyView>().Show(EnergyView::Shop);
}

void Shortages::OnStart() {
	const auto offers = [] { return IAPOfferManager::Instance(); };
	// Lessons see to it that nothing else is missing.
	const auto unlessTaught = [](const auto& answer) {
		return [answer](int) {
			if (!TutorialProgress::IsTutorialRunning())
				answer();
		};
	};
	DataManager::Coin().onShortage.Add(this, unlessTaught([=] { offers()->ShowCoinOneTimeOffer() ? void() : OpenCoins(); }));
	DataManager::Gems().onShortage.Add(this, unlessTaught([=] { offers()->ShowGemOneTimeOffer() ? void() : OpenGems(); }));
	// Work needs it in lessons, too.
	DataManager::Energy().onShortage.Add(this, [=](int) {
		const bool isKnown = EnergyShopManager::Instance()->IsEnergyTutorialComplete();
		isKnown && offers()->ShowEnergyOneTimeOffer() ? void() : OpenEnergy();
	});
	using Open = void (*)();
	for (const auto& [name, open] : {std::pair<const char*, Open>("coinCounter", OpenCoins), {"gemsCounter", OpenGems}, {"energyCounter", OpenEnergy}})
		if (SceneObject* counter = Hud::Place(name))
			counter->GetComponent<HudCounter>()->onClick.Add(this, open);
}
