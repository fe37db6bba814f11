// A feature's button on the main screen: a picture for the thumb, with a badge for what is new. In the columns at the sides
// it is smaller, to leave the board in view.
#pragma once

#include "engine/ui/Button.h"

class ExclamationMarkAnimationView;
class Icon;

class HudButton : public Button {
public:
	explicit HudButton(std::string picture = {}, float size = 0)
		: Button(ButtonRole::Ghost), picture(std::move(picture)), size(size) {}

	Icon* icon = nullptr;
	ExclamationMarkAnimationView* badge = nullptr;

	void OnCreate() override;

private:
	std::string picture;
	// Its own, or 0 for that of its row.
	float size;
};
