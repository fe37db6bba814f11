// Asks how to open a chest that has its price: a video, gems or coins. Each chest offers some of them.
#pragma once

#include "board/hud/OpenChestPopup.h"
#include "engine/core/Signal.h"

class Currency;

class AdChestOpenView : public OpenChestPopup {
public:
	enum Payment { Ad, Gems, Coins };
	// How which chest was opened: item id, level. For whoever counts it.
	static inline Signal<Payment, int, int> onPaid;

	using BaseView::Show;
	// A price of 0 is no offer.
	void Show(bool canShowAd, int coinPrice, int gemsPrice, const std::string& mainPicture, const Pictures& contents,
			  Action onOpen, Action onCancel, int itemId, int level);

protected:
	void AddButtons(Ui row) override;

private:
	void OnAdButtonClick();
	void Pay(Currency& currency, int price, Payment payment);
	void Open(Payment payment);

	Button *adButton = nullptr, *gemButton = nullptr, *coinButton = nullptr;
	int coinAmount = 0, gemsAmount = 0, itemId = -1, level = 0;
};
