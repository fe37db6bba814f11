// A small sign over a chest or a producer: what waits in it. Large and red when the board has no room for it.
#pragma once

#include "board/items/BaseItemPopup.h"

#include <string>

class PendingRewardView : public BaseItemPopup {
public:
	void Build() override;
	using BaseItemPopup::Show;
	// A harvest shows with a key that the harvest boost makes it richer.
	virtual void Show(const std::string& picture, bool isHarvestItem = false);
	void SetRedBG();
	bool AddToLastOpenView() const override { return false; }

private:
	Icon *rewardImage = nullptr, *keyImage = nullptr;
};
