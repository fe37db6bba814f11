// Work on something that stands on a board: it costs that board's energy, less while a boost gives a discount, and counts in
// full as a deed.
//
//	if (EnergyWork::CanPay(config.energy))
//		WorkerHelper::Work(*this, [this] { StartWork(); });
//
// The energy may have gone elsewhere until the builder comes, so it is taken only then: with Pay.
#pragma once

class BaseItem;

struct EnergyWork {
	// Prices without any discount. Who has too little is offered more.
	static bool CanPay(int energy);
	// False, and nothing is taken, if there isn't enough.
	static bool Pay(const BaseItem& item, int energy);
};
