/*
 * Keeps clouds, shining from the start, over an area until its price in gems is paid. A click
 * leads through UnlockArea, which checks the level, to AskToBuy, whose success callback runs
 * OpenArea.
 */
#include "board/cells/GemAreaUnlocker.h"

#include "board/cells/Area.h"
#include "board/cells/CloudAnimation.h"
#include "board/cells/MapGemsBuyView.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/currency/XP.h"
#include "services/analytics/AnalyticsEventManager.h"

void GemAreaUnlocker::Build(Area& newArea) {
	CloudAnimation::Cover(newArea)->SetShining(true);
}

void GemAreaUnlocker::OnAreaLoad() {
	LoadArea();
	area->lockCloudObject->Object().SetActive(!area->IsAreaUnlock());
}

void GemAreaUnlocker::UnlockArea(bool) {
	if (area->IsAreaUnlock())
		return;
	const XP* experience = GameMode::Current().experience;
	// The value counts from 0, the price from 1: a price.level of 5 is met from a value of 4 on.
	// Without experience no level is asked for.
	if (experience && experience->level->Value() + 1 < price.level)
		return Toast(ToastMessageConstant::UnlockAtLevel, std::to_string(price.level));
	AskToBuy();
}

void GemAreaUnlocker::AskToBuy() {
	GameplayUIManager::Instance()->GetView<MapGemsBuyView>()->ShowView(
			price.gems, WhileAlive(this, [this] {
				OpenArea();
				AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_island");
			}));
}

void GemAreaUnlocker::OpenArea() {
	area->lockCloudObject->StartCloudFadeOutAnimation();
	BaseAreaUnlocker::OpenArea();
}
