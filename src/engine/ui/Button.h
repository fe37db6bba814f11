// The thing to press. It gives way under the finger in the frame of the touch and springs back; without a reaction it
// looks grey.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "engine/core/Tween.h"
#include "engine/ui/Control.h"
#include "engine/ui/Theme.h"

#include <functional>
#include <string>

class Label;

class Button : public Control {
public:
	explicit Button(ButtonRole role = ButtonRole::Primary) : role(role) { easyToHit = true; }

	Signal<> onClick;
	ButtonRole role;
	std::string clickSound = "click";
	// Seconds between clicks while it is held, from the press on; 0 clicks once, when released.
	float repeatSeconds = 0;
	// Gives something of the player's away, though its colour doesn't say so.
	bool givesAway = false;

	// The text that stands on it; none on a button with only a picture.
	Label* Text() const;
	void SetText(std::string text);
	// Its letters change with it.
	void SetRole(ButtonRole newRole);

	// Plays the sound of that name; the game sets it once.
	static inline std::function<void(const std::string& sound)> playSound;

	void Click();
	// Its price has come where the thumb has just pressed, and waits until even a slow one has seen it.
	void WaitForThumb();
	// What costs something or takes it away must have been there, and the same, when the thumb began. A price also takes no
	// touch before anybody could have seen it.
	bool IsMeant(double since) const override;

	void Arrange() override;
	void Draw(DrawList& list) override;
	void TouchRefused() override;
	void TouchDown(const Touch&) override;
	void TouchUp(const Touch&) override;
	void TouchClick(const Touch&) override;
	void TouchExit(const Touch&) override;
	void OnEnable() override;
	void OnDisable() override;

protected:
	// It asks for something else from now on.
	void BeginAnew();

private:
	Routine Repeat();
	void Squeeze(bool down);

	bool pressed = false;
	double begunAt = 0;
	Routine repeating;
	Tween motion;
};
