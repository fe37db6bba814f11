/*
 * Moves the picture of an item through one shared pose: each tween writes its own fields, and
 * ShowPose combines them into position, scale, tilt and shadow. Init has to come first, because
 * the motions run on the picture it stores. Flights and removal towards a cell move the object
 * itself, while the picture rises above it. The work shake and the merge lean share one tween, so
 * starting either ends the other. Being held, flying or merging puts the picture on
 * Layer::PickItem, and the motion that ends this puts it back on Layer::ItemLayer.
 */
#include "board/items/BaseVFX.h"

#include "board/cells/BaseCell.h"
#include "board/items/FloatingText.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"
#include "framework/SoundManager.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/views/Localized.h"

static constexpr float liftHeight = 0.42f, shadowSize = 0.95f, flightSeconds = 0.45f;

void BaseVFX::Init(SceneObject& itemRender, Sprite* itemShadow) {
	render = &itemRender;
	shadow = itemShadow;
	// PlayPositionAnimation compares this with the clock to tell a new item from one that only
	// changes its place.
	bornAt = Clock::RunningTime();
	ShowPose();
}

void BaseVFX::SetLayer(Layer layer) {
	if (DrawGroup* group = render ? render->GetComponent<DrawGroup>() : nullptr)
		group->layer = layer;
}

void BaseVFX::SetShadow(bool isShown) {
	hasShadow = isShown;
	ShowPose();
}

void BaseVFX::SetIdlePose(float rise, Vec2 scale) {
	pose.idleRise = rise;
	pose.idleScale = scale;
	ShowPose();
}

void BaseVFX::ShowPose() {
	if (!render)
		return;
	const float height = pose.lift + pose.arc + pose.idleRise;
	// Sizes multiply while heights add, so motions can overlap: a squash of 1.18 on a picture at
	// half size shows as 0.59.
	const Vec2 size = pose.squash * pose.idleScale * pose.size;
	render->position = pose.lean + Vec3{0, height, 0};
	render->scale = {size.x, size.y, 1};
	render->rotation = pose.tilt;
	if (trail)
		trail->position.y = height;
	if (!shadow)
		return;
	// The shadow shrinks and pales with height, up to a height of 1. Lifted by 0.42 at full size,
	// it measures 0.95 * 0.853, about 0.81, with an alpha of 0.4 * 0.79, about 0.32.
	shadow->height = shadowSize * pose.size * (1 - 0.35f * std::min(height, 1.f));
	shadow->tint.a = hasShadow * 0.4f * (1 - 0.5f * std::min(height, 1.f));
}

// ---- Touched ----

void BaseVFX::StartTileSelectionAnimation() {
	SetLayer(Layer::PickItem);
	if (!shine)
		shine = Object().AddChild("Shine", [](SceneObject& object) {
			auto* tile = object.AddComponent<Sprite>("tile", 1.f);
			tile->lying = true;
			tile->layer = Layer::Ground;
			tile->order = 9;
			tile->tint = Color::Hex(0xfffbd0, 0.55f);
		});
	lifting.Kill();
	// Starts from the present lift, so that an item caught while it is still sinking doesn't jump.
	lifting = Animate(*render, 0.2f, [this, from = pose.lift](float t) {
				  pose.lift = Lerp(from, liftHeight, t);
				  ShowPose();
			  }).With(Ease::OutBack);
}

void BaseVFX::ShowTarget(Vec3 place) {
	if (shine)
		shine->SetWorldPosition(place);
}

void BaseVFX::StopTileSelectionAnimation() {
	// The shine also marks that the item is picked up; without it there is nothing to put down.
	if (!shine)
		return;
	shine->Destroy();
	shine = nullptr;
	lifting.Kill();
	lifting = Animate(*render, 0.12f, [this, from = pose.lift](float t) {
				  pose.lift = Lerp(from, 0.f, t);
				  ShowPose();
			  }).With(Ease::InQuad).Then([this] {
		// Only on the ground does it go back among the others; earlier, neighbours could cover it
		// while it still hangs in the air.
		SetLayer(Layer::ItemLayer);
		Squash();
	});
}

