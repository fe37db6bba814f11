/*
 * Works out when reminders about free things are due, as time spans from now. The market's
 * reminder fires at its end time; the two for spins share SpinNotify, which demands a finished
 * energy tutorial and turns a time of day into the wait until it comes next. CanSendNotification
 * must be true before GetFireTimes is called, because two of the three then use their manager
 * without checking it again.
 */
#include "economy/EconomyNotifications.h"

#include "economy/energyshop/EnergyShopManager.h"
#include "economy/market/MarketManager.h"
#include "framework/SpinActiveTimeData.h"
#include "framework/TimeManager.h"
#include "services/notifications/BaseLocalNotification.h"

// The market has new goods, a free chest among them.
struct FreeChestNotify : BaseLocalNotification {
	bool CanSendNotification() const override { return MarketManager::Instance(); }
	std::vector<TimeSpan> GetFireTimes() const override { return {MarketManager::Instance()->EndTime() - TimeManager::Now()}; }
};

struct SpinNotify : BaseLocalNotification {
	bool CanSendNotification() const override {
		return EnergyShopManager::Instance() && EnergyShopManager::Instance()->IsEnergyTutorialComplete();
	}

protected:
	// Today, or tomorrow if that has passed.
	static TimeSpan Until(TimeSpan timeOfDay) {
		const DateTime now = TimeManager::Now(), today = now.Date() + timeOfDay;
		// At 14:00, a time of 18:00 gives 4 hours and 9:00 gives 19 hours. A time that is exactly
		// now counts as passed and gives a full day, so the result is always above zero.
		return (today > now ? today : today + TimeSpan::FromDays(1)) - now;
	}
};

struct NewSpinAvailNotify : SpinNotify {
	std::vector<TimeSpan> GetFireTimes() const override {
		std::vector<TimeSpan> times;
		for (const SpinActiveTimeData& window : SpinActiveTimeData::All())
			times.push_back(Until(TimeSpan::FromHours(window.startTime)));
		return times;
	}
};

struct SpinExpireNotify : SpinNotify {
	std::vector<TimeSpan> GetFireTimes() const override {
		std::vector<TimeSpan> times;
		for (const SpinActiveTimeData& window : SpinActiveTimeData::All()) {
			// Used means that the window is open now but no spin is left. If that holds for the
			// first window, the whole list stays empty; a later used window is merely left out.
			const bool isUsed = window.IsTimeInSlot(TimeManager::Now()) && !EnergyShopManager::Instance()->IsSpinAvailable();
			// Who takes the first spin of the day needs no reminding.
			if (isUsed && times.empty())
				return {};
			// A window that ends at 20 reminds at 19:45, today or tomorrow.
			if (!isUsed)
				times.push_back(Until(TimeSpan::FromHours(window.endTime) - TimeSpan::FromMinutes(15)));
		}
		return times;
	}
};

void RegisterEconomyNotifications() {
	BaseLocalNotification::Register("FreeChestNotify", [](const Json&) { return std::make_unique<FreeChestNotify>(); });
	BaseLocalNotification::Register("NewSpinAvailNotify", [](const Json&) { return std::make_unique<NewSpinAvailNotify>(); });
	BaseLocalNotification::Register("SpinExpireNotify", [](const Json&) { return std::make_unique<SpinExpireNotify>(); });
}
