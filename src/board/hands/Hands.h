// All that a finger can do on a board, for the scene of any board: input, camera, and the movements in the order in which
// they are asked.
#pragma once

#include "engine/core/Vec.h"

class SceneObject;

// The camera stands at start on a first visit; from and to are the corners of the board.
SceneObject* AddHands(SceneObject& scene, Vec3 start, Vec3 from, Vec3 to);
