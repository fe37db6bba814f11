/*
 * Compares the progress of locked land and of castles, and shows the highest on a button of the
 * Hud. Once the items of the areas are loaded, deeds, unlocked areas and changes of level or keys
 * each call Show. Show and LeadThere both ask Find anew, so no pointer to a goal is kept between
 * them.
 */
#include "progression/NextGoal.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BaseAreaUnlocker.h"
#include "board/hands/CameraMovement.h"
#include "board/items/ResourceManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/hud/HudEventButton.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"

void NextGoal::OnStart() {
	if (!Hud::Instance())
		return;
	button = Hud::Instance()->Add<HudEventButton>(Hud::Left, "next-goal", -5, "🏁");
	button->Object().SetActive(false);
	button->onClick.Add(this, &NextGoal::LeadThere);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] {
		Deeds::onDeed.Add(this, [this](const Deed&) { Show(); });
		AreaManager::Instance()->onAreaUnlock.Add(this, [this](int) { Show(); });
		DataManager::Level().onCurrencyChange.Add(this, [this](int) { Show(); });
		DataManager::Keys().onCurrencyChange.Add(this, [this](int) { Show(); });
		Show();
	});
}

// Of a castle that doesn't stand yet, the parts that are put in.
static float ProgressOf(const CastleBeauty& castle) {
	// The -1 takes a castle out of the choice: one at its highest level, one without a cell, or
	// one on land that is still locked.
	if (castle.IsMaxLevel() || !castle.MyCell() || !castle.MyCell()->myArea->IsAreaUnlock())
		return -1;
	if (castle.IsFirstTimeConstructed())
		return float(castle.CurrentPoint()) / float(std::max(1, castle.Star().upgradePoint));
	const int parts = std::max(1, castle.Config().noOfBuildingForCastle);
	// BuildingCount is taken off, so it stands for the parts still to come: 1 of 4 left gives 0.95
	// * 3 / 4 = 0.7125. The factor keeps a castle that isn't built yet below 1.
	return 0.95f * float(parts - castle.BuildingCount()) / float(parts);
}

NextGoal::Goal NextGoal::Find() {
	Goal best;
	// Only a higher progress replaces the best, so -1 is never chosen, and on a tie land wins over
	// a castle.
	for (Area* land : AreaManager::Instance()->GetAreas())
		if (const float progress = land->IsAreaUnlock() ? -1 : land->areaUnlocker->Progress(); progress > best.progress)
			best = {progress, land, nullptr};
	for (const auto& [id, castle] : CastleAndMineHelper::Instance()->Castles())
		if (const float progress = ProgressOf(*castle); progress > best.progress)
			best = {progress, nullptr, castle};
	return best;
}

void NextGoal::Show() {
	const Goal goal = Find();
	button->Object().SetActive(goal.progress >= 0);
	if (goal.progress < 0)
		return;
	// Points can go beyond what the star needs: 130 of 100 would be 1.3, and is shown as 100%.
	const float progress = std::min(goal.progress, 1.f);
	button->icon->SetPicture(goal.land ? "new land"
									   : ResourceManager::Instance()->GetIconRender(goal.castle->itemID, goal.castle->level));
	button->SetFill(progress);
	button->SetNote(fmt::format("{}%", int(progress * 100)));
}

void NextGoal::LeadThere() {
	const Goal goal = Find();
	if (goal.land) {
		CameraMovement::Instance()->SetCameraPosition(goal.land->Position());
		goal.land->LockAreaClick();
	} else if (goal.castle) {
		CameraMovement::Instance()->SetCameraPosition(goal.castle->Object().WorldPosition());
		goal.castle->OnItemClicked();
	}
}
