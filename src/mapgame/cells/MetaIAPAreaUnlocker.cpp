/*
 * Keeps a landscape in step with the lock of its area: Build() creates it, OnAreaLoad() shows it
 * only if the area is already open, and OpenArea() shows it and lets it bloom. Build() has to come
 * first, since landscape is null until then.
 */
#include "mapgame/cells/MetaIAPAreaUnlocker.h"

#include "board/cells/Area.h"
#include "board/cells/CloudAnimation.h"
#include "framework/GameMode.h"
#include "framework/views/ToastMessageView.h"
#include "mapgame/storage/MetaStorageManager.h"

void MetaIAPAreaUnlocker::Build(Area& newArea) {
	landscape = AreaDecoration::Create(newArea, things);
	CloudAnimation::Cover(newArea)->SetShining(true);
}

void MetaIAPAreaUnlocker::OnAreaLoad() {
	IAPAreaUnlocker::OnAreaLoad();
	landscape->Object().SetActive(area->IsAreaUnlock());
}

void MetaIAPAreaUnlocker::UnlockArea(bool canDefaultCastleUnlock) {
	// With the storage view open the request is dropped silently; during the tutorial the player
	// is told why.
	if (MetaStorageManager::Instance()->IsStorageViewActive())
		return;
	if (GameMode::Current().InTutorial())
		return ToastMessageView::Tell("Please complete Tutorial first");
	IAPAreaUnlocker::UnlockArea(canDefaultCastleUnlock);
}

void MetaIAPAreaUnlocker::OpenArea() {
	IAPAreaUnlocker::OpenArea();
	landscape->Object().SetActive(true);
	landscape->Bloom(area->Position());
}
