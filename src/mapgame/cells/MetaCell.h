// A square of the map game. Mist over it lifts when a key of the land is used; those with the lowest priority go first.
#pragma once

#include "board/cells/BaseCell.h"

class MetaCell : public BaseCell {
public:
	struct Settings {
		// -1: before all others.
		int priority = -1;
	};

	void SetUp(const Json& settings) override { priority = Member(settings, "priority", -1); }
	int GetHealPriority() const { return priority; }
	// For good. What lies there is found at once; the mist goes when the key has arrived.
	void HealCell(float seconds);
	void OnCellClick() override;

protected:
	float FogDelay() const override { return fogDelay; }

private:
	int priority = -1;
	float fogDelay = 0;
};
JSON_FIELDS(MetaCell::Settings, priority)
