// The base scene: the managers and views that live as long as the game runs. The order in which the game starts is
// written here.
#pragma once

class SceneObject;

void BuildIntroScene(SceneObject& scene);
