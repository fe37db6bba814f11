// What is made on a board, a line each for its scene: managers, views and buttons. Each goes without the others.
#pragma once

class SceneObject;

// For all that takes time: sources, crops, buildings.
void AddWork(SceneObject& scene);
// Without them, work needs nobody and begins at once.
void AddBuilders(SceneObject& scene);
// With the mines.
void AddCastles(SceneObject& scene);
// Those who live here, their kitchen, and what they ask for.
void AddFriends(SceneObject& scene);
// Those with crops need the kitchen; those with gifts for an ad come everywhere.
void AddPixies(SceneObject& scene);
