// A board's screen around the play: the Hud with all that this floor brings, its effects, and the popups of the board and of
// the player. The features of the floors above are a line each, in a scene of app/.
#pragma once

class SceneObject;

void AddMainView(SceneObject& scene);
