// A large thing that makes its area a place of its own. It covers four squares and never moves; a tap offers to put another
// one there. What stands where, MetaLandmarkItemHelper knows: cells save nothing of it.
#pragma once

#include "board/items/BaseBuilding.h"
#include "board/items/ItemContainer.h"

class ChangeLandmarkConfirmationPopUp;
class ConformationPopup;

class MetaLandmarkItem : public BaseBuilding {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	bool CanMoveItem() const override { return false; }
	bool CanCallHold() const override { return false; }
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

	// It covers the squares; who stood there moves aside.
	void Stand(const std::vector<BaseCell*>& place);
	// It goes, and its squares are free.
	void Leave();

	// The player tries it out here: keep it, or not?
	void Ask();

private:
	ConformationPopup* changePopup = nullptr;
	ChangeLandmarkConfirmationPopUp* question = nullptr;
	float top = 1;
};
