// A scene that the game can open. Each floor that brings one registers it with SceneManager under its name.
#pragma once

#include <functional>

class SceneObject;

struct SceneEntry {
	std::function<void(SceneObject& root)> build;
	// Asked at the start, before the scene that was left last is opened again. None: always.
	std::function<bool()> available;
};
