// A square of the main board. It may start under fog, which lifts when something immovable next to it is cleared away,
// and spreads over all that lies connected behind.
#pragma once

#include "board/cells/BaseCell.h"

#include <memory>

class Cell : public BaseCell {
public:
	// Starts fogged.
	bool canBlockCell = false;
	// Shows its item, gray, while the tutorial holds the cell.
	bool canShowItem = false;
	// The default item is made ready.
	bool makeItemReady = false;

	void LoadData(bool canDefaultCastleUnlock) override;
	void SaveData() override;
	void DeleteData() override;
	void SetBlockCell() override;
	void UnlockCell() override;
	using BaseCell::HealCell;
	void HealCell() override;
	void RemoveItem(BaseCell* putCell = nullptr, float animationDelay = 0.15f) override;
	BaseCell* GetNearestBlockerCell() const override;
	void SetCellGraphics() override;
	bool GetCanShowItem() const override { return canShowItem; }
	void OnCellClick() override;

	// Heals every neighbour.
	void BroadcastCellMessageForUnlock();

private:
	void LoadItem(bool isSaved);
	void LiftFog();

	// The very object that the player's record holds.
	std::shared_ptr<CellConfig> config;
	int healedInSpread = 0;
	Tween lifting;
};
