// The energy shop of a board: a free spin in some hours of the day, a pack of energy whose price climbs with each
// purchase and falls back after a day, and energy for an ad. Prices and amounts stand in content/energy-shop.json.
#pragma once

#include "economy/energyshop/EnergyShopData.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "engine/core/Tween.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class CurrencyTimeBase;
class ExclamationMarkAnimationView;
class HudButton;

struct EnergyAdvancePackBuyConfig {
	// The price while fewer packs than that were bought.
	int buyCount = 0, coinValue = 0;
};
JSON_FIELDS(EnergyAdvancePackBuyConfig, buyCount, coinValue)

// One sector of the free wheel.
struct SpinWheelReawardConfig {
	int rewardAmount = 0, priority = 0;
};
JSON_FIELDS(SpinWheelReawardConfig, rewardAmount, priority)

struct EnergyShopConfig {
	int timerStartForBuyCount = 2;
	// Who has more coins isn't offered the small pack.
	int minimumCoinForEnergyPack = 350;
	int advancedPackGiveEnergyCount = 60, advancedPackGiveExtraEnergyCount = 20;
	std::vector<EnergyAdvancePackBuyConfig> energyAdvancePackBuyConfigs;
	int advancedPackBuyMaxValue = 1050;
	// The first is the jackpot.
	std::vector<SpinWheelReawardConfig> spinWheelReawardConfigs;
};
JSON_FIELDS(EnergyShopConfig, timerStartForBuyCount, minimumCoinForEnergyPack, advancedPackGiveEnergyCount,
			advancedPackGiveExtraEnergyCount, energyAdvancePackBuyConfigs, advancedPackBuyMaxValue, spinWheelReawardConfigs)

class EnergyShopManager : public Manager<EnergyShopManager> {
public:
	// A file of content/, and the section of the board's record.
	explicit EnergyShopManager(std::string content = "energy-shop.json", std::string section = "energyShopData")
		: content(std::move(content)), data(std::move(section)) {}

	EnergyShopConfig config;

	// A price, a spin or an ad is another one now.
	Signal<> onChange;
	// The big pack, for so many coins.
	Signal<int> onAdvancePackSold;

	// What it sells: that of the board that is open.
	static CurrencyTimeBase& Energy();

	const EnergyShopData& Data() const { return *data; }

	// ---- The free spin ----

	// Without sectors in its content, a shop has none.
	bool HasSpin() const { return !config.spinWheelReawardConfigs.empty(); }
	bool IsSpinAvailable() const {
		return HasSpin() && (!data->isTutorialComplete || (IsWindowOpen() && !data->isClaimSpinReward));
	}
	bool IsEnergyTutorialComplete() const { return data->isTutorialComplete || !HasSpin(); }
	// The sector at which the wheel will stop.
	int GetReawardIndex() const;
	// Pays the sector's energy and notes the spin. Its window may have closed while the wheel turned.
	void ClaimSpinReward(int sector);

	// ---- Packs ----

	// What the small pack costs now: ten coins for each energy. 0 while it isn't offered.
	int EnergyPackCoins() const;
	void BuyEnergyPack(Vec3 from);
	int AdvancePackCoins() const;
	void BuyAdvancePack(Vec3 from);

	// ---- The premium wheel's turns ----

	void SetPremiumSpin(int totalAttempts, int remainingTurns);

	void OnCreate() override;
	void OnStart() override;

private:
	bool IsWindowOpen() const;
	static void SetSpinTimeActiveSlot(EnergyShopData& data);
	void OnPackBought(int coins);
	void Change(const std::function<void(EnergyShopData&)>& edit);
	void SettleTimes();
	void ShowNews();
	Routine Count();

	const std::string content;
	Saved<EnergyShopData> data;
	ExclamationMarkAnimationView* energyBadge = nullptr;
	// Comes for a moment when a spin is free.
	HudButton* spinButton = nullptr;
	bool isSpinTold = false;
	Tween spinLeaves;
	Routine counting;
};
