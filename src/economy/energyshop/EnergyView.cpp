/*
 * Shows the ways to get energy as cards on one page and the store's packs on another. Build makes
 * the cards once; SetLayout then fills them from EnergyShopManager at each opening, after
 * purchases and ads, and whenever the shop raises onChange. The offers are built anew at each
 * opening instead. The page member links the parts: Show sets it, the tabs change it through
 * ShowPage, and hiding reads it to decide what to report.
 */
#include "economy/energyshop/EnergyView.h"

#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/PremiumSpinWheelView.h"
#include "economy/energyshop/SpinWheelView.h"
#include "economy/purchases/StorePackSlot.h"
#include "engine/ui/Tabs.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Season.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/PriceButton.h"
#include "services/ads/AdConfigManager.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"

void EnergyView::Build() {
	BuildPopup(980, 1420, "Energy").With([this](Ui panel) {
		// The order must match the Page enum, because ShowPage turns the tab's number straight
		// into a Page.
		tabs = panel.Add<Tabs>("Tabs", std::vector<std::string>{"Shop", "Offers"}, 300.f)
					   .At(Anchor::Top, {0, 110});
		tabs->onChoose.Add(this, &EnergyView::ShowPage);
		// Both lists take the same place in the panel, and ShowPage keeps one of them visible.
		shopList = panel.List().At(Anchor::Bottom, {0, -40}).Size(900, 1120);
		offerList = panel.List().At(Anchor::Bottom, {0, -40}).Size(900, 1120).Hidden();
	});
	BuildShop(Ui(shopList->Content()));
}

// Gives the six cards one shape and hands back the parts that change later. The buttons are added
// by the caller, and only the free spin and the big pack make use of the timer.
EnergyView::Card EnergyView::AddCard(Ui list, const char* picture, const char* title) {
	Card card{};
	Panel* panel = list.Panel(Look::Card).Size(870, 240).Named(title).With([&](Ui inside) {
		const auto toTheLeft = [](Label& label) { label.align = Align::Left; };
		inside.Icon(picture).Size(160, 160).At(Anchor::Left, {24, 0});
		inside.Text(title, TextRole::Heading).Do(Localized::Add).Do(toTheLeft).Size(360, 60).At(Anchor::TopLeft, {206, 32});
		card.text = inside.Text("", TextRole::Body).Do(toTheLeft).Size(340, 90).At(Anchor::TopLeft, {206, 92});
		card.timer = inside.Add<CountdownLabel>("Timer", TextRole::Small).Do(toTheLeft).Size(360, 44).At(Anchor::TopLeft, {206, 176});
	});
	card.object = &panel->Object();
	return card;
}

