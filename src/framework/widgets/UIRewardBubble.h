// A soap bubble that collects the pictures of rewards, each kind once. It swells up when it is opened, and sparkles with
// every picture.
#pragma once

#include "engine/ui/Widget.h"

#include <string>
#include <vector>

class Icon;

class UIRewardBubble : public Widget {
public:
	void OnCreate() override;

	// Opens it empty.
	void InitRewardBubble();
	// Without free room the picture is left out.
	void SetSprite(const std::string& picture);
	void ResetImages();

private:
	std::vector<Icon*> images;
};
