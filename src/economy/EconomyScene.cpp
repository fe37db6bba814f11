#include "economy/EconomyScene.h"

#include "economy/adpass/AdPassManager.h"
#include "economy/adpass/AdPassView.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/balloons/SpecialOfferPopUp.h"
#include "economy/bundle/ProgressionBundleIAPView.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/energyshop/PremiumSpinWheelView.h"
#include "economy/energyshop/SpinWheelView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/mailbox/MailBoxManager.h"
#include "economy/mailbox/MailBoxView.h"
#include "economy/market/ChestRewardInfoPopup.h"
#include "economy/market/ItemBuyConformationView.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "economy/offers/IAPOfferManager.h"
#include "economy/offers/OfferView.h"
#include "economy/offers/PermanentOfferView.h"
#include "economy/offers/Shortages.h"
#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyBankRewardView.h"
#include "economy/piggybank/PiggyBankView.h"

void AddEconomy(SceneObject& scene) {
	scene.AddComponent<MarketManager>();
	scene.AddComponent<AdPassManager>();
	scene.AddComponent<EnergyShopManager>();
	scene.AddComponent<IAPOfferManager>();
	scene.AddComponent<PiggyBankManager>();
	scene.AddComponent<MailBoxManager>();
	scene.AddChild("Balloons", [](SceneObject& balloons) { balloons.AddComponent<BalloonHelper>(); });
	scene.AddComponent<Shortages>();
}

void AddEconomyViews(SceneObject& canvas) {
	BaseView::Create<MarketView>(canvas);
	BaseView::Create<EnergyView>(canvas);
	BaseView::Create<GemsShopView>(canvas);
	BaseView::Create<PermanentOfferView>(canvas);
	BaseView::Create<OfferView>(canvas);
	BaseView::Create<ProgressionBundleIAPView>(canvas);
	BaseView::Create<MailBoxView>(canvas);
	BaseView::Create<SpecialOfferPopUp>(canvas);
	BaseView::Create<PiggyBankView>(canvas);
	BaseView::Create<PiggyBankRewardView>(canvas);
	BaseView::Create<SpinWheelView>(canvas);
	BaseView::Create<PremiumSpinWheelView>(canvas);
	BaseView::Create<ItemBuyConformationView>(canvas);
	BaseView::Create<ChestRewardInfoPopup>(canvas);
	BaseView::Create<AdPassView>(canvas);
}
