// An offer in its window: a friend recommends it, and each pack has its price. With some, a second pack comes free.
#pragma once

#include "framework/views/PopupView.h"

class CountdownLabel;
class FriendSpeech;
struct OfferConfig;

class OfferView : public PopupView {
public:
	OfferView() { manageQueue = true; }

	void Build() override;
	// Nothing without an offer.
	void Show(std::function<void()> action = {}, bool isForceShow = false) override;
	// Asked for, it doesn't wait for others to close.
	void Show(const OfferConfig& newOffer, bool isAsked);
	void OnShowStart() override;
	void Hide() override;
	void OnHideStart() override;

private:
	void ShowPacks();
	void AddFreePack(Ui row);

	const OfferConfig* offer = nullptr;
	FriendSpeech* speech = nullptr;
	CountdownLabel* timerText = nullptr;
	Stack* packs = nullptr;
};
