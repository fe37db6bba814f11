// The soap bubble in a shop's window that takes in what the player has bought there: things fly from where they stood into
// it, and when the window closes, it floats over the board with them. What belongs to another board flies there. All are saved
// from the moment of the purchase on.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/core/Ref.h"
#include "engine/ui/Widget.h"

class RewardBubble;
class UIRewardBubble;

class RewardCollector : public Widget {
public:
	void OnCreate() override;
	void OnDisable() override;

	// They are the player's now.
	void Keep(std::vector<RewardConfig> rewards);
	// Shows it: from a picture in the same window.
	void Fly(SceneObject& from, const std::string& picture);

private:
	UIRewardBubble* shown = nullptr;
	// On the board, hidden until the window has closed.
	Ref<RewardBubble> bubble;
	// Belongs to another board, and flies there.
	std::vector<RewardConfig> parked;
};
