// The picture of an item, which stands on a child of the item's object. A plain one keeps still; see
// SkeletalAnimationConfig for figures that move by themselves.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Vec.h"

#include <string>

class BaseAnimationConfig : public Component {
public:
	// Height in cells.
	BaseAnimationConfig(std::string picture, float height) : picture(std::move(picture)), height(height) {}

	// Adds what is drawn to its object, which is a DrawGroup.
	virtual void Build();
	// From its birth on, as long as it has colour.
	virtual void StartAnimations() {}
	virtual void StopAnimation() {}

	void SetGrayMaterial(bool isGray);
	// Under fog, only its soft shape is seen.
	void SetFogged(bool isFogged);
	// That point of the canvas is on the picture of the resting item.
	bool IsAt(Vec2 point) const;

	// How far up the picture reaches in its field: a finger above it doesn't mean it. Drawings leave their corners free.
	float top = 0.76f;
	// In cells, above the ground.
	float TopHeight() const { return height * top; }

	// Where a picture touches the ground, as Sprite::pivot.
	static constexpr Vec2 foot{0.5f, 0.84f};

protected:
	std::string picture;
	float height;
};
