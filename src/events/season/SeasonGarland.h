// What the running season hangs over the main screen, behind all buttons, and the light it casts there.
#pragma once

#include "engine/ui/Widget.h"

struct SeasonalEventData;

class SeasonGarland : public Widget {
public:
	void Draw(DrawList& list) override;

private:
	void DrawString(DrawList& list, const SeasonalEventData& season, Vec2 from, Vec2 to, float depth) const;
};
