#include "events/boosts/BoosterEventManager.h"

#include "engine/store/ContentFile.h"
#include "events/boosts/BoosterEventInfoPopup.h"
#include "events/boosts/BoosterEventShopManager.h"
#include "events/core/EventButton.h"
#include "events/core/EventCalendar.h"
#include "framework/Extension.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "services/analytics/AnalyticsEventManager.h"

// Nothing is sold for longer. If the clock was ahead at the purchase, the saved end may lie years away.
static constexpr int longestDays = 7;

// Any week of the calendar is like all others.
static std::vector<int> DaysInCalendar(const std::string& eventName) {
	std::vector<int> days;
	const DateTime monday(2024, 1, 1);
	for (const EventDates& dates : EventCalendar::Between("boosts", monday, monday + TimeSpan::FromDays(6.5)))
		for (DateTime day = dates.startDate; dates.kind == eventName && day < dates.endDate;
			 day = day + TimeSpan::FromDays(1))
			days.push_back(day.DayOfWeek());
	return days;
}

void BoosterEventManager::OnCreate() {
	Manager::OnCreate();
	ContentFile("events/boosts.json").Read(allBoosterEventData);
	const auto remote = FirebaseRemoteConfig::GetRemoteData("BoosterEventNewConfig", std::map<int, Json>());
	for (BoosterEventData& boost : allBoosterEventData) {
		boost.daysOfWeek = DaysInCalendar(boost.eventName);
		if (const auto changed = remote.find(boost.eventID); changed != remote.end())
			FromJson(changed->second, boost);
		if (boost.Id() == Boosts::FastBuild)
			Boosts::fastBuildTimes = boost.fastbuildTimeReduceMapping;
	}
}

void BoosterEventManager::OnStart() {
	Boosts::onNoticed.Add(this, [this](Boosts::Id id) { ShowInfoPopup(id); });
	DataManager::Energy().onCurrencySpend.Add(this, [this](int, Vec3) { ShowInfoPopup(Boosts::EnegryDiscount); });
	Watch();
}

const BoosterEventData* BoosterEventManager::GetBoosterEvent(int eventID) const {
	const auto found = std::ranges::find(allBoosterEventData, eventID, &BoosterEventData::eventID);
	return found == allBoosterEventData.end() ? nullptr : &*found;
}

bool BoosterEventManager::IsOpen(const BoosterEventData& boost) const {
	return boost.IsEnable && DataManager::Level().Value() >= boost.minLevel &&
		   GameMode::OfMainBoard().IsTutorialPlayed();
}

DateTime BoosterEventManager::GetEventEndTime(int eventID) const {
	const BoosterEventData* boost = GetBoosterEvent(eventID);
	if (!boost || !IsOpen(*boost))
		return {};
	const DateTime now = TimeManager::Now();
	const auto bought = savedData->boosterEventsSaveData.find(eventID);
	const bool isBought = bought != savedData->boosterEventsSaveData.end() && bought->second.isPurchasedEventRunning;
	const DateTime longest = boost->EndOfBought(now, TimeSpan::FromDays(longestDays));
	return boost->EndAt(now, isBought ? std::min(bought->second.endTime, longest) : DateTime());
}

void BoosterEventManager::PurchaseBoosterEvent(int eventID, TimeSpan length) {
	const BoosterEventData* boost = GetBoosterEvent(eventID);
	if (!boost)
		return;
	const DateTime from = std::max(TimeManager::Now(), GetEventEndTime(eventID));
	savedData.Change([&](BoosterEventSaveData& data) {
		data.boosterEventsSaveData[eventID] = {true, boost->EndOfBought(from, length)};
		// The player knows of it.
		if (std::ranges::count(data.lastRunningEventIds, eventID) == 0)
			data.lastRunningEventIds.push_back(eventID);
	});
	Update();
	After(Object(), 2, [this, eventID] {
		showBoosterEventPopupIDs.erase(eventID);
		ShowInfoPopup(eventID);
	});

	const std::string name = Extension::GetEventTitle(boost->eventName);
	AnalyticsEventManager::LogEvent("BoostPurchased", {{name, name}});
	static const std::map<int, std::string> markers{{Boosts::FastBuild, "Fast_Build_Purchased"},
													{Boosts::FastOrder, "Fast_Order_Purchased"},
													{Boosts::EnegryDiscount, "Energy_Discount_Purchased"},
													{Boosts::HarvestBoost, "Harvest_Boost_Purchased"}};
	AnalyticsEventManager::Firebase_AUD_Event("Exp_Boost_Purchased");
	if (const auto marker = markers.find(eventID); marker != markers.end())
		AnalyticsEventManager::Firebase_AUD_Event(marker->second);
}

void BoosterEventManager::ShowInfoPopup(int eventID) {
	auto* popup =
			Boosts::IsRunning(Boosts::Id(eventID)) ? GameplayUIManager::GetView<BoosterEventInfoPopup>() : nullptr;
	if (popup && showBoosterEventPopupIDs.insert(eventID).second)
		popup->Show(eventID, false);
}

// ---- The clock ----

Routine BoosterEventManager::Watch() {
	for (;;) {
		Update();
		co_await Seconds(1);
	}
}

void BoosterEventManager::Update() {
	std::map<int, DateTime> newEnds;
	Boosts::running.clear();
	for (const BoosterEventData& boost : allBoosterEventData)
		if (const DateTime end = GetEventEndTime(boost.eventID); end.IsSet()) {
			newEnds[boost.eventID] = end;
			Boosts::running[boost.Id()] = boost.Worth();
		}
	const bool hasChanged = newEnds != ends;
	ends = std::move(newEnds);
	NoteNewOnes();
	ShowButtons();
	if (hasChanged)
		onChange();
}

void BoosterEventManager::NoteNewOnes() {
	const std::vector<int>& known = savedData->lastRunningEventIds;
	std::vector<int> running;
	for (const auto& [id, end] : ends)
		running.push_back(id);
	if (std::ranges::is_permutation(running, known))
		return;
	const bool hasNew = std::ranges::any_of(running, [&](int id) { return std::ranges::count(known, id) == 0; });
	if (BoosterEventShopManager* shop = BoosterEventShopManager::Instance(); shop && hasNew)
		shop->SetBoostsTabOpened(false);
	savedData.Change([&](BoosterEventSaveData& data) { data.lastRunningEventIds = running; });
}

void BoosterEventManager::ShowButtons() {
	std::erase_if(buttons, [this](const auto& entry) {
		const auto& [id, shown] = entry;
		if (shown.button && ends.contains(id))
			return false;
		if (shown.button)
			shown.button->Object().Destroy();
		return true;
	});
	if (!Hud::Instance() || GameMode::Current().kind != GameMode::MainBoard)
		return;
	for (const auto& [id, end] : ends) {
		Shown& shown = buttons[id];
		if (!shown.button) {
			shown.button = EventButton::Add(fmt::format("boost {}", id), 60 + id, GetBoosterEvent(id)->iconSprite);
			shown.button->onClick.Add(this, [id = id] {
				if (auto* popup = GameplayUIManager::GetView<BoosterEventInfoPopup>())
					popup->Show(id, false);
			});
		} else if (shown.end == end) {
			continue;
		}
		shown.end = end;
		shown.button->CountTo(end);
	}
}
