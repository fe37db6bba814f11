#include "framework/ManagerLoader.h"

#include "engine/core/SceneObject.h"

Routine ManagerLoader::SwitchOnManagers() {
	for (ManagerInstanceLoader* manager : managers) {
		manager->Object().SetActive(true);
		while (!manager->loaded)
			co_await NextFrame();
	}
}
