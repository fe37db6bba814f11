// The little world on the loading screen: an island under a moving sky, on which things merge to bigger ones without end.
// Each board has its own, described in content/loading.json.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/Json.h"

// Colours are texts like "#8fd3ff".
struct DpUIConfig {
	std::string skyTop, skyBottom, hills, ground, earth;
	// Three of one become one of the next.
	std::vector<std::string> chain;
	// Stand on the cells around.
	std::vector<std::string> decorations;
};
JSON_FIELDS(DpUIConfig, skyTop, skyBottom, hills, ground, earth, chain, decorations)

class LoadingPicture : public Component {
public:
	explicit LoadingPicture(DpUIConfig config) : config(std::move(config)) {}

	// Light, rays and sailing clouds, filling the parent.
	static void AddSky(SceneObject& parent, Color top, Color bottom);

	void OnCreate() override;
	void OnEnable() override;

private:
	void AddHills();
	void AddIsland();
	Routine MergeForever();
	SceneObject* Put(const std::string& picture, Vec2 cell, float size);
	void Burst(Vec2 at);

	DpUIConfig config;
	SceneObject *island = nullptr, *things = nullptr;
};
