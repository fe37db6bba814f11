// The event islands' roads, quests and farewell, for the scenes of the boards: what they are, their views, and their start once
// the board is loaded.
#pragma once

class SceneObject;
struct ActiveEventRemoteAssetData;

// At home, and on the islands.
void AddIslandEvents(SceneObject& scene);
// An island's quests, and what its friends give to whoever has done them all.
void AddIslandQuests(SceneObject& scene, const ActiveEventRemoteAssetData& island);
void StartIslandEvents();
