#include "services/backend/AccountViews.h"

#include "framework/GameplayUIManager.h"
#include "services/backend/DataSyncView.h"
#include "services/backend/LoginSuccessView.h"
#include "services/backend/LoginView.h"
#include "services/backend/MultipleLoginView.h"
#include "services/backend/ProgressOverrideView.h"

// Registers the five account views on the scene with GameplayUIManager, so that code such as
// LoginView::Open can fetch them there by type.
void AddAccountViews(SceneObject& scene) {
	GameplayUIManager::Add<LoginView, LoginSuccessView, DataSyncView, ProgressOverrideView, MultipleLoginView>(scene);
}
