// A small creature that flies across the board, bobbing up and down, and has something for who taps it before it is gone.
// It can be held and moved. The boards, ads and boosts bring pixies of their own; whoever sends one hears when it is gone.
#pragma once

#include "board/hands/TouchObject.h"
#include "board/items/RewardConfig.h"
#include "engine/core/Curve.h"
#include "engine/core/Signal.h"

#include <functional>
#include <optional>

class Sprite;

class Pixi : public TouchObject {
public:
	// In world units per second, towards this side.
	float speed = 1.3f;
	Vec3 direction{1, 0, 0};
	// Of one bob in seconds, and the range that its height and the size are drawn from.
	float animationTime = 1;
	Curve animationCurve{{0, 0}, {0.5f, 1}, {1, 0}};
	Vec2 minMaxHeight{0.25f, 0.5f}, scaleRange{1, 1};
	// What the player gets, asked when it is tapped.
	std::function<std::optional<RewardConfig>()> findReward;

	// The pixie, and whether it was collected.
	Signal<Pixi*, bool> onGone;

	// For pixies that bring a certain reward.
	virtual void Init([[maybe_unused]] const RewardConfig& reward) {}
	// The tutorial points at it. Such a one can be tapped while the tutorial runs.
	void ShowArrow();
	bool HasArrow() const { return arrow; }

	void OnPointerDown() override { canMove = false; }
	void OnPointerUp() override { canMove = true; }
	void OnClick() override;

	void OnCreate() override;
	void OnFrame() override;

protected:
	virtual void Build(SceneObject& body);
	// A bubble above it, with a picture of what it brings.
	static Sprite* AddGift(SceneObject& body, const std::string& picture);
	void Leave(bool isCollected);

private:
	SceneObject* upDownAnimationTransform = nullptr;
	SceneObject* arrow = nullptr;
	float height = 0, progress = 0;
	bool canMove = true;
};
