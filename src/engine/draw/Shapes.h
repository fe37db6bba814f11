// The pictures that the program draws itself. Most are white or light gray and meant to be tinted; "coin", "gem",
// "energy" and their like have their own colours. "plain", "outline" and "shadow" can be stretched, and also come as
// "plain-small" and "plain-large", with other corners. Shapes.cpp lists all names. (The theme paints its own surfaces.)
#pragma once

#include "engine/draw/Picture.h"

// Draws it into the atlas. Empty if there is no such shape.
Picture DrawShape(std::string_view name);
