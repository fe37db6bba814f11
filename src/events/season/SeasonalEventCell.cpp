/*
 * Lets clovers lift the mist from the cells and brings it back for a new season. A clover's points
 * go from HealAll to Heal, which books and saves them at once; OnHealed then opens a cell that
 * needs no more, lays down its gift and points to the next one. What a cell still misses is
 * healCount in its config, while its settings hold the full number.
 */
#include "events/season/SeasonalEventCell.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "events/core/EventReward.h"
#include "events/season/SeasonalEventInfoPopUp.h"
#include "events/season/TileHealPopup.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Season.h"
#include "framework/data/Saved.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/ToastMessageView.h"

// ---- All of them ----

bool SeasonalEventCell::HealAll(int points, Vec3 from) {
	const int before = points;
	// Each cell takes what it needs and passes on the rest: of two cells that miss 5 each, 7
	// points open the first and leave the second missing 3.
	for (SeasonalEventCell* cell : AreaManager::Instance()->CellsOfKind<SeasonalEventCell>())
		if (points > 0)
			points = cell->Heal(points, from);
	return points < before;
}

SeasonalEventCell* SeasonalEventCell::Next() {
	const auto cells = AreaManager::Instance()->CellsOfKind<SeasonalEventCell>();
	const auto next = std::ranges::find_if(cells, [](const SeasonalEventCell* cell) {
		return cell->myArea->AreaId() == areaId && cell->Missing() > 0;
	});
	return next == cells.end() ? nullptr : *next;
}

void SeasonalEventCell::ShowNextBar() {
	// One that needs a single clover says enough by itself.
	if (SeasonalEventCell* next = Next(); next && next->Target() != 1)
		next->ShowHealBar();
}

// The ids of the season and of the one before, and what each land still needed when that one went.
struct SeasonalLands {
	int season = 0, before = 0;
	OrderedMap<std::string, int> missing;
};
JSON_FIELDS(SeasonalLands, season, before, missing)

void SeasonalEventCell::GiveTo(int season, bool isNew) {
	Saved<SeasonalLands> lands("seasonalLands");
	if (lands->season == season)
		return;
	// It wasn't always known whose they are.
	const bool staysAsItIs = lands->season == 0 && !isNew;
	// If season 7 gave way to 8 and now returns, before is 7 and missing still holds what the
	// cells needed when it went, so those numbers are put back.
	const bool comesAgain = lands->before == season || (lands->before == 0 && !isNew);
	SeasonalLands now{season, lands->season, {}};
	for (SeasonalEventCell* cell : AreaManager::Instance()->CellsOfKind<SeasonalEventCell>()) {
		const std::string place = fmt::format("{}-{}", cell->myArea->AreaId(), cell->CellId());
		// Noted before healCount is overwritten below, and also for cells that keep their state.
		now.missing[place] = cell->Missing();
		if (staysAsItIs || !cell->config || !cell->IsEmpty())
			continue;
		const int* missing = comesAgain ? lands->missing.Get(place) : nullptr;
		cell->config->healCount = missing ? *missing : cell->Target();
		// Calls the base directly: the cell's own SaveData skips one that misses its full number,
		// so the old, healed state would stay saved.
		cell->BaseCell::SaveData();
		cell->SetBlockCell();
	}
	lands.Set(std::move(now));
	ShowNextBar();
}

// ---- What is saved ----

void SeasonalEventCell::Prepare(CellConfig& saved, bool isNew) const {
	// The designers may have made it cheaper since.
	if (isNew)
		saved.healCount = settings.healCount;
	else if (saved.healCount > settings.healCount)
		saved.healCount = 0;
}

void SeasonalEventCell::SaveData() {
	// A cell that no clover has touched isn't written; Prepare gives a new one its number from the
	// settings.
	const bool isUntouched = Missing() > 0 && Missing() == Target();
	if (!isUntouched)
		BaseCell::SaveData();
}

// ---- Healing ----

int SeasonalEventCell::Heal(int points, Vec3 from) {
	if (TmpLock() || Missing() <= 0)
		return points;
	const int spent = std::min(points, Missing());
	config->healCount -= spent;
	// The gift is the player's from now on, whatever happens before the clover arrives.
	if (const auto gift = RewardConfigWithSize::Parse(settings.gift); gift && config->healCount == 0) {
		const RewardConfig reward = EventReward::Resolved(gift->rewardConfig);
		config->itemData = {{"ItemID", reward.itemID}, {"Level", reward.level}};
	}
	// Written before the effect starts, so a game closed halfway keeps both the spent points and
	// the gift.
	GameMode::Current().record->SaveCellData(myArea->AreaId(), cellId, config, Section());
	if (VFXManager* effects = VFXManager::Instance())
		effects->SeasonalEventCloverAnimation(from, Position(), WhileAlive(this, [this] { OnHealed(); }));
	else
		OnHealed();
	if (CameraMovement* camera = CameraMovement::Instance(); camera && config->healCount == 0) {
		camera->SetCameraPosition(Position());
		camera->SetMinZoom();
	}
	if (spent == points)
		AreaManager::Instance()->SetLastHealCell(this);
	return points - spent;
}

void SeasonalEventCell::OnHealed() {
	ShowHealBar();
	Deeds::onDeed({Deed::LandHealed, -1, 0, 1, this});
	// With two clovers on their way, the first to arrive may already find nothing missing and open
	// the cell; the gift lying there keeps the second from laying another.
	if (Missing() == 0 && IsEmpty()) {
		const Json gift = config->itemData;
		UnlockCell();
		if (!gift.is_null())
			AddItem(Member<int>(gift, "ItemID"), Member<int>(gift, "Level"));
		if (tileHealPopup)
			tileHealPopup->Hide();
	}
	ShowNextBar();
	// Once the player has seen what happened.
	if (!IsBlock() && settings.canShowAreaHealPopUp)
		After(Object(), 2, [] { SeasonalEventAreaInfoPopup::ShowArea(); });
}

void SeasonalEventCell::ShowHealBar() {
	if (Missing() <= 0)
		return;
	if (!tileHealPopup)
		tileHealPopup = BaseItemPopup::Create<TileHealPopup>(Object(), 0.5f);
	tileHealPopup->Show(Done(), Target());
	// A hide still planned by ExplainClovers would close the bar that was just asked for.
	barLeaves.Kill();
}

void SeasonalEventCell::OnCellClick() {
	BaseCell::OnCellClick();
	if (IsBlock() && myArea->IsAreaUnlock())
		AfterTap([this] { Season::isActive ? ExplainClovers() : ToastMessageView::Tell("You'll get this at a higher level"); });
}

void SeasonalEventCell::ExplainClovers() {
	if (Done() > 0)
		return SeasonalEventAreaInfoPopup::ShowArea();
	ToastMessageView::Tell("Clovers lift this mist");
	ShowHealBar();
	// The next cell keeps its bar, elsewhere it goes after 3 seconds. This is planned after
	// ShowHealBar, which kills an older plan.
	if (this != Next())
		barLeaves = After(Object(), 3, [this] { tileHealPopup->Hide(); });
}
