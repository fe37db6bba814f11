// The views of the board scene that is open. A feature names its own while the scene is built; each is made when it is first
// opened:
//
//	GameplayUIManager::Add<MarketView, ItemBuyConformationView>(scene);
#pragma once

#include "framework/UIManager.h"

class GameplayUIManager : public UIManager<GameplayUIManager> {
public:
	template <class... Views> static void Add(SceneObject& scene) { (Of(scene).template Offer<Views>(), ...); }

	// A new scene finds nothing open or waiting from the one before it.
	void OnCreate() override;

private:
	// Made with the first views.
	static GameplayUIManager& Of(SceneObject& scene);
};
