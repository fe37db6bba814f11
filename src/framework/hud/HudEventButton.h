// A live event or an offer on the main screen: its picture, how much time is left, how far the player is, and a mark for
// what is new. Those of one kind share a place; what is too much for it folds away by itself, in the order given.
//
//	HudEventButton* button = Hud::Instance()->Add<HudEventButton>(Hud::Events, "tourney", 20, "🏆");
//	button->onClick.Add(this, &TourneyManager::Open);
//	button->CountTo(period.end);
//	button->SetFill(float(points) / float(target));
//	button->badge->ShowRedNotificationIcon(HasReward());
//	button->Call("You are third!");
#pragma once

#include "engine/core/DateTime.h"
#include "framework/hud/HudButton.h"

class CountdownLabel;
class FillBar;
class Label;

class HudEventButton : public HudButton {
public:
	explicit HudEventButton(std::string picture = {}) : HudButton(std::move(picture), size) {}

	static constexpr float size = 116;

	// Once, when the time is over.
	Signal<> onEnd;

	// The time left stands on the button until then. Not set: none.
	void CountTo(DateTime newEnd);
	DateTime End() const { return end; }
	// How far the player is, from 0 to 1.
	void SetFill(float part);
	// A few letters instead of the time.
	void SetNote(const std::string& note);
	// Says something beside the button for a moment.
	void Call(const std::string& text, float seconds = 4);

	void OnCreate() override;

protected:
	// Below the picture, with the time.
	FillBar* bar = nullptr;

private:
	void ShowPlate();

	Label* noteText = nullptr;
	CountdownLabel* time = nullptr;
	Ref<SceneObject> callout;
	DateTime end;
	bool hasFill = false;
};
