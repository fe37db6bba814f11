/*
 * Picks one acting touch in each frame and decides who gets it. An InputHold keeps it from
 * everyone; a touch taken by a widget goes out through the onUI signals; a blocking view takes it
 * from the board; otherwise it becomes press, move and release. TakeTouch ends a touch that is
 * interrupted halfway.
 */
#include "board/hands/InputManager.h"

#include "board/hands/CameraMovement.h"
#include "engine/app/Engine.h"
#include "engine/app/Input.h"
#include "engine/core/Log.h"
#include "engine/ui/InputHold.h"
#include "engine/ui/TapAnswer.h"
#include "engine/ui/UiEvents.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/QuitView.h"

// A finger that has gone further, in canvas units, drags; a second one doesn't take its item away any more.
static constexpr float dragWay = 40;

bool InputManager::RaycastBlock() {
	return !BaseView::blockView.empty();
}

// What was open before this board began, such as the picture that hides it while it loads.
static bool IsCovered() {
	bool isCovered = false;
	if (const GlobalUIManager* views = GlobalUIManager::Instance())
		views->Object().ForEachComponent<BaseView>([&](const BaseView& view) {
			// A view that refuses the back key but is listed in openView doesn't count here:
			// HideLastOpenView deals with it.
			isCovered |= !view.AllowBackButton() && std::ranges::count(BaseView::openView, &view) == 0;
		});
	return isCovered;
}

void InputManager::OnFrame() {
	if (Input::BackPressed() && !GameMode::Current().InTutorial() && !IsCovered())
		HideLastOpenView();

	const std::vector<Touch>& touches = Input::Touches();
	if (touches.empty())
		canMoveCamera = true;
	// Stands before the check for no touches, so a press is given up even when the fingers are
	// already gone.
	if (InputHold::IsHeld(InputHold::Board))
		return TakeTouch();
	if (touches.empty())
		return;

	const Touch& touch = FindActing(touches);
	const bool ends = touch.phase == Touch::Ended || touch.phase == Touch::Canceled;
	finger = touch.position;
	if (UiEvents::IsTouchTaken(touch.finger)) {
		if (isMouseDown || touch.phase == Touch::Canceled)
			TakeTouch();
		if (touch.phase == Touch::Canceled)
			return;
		isOnWidget = !ends;
		onUIClick(touch.position);
		if (ends)
			onUIPointerUp(touch.position);
		return;
	}
	// With two fingers down, a way of 25 gives the press up, while one of 60 lets the drag go on.
	if (RaycastBlock() || (touches.size() > 1 && way < dragWay))
		return TakeTouch();
	FollowOnBoard(touch);
}

// Whoever pulls something out of a button has it in hand, also while another finger rests on the screen.
const Touch& InputManager::FindActing(const std::vector<Touch>& touches) const {
	const CameraMovement* camera = CameraMovement::Instance();
	// With an item in hand the first touch stays the acting one, even if another finger starts to
	// pull at a button.
	if (isMouseDown && camera && camera->isHandFull)
		return touches.front();
	const auto pulling = std::ranges::find_if(touches, &UiEvents::IsDragging, &Touch::finger);
	return pulling == touches.end() ? touches.front() : *pulling;
}

void InputManager::FollowOnBoard(const Touch& touch) {
	if (touch.phase == Touch::Began) {
		isMouseDown = true;
		pressPoint = touch.position;
		way = 0;
		wasGesture = false;
		mouseButtonDownEvent(touch.position);
		return;
	}
	// A finger whose press was taken away is ignored until one comes down anew.
	if (!isMouseDown)
		return;
	// The longest distance counts, not the last: 60 out and back to 5 is still a drag.
	way = std::max(way, (touch.position - pressPoint).Length());
	mouseButtonMoveEvent(touch.position);
	if (touch.phase != Touch::Ended && touch.phase != Touch::Canceled)
		return;
	// Both flags are set before the release goes out, so listeners that ask IsGesture get the
	// final answer.
	isMouseDown = false;
	wasGesture = touch.phase == Touch::Canceled || way >= dragWay;
	if (wasGesture)
		return mouseButtonUpEvent(touch.position);
	const TapAnswer answer;
	mouseButtonUpEvent(touch.position);
}

void InputManager::TakeTouch() {
	wasGesture |= isMouseDown;
	// Cleared on its own line, because the || below would skip it while the mouse is down. With
	// both flags cleared, further calls send no second signal.
	const bool wasOnWidget = std::exchange(isOnWidget, false);
	if (std::exchange(isMouseDown, false) || wasOnWidget)
		onTouchTaken();
}

void InputManager::ShowBoard() {
	for (BaseView* view : std::vector(BaseView::openView))
		if (view->AllowBackButton())
			view->Hide();
}

void InputManager::HideLastOpenView() {
	if (!BaseView::openView.empty()) {
		// A top view that refuses the back key still uses it up: nothing below closes, and the
		// quit question doesn't come.
		if (BaseView* view = BaseView::openView.back(); view->AllowBackButton())
			view->Hide();
		return;
	}
	if (!FirebaseRemoteConfig::IsFeatureEnable("IsShowQuitView"))
		return;
	if (QuitView* view = GameplayUIManager::GetView<QuitView>())
		view->Show("Quit", "Are you sure you want to quit playing?", [] {
			Log("QuitApplication");
			Engine::RequestQuit();
		});
}
