// How something on the board moves when it is touched, made, merged or taken away: it lifts off the ground, leans towards
// its merge, flies in arcs, lands with a squash. Items, characters and buildings have one.
//
// The object itself stays on the ground, where it is sorted among the others; only its picture rises, and its shadow
// follows below. Each motion changes one part of the pose, so that they can run together.
#pragma once

#include "board/cells/BaseCell.h"
#include "engine/draw/DrawList.h"
#include "framework/SFXType.h"

#include <string>

class DrawGroup;
class Sprite;

class BaseVFX : public Component {
public:
	// Of a tap.
	SFXType sfxType = SFXType::Tap;

	// Takes over the picture, and the shadow if there is one.
	void Init(SceneObject& itemRender, Sprite* itemShadow);

	// ---- Touched ----

	// Off the ground, over all others, with its tile shining below.
	void StartTileSelectionAnimation();
	// The tile shines there instead.
	void ShowTarget(Vec3 place);
	void StopTileSelectionAnimation();
	void PlayItemTrailAnimation();
	void StopItemTrailAnimation();
	void PlayOnclickAnimation();
	// It was hit by whoever works on it.
	void PlayWorkAnimation();
	// Something can be done with it now.
	void HighlightItem();
	void DeHighlightItem();
	// It leans towards the cell where it would merge.
	void StartMergeAnimation(const BaseCell& currentCell, const BaseCell& putCell);
	void StopMergeAnimation();

	// ---- Coming and going ----

	void InitAnimation();
	// From where it was made, in an arc.
	void PlayRewardAnimation(Vec3 startPosition, float delay, const BaseCell& currentCell);
	// From another place, or with a hop on its own; something new pops out of nothing.
	void PlayPositionAnimation(Vec3 startPosition, float delay, const BaseCell& currentCell);
	bool IsFlying() const { return flight.IsRunning(); }
	// A flight that is under way ends there instead.
	void Redirect(const BaseCell& cell) { flightTarget = &cell; }
	// A finger has caught it: it stands where it is, whole.
	void EndFlight();
	// Shrinks, towards that cell if there is one; then the action runs.
	void RemoveAnimation(std::function<void()> action, const BaseCell* putCell, float animationTime);

	// ---- Texts that rise from it ----

	// The icon as texts write it.
	void PointAnimation(const std::string& icon, int size, float wait);
	void BonusTextAnimation(int size, float wait);

	// What it does while nothing happens.
	void SetIdlePose(float rise, Vec2 scale);
	// Layer::ItemLayer at rest, Layer::PickItem above all others.
	void SetLayer(Layer layer);
	void SetShadow(bool isShown);

private:
	struct Pose {
		// Off the ground: held by a finger, and on its flight.
		float lift = 0, arc = 0;
		float idleRise = 0;
		Vec2 idleScale{1, 1};
		// From 0 to 1 while it comes or goes; shortly wider or higher when it lands.
		float size = 1;
		Vec2 squash{1, 1};
		Vec3 lean;
		float tilt = 0;
	};

	void ShowPose();
	void Squash();
	void Land();
	void Fly(Vec3 start, float delay, const BaseCell& cell, float peak, const Curve& growth);

	Ref<SceneObject> render;
	Sprite* shadow = nullptr;
	bool hasShadow = true;
	Pose pose;
	double bornAt = 0;
	Ref<const BaseCell> flightTarget;
	Tween lifting, squashing, leaning, flight;
	Ref<SceneObject> shine, glow, trail;
};
