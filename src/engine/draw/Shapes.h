// The pictures that the program draws itself. Most are white or light gray and meant to be tinted: "panel", "button",
// "pill", "slot", "outline", "shadow" and "gloss" are stretched and also come as "panel-small" and "panel-large", with
// other corners; see Shapes.cpp for all the others. "coin", "gem", "energy" and the like have their own colours.
#pragma once

#include "engine/draw/Picture.h"

// Draws it into the atlas. Empty if there is no such shape.
Picture DrawShape(std::string_view name);
