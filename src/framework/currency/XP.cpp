/*
 * Turns gained experience into levels, with the target looked up in listOfXp by the present level.
 */
#include "framework/currency/XP.h"

int XP::TergetXp() const {
	const int index = level->Value();
	return index < int(listOfXp.size()) ? listOfXp[std::max(index, 0)] : -1;
}

void XP::Add(int amount, const Action&, Vec3 position) {
	const int target = TergetXp();
	if (target < 0)
		return;
	Currency::Add(amount, {}, position);
	if (Value() < target)
		return;
	// 115 against a target of 100 leaves 15.
	SetValue(Value() - target);
	level->Add(1, {}, position);
}

void XP::ForceUpdateLevel() {
	if (const int target = TergetXp(); target >= 0)
		Add(target - Value());
}
