// The map game: a calm wildlife map that the player builds up over months.
#pragma once

class SceneObject;

void BuildMetaGamePlayScene(SceneObject& scene);
