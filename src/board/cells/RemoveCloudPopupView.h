// The button over an area that can be opened now.
#pragma once

#include "board/cells/AreaSign.h"

class Area;

class RemoveCloudPopupView : public AreaSign {
public:
	void Build(Area& area);
};
