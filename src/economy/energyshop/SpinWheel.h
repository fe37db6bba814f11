// A wheel of fortune: it idles until it is spun, and then comes to rest with the drawn sector at the pointer. What is drawn
// and paid is its owner's.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Widget.h"

#include <functional>
#include <string>
#include <vector>

class Icon;
class Label;
class SpinWheelLightAnimation;

class SpinWheel : public Widget {
public:
	SpinWheel(int numberOfResults, float size) : numberOfResults(numberOfResults), size(size) {}

	// From the top on, clockwise.
	void SetSlot(int sector, const std::string& picture, const std::string& text);
	SceneObject& Slot(int sector) const;
	// Turns slowly until it is spun.
	void Idle();
	void Spin(int sector, std::function<void()> onSpinWheelStop);
	bool IsRotating() const { return isRotating; }

	void OnCreate() override;
	void OnFrame() override;

private:
	void Turn(float degrees);
	void TurnTo(float degrees);

	const int numberOfResults;
	const float size;
	SceneObject* wheel = nullptr;
	std::vector<Icon*> icons;
	std::vector<Label*> texts;
	SpinWheelLightAnimation* lights = nullptr;
	Tween spinning;
	bool isIdle = true, isRotating = false;
	float nextTick = 0;
};
