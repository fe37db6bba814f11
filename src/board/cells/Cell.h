// A plain square, as on the main board. The fog over it lifts when something immovable next to it is cleared away, and
// spreads over all that lies connected behind.
#pragma once

#include "board/cells/BaseCell.h"

class Cell : public BaseCell {
public:
	// Lifts the fog, which may spread.
	void HealCell();
	void RemoveItem(BaseCell* putCell = nullptr, float animationDelay = 0.15f) override;
	void OnCellClick() override;

protected:
	float FogDelay() const override;

private:
	void HealNeighbours();

	int healedInSpread = 0;
};
