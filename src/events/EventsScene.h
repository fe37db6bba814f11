// The live events of the main board, for its scene: what they are, their views, and their start once the board is loaded.
#pragma once

class SceneObject;

// What content names and events bring, such as the badges over items that give points.
void RegisterEventKinds();
void AddEvents(SceneObject& scene);
// For the other boards: what the player should hear of them there.
void AddEventNews(SceneObject& scene);
void StartEvents();
