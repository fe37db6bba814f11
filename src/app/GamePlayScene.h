// The main board and all that stands on it.
#pragma once

class SceneObject;

void BuildGamePlayScene(SceneObject& scene);
