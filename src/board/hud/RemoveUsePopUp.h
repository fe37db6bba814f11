// Explains the shovel: it has to be dragged onto the item that is to go.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class RemoveUsePopUp : public PopupView {
public:
	void Build() override;
	// Also while the tutorial runs.
	void OnBackgroundClick() override { Hide(); }
	void OnShowStart() override;

private:
	Routine PlayDemonstration();

	SceneObject *shovel = nullptr, *item = nullptr;
};
