#include "board/items/BaseAnimationConfig.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"

void BaseAnimationConfig::Build() {
	auto* sprite = Object().AddComponent<Sprite>(picture, height);
	sprite->pivot = foot;
	sprite->order = 1;
}

void BaseAnimationConfig::SetGrayMaterial(bool isGray) {
	DrawGroup& group = *GetComponent<DrawGroup>();
	if (isGray == (group.gray > 0))
		return;
	group.gray = isGray ? 1 : 0;
	isGray ? StopAnimation() : StartAnimations();
}
