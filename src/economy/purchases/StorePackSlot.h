// A card that sells one pack: what is in it, and its price.
#pragma once

#include "economy/purchases/StorePack.h"
#include "engine/ui/Panel.h"

class PriceButton;

class StorePackSlot : public Panel {
public:
	StorePackSlot(StorePack pack, StorePack::Reports report, Vec2 size = {420, 440})
		: Panel(Look::Card), pack(std::move(pack)), report(std::move(report)), size(size) {}

	// After a purchase.
	std::function<void()> onBought;

	void OnCreate() override;
	void OnEnable() override;

private:
	const StorePack pack;
	const StorePack::Reports report;
	const Vec2 size;
	PriceButton* button = nullptr;
};
