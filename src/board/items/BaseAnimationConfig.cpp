/*
 * Draws an item's picture as a sprite and changes its look through the DrawGroup on the same
 * object, whose gray value also serves as the state.
 */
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
	// Skips repeated calls, so that animations don't start over.
	if (isGray == (group.gray > 0))
		return;
	// A little of its colour stays, so that one can tell what it is.
	group.gray = isGray ? 0.8f : 0;
	isGray ? StopAnimation() : StartAnimations();
}

// Call it after SetGrayMaterial: the 0.3 set here already counts as gray, and the animation would
// not be stopped.
void BaseAnimationConfig::SetFogged(bool isFogged) {
	DrawGroup& group = *GetComponent<DrawGroup>();
	group.tint.a = isFogged ? 0.62f : 1;
	if (isFogged)
		group.gray = 0.3f;
}

bool BaseAnimationConfig::IsAt(Vec2 point) const {
	static constexpr float halfWidth = 0.32f;
	const BoardCamera& camera = BoardCamera::Main();
	// Measured from the foot in picture heights: at 120 canvas units of height, a point 60 above
	// and 24 aside gives 0.5 and 0.2, a hit.
	const Vec2 up = (camera.WorldToCanvas(Object().Parent()->WorldPosition()) - point) / (camera.CanvasUnitsPerWorldUnit() * height);
	return std::abs(up.x) < halfWidth && up.y > 0 && up.y < top;
}
