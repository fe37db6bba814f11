/*
 * Plays each bubble as a routine of its own: it is filled with pictures, flies between its shown
 * place and the travel button, calls the action, fades and is destroyed. Both public methods start
 * their two routines side by side and return without waiting for them.
 */
#include "framework/effects/BubbleFxView.h"

#include "engine/ui/Ui.h"
#include "framework/Hud.h"
#include "framework/effects/Flight.h"
#include "framework/widgets/UIRewardBubble.h"

#include <ranges>

static constexpr float shownSeconds = 0.45f, fadeSeconds = 0.25f, bubbleSize = 260;
// Seen from the middle of the screen.
static constexpr Vec2 mainGamePlace{0, -60}, metaGamePlace{0, 240};

void BubbleFxView::Build() {
	EffectView::Build();
	travelPlace = Object().AddChild("TravelPlace", [](SceneObject& place) {
		place.frame = std::make_unique<Frame>();
		SetAnchor(place, Anchor::BottomLeft, {90, -90});
	});
}

void BubbleFxView::Show(const Pictures& mainGameRewards, const Pictures& metaRewards, Action action) {
	PlayBubbleAnimation(mainGameRewards, mainGamePlace, action, false);
	PlayBubbleAnimation(metaRewards, metaGamePlace, action, false);
}

void BubbleFxView::ShowTravelToGameAnimation(const Pictures& mainGameRewards, const Pictures& metaRewards,
											 Action action) {
	PlayBubbleAnimation(mainGameRewards, mainGamePlace, action, true);
	PlayBubbleAnimation(metaRewards, metaGamePlace, action, true);
}

// Pictures and action are taken by value, since the caller's own may be gone when the routine
// resumes after a wait.
Routine BubbleFxView::PlayBubbleAnimation(Pictures rewards, Vec2 place, Action action, bool isReversed) {
	if (rewards.empty())
		co_return;
	// A Ref, because the button may vanish during the flight; it is checked again before it
	// answers the landing.
	const Ref<SceneObject> button = Hud::Place("travel") ? Hud::Place("travel") : travelPlace;
	UIRewardBubble* bubble = Ui(*this).Add<UIRewardBubble>("Bubble").Size(bubbleSize, bubbleSize).At(Anchor::Center, place);
	const Ref<SceneObject> object = &bubble->Object();
	// Both places are read before the bubble is moved, so shown is its resting place in either
	// direction.
	const Vec3 shown = PlaceOf(*object), away = PlaceOf(*button);
	if (isReversed)
		PutAt(*object, away);
	bubble->InitRewardBubble();
	// The last ones matter most, if there isn't room for all.
	for (const std::string& picture : rewards | std::views::reverse)
		bubble->SetSprite(picture);
	if (!isReversed)
		co_await Seconds(shownSeconds);

	const FlightTuning& tuning = FlightTuning::Get("Bubble");
	const FlightPath path = FlightPath::Arc(shown, away, tuning.bend);
	// The path runs from the shown place to the button both ways; isReversed alone tells Fly the
	// direction.
	const Tween flight = Fly(*object, [path] { return path; }, tuning, tuning.time, isReversed);
	co_await flight;
	if (button)
		PlayOnPlaceAnimation(*button, tuning);
	if (action)
		action();
	FadeTo(*object, 0, fadeSeconds);
	// The delay equals the fade, so the bubble isn't cut off while still visible.
	object->Destroy(fadeSeconds);
}