// The order of the AddCard calls is the order on the page, and SetPassLayout counts on it when it
// moves the pass by index.
void EnergyView::BuildShop(Ui list) {
	// Makes the click handler for either pack; the member pointer says which purchase to call.
	const auto buy = [this](PriceButton* button, void (EnergyShopManager::*pay)(Vec3)) {
		return [this, button, pay] {
			// Both are read before paying, because the purchase raises onChange and SetLayout then
			// puts the next price on the button. The difference in energy is what flies: 80 for a
			// big pack with the default amounts.
			const int before = EnergyShopManager::Energy().Value(), price = button->Amount();
			(EnergyShopManager::Instance()->*pay)(button->Object().WorldPosition());
			VFXView::FlyFrom(button->Object(), "energy", EnergyShopManager::Energy().Value() - before);
			SetLayout();
			// The button now carries the new price. If it rose, a quick second tap would cost more
			// than the first, so the button is made to wait; a small pack leaves fewer than ten
			// coins, so its price drops to 0.
			if (button->Amount() > price)
				button->WaitForThumb();
		};
	};
	const auto at = [](Built<PriceButton>& button) { button.Size(270, 124).At(Anchor::Right, {-26, 0}); };

	spin = AddCard(list, "lucky wheel", "Free spin");
	spinButton = Ui(*spin.object).Button(LocalizationKeyConstant::SPIN).Do(Localized::Add).Size(270, 124).At(Anchor::Right, {-26, 0})
						 .OnClick(this, [this] {
							 Hide();
							 GameplayUIManager::Instance()->ShowView<SpinWheelView>();
						 });
	advancePack = AddCard(list, "🔋", "Big pack");
	{
		auto button = Ui(*advancePack.object).Add<PriceButton>("BuyAdvancePack");
		at(button);
		// Must be set before buy is called, which copies the pointer into the handler; a null
		// copied there would stay null.
		advanceButton = button;
		advanceButton->onClick.Add(this, buy(advanceButton, &EnergyShopManager::BuyAdvancePack));
	}
	// Comes and goes with the purse; what lies above stays under the thumb.
	energyPack = AddCard(list, "energy", "Small change");
	{
		auto button = Ui(*energyPack.object).Add<PriceButton>("BuyPack");
		at(button);
		packButton = button;
		packButton->onClick.Add(this, buy(packButton, &EnergyShopManager::BuyEnergyPack));
	}
	premium = AddCard(list, "🔮", "Crystal Wheel");
	Localized::Show(*premium.text, "Three turns, better each time");
	Ui(*premium.object).Button(LocalizationKeyConstant::SPIN, ButtonRole::Premium).Named("PremiumSpin").Do(Localized::Add)
			.Size(270, 124).At(Anchor::Right, {-26, 0}).OnClick(this, [this] {
				Hide();
				// This Show checks the wheel's prizes first and may answer with a toast instead of
				// opening, when this window is already on its way out.
				GameplayUIManager::Instance()->GetView<PremiumSpinWheelView>()->Show();
			});
	ad = AddCard(list, "📺", "Watch and rest");
	adButton = Ui(*ad.object).Button("<sprite=5>", ButtonRole::Ad).Named("WatchAd").Size(270, 124).At(Anchor::Right, {-26, 0})
					   .OnClick(this, &EnergyView::OnAdWatchButtonClick);
	pass = AddCard(list, "golden ticket", "Season Pass");
	passButton = Ui(*pass.object).Button("", ButtonRole::Premium).Named("Pass").Size(270, 124).At(Anchor::Right, {-26, 0}).OnClick(this, [] {
		// A pass that is held can't be pressed, so just two cases are left here: a season that
		// runs and one that doesn't.
		Season::isActive ? onPassWanted() : ToastMessageView::Tell("You'll get this at a higher level");
	});
	Season::onChange.Add(this, [this](bool, bool) { SetPassLayout(); });
}

void EnergyView::Show(Page newPage) {
	// Set before showing, since OnShowStart picks the tab from it. A plain Show leaves it alone
	// and so returns to the page seen last.
	page = newPage;
	Show();
}

void EnergyView::OnShowStart() {
	PopupView::OnShowStart();
	EnergyShopManager::Instance()->onChange.Add(this, &EnergyView::SetLayout);
	// Done at each opening so that packs from newer remote data appear.
	BuildOffers();
	SetLayout();
	for (int i = 0; i < 2; ++i)
		tabs->Tab(i)->SetText(Localized::Translate(i == Shop ? "Shop" : "Offers"));
	// Comes after the lists are filled, as it leads to ShowPage, which reveals one of them and
	// reports the offers.
	tabs->Choose(page);
}

void EnergyView::ShowPage(int number) {
	shopList->Object().SetActive(number == Shop);
	offerList->Object().SetActive(number == Offers);
	page = Page(number);
	// Going back to the shop tab reports nothing; "Closed" is sent when the window hides while the
	// offers are open.
	if (page == Offers)
		StorePack::Report("EnergyOffer", "Display");
}

void EnergyView::OnHideStart() {
	PopupView::OnHideStart();
	if (page == Offers)
		StorePack::Report("EnergyOffer", "Closed");
}

