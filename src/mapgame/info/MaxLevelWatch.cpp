/*
 * Listens for closing views, and opens MetaMaxLevelView 0.6 seconds after a LevelUpView has closed
 * while TergetXp() is negative.
 */
#include "mapgame/info/MaxLevelWatch.h"

#include "board/hud/LevelUpView.h"
#include "engine/core/Tween.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/MetaDataManager.h"
#include "mapgame/info/MetaMaxLevelView.h"

static constexpr float wait = 0.6f;

void MaxLevelWatch::OnStart() {
	BaseView::onViewHide.Add(this, [this](BaseView* view) {
		if (dynamic_cast<LevelUpView*>(view) && MetaDataManager::MetaXP().TergetXp() < 0)
			After(Object(), wait, [] { GameplayUIManager::ShowView<MetaMaxLevelView>(); });
	});
}
