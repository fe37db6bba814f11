// A feature's button on the main screen: a picture for the thumb, with a badge for what is new.
#pragma once

#include "engine/ui/Button.h"

class ExclamationMarkAnimationView;
class Icon;

class HudButton : public Button {
public:
	// Without one, the button brings its own content.
	explicit HudButton(std::string picture = {}) : Button(ButtonRole::Ghost), picture(std::move(picture)) {}

	Icon* icon = nullptr;
	ExclamationMarkAnimationView* badge = nullptr;

	void OnCreate() override;

private:
	std::string picture;
};
