// The storage on the main screen: how full it is, and, while the player looks at an animal, how many of the same are in it.
// Those can be drawn out right there.
#pragma once

#include "framework/hud/HudEventButton.h"

class MetaStorageItemButtonSlot;

class MetaStorageButton : public HudEventButton {
public:
	MetaStorageButton() : HudEventButton("animal barn") {}

	void SetDropItemCountInfoPopUp(int itemId, int level);
	void HideDropItemCountInfoPopUp();

	void OnCreate() override;
	void OnStart() override;

private:
	void ShowCount();
	void OnStorageButtonClick();

	MetaStorageItemButtonSlot* metaItemCountInfo = nullptr;
};
