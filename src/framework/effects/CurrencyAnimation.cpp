#include "framework/effects/CurrencyAnimation.h"

#include "engine/draw/BoardCamera.h"
#include "engine/draw/ColorText.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Canvas.h"
#include "framework/Hud.h"
#include "framework/ObjectPool.h"
#include "framework/SoundManager.h"
#include "framework/effects/AnimateObject.h"
#include "framework/effects/ParticleEffect.h"

static constexpr int mostIcons = 3;
static constexpr float burstSeconds = 0.6f;
// An icon leaves its burst, and enters the path, at this part of its full size.
static constexpr float sizeAfterBurst = 0.6f;

// What makes one counter's flight its own.
struct CurrencyFlight {
	std::string picture = "spark", tail = "#ffffff";
	// To which side its icons burst.
	bool isLeftDirection = true;
	bool canPlaySound = true;
	// Where it ends while the Hud has no such place: a part of the canvas, from the top left.
	std::array<float, 2> end{0.5f, 0.04f};
};
JSON_FIELDS(CurrencyFlight, picture, tail, isLeftDirection, canPlaySound, end)

struct CurrencyFlights {
	// How high an icon is; how far the burst throws it for each part of the way that chance gives, and how high it hops.
	float iconSize = 100, burstReach = 100, burstHop = 0;
	// How far the path goes on in the direction of the burst, as a multiple of it, and how much of the way it comes to the
	// target straight.
	float swing = 1, approach = 0.3f;
	Curve burstCurve;
	std::map<std::string, CurrencyFlight> flights;

	static const CurrencyFlights& Get() {
		static const auto all = ContentFile("currency-flights.json").Read<CurrencyFlights>();
		return all;
	}
};
JSON_FIELDS(CurrencyFlights, iconSize, burstReach, burstHop, swing, approach, burstCurve, flights)

static const FlightTuning& Tuning() {
	return FlightTuning::Get("Counter");
}

static const CurrencyFlight& LookOf(const std::string& name) {
	const auto& flights = CurrencyFlights::Get().flights;
	static const CurrencyFlight plain;
	const auto found = flights.find(name);
	return found == flights.end() ? plain : found->second;
}

// Copies stand at points of the canvas, seen from its top left corner.
static void BuildIcon(SceneObject& icon) {
	icon.frame = std::make_unique<Frame>();
	icon.frame->anchorFrom = icon.frame->anchorTo = {};
	const float size = CurrencyFlights::Get().iconSize;
	icon.frame->size = {size, size};
	icon.AddComponent<AnimateObject>();
}

void CurrencyAnimation::OnCreate() {
	ObjectPool::CreatePool(BuildIcon);
	const auto& end = LookOf(name).end;
	endPos = Object().AddChild("End", [&](SceneObject& place) {
		place.frame = std::make_unique<Frame>();
		place.frame->anchorFrom = place.frame->anchorTo = {end[0], end[1]};
	});
	feedBackParticles = Object().AddHiddenChild("Landing");
	feedBackParticles->frame = std::make_unique<Frame>();
	feedBackParticles->AddComponent<ParticleEffect>("landing");
}

// Icons that are still on their way will never land.
void CurrencyAnimation::OnDisable() {
	for (const Ref<SceneObject>& icon : animatedObjectList)
		if (icon) {
			KillTweens(*icon);
			icon->Destroy();
		}
	animatedObjectList.clear();
}

SceneObject& CurrencyAnimation::Target() const {
	SceneObject* place = target ? target.Get() : Hud::Place(name);
	return place ? *place : *endPos;
}

void CurrencyAnimation::StartAnimation(Vec3 startWorldPos, int amount) {
	UIStartAnimation(BoardCamera::Main().WorldToCanvas(startWorldPos), amount);
}

void CurrencyAnimation::StartAnimation(Vec3 startWorldPos, int amount, const std::string& rewardSprite,
									   bool isReverseAnimation) {
	UIStartAnimation(BoardCamera::Main().WorldToCanvas(startWorldPos), rewardSprite, amount, isReverseAnimation);
}

void CurrencyAnimation::StartAnimation(Vec3 startWorldPos, int amount, SceneObject& endPosition) {
	StartAnimation("", startWorldPos, amount, endPosition);
}

void CurrencyAnimation::StartAnimation(const std::string& key, Vec3 startWorldPos, int amount, SceneObject& endPosition) {
	target = &endPosition;
	Start(BoardCamera::Main().WorldToCanvas(startWorldPos), amount, false, key);
}

