// The gift for whoever has done all quests of an island, and beside it a pack that the store sells. Whoever has earned the gift
// gets it however the window is left.
#pragma once

#include "framework/views/PopupView.h"

class RoadSlot;
struct ActiveEventOfferDataConfig;

class ActiveEventOfferView : public PopupView {
public:
	ActiveEventOfferView() { manageQueue = true; }
	void Build() override;
	void OnShowStart() override;
	void Hide() override;

	static bool IsEventFreeOfferClaimed();
	// All is done, and the gift wasn't taken yet.
	static bool CanClaim();
	// If it can be, from that point of the canvas.
	static void ClaimGift(Vec2 from);
	// The way here, with the number of quests done.
	static void AddButton();

private:
	SceneObject* AddRewards(Ui card, const std::vector<std::string>& rewards, float y);
	void OnFreeButton();
	void OnPurchaseButton();

	const ActiveEventOfferDataConfig* offer = nullptr;
	Label* questText = nullptr;
	Label* freeWorth = nullptr;
	Label* purchaseWorth = nullptr;
	Button *claimButton = nullptr, *buyButton = nullptr;
	SceneObject* freeRewards = nullptr;
};
