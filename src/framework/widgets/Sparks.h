// A small burst of light and sparks on a canvas, for the moment when something turns out well.
#pragma once

#include "engine/core/Vec.h"

class SceneObject;

// Around a point of the parent, seen from its middle. Reach is how far the sparks fly.
void BurstSparks(SceneObject& parent, Vec2 at, float reach = 200);
