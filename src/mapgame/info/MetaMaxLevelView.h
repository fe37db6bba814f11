// Says that the map has no higher level, after the feast for the last one.
#pragma once

#include "mapgame/info/MapInfoView.h"

class MetaMaxLevelView : public MapInfoView {
public:
	MetaMaxLevelView() { manageQueue = true; }
	void Build() override {
		BuildInfo({"Highest Level", "builder",
				   "There is no higher level. You know this lake better than I do, and I dug it.",
				   {"great maple", "mandarin duck", "stag"}});
	}
};