void BaseVFX::PlayItemTrailAnimation() {
	if (!trail)
		trail = Object().AddChild("Trail", [](SceneObject& object) { object.AddComponent<ParticleEffect>("itemTrail"); });
}

void BaseVFX::StopItemTrailAnimation() {
	if (!trail)
		return;
	trail->GetComponent<ParticleEffect>()->Stop();
	trail->Destroy(1);
	// Forgotten at once, so that ShowPose leaves the old trail where it is and the next flight
	// makes its own.
	trail = nullptr;
}

void BaseVFX::PlayOnclickAnimation() {
	SoundManager::PlaySfx(sfxType);
	Squash();
}

void BaseVFX::PlayWorkAnimation() {
	static const Curve shake{{0, 0}, {0.2f, 9}, {0.45f, -6}, {0.7f, 3}, {1, 0}};
	leaning.Kill();
	leaning = Animate(*render, 0.35f, [this](float t) {
				  pose.tilt = shake.At(t);
				  ShowPose();
			  }).With(Ease::Linear).InPassing();
}

void BaseVFX::Squash() {
	// Width and height go against each other: after a quarter of the time it is 1.18 wide and 0.78
	// high. Both curves end at 1, which leaves the pose as it was.
	static const Curve wide{{0, 1}, {0.25f, 1.18f}, {0.55f, 0.94f}, {0.8f, 1.03f}, {1, 1}};
	static const Curve tall{{0, 1}, {0.25f, 0.78f}, {0.55f, 1.1f}, {0.8f, 0.97f}, {1, 1}};
	squashing.Kill();
	squashing = Animate(*render, 0.35f, [this](float t) {
					pose.squash = {wide.At(t), tall.At(t)};
					ShowPose();
				}).With(Ease::Linear);
}

void BaseVFX::HighlightItem() {
	if (!glow)
		glow = render->AddChild("Glow", [](SceneObject& object) {
			object.position.y = 0.35f;
			object.AddComponent<Sprite>("glow", 1.5f)->tint = Color::Hex(0xfff9c8);
		});
}

void BaseVFX::DeHighlightItem() {
	if (glow)
		glow->Destroy();
	glow = nullptr;
}

