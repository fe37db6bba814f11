/*
 * Flies a creature over the board until it is tapped or gone. OnCreate puts a shadow on the object
 * itself and makes a child for the body, so OnFrame can bob the body while the object moves
 * straight on. A touch stops both through canMove. OnClick hands out the reward, and both ways of
 * leaving end in Leave, which tells onGone.
 */
#include "board/hands/Pixi.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/views/ToastMessageView.h"

// How far beyond the board's edge it is gone, and how high above the ground it flies.
static constexpr float worldEnd = 12, flightHeight = 1.1f;

void Pixi::OnCreate() {
	touchHeight = flightHeight;
	height = Random::Range(minMaxHeight.x, minMaxHeight.y);
	const float size = Random::Range(scaleRange.x, scaleRange.y);
	Object().scale = {size, size, size};

	Sprite* shadow = Object().AddComponent<Sprite>("spot", 0.6f);
	shadow->lying = true;
	shadow->tint = Color::Hex(0x24300c, 0.3f);
	shadow->layer = Layer::Clouds;
	upDownAnimationTransform = Object().AddChild("Body", [this](SceneObject& body) {
		body.position.y = flightHeight;
		body.AddComponent<DrawGroup>(Layer::Clouds, 1);
		Build(body);
	});
}

void Pixi::Build(SceneObject& body) {
	body.AddComponent<Sprite>("glow", 1.5f)->tint = Color::Hex(0xfff6c0);
	Sprite* picture = body.AddComponent<Sprite>("pixie", 1.f);
	picture->order = 2;
	// Chosen once from the direction, which therefore has to be set before the body is built.
	picture->flipped = direction.Dot(BoardCamera::Main().Right()) > 0;
	ParticleStyle dust;
	dust.pictures = {"spark", "star"};
	dust.burst = 0;
	dust.rate = 9;
	dust.life = 1.3f;
	dust.speed = 0.3f;
	dust.size = 0.3f;
	dust.gravity = 0.45f;
	dust.radius = 0.25f;
	dust.staysBehind = true;
	dust.colorOverLife = Gradient{{0, Color::Hex(0xffffff)}, {1, Color::Hex(0xff9bf0)}};
	body.AddComponent<Particles>(dust)->order = 1;
}

Sprite* Pixi::AddGift(SceneObject& body, const std::string& picture) {
	// Hidden until it is complete, then switched on.
	SceneObject* gift = body.AddHiddenChild("Gift");
	gift->position = {0, 1.05f, 0};
	gift->AddComponent<Sprite>("bubble", 1.15f)->order = 3;
	Sprite* icon = gift->AddComponent<Sprite>(picture, 0.75f);
	icon->order = 4;
	gift->SetActive(true);
	return icon;
}

void Pixi::OnFrame() {
	if (canMove) {
		progress += Clock::FrameTime() / animationTime;
		// Keeps the fraction only, also after a long frame: 0.98 + 0.05 goes on at 0.03. With the
		// default curve the body is highest at 0.5.
		progress -= std::floor(progress);
		upDownAnimationTransform->position.y = flightHeight + animationCurve.At(progress) * height;
	}
	// An open view halts the flight but not the bobbing.
	if (!canMove || BaseView::isViewOpen)
		return;
	Object().position += direction * (speed * Clock::FrameTime());

	const CameraMovement* camera = CameraMovement::Instance();
	const Vec3 from = camera ? camera->minBounds : Vec3{}, to = camera ? camera->maxBounds : Vec3{};
	// The way from the nearest point of the bounds to the pixie, zero inside them.
	const Vec3 beyond = Object().WorldPosition() - Clamp(Object().WorldPosition(), from, to);
	// Only one that flies away is gone: 13 units outside but heading in, it may still arrive.
	if (beyond.Length() > worldEnd && beyond.Dot(direction) > 0)
		Leave(false);
}

void Pixi::Leave(bool isCollected) {
	// A second call finds the object destroyed, so onGone is sent once.
	if (Object().IsDestroyed())
		return;
	Object().Destroy();
	onGone(this, isCollected);
}

void Pixi::ShowArrow() {
	if (arrow)
		return;
	arrow = Object().AddChild("Arrow", [](SceneObject& object) {
		object.position.y = flightHeight + 1.4f;
		object.AddComponent<Sprite>("👇", 0.9f)->layer = Layer::UI;
	});
	MoveTo(*arrow, arrow->position + Vec3{0, 0.35f, 0}, 0.4f).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void Pixi::OnClick() {
	if (GameMode::Current().InMainTutorial() && !arrow)
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	AreaManager& board = *AreaManager::Instance();
	// Checked before findReward, so a full board doesn't ask for a reward that can't be placed.
	if (!board.IsAnyEmptyCell())
		return ToastMessageView::Tell(ToastMessageConstant::AreaFull);
	// Without findReward, or if it has nothing, the pixie still counts as collected, but no deed
	// is reported.
	const std::optional<RewardConfig> reward = findReward ? findReward() : std::nullopt;
	if (reward) {
		// It keeps flying with what found no place.
		if (!board.AddItemNearSameItem(upDownAnimationTransform->WorldPosition(), reward->itemID, reward->level))
			return ToastMessageView::Tell(ToastMessageConstant::AreaFull);
		Deeds::onDeed({Deed::PixieCollected});
	}
	SoundManager::PlaySfx(SFXType::Pixie);
	Leave(true);
}
