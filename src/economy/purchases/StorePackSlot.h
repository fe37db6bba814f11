// A card that sells one pack: what is in it, and its price.
#pragma once

#include "economy/purchases/StorePack.h"
#include "engine/ui/Panel.h"

class StorePackSlot : public Panel {
public:
	// The offer's name is for analytics.
	StorePackSlot(StorePack pack, std::string offerName, Vec2 size = {420, 440})
		: Panel(Look::Card), pack(std::move(pack)), offerName(std::move(offerName)), size(size) {}

	// After a purchase.
	std::function<void()> onBought;

	void OnCreate() override;

private:
	const StorePack pack;
	const std::string offerName;
	const Vec2 size;
};
