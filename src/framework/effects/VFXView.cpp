/*
 * Shows earnings as icons that fly to named places of the screen, and bursts of stars that fly
 * from the board to a widget. Each place gets one CurrencyAnimation, made when it is first asked
 * for and kept in a map. The stars run as separate coroutines of this view.
 */
#include "framework/effects/VFXView.h"

#include "engine/draw/BoardCamera.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"

VFXView* VFXView::Instance() {
	return GameplayUIManager::GetView<VFXView>();
}

void VFXView::FlyFrom(SceneObject& widget, const std::string& place, int amount) {
	if (VFXView* effects = Instance(); effects && amount > 0)
		effects->To(place).UIStartAnimation(Canvas::Place(widget).Center(), amount);
}

void VFXView::PlayParticle(Vec3 worldPosition, SceneObject& target) {
	constexpr int count = 8;
	const Vec2 start = BoardCamera::Main().WorldToCanvas(worldPosition);
	// Eight stars leave 45 degrees apart. Each waits 0.1 s longer than the one before, from 0.1 to
	// 0.8 s, so they arrive as a stream.
	for (int i = 0; i < count; ++i)
		FlyStar(start, Vec2{ChanceForLooks(60, 160), 0}.Turned(-360.f * float(i) / count), &target, 0.1f * float(i + 1));
}

Routine VFXView::FlyStar(Vec2 start, Vec2 outwards, Ref<SceneObject> target, float wait) {
	const Ref<SceneObject> star = &static_cast<Icon*>(Ui(*this).Icon("points").Size(80, 80))->Object();
	PutAt(*star, start);
	co_await MoveTo(*star, star->position + outwards, 0.2f).Wait(wait / 4);
	co_await Seconds(wait);
	// The target may have been destroyed during the waits; then the star just goes away.
	if (target) {
		const FlightPath path = FlightPath::Arc(start + outwards, PlaceOf(*target), 0.2f);
		const FlightTuning& tuning = FlightTuning::Get("Bubble");
		const Tween flight = Fly(*star, [path] { return path; }, tuning, tuning.time);
		co_await flight;
	}
	star->Destroy();
	if (target)
		PlayOnPlaceAnimation(*target, FlightTuning::Get("Bubble"));
}

CurrencyAnimation& VFXView::To(const std::string& place) {
	// A reference into the map: what is assigned below is stored under that place.
	CurrencyAnimation*& flight = flights[place];
	if (!flight) {
		SceneObject* object = AddClosedViewObject(Object(), place);
		flight = object->AddComponent<CurrencyAnimation>(place);
		object->SetActive(true);
	}
	return *flight;
}
