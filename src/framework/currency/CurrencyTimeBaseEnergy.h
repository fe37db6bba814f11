// The main board's energy. Its cap is higher while the player holds the pass of the running season.
#pragma once

#include "framework/currency/CurrencyTimeBase.h"

class CurrencyTimeBaseEnergy : public CurrencyTimeBase {
public:
	int defaultEnergyValue = 0, seasonalEventDefaultEnergy = 0;

	void Init() override;
	void OnDestroy() override;

private:
	// A new cap comes with the energy to fill it.
	void OnSeasonChange(bool active, bool passHeld);
	int Cap() const;
};
JSON_FIELDS(CurrencyTimeBaseEnergy, key, defaultEnergyValue, seasonalEventDefaultEnergy, unitTimeUpdate)
