/*
 * Moves the registered parts of a view in and out and fades its background, with timings read from
 * a tuning. Showing and hiding both begin by killing the tweens in running, so one can interrupt
 * the other. Each part then gets a tween with a growing wait, and one timer calls back at the end.
 */
#include "framework/views/PopUpAnimation.h"

#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Frame.h"
#include "framework/SoundManager.h"

// The file is read once, at the first call. Its map is static, so the reference that an animation
// keeps stays valid. An unknown name is logged and gets the default tuning.
const PopUpAnimationDataSO& PopUpAnimationDataSO::Get(const std::string& name) {
	static const auto tunings = ContentFile("popup-animations.json").Read<std::map<std::string, PopUpAnimationDataSO>>();
	const auto found = tunings.find(name);
	if (found != tunings.end())
		return found->second;
	LogError("popup-animations.json has no {}", name);
	static const PopUpAnimationDataSO none;
	return none;
}

// The object's present position and scale become its open ones, so it must already stand in its
// final place when it is added.
PopUpAnimation::Part PopUpAnimation::MakePart(SceneObject& object, std::optional<Vec2> startPos) const {
	return {&object, startPos.value_or(tuning.startPos), object.position, object.scale};
}

void PopUpAnimation::AddPart(SceneObject& object, std::optional<Vec2> startPos) {
	parts.push_back(MakePart(object, startPos));
}

void PopUpAnimation::AddPartAfter(SceneObject& object, std::optional<Vec2> startPos) {
	partsAfter.push_back(MakePart(object, startPos));
}

void PopUpAnimation::Place(const Part& part, float alpha, Vec2 way) const {
	if (!part.object)
		return;
	// A way of 0 gives startScale and 1 the full size: from 0.5, a way of 0.5 gives 0.75. Curves
	// above 1 overshoot.
	const Vec2 scale = tuning.startScale + (Vec2{1, 1} - tuning.startScale) * way;
	part.object->scale = part.endScale * Vec3(scale.x, scale.y, 1);
	part.object->position = part.endPos + part.startPos * (1 - way.y);
	// The fade speed drives alpha past its range: at a speed of 2, a part is opaque at half its
	// time.
	part.object->frame->alpha = std::clamp(alpha, 0.f, 1.f);
}

void PopUpAnimation::Start(float seconds, float wait, std::function<void(float)> apply) {
	running.push_back(Animate(Object(), seconds, std::move(apply)).With(Ease::Linear).Wait(wait));
}

void PopUpAnimation::Finish(float seconds, std::function<void()> done) {
	running.push_back(After(Object(), seconds, std::move(done)));
}

void PopUpAnimation::Stop() {
	for (Tween& tween : running)
		tween.Kill();
	running.clear();
}

void PopUpAnimation::ShowAnimation(std::function<void()> onShow) {
	Stop();
	SoundManager::PlaySfx(SFXType::PopupIn);

	float wait = 0;
	const auto come = [&](const Part& part) {
		Place(part, 0, {});
		Start(tuning.speed.x, wait, [this, part](float t) {
			Place(part, t * tuning.canvasAlphaFadeSpeed, {tuning.xInCurve.At(t), tuning.yInCurve.At(t)});
		});
		wait += tuning.interval.x;
	};
	std::for_each(parts.begin(), parts.end(), come);
	// Timed before partsAfter lengthen the wait. Two parts with an interval of 0.1 set out at 0
	// and 0.1, and onShow runs at 0.2.
	Finish(tuning.interval.x > 0 ? wait : tuning.speed.x, std::move(onShow));
	std::for_each(partsAfter.begin(), partsAfter.end(), come);

	Start(tuning.bgSpeed.x, 0, [this](float t) { Darken(t); });
	Darken(0);
}

void PopUpAnimation::HideAnimation(std::function<void()> onHide) {
	Stop();
	float wait = 0;
	for (auto part = parts.rbegin(); part != parts.rend(); ++part, wait += tuning.interval.y)
		Start(tuning.speed.y, wait, [this, part = *part](float t) {
			Place(part, (1 - t) * tuning.canvasAlphaFadeSpeed, {1 - tuning.xOutCurve.At(t), 1 - tuning.yOutCurve.At(t)});
		});
	// The loop added one interval too many: three parts at 0.1 leave 0.3, but the last sets out at
	// 0.2, and the background with it. Without parts the result would be negative, hence the
	// limit.
	wait = std::max(0.f, wait - tuning.interval.y);
	Start(tuning.bgSpeed.y, wait, [this](float t) { Darken(1 - t); });
	Finish(wait + std::max(tuning.speed.y, tuning.bgSpeed.y), std::move(onHide));
}

void PopUpAnimation::Darken(float alpha) const {
	if (background)
		background->frame->alpha = alpha;
}
