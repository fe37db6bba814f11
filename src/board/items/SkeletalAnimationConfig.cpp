#include "board/items/SkeletalAnimationConfig.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/PartAnimator.h"
#include "framework/effects/Flight.h"

static constexpr float pauseSeconds = 2, chanceOfMove = 0.25f;

void SkeletalAnimationConfig::Build() {
	skeletonAnimation = Object().AddComponent<PartAnimator>(picture, height);
	skeletonAnimation->pivot = foot;
	skeletonAnimation->order = 1;
}

void SkeletalAnimationConfig::StartAnimations() {
	moving.Stop();
	skeletonAnimation->speed = ChanceForLooks(0.9f, 1.1f);
	moving = Move();
}

void SkeletalAnimationConfig::StopAnimation() {
	moving.Stop();
	skeletonAnimation->speed = 0;
}

Routine SkeletalAnimationConfig::Move() {
	while (true) {
		std::string animation = "idle";
		if (!animations.empty() && ChanceForLooks(0, 1) < chanceOfMove)
			animation = animations[size_t(ChanceForLooks(0, float(animations.size()))) % animations.size()];
		if (animation != skeletonAnimation->Playing())
			skeletonAnimation->Play(animation);
		co_await Seconds(skeletonAnimation->ClipLength(animation) + pauseSeconds);
	}
}
