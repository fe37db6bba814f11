/*
 * Runs the shop's rules against the clock and the purse: which spin window counts, what the two
 * packs cost and when those times lapse. Edits of the saved record go through Change, which stores
 * them, refreshes the hud marks and then raises onChange so that listeners can repaint. A routine
 * settles lapsed times once a second, so the record lags the clock by about that much. The packs
 * hand a callback to the coin purse, and the energy and bookkeeping follow inside it.
 */
#include "economy/energyshop/EnergyShopManager.h"

#include "board/cells/AreaManager.h"
#include "economy/energyshop/SpinWheelView.h"
#include "engine/core/Random.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Ui.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/HasEnded.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SpinActiveTimeData.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "services/ads/AdConfigManager.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"

// How long the hud button stays after a spin has become free; the badge stays as long as the spin
// does.
static constexpr float spinSeconds = 8;
// Holds true once a pack of either kind was bought, so that the first-purchase event goes out a
// single time.
static constexpr const char* IS_FIRST_TIME_BUY_PACK = "isFirstTimeBuyPack";

void EnergyShopManager::OnCreate() {
	Manager::OnCreate();
	ContentFile file(content);
	file.Read(config);
	file.Expect(config.spinWheelReawardConfigs.size() != 1, "spinWheelReawardConfigs", "a jackpot and at least one more sector, or none");
}

void EnergyShopManager::OnStart() {
	if (Hud* hud = Hud::Instance()) {
		if (SceneObject* counter = Hud::Place("energyCounter")) {
			energyBadge = Ui(*counter).Add<ExclamationMarkAnimationView>("Badge").At(Anchor::BottomLeft, {-38, 48}).LetsTouchThrough();
			energyBadge->GoOutWith(*counter->GetComponent<Button>());
		}
		// Skipped for a shop without sectors, so spinButton may stay null and ShowNews has to
		// check it.
		if (HasSpin()) {
			spinButton = hud->Add<HudButton>(Hud::Left, "spin", 30, "lucky wheel");
			spinButton->Object().SetActive(false);
			spinButton->onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<SpinWheelView>(); });
		}
	}
	// An ad that loads or a period that ends leaves the record as it is, so onChange is raised
	// directly and nothing is saved.
	if (AdManager* ads = AdManager::Instance())
		ads->onAdLoad.Add(this, [this](AdType) { onChange(); });
	if (AdConfigManager* rules = AdConfigManager::Instance())
		rules->onPeriodEnd.Add(this, [this](AdsRewardType) { onChange(); });
	TutorialProgress::onTutorialOver.Add(this, &EnergyShopManager::ShowNews);
	// Comes last because the routine begins with ShowNews, which uses the badge and the button
	// made above.
	counting = Count();
}

CurrencyTimeBase& EnergyShopManager::Energy() {
	return *GameMode::Current().energy;
}

// ---- The free spin ----

bool EnergyShopManager::IsWindowOpen() const {
	const auto& windows = SpinActiveTimeData::All();
	return std::ranges::any_of(windows, [](const SpinActiveTimeData& window) { return window.IsTimeInSlot(TimeManager::Now()); });
}

// Takes the first window that isn't over, so the windows must be listed by hour. With windows 8 to
// 10 and 18 to 20: at 9 it stores index 0 and 10:00, the end of the open window; at 12 index 1 and
// 18:00, the start of the next; at 21 index 0 and 8:00 tomorrow.
void EnergyShopManager::SetSpinTimeActiveSlot(EnergyShopData& data) {
	const auto& windows = SpinActiveTimeData::All();
	if (windows.empty())
		return;
	const DateTime now = TimeManager::Now(), today = now.Date();
	for (size_t i = 0; i < windows.size(); ++i) {
		if (now.Hour() >= windows[i].endTime)
			continue;
		const int hour = windows[i].IsTimeInSlot(now) ? windows[i].endTime : windows[i].startTime;
		data.selectedindexForSpinActiveTime = int(i);
		data.endTimeForResetSpinWheel = today + TimeSpan::FromHours(hour);
		return;
	}
	data.selectedindexForSpinActiveTime = 0;
	data.endTimeForResetSpinWheel = today + TimeSpan::FromDays(1) + TimeSpan::FromHours(windows[0].startTime);
}

int EnergyShopManager::GetReawardIndex() const {
	// The first one is a lucky one.
	if (!data->isTutorialComplete)
		return 0;
	std::vector<float> weights;
	for (const SpinWheelReawardConfig& sector : config.spinWheelReawardConfigs)
		weights.push_back(float(std::max(0, sector.priority)));
	// A negative draw means that the weights picked nothing; then priorities are ignored and the
	// whole list is drawn from.
	const int drawn = Random::Weighted(weights);
	return drawn >= 0 ? drawn : Random::Range(0, int(weights.size()));
}

void EnergyShopManager::ClaimSpinReward(int sector) {
	const int amount = config.spinWheelReawardConfigs[size_t(sector)].rewardAmount;
	Energy().Add(amount);
	AnalyticsEventManager::LogEvent("EnergySpinWheel_Data", {{"Energy", fmt::format("Energy_{}", amount)}});
	// The next window is chosen already if this one has closed.
	if (!IsSpinAvailable())
		return;

	// The window after the one that was used, which may have been the next already.
	const auto& windows = SpinActiveTimeData::All();
	// With three windows, using number 0 leads to number 1 today; using number 2 gives 3, which is
	// past the end, so it wraps to number 0 tomorrow.
	const size_t next = size_t(data->selectedindexForSpinActiveTime) + 1;
	const bool isToday = next < windows.size();
	Change([&](EnergyShopData& shop) {
		// The claimed mark keeps IsSpinAvailable false until SettleTimes finds the new start time
		// passed and clears it.
		shop.isTutorialComplete = shop.isClaimSpinReward = true;
		shop.selectedindexForSpinActiveTime = isToday ? int(next) : 0;
		shop.endTimeForResetSpinWheel = TimeManager::Now().Date() + TimeSpan::FromDays(isToday ? 0 : 1) +
										TimeSpan::FromHours(windows[isToday ? next : 0].startTime);
	});
	CrossSceneNotificationManager::SaveSpinTime(data->endTimeForResetSpinWheel);
}

