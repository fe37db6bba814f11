/*
 * Checks and takes the energy for work on an item. CanPay and Pay use the same discounted price,
 * so they agree while the boost doesn't change.
 */
#include "production/EnergyWork.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "framework/Boosts.h"
#include "framework/GameMode.h"

bool EnergyWork::CanPay(int energy) {
	return GameMode::Current().HasEnergy(Boosts::EnergyPrice(energy));
}

bool EnergyWork::Pay(const BaseItem& item, int energy) {
	if (!GameMode::Current().SpendEnergy(Boosts::EnergyPrice(energy), item.MyCell()->Position()))
		return false;
	Deeds::onDeed({Deed::EnergyWorkedOff, item.itemID, item.level, energy, item.MyCell()});
	return true;
}
