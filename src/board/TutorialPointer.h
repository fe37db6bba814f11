// A finger that bobs over something on the board and says: here.
#pragma once

#include "engine/core/Tween.h"

#include <functional>

class Icon;
class Label;

class TutorialPointer : public Component {
public:
	// From the object pool, below the parent at that place.
	static TutorialPointer* Spawn(SceneObject& parent, Vec3 position);

	void OnCreate() override;

	// The offset is in world units; rotation 0 points straight down.
	void Show(Vec3 positionOffset, float rotation, const std::string& label = {});
	void Hide(std::function<void()> onHideComplete = {});
	// Shows it for a moment and gives it back to the pool.
	void ShowBriefly(Vec3 positionOffset, float rotation, std::function<void()> onGone = {});

private:
	SceneObject* body = nullptr;
	Icon* hand = nullptr;
	Label* text = nullptr;
};
