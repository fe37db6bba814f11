/*
 * Keeps the default value in step with the cap that the season allows, from Init to OnDestroy, and
 * fills energy up when that cap changes.
 */
#include "framework/currency/CurrencyTimeBaseEnergy.h"

#include "framework/Season.h"

void CurrencyTimeBaseEnergy::Init() {
	defaultValue = Cap();
	Season::onChange.Add(this, &CurrencyTimeBaseEnergy::OnSeasonChange);
	CurrencyTimeBase::Init();
}

void CurrencyTimeBaseEnergy::OnDestroy() {
	Season::onChange.Remove(this, &CurrencyTimeBaseEnergy::OnSeasonChange);
	CurrencyTimeBase::OnDestroy();
}

int CurrencyTimeBaseEnergy::Cap() const {
	return Season::isActive && Season::isPassHeld ? seasonalEventDefaultEnergy : defaultEnergyValue;
}

void CurrencyTimeBaseEnergy::OnSeasonChange(bool, bool) {
	if (defaultValue == Cap())
		return;
	defaultValue = Cap();
	// From 120 to a cap of 150 this adds 30; at 170 it adds 0, so surplus energy is kept.
	Add(std::max(defaultValue - Value(), 0));
}
