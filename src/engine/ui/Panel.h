// A surface of the theme: the body of a popup, a card, a ribbon, the shade behind it all. It takes the touches on it.
#pragma once

#include "engine/ui/Theme.h"
#include "engine/ui/Widget.h"

class Panel : public Widget {
public:
	explicit Panel(Look look = Look::Card) : look(look) { takesTouch = true; }

	Look look;
	Color tint;

	void Draw(DrawList& list) override;
};
