// A key of the land: it floats over the map until the player taps it. Then it flies to the nearest mist and drives it away.
#pragma once

#include "board/hands/TouchObject.h"

class MetaAreaUnlockerKey : public TouchObject {
public:
	void OnCreate() override;
	void OnEnable() override;

	void SyncPosition(Vec3 position) override;
	void OnPointerUp() override;
	void OnClick() override;
};
