// Where water comes from, and who drinks it.
#pragma once

#include "mapgame/info/MapInfoView.h"

class BlueBerryBasketInfoView : public MapInfoView {
public:
	void Build() override {
		BuildInfo({"Water Drop", "clover",
				   "Wells fill up while you're away. Tap the well, then a drop! Whoever is awake here loves water.",
				   {"stone well", "water drop", "fawn"}});
	}
};
