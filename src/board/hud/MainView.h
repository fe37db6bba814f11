// The main board's screen around the play: the Hud with all that this floor brings. The floors above add theirs.
#pragma once

class SceneObject;

// Below the views, which come later in the scene.
void AddMainView(SceneObject& scene);
// The popups that belong to it and to the items on the board.
void AddBoardViews(SceneObject& canvas);
