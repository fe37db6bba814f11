// Stands over an area that is for sale; a tap asks for it. It goes when the area opens.
#pragma once

#include "board/hands/TouchObject.h"

class Area;

class AreaBalloon : public TouchObject {
public:
	explicit AreaBalloon(Area& area) : area(area) {}

	void SyncPosition(Vec3) override {}
	void OnClick() override;
	void OnCreate() override;

private:
	Area& area;
};
