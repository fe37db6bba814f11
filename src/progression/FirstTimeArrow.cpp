#include "progression/FirstTimeArrow.h"

#include "framework/GameMode.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/widgets/PointerArrowConfig.h"
#include "progression/Guide.h"

void FirstTimeArrow::OnStart() {
	if (PlayerPrefbsHelper::GetInt(key) != 0)
		return;
	GetComponent<Button>()->onClick.Add(this, [this] {
		PlayerPrefbsHelper::SetInt(key, 1);
		showing.Stop();
		if (arrow)
			arrow->Hide();
	});
	showing = Show();
}

Routine FirstTimeArrow::Show() {
	// One hand at a time on the main screen, and one in the windows over it.
	static Ref<PointerArrowConfig> last[2];
	Ref<PointerArrowConfig>& shown = last[Hud::Instance() && Object().IsUnder(&Hud::Instance()->Object())];
	while (!GameMode::Current().IsTutorialPlayed() || DataManager::Level().Value() < level ||
		   (shown && shown->Object().IsActiveSelf()))
		co_await NextFrame();
	arrow = Guide::PointAt(Object());
	shown = arrow;
}
