// The pictures that the player can have. Those that are still locked tell what unlocks them.
#pragma once

#include "framework/views/PopupView.h"

class ProfilePictureSelectionPopup : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;

private:
	struct PictureItem {
		Icon *picture, *lock, *tick;
	};
	void OnItemClick(int index);
	void SetItems();

	std::vector<PictureItem> items;
};
