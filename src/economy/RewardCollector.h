// The soap bubble in a shop's window that takes in what the player has bought there: things fly from where they stood into
// it, and it carries them off when the window closes.
#pragma once

#include "engine/ui/Widget.h"

#include <string>

class UIRewardBubble;

class RewardCollector : public Widget {
public:
	void OnCreate() override;
	void OnDisable() override;

	// From a picture in the same window.
	void Collect(SceneObject& from, const std::string& picture);

private:
	UIRewardBubble* bubble = nullptr;
};
