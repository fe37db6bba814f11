// How the player comes by baskets with animals.
#pragma once

#include "mapgame/info/MapInfoView.h"

class AnimalChestInfoView : public MapInfoView {
public:
	void Build() override {
		BuildInfo({"Wildlife Basket", "clover",
				   "Give the big ones a drink! Each drink fills the bar. When it's full, little ones arrive in a basket!",
				   {"water drop", "duckling", "wildlife basket"}});
	}
};
