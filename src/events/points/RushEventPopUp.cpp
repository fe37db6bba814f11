#include "events/points/RushEventPopUp.h"

#include "events/points/PasiveEventInfo.h"
#include "framework/GameplayUIManager.h"

void RushEventPopUp::OnShowButtonClick() {
	if (auto* info = GameplayUIManager::GetView<PasiveEventInfo>())
		info->Show(*Event());
	Hide();
}