void BaseVFX::StartMergeAnimation(const BaseCell& currentCell, const BaseCell& putCell) {
	Vec3 way = putCell.Position() - currentCell.Position();
	// Two cells at the same place give no direction; the zero vector avoids a division by zero and
	// means no lean.
	way = way.Length() > 0.00001f ? way / way.Length() : Vec3{};
	// 1 for a cell straight to the right on the screen, -1 to the left, 0 straight up or down; so
	// the tilt below goes up to 12 either way.
	const float side = way.Dot(BoardCamera::Main().Right());
	SetLayer(Layer::PickItem);
	HighlightItem();
	leaning.Kill();
	leaning = Animate(*render, 0.6f, [this, way, side](float t) {
				  pose.lean = way * (0.3f * t);
				  pose.tilt = side * 12 * t;
				  ShowPose();
			  }).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void BaseVFX::StopMergeAnimation() {
	leaning.Kill();
	leaning = Animate(*render, 0.12f, [this, lean = pose.lean, tilt = pose.tilt](float t) {
		pose.lean = lean * (1 - t);
		pose.tilt = tilt * (1 - t);
		ShowPose();
	});
	DeHighlightItem();
	SetLayer(Layer::ItemLayer);
}

// ---- Coming and going ----

void BaseVFX::InitAnimation() {
	// Shown at size 0 right away, because the tween waits 0.4 seconds and the item would stand
	// there whole until then.
	pose.size = 0;
	ShowPose();
	flight = Animate(*render, 0.45f, [this](float t) {
				 pose.size = t;
				 ShowPose();
			 }).With(Ease::OutBack).Wait(0.4f);
}

void BaseVFX::PlayRewardAnimation(Vec3 startPosition, float delay, const BaseCell& currentCell) {
	static const Curve growth{{0, 0}, {0.5f, 0.9f}, {1, 1}};
	const float half = Distance(startPosition, currentCell.Position()) / 2;
	// The arc is half as high as the way is long, within limits: a way of 3 rises 1.5, one of 0.5
	// still 0.35, one of 10 only 2.
	Fly(startPosition, delay, currentCell, std::clamp(half, 0.35f, 2.f), growth);
}

void BaseVFX::PlayPositionAnimation(Vec3 startPosition, float delay, const BaseCell& currentCell) {
	static const Curve popping{{0, 0}, {0.45f, 1.25f}, {0.75f, 1.05f}, {1, 1}}, whole{{0, 1}};
	// Made at this very clock time, it grows from nothing; otherwise it keeps its full size all
	// the way.
	Fly(startPosition, delay, currentCell, 0.6f, bornAt == Clock::RunningTime() ? popping : whole);
}

void BaseVFX::Fly(Vec3 start, float delay, const BaseCell& cell, float peak, const Curve& growth) {
	// Kept in a field and read anew at each step, so that Redirect can change the goal in
	// mid-flight.
	flightTarget = &cell;
	pose.size = growth.At(0);
	ShowPose();
	flight.Kill();
	flight = Animate(Object(), flightSeconds, [this, start, peak, growth](float t) {
				 if (flightTarget)
					 Object().SetWorldPosition(Lerp(start, flightTarget->Position(), t));
				 // A parabola: 0 at both ends and exactly the peak at t = 0.5, where 4 * 0.5 * 0.5
				 // is 1.
				 pose.arc = peak * 4 * t * (1 - t);
				 pose.size = growth.At(t);
				 // Set at each step, since the end of a drop or of a merge lean may put the layer
				 // back during the flight.
				 SetLayer(Layer::PickItem);
				 // Only rewards from more than 2 away get a trail; the hop of
				 // PlayPositionAnimation peaks at 0.6.
				 if (peak > 1)
					 PlayItemTrailAnimation();
				 ShowPose();
			 }).With(Ease::Linear).Wait(delay).Then([this] { Land(); });
}

void BaseVFX::Land() {
	SetLayer(Layer::ItemLayer);
	StopItemTrailAnimation();
	Object().AddChild("Landing", [](SceneObject& object) {
		object.AddComponent<ParticleEffect>("itemLanding");
	})->Destroy(0.6f);
	Squash();
}

void BaseVFX::EndFlight() {
	if (!flight.IsRunning())
		return;
	flight.Kill();
	// The values that the last step of the flight would have left.
	pose.arc = 0;
	pose.size = 1;
	ShowPose();
}

void BaseVFX::RemoveAnimation(std::function<void()> action, const BaseCell* putCell, float animationTime) {
	EndFlight();
	// The action runs once. Without a cell it waits for this shrinking; with one it follows the
	// move below, which takes 1.5 times animationTime against 2 here, so the picture is then down
	// to a quarter of its size.
	Animate(*render, 2 * animationTime, [this, from = pose.size](float t) {
		pose.size = from * (1 - t);
		ShowPose();
	}).With(putCell ? Ease::Linear : Ease::InBack).Then(putCell ? std::function<void()>() : action);
	if (!putCell)
		return;
	SetLayer(Layer::PickItem);
	Animate(Object(), 1.5f * animationTime, [this, from = Object().WorldPosition(), to = putCell->Position()](float t) {
		Object().SetWorldPosition(Lerp(from, to, t));
		pose.arc = t;
		ShowPose();
	}).With(Ease::InCubic).Then(std::move(action));
}

// ---- Texts ----

void BaseVFX::PointAnimation(const std::string& icon, int size, float wait) {
	FloatingText::Rise(Object(), fmt::format("+{}{}", icon, size), wait);
}

void BaseVFX::BonusTextAnimation(int size, float wait) {
	FloatingText::Pop(Object(), Localized::Translate("Merge {0} BONUS !", {std::to_string(size)}), wait);
}
