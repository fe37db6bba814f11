// Over a landmark that the player tries out: put it there, or not?
#pragma once

#include "board/items/BaseItemPopup.h"

class ChangeLandmarkConfirmationPopUp : public BaseItemPopup {
public:
	void Build() override;
	// It waits for its answer.
	bool AddToLastOpenView() const override { return false; }
};
