#include "progression/FirstTimeArrow.h"

#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/widgets/PointerArrowConfig.h"
#include "progression/Guide.h"

void FirstTimeArrow::OnStart() {
	if (PlayerPrefbsHelper::GetInt(key) == 0)
		Show();
}

Routine FirstTimeArrow::Show() {
	co_await Until([this] { return !GameMode::Current().InMainTutorial() && DataManager::Level().Value() >= level; });
	PointerArrowConfig* arrow = Guide::PointAt(Object());
	GetComponent<Button>()->onClick.Add(this, [this, arrow] {
		PlayerPrefbsHelper::SetInt(key, 1);
		arrow->Hide();
	});
}
