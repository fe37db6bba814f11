/*
 * Keeps a stock of seconds in remainTime and spends it on jobs. SetUp reads the settings and
 * creates the timer popup and the bar, which InitItem needs when it restores the stock and shows
 * it. UseWorker then takes off the work, starts the hammer's flight, and either saves the cell or
 * removes the item and hands out its rewards.
 */
#include "production/builders/InstantWorker.h"

#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ItemContainer.h"
#include "board/items/ResourceManager.h"
#include "production/builders/BuilderFillbar.h"
#include "production/builders/BuilderTimerView.h"
#include "production/builders/HammerFlight.h"
#include "services/analytics/AnalyticsEventManager.h"

void InstantWorker::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& itemConfig = *chain.GetItemConfig(itemLevel);
	FromJson(itemConfig.settings, config);
	builderTimerView = BaseItemPopup::Create<BuilderTimerView>(Object(), itemConfig.height * 0.8f);
	builderFillbar = BaseItemPopup::Create<BuilderFillbar>(Object(), -0.4f);
}

void InstantWorker::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	// A saved 0 or less becomes 1, and more than the settings allow is cut down. The inner max
	// keeps the upper limit from falling below 1, which std::clamp doesn't permit.
	remainTime = std::clamp(Member(data, "RemainTime", config.timeInSeconds), 1, std::max(1, config.timeInSeconds));
	builderFillbar->Show(remainTime, config.timeInSeconds);
}

Json InstantWorker::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["RemainTime"] = remainTime;
	return data;
}

void InstantWorker::OnItemClicked() {
	builderTimerView->IsActive() ? builderTimerView->Hide() : builderTimerView->Show(remainTime, config.timeInSeconds);
	BaseItem::OnItemClicked();
}

TimeSpan InstantWorker::UseWorker(TimeSpan work, BaseItem& building) {
	// Part of a second counts as a whole one. With 60 s in stock, work of 99.5 s counts as 100: 40
	// are left to do, and remainTime becomes -40, which means used up.
	const int seconds = int(std::ceil(work.TotalSeconds())), left = std::max(0, seconds - remainTime);
	remainTime -= seconds;
	AnalyticsEventManager::LogEventOf("InstantBuilder_Used", ResourceManager::Instance()->GetReportName(building.itemID),
									  std::to_string(building.level));
	builderFillbar->Show(remainTime, config.timeInSeconds);
	// Must come before the removal below, since the flight takes its picture and starting point
	// from this item while it is still on the board.
	HammerFlight::Send(*this, building, remainTime > 0);
	if (remainTime > 0)
		MyCell()->SaveData();
	else
		GiveRemoveReward(building);
	return TimeSpan::FromSeconds(left);
}

void InstantWorker::GiveRemoveReward(BaseItem& building) {
	// Gathers the rewards that found no cell, so that they share one bubble.
	std::vector<RewardConfig> withoutRoom;
	// The hammer leaves its cell before the rewards look for places near the building.
	MyCell()->RemoveItem();
	for (const RewardConfig& given : RewardData::Draw(config.reward))
		if (!AreaManager::Instance()->AddItemNearbyCell(building.MyCell(), given.itemID, given.level, 0.7f, true))
			withoutRoom.push_back(given);
	if (RewardBubbleHelper* bubbles = RewardBubbleHelper::Instance(); bubbles && !withoutRoom.empty())
		bubbles->AddNewBubble(withoutRoom);
}
