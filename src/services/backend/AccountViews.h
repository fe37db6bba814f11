// The views of the player's account. Every board has them, since the choice between two states of the game may come on any.
#pragma once

class SceneObject;

void AddAccountViews(SceneObject& scene);
