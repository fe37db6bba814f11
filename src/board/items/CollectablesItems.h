// What lies on the board to be picked up: coins, gems and keys go to the player, ingredients into the inventory. It pays
// to merge them first.
#pragma once

#include "board/items/BaseItem.h"

class ConformationPopup;

class CollectablesItems : public BaseItem {
public:
	// The amount it is worth.
	int size = 0;
	// It goes into the inventory.
	bool isIngredient = false;

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void OnItemPut(BaseCell* putCell) override;
	void OnItemClicked() override;

	// Currencies only.
	void CollectItem();

private:
	bool MustBeMerged() const;
	void CollectIngredient();
	void ShowMergeHint() const;

	ConformationPopup* conformationPopup = nullptr;
};
