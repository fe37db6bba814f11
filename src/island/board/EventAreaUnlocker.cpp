/*
 * Keeps an area under clouds until a certain item is discovered, and then lets the player open it.
 * Build finds the item and makes the two signs, and ShowUnlockPopup sets them from the present
 * state. That state isn't stored here but worked out each time from the area and the discovery
 * record. A discovery only makes the area ready; opening it takes a call to UnlockArea.
 */
#include "island/board/EventAreaUnlocker.h"

#include "board/cells/Area.h"
#include "board/cells/CloudAnimation.h"
#include "board/cells/LockMarksView.h"
#include "board/cells/RemoveCloudPopupView.h"
#include "board/hands/CameraMovement.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Tween.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// The player first sees what was found.
static constexpr float wayDelay = 0.85f;

void EventAreaUnlocker::Build(Area& newArea) {
	// A name that isn't found gives a default Place instead of stopping the build.
	item = ResourceManager::Instance()->FindItem(need.item).value_or(ItemContainer::Place());
	CloudAnimation::Cover(newArea);
	lockMarks = AreaSign::Create<LockMarksView>(newArea.Object(), 0, 0, ResourceManager::Instance()->GetIconRender(item.id, item.level));
	cloudPopupView = AreaSign::Create<RemoveCloudPopupView>(newArea.Object(), 1, newArea);
}

void EventAreaUnlocker::Init(Area& newArea) {
	BaseAreaUnlocker::Init(newArea);
	// The listener ignores which item was found and asks for the state instead. An area whose sign
	// is already up is left out, so later discoveries don't pull the camera back to it.
	GameMode::Current().record->discovery.onAddToDiscovery.Add(area, [this](int, int, Vec3) {
		if (IsAreaUnlockButNotOpen() && !cloudPopupView->IsShown())
			After(area->Object(), wayDelay, [this] { ShowTheWay(); });
	});
}

void EventAreaUnlocker::OnAreaLoad() {
	if (area->IsAreaUnlock())
		LoadArea();
	area->lockCloudObject->Object().SetActive(!area->IsAreaUnlock());
	ShowUnlockPopup();
}

// The state between locked and open: the item is known, but the area hasn't been opened yet.
bool EventAreaUnlocker::IsAreaUnlockButNotOpen() const {
	return !area->IsAreaUnlock() && GameMode::Current().record->discovery.IsItemDiscovered(item.id, item.level);
}

// Open land shows neither sign. Ready land has shining clouds and the popup, and locked land only
// the marks with the missing picture.
void EventAreaUnlocker::ShowUnlockPopup() {
	const bool isReady = IsAreaUnlockButNotOpen();
	area->lockCloudObject->SetShining(isReady);
	if (area->IsAreaUnlock() || isReady)
		lockMarks->Hide();
	else
		lockMarks->Show(true, false);
	isReady ? cloudPopupView->Show() : cloudPopupView->Hide();
}

void EventAreaUnlocker::ShowTheWay() {
	// Without a camera the signs are still brought up to date.
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(area->Position());
	ShowUnlockPopup();
}

void EventAreaUnlocker::LockAreaClick() {
	area->lockCloudObject->PlayBlinkAnimation();
	if (IsAreaUnlockButNotOpen())
		return ShowTheWay();
	// The sign may lie beyond the edge of the screen.
	if (ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>())
		toasts->Show(Localized::Translate("Discover this Character To Unlock!"), ResourceManager::Instance()->GetItemRender(item.id, item.level), 2);
}

void EventAreaUnlocker::UnlockArea(bool) {
	// Open land and land whose item is still missing are left alone, whatever the argument says.
	if (!IsAreaUnlockButNotOpen())
		return;
	area->lockCloudObject->StartCloudFadeOutAnimation();
	OpenArea();
}

void EventAreaUnlocker::OpenArea() {
	// The base class goes first, so that the signs are set from the state it leaves behind.
	BaseAreaUnlocker::OpenArea();
	ShowUnlockPopup();
	// Areas count from 0, so 1 is the second, and no other is reported.
	if (area->AreaId() == 1)
		AnalyticsEventManager::LogEvent("ActiveEventSecondAreaUnlock", {{"EventName", GameMode::Current().title}}, GameMode::Current().title);
}