void EnergyView::SetLayout() {
	const EnergyShopManager& shop = *EnergyShopManager::Instance();
	const int packCoins = shop.EnergyPackCoins();
	// It tells when it comes, where there is room for that.
	energyPack.object->SetActive(packCoins > 0 || !shop.HasSpin());
	// 130 coins show as 13 energy, the same tenth that BuyEnergyPack pays out, so the two must
	// change together.
	if (packCoins > 0)
		energyPack.text->SetText(fmt::format("{}{}", Constant::EnergyIcon, packCoins / 10));
	else
		energyPack.text->SetText(Localized::Translate("For purses with up to {0} coins"), {std::to_string(shop.config.minimumCoinForEnergyPack)});
	packButton->Object().SetActive(packCoins > 0);
	packButton->SetPrice(DataManager::Coin(), packCoins);

	advancePack.text->SetText(fmt::format("{0}{1} <color=green>+{0}{2}</color>", Constant::EnergyIcon, shop.config.advancedPackGiveEnergyCount,
										  shop.config.advancedPackGiveExtraEnergyCount));
	advanceButton->SetPrice(DataManager::Coin(), shop.AdvancePackCoins());
	advancePack.timer->Object().SetActive(shop.Data().endTimeForAdvancePack.IsSet());
	if (shop.Data().endTimeForAdvancePack.IsSet())
		advancePack.timer->CountTo(shop.Data().endTimeForAdvancePack, Localized::Translate("Cheaper in {0}"));

	// Both wheels hang on the free wheel's sectors: a shop without them hides the crystal wheel
	// too.
	spin.object->SetActive(shop.HasSpin());
	premium.object->SetActive(shop.HasSpin());
	const bool canSpin = shop.IsSpinAvailable();
	spin.text->SetText(Localized::Translate(canSpin ? "One turn, on the house" : "Next Spin"));
	spinButton->interactable = canSpin;
	spin.timer->Object().SetActive(!canSpin);
	// While no spin is free this is the start of the next window. While one is free it may be the
	// end of the open window, but the timer is hidden then.
	spin.timer->CountTo(shop.Data().endTimeForResetSpinWheel);

	// Has to stay above the return below, or the pass would not be updated in a game without ads.
	SetPassLayout();

	const AdConfigManager* ads = AdConfigManager::Instance();
	ad.object->SetActive(ads);
	if (!ads)
		return;
	ad.text->SetText(fmt::format("{} {}", Constant::EnergyIcon, ads->GetAdWatchEnergyCount()));
	// Asked again when an ad loads or a period ends, since the shop passes both on as onChange.
	adButton->interactable = ads->IsExtraEnergyAdAvailable();
}

// Near the top as long as it can be bought.
void EnergyView::SetPassLayout() {
	pass.object->SetActive(GameMode::Current().kind == GameMode::MainBoard);
	// The cards are numbered from 0, so 1 puts the pass right below the free spin and 5 puts it
	// last, where it was built.
	pass.object->SetSiblingIndex(Season::isActive && !Season::isPassHeld ? 1 : 5);
	pass.text->SetText(Localized::Translate("Room for {0} energy"), {std::to_string(DataManager::Energy().seasonalEventDefaultEnergy)});
	passButton->SetText(Localized::Translate(Season::isPassHeld ? "Activated" : Season::isActive ? "Show" : "Soon"));
	// Looks and taps are set apart: before the season the button looks disabled but still answers
	// with a toast, while a held pass takes no taps.
	passButton->SetRole(Season::isActive && !Season::isPassHeld ? ButtonRole::Premium : ButtonRole::Disabled);
	passButton->interactable = !Season::isPassHeld;
}

void EnergyView::OnAdWatchButtonClick() {
	AdManager::LogEvent_Ads_Info(GameMode::Current().AdName("EnergyShop"), "Click");
	AdManager::Instance()->ShowAD(WhileAlive(this, [this](bool earned) {
		if (!earned) {
			SetLayout();
			return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
		}
		AdConfigManager& ads = *AdConfigManager::Instance();
		EnergyShopManager::Energy().Add(ads.GetAdWatchEnergyCount());
		ads.WatchedAd(AdConfigManager::ExtraEnergy());
		VFXView::FlyFrom(adButton->Object(), "energy", ads.GetAdWatchEnergyCount());
		AdManager::LogEvent_Ads_Info(GameMode::Current().AdName("EnergyShop"), "Success");
		PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::EnergyShopAdCount);
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Ad_extra_energy");
		// Follows WatchedAd, so that the button shows whether another ad may be watched.
		SetLayout();
	}), GameMode::Current().kind == GameMode::Island ? "ActiveEventEnergyShop" : "EnergyShop");
}

void EnergyView::BuildOffers() {
	// Without this, each opening would add the same packs once more.
	offerList->Content().DestroyChildren();
	// The fallback is an empty list, so without remote data the page has no packs.
	const auto packs = FirebaseRemoteConfig::GetRemoteData("DecoyOffer", std::vector<StorePack>());
	Ui(offerList->Content()).Grid(2).With([&](Ui grid) {
		for (const StorePack& pack : packs)
			grid.Add<StorePackSlot>(pack.productId, pack,
									StorePack::ReportsOf(fmt::format("DecoyGems_{}_Energy_{}", pack.gemsValue, pack.energyValue)));
	});
}
