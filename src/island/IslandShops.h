// What is sold and given on an event island, for its scene: the market, special chests, energy, balloons and pixies, all with the
// content of that island.
#pragma once

class SceneObject;
struct ActiveEventRemoteAssetData;

void AddIslandShops(SceneObject& scene, const ActiveEventRemoteAssetData& island);
