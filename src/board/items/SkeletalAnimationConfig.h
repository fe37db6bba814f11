// A figure that moves by itself: now and then it breathes, hops, waves or looks around. Under fog it keeps still.
#pragma once

#include "board/items/BaseAnimationConfig.h"
#include "engine/core/Routine.h"

#include <vector>

class PartAnimator;

class SkeletalAnimationConfig : public BaseAnimationConfig {
public:
	// Animations are clips of content/animations.json, besides "idle".
	SkeletalAnimationConfig(std::string picture, float height, std::vector<std::string> animations)
		: BaseAnimationConfig(std::move(picture), height), animations(std::move(animations)) {}

	void Build() override;
	void StartAnimations() override;
	void StopAnimation() override;

private:
	Routine Move();

	std::vector<std::string> animations;
	PartAnimator* skeletonAnimation = nullptr;
	Routine moving;
};
