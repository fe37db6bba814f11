// An area that is bought, from a certain level on. Here the price is gems; floors above bring other ways to pay.
#pragma once

#include "board/cells/BaseAreaUnlocker.h"

class GemAreaUnlocker : public BaseAreaUnlocker {
public:
	struct Price {
		int gems = 0;
		// As the player sees it.
		int level = 1;
	};

	explicit GemAreaUnlocker(Price price) : price(price) {}

	void Build(Area& newArea) override;
	void OnAreaLoad() override;
	void UnlockArea(bool canDefaultCastleUnlock) override;
	void LockAreaClick() override { UnlockArea(false); }

protected:
	// Calls OpenArea when it is paid.
	virtual void AskToBuy();
	void OpenArea() override;

	Price price;
};
JSON_FIELDS(GemAreaUnlocker::Price, gems, level)
