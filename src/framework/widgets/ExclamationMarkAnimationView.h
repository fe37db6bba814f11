// The mark on a button that has something new: a red "!", or a tick when something can be collected. Rays lie behind it.
#pragma once

#include "engine/ui/Widget.h"

class ExclamationMarkAnimationView : public Widget {
public:
	void OnCreate() override;

	// The rays stay while the tick is shown.
	void ShowRedNotificationIcon(bool canActive);
	void ShowRightNotificationIcon(bool canActive);
	bool IsNews() const { return isNews; }
	// One of them.
	bool IsShown() const { return isNews || isTicked; }

private:
	void ShowMarks();

	bool isNews = false, isTicked = false;
	SceneObject *rays = nullptr, *notificationIcon = nullptr, *rightTick = nullptr;
};
