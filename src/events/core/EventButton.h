// The button of a live event on the main screen. Beside what every HudEventButton has, points fly to it and fill its bar as
// they land, and it can call the player with a finger that points at it.
//
//	button = EventButton::Add("event 20261228", 20, "🏆");
//	button->onClick.Add(this, &Tourney::Open);
//	button->CountTo(dates.endDate);
//	button->SetPoints(20, 50);				// "20/50"
//	button->FlyPoints(cell->Position(), 15, [this](int landed) { ... });
//	button->ShowNews(true);
#pragma once

#include "framework/hud/HudEventButton.h"

class EventButton : public HudEventButton {
public:
	using HudEventButton::HudEventButton;

	// Among the events of the main screen, where lower orders come first. None without a main screen.
	static EventButton* Add(const std::string& name, int order, const std::string& picture);

	void SetPoints(int points, int all);
	// Whatever else tells how the player does, and how far the next reward is.
	void SetState(const std::string& text, float part);
	// Among others, from 0 on; it stands at the picture.
	void SetRank(int place);
	// From a place on the board. The operation hears of each share as it lands.
	void FlyPoints(Vec3 from, int points, std::function<void(int landed)> onLand, const std::string& flight = "star");
	// The mark, and a finger for that long.
	void ShowNews(bool hasNews, float fingerSeconds = 10);
	// An event that the player hasn't seen yet says its name, a term. Marks are for gifts.
	void Introduce(const std::string& name);

	void OnCreate() override;

private:
	int news = 0;
	// It fills as the next reward comes nearer.
	FillBar* pointsPlate = nullptr;
	Label *pointsText = nullptr, *rankText = nullptr;
};
