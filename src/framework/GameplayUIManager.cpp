/*
 * Gives each board scene one view manager, found among the scene's direct children or made on a
 * canvas of its own.
 */
#include "framework/GameplayUIManager.h"

#include "engine/ui/Canvas.h"

void GameplayUIManager::OnCreate() {
	UIManager::OnCreate();
	BaseView::ResetViews();
}

GameplayUIManager& GameplayUIManager::Of(SceneObject& scene) {
	for (const auto& child : scene.Children())
		if (auto* views = child->GetComponent<GameplayUIManager>())
			return *views;
	GameplayUIManager* views = nullptr;
	scene.AddChild("Views", [&views](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		views = canvas.AddComponent<GameplayUIManager>();
	});
	// Set by the builder above, which therefore has to run within AddChild.
	return *views;
}
