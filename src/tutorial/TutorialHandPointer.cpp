/*
 * Look asks the guide five times a second what to show, and when the answer changes it starts Move
 * anew. Move is the clock of the gesture: it shows and hides the hand, presses it and advances
 * along, while OnFrame puts the hand where along says through MoveAlong. As the two ends are read
 * in each frame, the hand stays with them when the camera moves. OnFrame also keeps the times that
 * decide when to bring the camera back and when to give up.
 */
#include "tutorial/TutorialHandPointer.h"

#include "board/cells/Area.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/hands/Pixi.h"
#include "board/items/BaseItem.h"
#include "board/items/BaseItemPopup.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "framework/effects/Flight.h"

static constexpr float lookSeconds = 0.2f, moveSeconds = 1, holdSeconds = 0.35f, restSeconds = 0.5f, asideSeconds = 2, fadeSeconds = 0.1f;
static constexpr float patience = 40, thinkingSeconds = 6;
// The finger's tip is above the middle of its picture.
static constexpr Vec2 tip{14, 74};

void TutorialHandPointer::OnCreate() {
	// Without a size both pictures hang on a single point, the one that MoveAlong moves.
	GetFrame().size = {0, 0};
	GetFrame().alpha = 0;
	// Otherwise the hand would catch the tap that it asks for.
	GetFrame().blocksTouch = false;
	itemImage = Ui(*this).Icon("").Size(150, 150).At(Anchor::Center, {0, -30});
	itemImage->tint.a = 0.85f;
	handImage = Ui(*this).Icon("👆").Size(160, 160).At(Anchor::Center, tip);
}

void TutorialHandPointer::Follow(Guide newGuide) {
	guide = std::move(newGuide);
	// With no time left until the next look, a new guide is asked in the next frame. Without one,
	// Look runs right here and hides the hand.
	lost = untilLook = 0;
	if (!guide)
		Look();
}

// Another thing's open popup there would take the tap.
static void Uncover(const Gesture& gesture) {
	const BaseItemPopup* popup = BaseItemPopup::LastOpenPopup();
	const BaseItem* owner = popup ? popup->Object().GetComponentInParents<BaseItem>() : nullptr;
	const BaseCell* cell = gesture.from->GetComponent<BaseCell>();
	// The popup stays if it belongs to the item in that very cell, or if it doesn't cover the
	// point of the tap.
	if (owner && cell && cell->Item() != owner && BaseItemPopup::OwnerAt(gesture.Start()) == owner)
		BaseItemPopup::HideItemLastView();
}

void TutorialHandPointer::OnFrame() {
	if ((untilLook -= Clock::FrameTime()) <= 0) {
		untilLook = lookSeconds;
		Look();
	}
	const bool isBoardFree = !InputManager::RaycastBlock() && Input::Touches().empty();
	// Any touch, a blocked board or a gesture to show sets this back to zero, so it measures one
	// unbroken stretch.
	lost = guide && !shown && isBoardFree ? lost + Clock::FrameTime() : 0;
	idle = Input::Touches().empty() ? idle + Clock::FrameTime() : 0;
	if (!shown)
		return;
	shownFor += Clock::FrameTime();
	// The player has looked elsewhere for a while.
	aside = isBoardFree ? aside + Clock::FrameTime() : aside;
	// A touch only pauses this time, so several short looks elsewhere add up to the two seconds.
	// The place may have vanished since the last look, hence the second test.
	if (aside > asideSeconds && shown->from) {
		aside = 0;
		BringIntoView(*shown);
		Uncover(*shown);
	}
	MoveAlong(along);
}

void TutorialHandPointer::Look() {
	const std::optional<Gesture> found = guide ? guide() : std::nullopt;
	// The same gesture runs on, or it would start over at every look. When its place is gone, two
	// empty ones would also count as equal, so that case goes on to a restart.
	if (found == shown && (!shown || shown->from))
		return;
	shown = found;
	shownFor = 0;
	// Move reads shown, so the old one has to end before a new one begins, or two would move the
	// same hand.
	moving.Stop();
	SetVisiable(false);
	if (!shown)
		return;
	BringIntoView(*shown);
	moving = Move();
}

