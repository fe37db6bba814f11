/*
 * Decides when an area may be opened, shows what is still missing and takes the keys. Init
 * subscribes to level, keys, discoveries and opened areas; their changes lead through OnAreaLoad
 * to SetClouds and ShowUnlockPopup, which work out from the present values what is visible. A tap
 * on the locked area only guides the player, while UnlockArea pays and opens. Build has to come
 * first, as the others use the clouds and signs it makes.
 */
#include "board/cells/MainGameAreaUnlocker.h"

#include "board/cells/AreaManager.h"
#include "board/cells/CloudAnimation.h"
#include "board/cells/LockMarksView.h"
#include "board/cells/MagicWandInfoPopupView.h"
#include "board/cells/RemoveCloudPopupView.h"
#include "board/hands/CameraMovement.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"

void MainGameAreaUnlocker::Build(Area& newArea) {
	SceneObject& parent = newArea.Object();
	cloudAnimation = CloudAnimation::Cover(newArea);
	// Such an area gets clouds but no signs: the three pointers stay null, so ShowUnlockPopup has
	// to make the same test.
	if (IsComingSoon())
		return;
	lockMarks = AreaSign::Create<LockMarksView>(
			parent, 0, needs.level, ResourceManager::Instance()->GetIconRender(ItemIDConstant::Character, needs.character));
	magicWandInfoPopupView = AreaSign::Create<MagicWandInfoPopupView>(parent, 0);
	cloudPopupView = AreaSign::Create<RemoveCloudPopupView>(parent, 1, newArea);
}

void MainGameAreaUnlocker::Init(Area& newArea) {
	BaseAreaUnlocker::Init(newArea);
	if (IsComingSoon() || area->IsAreaUnlock())
		return;
	// Listens as the area, with which all of this goes.
	const auto progress = [this](auto...) { OnProgress(); };
	DataManager::Level().onCurrencyChange.Add(area, progress);
	DataManager::Keys().onCurrencyChange.Add(area, progress);
	GameMode::Current().record->discovery.onAddToDiscovery.Add(area, [this](int itemId, int, Vec3) {
		if (itemId == ItemIDConstant::Character)
			OnProgress();
	});
	// Another area may be one of needs.after, so its opening can complete what this one waits for.
	AreaManager::Instance()->onAreaUnlock.Add(area, [this](int) { OnAreaLoad(); });
}

void MainGameAreaUnlocker::OnAreaLoad() {
	if (AreRequirementsMet() || area->IsAreaUnlock())
		LoadArea();
	SetClouds();
}

// ---- What is missing ----

bool MainGameAreaUnlocker::IsKeySufficient() const {
	return DataManager::Keys().Value() >= needs.keys;
}

bool MainGameAreaUnlocker::IsLevelSufficient() const {
	return DataManager::Level().Value() + 1 >= needs.level;
}

bool MainGameAreaUnlocker::IsCharacterUnlock() const {
	return !IsComingSoon() &&
		   GameMode::Current().record->discovery.IsItemDiscovered(ItemIDConstant::Character, needs.character);
}

bool MainGameAreaUnlocker::IsPreviousAreaUnlock() const {
	// An empty list counts as fulfilled.
	return std::all_of(needs.after.begin(), needs.after.end(),
					   [](int areaId) { return AreaManager::Instance()->IsUNlockArea(areaId); });
}

bool MainGameAreaUnlocker::IsAreaUnlockButNotOpen() const {
	return !area->IsAreaUnlock() && IsLevelSufficient() && IsCharacterUnlock();
}

// The level is most of the way, and the wands come along with it.
float MainGameAreaUnlocker::Progress() const {
	if (IsComingSoon() || !IsPreviousAreaUnlock())
		return -1;
	const auto part = [](int has, int needed) { return needed > 0 ? std::min(1.f, float(has) / float(needed)) : 1; };
	// Level 5 of 10, 10 of 20 keys and no friend yet give 0.3 + 0.1 + 0 = 0.4. What needs nothing
	// counts as complete.
	return 0.6f * part(DataManager::Level().Value() + 1, needs.level) + 0.2f * part(DataManager::Keys().Value(), needs.keys) +
		   (IsCharacterUnlock() ? 0.2f : 0);
}

// ---- What is seen ----

void MainGameAreaUnlocker::SetClouds() {
	cloudAnimation->SetShining(AreRequirementsMet());
	// During the fade the area is already unlocked, and switching the clouds off here would cut it
	// short; their OnFrame does it at the end.
	if (!cloudAnimation->IsFading())
		cloudAnimation->Object().SetActive(!area->IsAreaUnlock());
	ShowUnlockPopup();
}

void MainGameAreaUnlocker::ShowUnlockPopup() {
	if (IsComingSoon())
		return;
	const bool isLocked = !area->IsAreaUnlock(), isReady = isLocked && AreRequirementsMet();
	if (isLocked && !isReady)
		lockMarks->Show(IsLevelSufficient(), IsCharacterUnlock());
	else
		lockMarks->Hide();
	if (isReady)
		magicWandInfoPopupView->Show(DataManager::Keys().Value(), needs.keys);
	else
		magicWandInfoPopupView->Hide();

	// When keys are spent elsewhere, a button still on its way is stopped too. A running delay is
	// left alone below, so that repeated calls don't put the button off.
	if (!isReady || !IsKeySufficient()) {
		popupDelay.Kill();
		cloudPopupView->Hide();
	} else if (!popupDelay.IsRunning() && !cloudPopupView->IsShown()) {
		popupDelay = After(area->Object(), 0.7f, [this] { cloudPopupView->Show(); });
	}
}

// The button that opens the area comes into the middle of the screen.
void MainGameAreaUnlocker::ShowTheWay() {
	CameraMovement* camera = CameraMovement::Instance();
	if (!camera)
		return;
	camera->SetCameraPosition(area->Position());
	camera->SetMinZoom();
}

void MainGameAreaUnlocker::OnProgress() {
	if (area->IsAreaUnlock())
		return;
	// Only until the button is shown, so that later progress doesn't pull the view back again.
	if (AreRequirementsMet() && IsKeySufficient() && !cloudPopupView->IsShown() && !needs.canNotSetCameraToAreaUnlock)
		ShowTheWay();
	OnAreaLoad();
}

// ---- What the player does ----

void MainGameAreaUnlocker::LockAreaClick() {
	if (IsComingSoon())
		return Toast(ToastMessageConstant::ComingSoon);
	cloudAnimation->PlayBlinkAnimation();
	if (AreRequirementsMet() && IsKeySufficient())
		return ShowTheWay();
	if (!IsLevelSufficient())
		return Toast(ToastMessageConstant::UnlockAtLevel, std::to_string(needs.level));
	if (!IsCharacterUnlock())
		return Toast("Discover this Character To Unlock!");
	// Only keys or the areas before can be missing here.
	if (area->IsShowPointerOnKey())
		AreaManager::Instance()->ShowPointerOnKey();
}

void MainGameAreaUnlocker::UnlockArea(bool) {
	if (area->IsAreaUnlock())
		return;
	if (!IsKeySufficient())
		return Toast(ToastMessageConstant::InsufficientKeysWand);
	if (!IsLevelSufficient() || !IsCharacterUnlock())
		return Toast(ToastMessageConstant::AreaLock);
	// Has to begin before the area counts as unlocked and SetClouds runs, which would hide clouds
	// that aren't fading.
	cloudAnimation->StartCloudFadeOutAnimation();
	// First, so that nobody takes the area for one that the keys that are left could open.
	area->isAreaUnlock = true;
	DataManager::Keys().Add(-needs.keys);
	OpenArea();
}
