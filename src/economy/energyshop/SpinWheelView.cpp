/*
 * Draws a prize, lets the wheel show it and pays it when the wheel has stopped. The press of the
 * button asks the shop for a sector and hands it to the wheel, whose callback leads to OnSpinStop.
 * There the prize is claimed and the window closes by itself, or the jackpot card waits for the
 * player.
 */
#include "economy/energyshop/SpinWheelView.h"

#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/SpinWheel.h"
#include "framework/Constant.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

void SpinWheelView::Build() {
	BuildPopup(980, 1360, "Lucky Wheel").With([this](Ui panel) {
		const size_t sectors = 10;
		wheel = panel.Add<SpinWheel>("Wheel", int(sectors), 840.f).At(Anchor::Top, {0, 190});
		buttonSpin = panel.Button(LocalizationKeyConstant::SPIN).Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin})
							 .Size(420, 140).OnClick(this, &SpinWheelView::OnSpinButtonClick);
		jackpotView = panel.Panel(Look::Card).Size(760, 700).Named("Jackpot").Hidden().With([this](Ui card) {
			card.Icon("rays").Size(640, 640).Do([](Icon& rays) { rays.tint = Color::Hex(0xffd23e).WithAlpha(0.5f); });
			card.Text("Jackpot!", TextRole::Title).Do(Localized::Add).At(Anchor::Top, {0, 50});
			card.Icon("energy").Size(240, 240).At(Anchor::Center, {0, -30});
			jackpotText = card.Text("", TextRole::Title).At(Anchor::Center, {0, 130});
			card.Button(LocalizationKeyConstant::CLAIM).Do(Localized::Add).At(Anchor::Bottom, {0, -40}).OnClick(this, &SpinWheelView::Hide);
		});
	});
}

void SpinWheelView::OnShowStart() {
	PopupView::OnShowStart();
	const auto& sectors = EnergyShopManager::Instance()->config.spinWheelReawardConfigs;
	// Ten is also the number of sectors that Build gives the wheel; SetSlot has no place for an
	// eleventh prize.
	for (int i = 0; i < std::min(10, int(sectors.size())); ++i)
		wheel->SetSlot(i, i == 0 ? "👑" : "energy", fmt::format("x{}", sectors[size_t(i)].rewardAmount));
	wheel->Idle();
	jackpotView->Object().SetActive(false);
	buttonSpin->interactable = true;
}

void SpinWheelView::Hide() {
	// The prize is claimed only in the callback of the stopped wheel, so the window stays until
	// then.
	if (!wheel->IsRotating())
		PopupView::Hide();
}

void SpinWheelView::OnSpinButtonClick() {
	EnergyShopManager& shop = *EnergyShopManager::Instance();
	if (!shop.IsSpinAvailable())
		return ToastMessageView::Tell("The next free spin comes later");
	// Stays off until the next OnShowStart, so one opening gives one spin at most.
	buttonSpin->interactable = false;
	AnalyticsEventManager::LogEventOf("EnergyShop_Data", "spin_Claim", std::to_string(DataManager::Level().Value()));
	const int sector = shop.GetReawardIndex();
	wheel->Spin(sector, [this, sector] { OnSpinStop(sector); });
}

void SpinWheelView::OnSpinStop(int sector) {
	const int amount = EnergyShopManager::Instance()->config.spinWheelReawardConfigs[size_t(sector)].rewardAmount;
	EnergyShopManager::Instance()->ClaimSpinReward(sector);
	SoundManager::PlaySfx(SFXType::SpinWheelReward);
	VFXView::FlyFrom(wheel->Slot(sector), "energy", amount);
	// Sector 0 is the jackpot. Its Claim button merely closes the window, since ClaimSpinReward
	// was called above; other prizes close it after 1.5 seconds.
	if (sector != 0) {
		After(Object(), 1.5f, [this] { Hide(); });
		return;
	}
	jackpotText->SetText(fmt::format("+{}", amount));
	jackpotView->Object().SetActive(true);
}
