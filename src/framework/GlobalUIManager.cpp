/*
 * Covers the screen at the start, passing on the current scene's name, if a loading view exists.
 */
#include "framework/GlobalUIManager.h"

#include "framework/SceneManager.h"
#include "framework/views/LoadingView.h"

void GlobalUIManager::OnStart() {
	if (LoadingView* view = GetView<LoadingView>())
		view->Show(SceneManager::CurrentScene());
}
