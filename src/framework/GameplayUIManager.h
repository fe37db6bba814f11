// The views of the board scene that is open. A new one finds nothing open or waiting from the board before it.
#pragma once

#include "framework/UIManager.h"

class GameplayUIManager : public UIManager<GameplayUIManager> {
public:
	// Views and popups that are made while the game runs go below it.
	static SceneObject& UiParent() { return Instance()->Object(); }

	void OnCreate() override {
		UIManager::OnCreate();
		BaseView::ResetViews();
	}
};
