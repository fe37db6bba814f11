/*
 * Plays clips of a figure in an endless routine, with pauses between them. Build has to come
 * first, as the other methods use the animator it adds. Starting again stops the old routine, so
 * two never steer one figure.
 */
#include "board/items/SkeletalAnimationConfig.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/PartAnimator.h"
#include "framework/effects/Flight.h"

static constexpr float pauseSeconds = 3.5f, chanceOfMove = 0.25f, longestMove = 6;

void SkeletalAnimationConfig::Build() {
	skeletonAnimation = Object().AddComponent<PartAnimator>(picture, height);
	skeletonAnimation->pivot = foot;
	skeletonAnimation->order = 1;
}

void SkeletalAnimationConfig::StartAnimations() {
	moving.Stop();
	moving = Move();
}

void SkeletalAnimationConfig::StopAnimation() {
	moving.Stop();
	// Stopping the routine alone would let the current clip play on.
	skeletonAnimation->speed = 0;
}

Routine SkeletalAnimationConfig::Move() {
	while (true) {
		std::string animation = "idle";
		// One time in four another clip than "idle" is chosen. The remainder keeps the index in
		// range if the draw hits its upper end.
		if (!animations.empty() && ChanceForLooks(0, 1) < chanceOfMove)
			animation = animations[size_t(ChanceForLooks(0, float(animations.size()))) % animations.size()];
		skeletonAnimation->speed = 1;
		skeletonAnimation->Play(animation);
		co_await Seconds(skeletonAnimation->ClipLength(animation));
		// What turns all the time, like a mill, goes on.
		if (skeletonAnimation->ClipLength(animation) > longestMove)
			continue;
		skeletonAnimation->speed = 0;
		// Holds the pose for 2.1 to 4.9 seconds, so that neighbours don't move in step.
		co_await Seconds(pauseSeconds * ChanceForLooks(0.6f, 1.4f));
	}
}
