// One thing on the market's shelves: what it is, how many of it are left, and its price. Sold out, it stays and says so.
#pragma once

#include "economy/market/MarketItemSlotConfig.h"
#include "engine/ui/Panel.h"

class Button;
class Icon;
class Label;
class PriceButton;

class MarketSlotView : public Panel {
public:
	explicit MarketSlotView(const MarketItemSlotConfig& slot) : Panel(Look::Card), slot(slot) {}

	// Notes the offer, which holds until the market's goods change.
	void SetLayout(const MarketSlotSaveDataConfig& newOffer);
	bool IsFreeChestWaiting() const;

	void OnCreate() override;

private:
	bool IsAllItemClaim() const { return offer.buyCount >= slot.limit; }
	bool IsFree() const { return slot.GetCoinAmount(offer) <= 0 && slot.GetGemsAmount(offer) <= 0 && slot.keys <= 0; }
	void OnBuyButtonClick();
	void OnInfoButtonClick();
	void GiveItem(bool isBought);
	void ReportPurchase() const;

	const MarketItemSlotConfig& slot;
	MarketSlotSaveDataConfig offer;
	Icon* icon = nullptr;
	Label *name = nullptr, *quantity = nullptr, *left = nullptr, *soldOut = nullptr;
	PriceButton* buyButton = nullptr;
	Button* claimButton = nullptr;
};
