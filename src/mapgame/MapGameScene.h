// What only the map game has, a line each for its scene.
#pragma once

class SceneObject;

void AddHabitats(SceneObject& scene);
// The large things that stand in each area, and the store of those that could.
void AddLandmarks(SceneObject& scene);
// Water, whoever drinks it, and the baskets that come of it.
void AddFeeding(SceneObject& scene);
// The barn in which animals wait, and what they are traded for there.
void AddStorage(SceneObject& scene);
// After the lessons; needs the offers of all boards.
void AddMapOffer(SceneObject& scene);
// With gifts for an ad, once the lessons are over.
void AddMapPixies(SceneObject& scene);
// For the main board: the way to the map is shown, and tasks lead there.
void AddMapAtHome(SceneObject& scene);
