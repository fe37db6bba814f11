// Stands on the main screen and tells how many builders are free, of how many. A plus stands on it when more can be bought;
// the time of those that were bought runs below.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/ui/Button.h"

class ExclamationMarkAnimationView;

class BuilderCounter : public Button {
public:
	BuilderCounter() : Button(ButtonRole::Ghost) {}

	void OnCreate() override;
	void Arrange() override {}
	void Draw(DrawList& list) override;

private:
	void Write();
	void ShowTime(TimeSpan left);
	void ShowRedIcon();
	void Press();

	Label *text = nullptr, *timeText = nullptr;
	SceneObject* plus = nullptr;
	ExclamationMarkAnimationView* badge = nullptr;
};
