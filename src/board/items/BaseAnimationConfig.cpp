#include "board/items/BaseAnimationConfig.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"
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

bool BaseAnimationConfig::IsAt(Vec2 point) const {
	static constexpr float halfWidth = 0.32f;
	const BoardCamera& camera = BoardCamera::Main();
	const Vec2 up = (camera.WorldToCanvas(Object().Parent()->WorldPosition()) - point) / (camera.CanvasUnitsPerWorldUnit() * height);
	return std::abs(up.x) < halfWidth && up.y > 0 && up.y < top;
}