void CurrencyAnimation::UIStartAnimation(Vec2 anchorPosition, int objects, bool isReverseAnimation) {
	Start(anchorPosition, objects, isReverseAnimation, "");
}

void CurrencyAnimation::UIStartAnimation(Vec2 anchorPosition, const std::string& newSprite, int objects,
										 bool isReverseAnimation) {
	sprite = newSprite;
	Start(anchorPosition, objects, isReverseAnimation, "");
}

void CurrencyAnimation::Start(Vec2 start, int amount, bool isReversed, const std::string& key) {
	if (!IsRunning())
		return;
	const CurrencyFlight& look = LookOf(name);
	std::vector<Ref<SceneObject>> icons;
	for (int i = 0; i < std::clamp(amount, 1, mostIcons); ++i) {
		SceneObject* icon = ObjectPool::Spawn(BuildIcon, Object());
		icon->SetActive(false);
		auto* picture = icon->GetComponent<AnimateObject>();
		picture->SetPicture(sprite.empty() ? look.picture : sprite);
		picture->tail = ColorFromText(look.tail).value_or(Color());
		icons.push_back(icon);
		animatedObjectList.push_back(icon);
	}
	Launch(std::move(icons), start, amount, isReversed, key);
}

Routine CurrencyAnimation::Launch(std::vector<Ref<SceneObject>> icons, Vec2 start, int amount, bool isReversed,
								  std::string key) {
	const int count = int(icons.size()), share = amount / count;
	const auto payment = std::make_shared<Payment>(Payment{std::move(key), count});
	for (int i = 0; i < count; ++i) {
		FlyIcon(icons[size_t(i)], start, i < count - 1 ? share : amount - share * (count - 1), isReversed, payment);
		co_await Seconds(Tuning().interval);
	}
}

Routine CurrencyAnimation::FlyIcon(Ref<SceneObject> icon, Vec2 start, int share, bool isReversed,
								   std::shared_ptr<Payment> payment) {
	const CurrencyFlights& all = CurrencyFlights::Get();
	// In its place before it is seen, or its tail would come from where it was last.
	PutAt(*icon, isReversed ? PlaceOf(Target()) : Vec3(start));
	icon->scale = {};
	icon->SetActive(true);
	Vec3 from = start, outwards;
	if (!isReversed) {
		const Vec2 way = LookOf(name).isLeftDirection ? Vec2{ChanceForLooks(-1.5f, 0.f), ChanceForLooks(0.f, 1.5f)}
													  : Vec2{ChanceForLooks(0.5f, 1.5f), ChanceForLooks(0.5f, 1.5f)};
		outwards = way * all.burstReach;
		const float startSize = Tuning().startSize;
		const Tween burst = Animate(*icon, burstSeconds, [icon, from, outwards, startSize, &all](float t) {
			const float out = all.burstCurve.At(t);
			PutAt(*icon, from + outwards * out - Vec3(0, all.burstHop * 4 * t * (1 - t)));
			const float size = Lerp(startSize, Tuning().endSize * sizeAfterBurst, out);
			icon->scale = {size, size, size};
		}).With(Ease::Linear);
		co_await burst;
		from += outwards;
	}

	// It goes on the way it burst, and swings round to the counter.
	auto path = [this, from, outwards, &all] {
		const Vec3 end = PlaceOf(Target()), way = end - from;
		return FlightPath{from, from + outwards * all.swing, end - way * all.approach, end};
	};
	FlightTuning tuning = Tuning();
	tuning.startSize = Tuning().endSize * sizeAfterBurst;
	const Tween flight = Fly(*icon, path, tuning, path().Length() / tuning.speed, isReversed);
	co_await flight;
	Land(*icon, share, *payment);
}

void CurrencyAnimation::Land(SceneObject& icon, int share, Payment& payment) {
	const bool isLast = --payment.iconsLeft == 0;
	if (isLast)
		AnswerLanding();
	std::erase(animatedObjectList, &icon);
	if (const auto keyed = onObjectAnimationComepleted.find(payment.key); keyed != onObjectAnimationComepleted.end())
		keyed->second(share, isLast);
	onObjectAnimationComplete(share, isLast);
	ObjectPool::Recycle(icon);
}

void CurrencyAnimation::AnswerLanding() {
	if (LookOf(name).canPlaySound)
		SoundManager::PlaySfx(SFXType::FillBar);
	SceneObject& counter = Target();
	PutAt(*feedBackParticles, PlaceOf(counter));
	feedBackParticles->SetActive(false);
	feedBackParticles->SetActive(true);
	PlayOnPlaceAnimation(counter, Tuning());
}
