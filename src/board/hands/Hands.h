// All that a finger can do on a board, for the scene of any board: input, camera, and the movements in the order in which
// they are asked.
#pragma once

#include "engine/core/Vec.h"

#include <vector>

class SceneObject;

// On a first visit the camera stands at start. It stays around the middles of the board's areas.
void AddHands(SceneObject& scene, Vec3 start, const std::vector<Vec3>& areas);
