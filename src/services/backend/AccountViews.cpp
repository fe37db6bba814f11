#include "services/backend/AccountViews.h"

#include "services/backend/DataSyncView.h"
#include "services/backend/LoginSuccessView.h"
#include "services/backend/LoginView.h"
#include "services/backend/MultipleLoginView.h"
#include "services/backend/ProgressOverrideView.h"

void AddAccountViews(SceneObject& canvas) {
	BaseView::Create<LoginView>(canvas);
	BaseView::Create<LoginSuccessView>(canvas);
	BaseView::Create<DataSyncView>(canvas);
	BaseView::Create<ProgressOverrideView>(canvas);
	BaseView::Create<MultipleLoginView>(canvas);
}
