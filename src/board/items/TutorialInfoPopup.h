// Over something whose lesson the player hasn't had yet: tells that the tutorial comes first.
#pragma once

#include "board/items/BaseItemPopup.h"

class TutorialInfoPopup : public BaseItemPopup {
public:
	void Build() override;
	// Opens it, or closes it if it is open.
	void Toggle();
};
