// A small motion that an item has while its cell is open: it floats, breathes, blinks or glitters. Designers make them in
// content/item-animations.json and give them to items by name.
#pragma once

#include "engine/core/Tween.h"

#include <string>

struct ItemMotion;

class ItemAnimation : public Component {
public:
	explicit ItemAnimation(const std::string& name);

	// One that runs goes on.
	void StartAnimation();
	void StopAnimation();

private:
	void Show(float t);

	const ItemMotion& motion;
	bool isStarted = false;
	Tween moving;
	Ref<SceneObject> particles;
};
