// The strip at the top of a board's screen: the player with level and experience, and what there is of energy,
// coins, gems and keys. It has a new level celebrated.
//
// What a press on a counter opens belongs to the floors above:
//
//	TopbarView::Instance()->coin->onClick.Add(this, &MarketManager::Open);
//
// They add their own counters and buttons to the rows of the Hud.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

class HudButton;
class HudCounter;
class HudLevel;
class Icon;
class Label;

class TopbarView : public Manager<TopbarView> {
public:
	HudButton* profileButton = nullptr;
	HudCounter *coin = nullptr, *gems = nullptr;
	// None on boards that pay no experience, have no energy, or whose land needs no keys.
	HudLevel* level = nullptr;
	HudCounter *energy = nullptr, *keys = nullptr;

	void OnCreate() override;
	void OnStart() override;

	// The picture that the player has chosen.
	void ShowProfilePicture();
	// A new level is celebrated, or about to be.
	bool IsCelebrating() const { return celebrations > 0; }
	// Something in the settings waits to be seen.
	void SetSettingRedNotification();

private:
	void CheckLevelChange(int newLevel);
	Routine Celebrate(int newLevel);
	void SetAdvice();
	void ShowEnergyTime(bool isCounting);
	void OnSeasonChange(bool isActive, bool isPassHeld);

	int celebrations = 0;
	Label* timerText = nullptr;
	Icon* seasonFrame = nullptr;
};
