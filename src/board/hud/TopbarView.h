// The strip at the top of the main board's screen: the player with level and experience, and what there is of energy,
// coins, gems and keys. It gives the reward of a new level and has it celebrated.
//
// What a press on a counter opens belongs to the floors above, which listen to onAddClick. They add their own counters
// and buttons to the rows of the Hud.
#pragma once

#include "engine/core/DateTime.h"
#include "framework/Manager.h"
#include "engine/core/Signal.h"

class Currency;
class ExclamationMarkAnimationView;
class HudButton;
class HudCounter;
class HudLevel;
class Label;

class TopbarView : public Manager<TopbarView> {
public:
	// The currency of the counter. While nobody listens, no counter offers more.
	static inline Signal<Currency*> onAddClick;

	HudButton* profileButton = nullptr;
	HudLevel* level = nullptr;
	HudCounter *energy = nullptr, *coin = nullptr, *gems = nullptr, *keys = nullptr;

	void OnCreate() override;
	void OnStart() override;

	// The picture that the player has chosen.
	void ShowProfilePicture();
	// Something in the settings waits to be seen.
	void SetSettingRedNotification();

private:
	HudCounter* AddCounter(HudCounter* counter, Currency& currency);
	void CheckLevelChange(int newLevel);
	void ShowEnergyTime(bool isCounting);

	Label* timerText = nullptr;
};
