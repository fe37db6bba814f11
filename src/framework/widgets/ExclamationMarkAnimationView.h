// The mark on a button that has something new: a red "!", or a tick when something can be collected. Rays lie behind it. On the
// main screen the "!" goes out when the player presses the button, until there is more.
#pragma once

#include "engine/ui/Widget.h"

class Button;

class ExclamationMarkAnimationView : public Widget {
public:
	void OnCreate() override;

	// How many new things there are. The rays stay while the tick is shown.
	void ShowRedNotificationIcon(int newThings);
	void ShowRightNotificationIcon(bool canActive);
	// Those that the player hasn't seen.
	int News() const { return news - seen; }
	bool IsNews() const { return News() > 0; }
	void GoOutWith(Button& button);
	// One of them.
	bool IsShown() const { return IsNews() || isTicked; }

private:
	void ShowMarks();

	int news = 0, seen = 0;
	bool isTicked = false;
	SceneObject *rays = nullptr, *notificationIcon = nullptr, *rightTick = nullptr;
};
