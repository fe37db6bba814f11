// Shops, offers, mail and balloons of the main board, for its scene: their managers, and their windows on its canvas.
#pragma once

class SceneObject;

void AddEconomy(SceneObject& scene);
void AddEconomyViews(SceneObject& canvas);