// Buttons over items and clouds go with them; those of the screen stay where they are. Pixies fly where the player looks.
static const SceneObject* OnBoard(const SceneObject& end) {
	// Climbs from a widget to the first parent without a frame, which is the thing on the board
	// that carries it.
	const SceneObject* place = &end;
	while (place && place->frame)
		place = place->Parent();
	const bool isOnScreen = end.frame && end.GetComponentInParents<Canvas>()->layer == Layer::Screen;
	return isOnScreen || end.GetComponent<Pixi>() ? nullptr : place;
}

// Neither half behind the counters, nor beside them where buttons stand, nor under the words.
void TutorialHandPointer::BringIntoView(const Gesture& gesture) {
	static constexpr Rect comfortable{200, 330, 700, 950};
	CameraMovement* camera = CameraMovement::Instance();
	// What lies on the board can come nearer.
	std::vector<Vec3> places;
	bool isComfortable = true;
	const auto add = [&](const SceneObject& end, Vec2 point) {
		if (const SceneObject* place = OnBoard(end)) {
			places.push_back(place->WorldPosition());
			isComfortable = isComfortable && comfortable.Contains(point);
		}
	};
	add(*gesture.from, gesture.Start());
	if (gesture.to)
		add(*gesture.to, gesture.End());
	// With nothing on the board isComfortable stays true, so from here on places has one entry or
	// two. With one, front and back are the same and the middle is that place.
	if (!camera || isComfortable)
		return;
	Vec3 place = (places.front() + places.back()) * 0.5f;
	// Where the screen is too narrow for both, the finger at least goes down beside the buttons.
	const float half = std::abs(gesture.End().x - gesture.Start().x) / 2;
	// If the ends are twice as far apart as fits, the factor is 1 - 1/2, and the camera goes half
	// the way from the middle towards the first place.
	if (half > comfortable.width / 2)
		place = place + (places.front() - place) * (1 - comfortable.width / 2 / half);
	// Already there, more or less; this is called again and again while the hand is shown.
	if (Distance(place, camera->Position()) > 0.5f)
		camera->SetCameraPosition(place);
}

bool TutorialHandPointer::HasGivenUp() const {
	// After 40 seconds the hand stays away from a player who is busy, and comes back after 6
	// seconds without a touch. Move asks this at the start of each round, through SetVisiable.
	return shownFor > patience && idle < thinkingSeconds;
}

void TutorialHandPointer::SetVisiable(bool visible) {
	// Pixies bring hands of their own.
	visible = visible && !HasGivenUp() && !(shown && shown->from && shown->from->GetComponent<Pixi>());
	// Without this each round of a tap would begin another fade.
	if (visible == isVisible)
		return;
	isVisible = visible;
	FadeTo(Object(), visible ? 1 : 0, fadeSeconds);
}

void TutorialHandPointer::MoveAlong(float part) {
	if (!shown->from || (!shown->to && shown->IsDrag()))
		return;
	PutAt(Object(), Lerp(shown->Start(), shown->End(), Eased(Ease::InOutSine, part)));
	// Hides at once under the player's finger; Move shows it again only in a later round, when no
	// finger is down.
	if (!Input::Touches().empty())
		SetVisiable(false);
}

Routine TutorialHandPointer::Move() {
	const bool isDrag = shown->IsDrag();
	itemImage->SetPicture(shown->picture);
	itemImage->Object().SetActive(isDrag);
	SceneObject& hand = handImage->Object();
	while (true) {
		along = 0;
		// A tween left from the last round would overwrite the scale that is set next.
		KillTweens(hand);
		hand.scale = {1.25f, 1.25f, 1};
		while (!Input::Touches().empty())
			co_await NextFrame();
		SetVisiable(true);
		ScaleTo(hand, 1, 0.25f).With(Ease::OutSine);
		co_await Seconds(holdSeconds);
		// A tap is the hand shrinking from 1.25 to 1 and growing back, 0.35 seconds each, without
		// hiding in between.
		if (!isDrag) {
			ScaleTo(hand, 1.25f, 0.25f).With(Ease::InOutSine);
			co_await Seconds(holdSeconds);
			continue;
		}
		// This only counts; the hand itself is moved in OnFrame. The cut at 1 makes it end exactly
		// on the target.
		for (; along < 1; along = std::min(1.f, along + Clock::FrameTime() / moveSeconds))
			co_await NextFrame();
		co_await Seconds(restSeconds);
		SetVisiable(false);
		// Longer than the fade of 0.1 seconds, so that the jump back to the start isn't seen.
		co_await Seconds(0.2f);
	}
}
