/*
 * Draws the theme's surface for its look, coloured by tint.
 */
#include "engine/ui/Panel.h"

void Panel::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(look), tint);
}