// ---- Packs ----

int EnergyShopManager::EnergyPackCoins() const {
	const int coins = DataManager::Coin().Value();
	// The price is cut to full tens so that it divides evenly into energy. With the default limit,
	// 137 coins give 130, 350 give 350, and 10 or 351 give 0.
	return coins > 10 && coins <= config.minimumCoinForEnergyPack ? coins / 10 * 10 : 0;
}

int EnergyShopManager::AdvancePackCoins() const {
	// The first tier that fits wins, so tiers must rise by buyCount. With counts 1 and 3, the
	// first pack costs the first tier, the next two the second, and later ones the maximum.
	for (const EnergyAdvancePackBuyConfig& tier : config.energyAdvancePackBuyConfigs)
		if (tier.buyCount > data->advancePackBuyCount)
			return tier.coinValue;
	return config.advancedPackBuyMaxValue;
}

void EnergyShopManager::BuyEnergyPack(Vec3 from) {
	// Read once and carried into the callback, because paying changes the purse from which
	// EnergyPackCoins works.
	const int price = EnergyPackCoins();
	if (price > 0)
		DataManager::Coin().Add(-price, [this, price] {
			Energy().Add(price / 10);
			OnPackBought(price);
		}, from);
}

void EnergyShopManager::BuyAdvancePack(Vec3 from) {
	const int price = AdvancePackCoins();
	DataManager::Coin().Add(-price, [this, price] {
		Energy().Add(config.advancedPackGiveEnergyCount + config.advancedPackGiveExtraEnergyCount);
		Change([this](EnergyShopData& shop) {
			// Tests for equality, so further purchases don't push the end back. With a count of 2
			// the second pack starts the 24 hours and the third leaves them running.
			if (++shop.advancePackBuyCount == config.timerStartForBuyCount)
				shop.endTimeForAdvancePack = TimeManager::Now() + TimeSpan::FromHours(24);
		});
		OnPackBought(price);
		onAdvancePackSold(price);
	}, from);
}

void EnergyShopManager::OnPackBought(int coins) {
	const std::string level = std::to_string(DataManager::Level().Value());
	AnalyticsEventManager::LogEventOf("EnergyShop_Data", std::to_string(coins), level);
	if (!FromText<bool>(PlayerPrefbsHelper::GetString(IS_FIRST_TIME_BUY_PACK))) {
		const std::string healed = AreaManager::Instance()->GetLastHealCellName();
		AnalyticsEventManager::LogEvent("EnergyFirstTimePurchased", {{"XpLevel_" + level, healed}}, level + ":" + healed);
		PlayerPrefbsHelper::SetString(IS_FIRST_TIME_BUY_PACK, ToText(true));
	}
	PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::EnergyShopCoinCount);
	// The small pack edits no record and so never passes through Change; this call is what
	// repaints its price. A big pack raises onChange in both places, so listeners must bear being
	// called twice.
	onChange();
}

void EnergyShopManager::SetPremiumSpin(int totalAttempts, int remainingTurns) {
	Change([=](EnergyShopData& shop) {
		shop.premiumSpinTotalAttempts = totalAttempts;
		shop.premiumSpinRemainingTurns = remainingTurns;
	});
}

// ---- Time ----

void EnergyShopManager::SettleTimes() {
	if (HasSpin() && HasEnded(data->endTimeForResetSpinWheel, TimeSpan::FromDays(2)))
		Change([this](EnergyShopData& shop) {
			SetSpinTimeActiveSlot(shop);
			// When a window ends and no other is open, the spin counts as claimed until the next
			// one starts; when one has just opened, the mark is cleared.
			shop.isClaimSpinReward = !IsWindowOpen();
		});
	// The time is unset while the price is at its lowest, so there is nothing to wait for then.
	if (data->endTimeForAdvancePack.IsSet() && HasEnded(data->endTimeForAdvancePack, TimeSpan::FromDays(1)))
		Change([](EnergyShopData& shop) {
			shop.advancePackBuyCount = 0;
			shop.endTimeForAdvancePack = {};
		});
}

Routine EnergyShopManager::Count() {
	ShowNews();
	for (;;) {
		SettleTimes();
		co_await Seconds(1);
	}
}

void EnergyShopManager::Change(const std::function<void(EnergyShopData&)>& edit) {
	// Stored first, since ShowNews and the listeners read the record again.
	data.Change(edit);
	ShowNews();
	onChange();
}

void EnergyShopManager::ShowNews() {
	const bool isFree = TutorialProgress::IsLearned("energy shop") && IsSpinAvailable();
	if (energyBadge)
		energyBadge->ShowRedNotificationIcon(isFree);
	// Goes on only when the answer differs from the last one told, so the button doesn't pop up
	// again with each Change.
	if (!spinButton || std::exchange(isSpinTold, isFree) == isFree)
		return;
	// Later, the mark on the energy is enough.
	spinLeaves.Kill();
	// The earlier countdown is stopped before this, or it could hide a button that has only just
	// appeared.
	spinButton->Object().SetActive(isFree);
	spinLeaves = After(Object(), spinSeconds, [this] { spinButton->Object().SetActive(false); });
}
