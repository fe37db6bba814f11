/*
 * Twice a second Watch calls Show, which gives one button either of two faces: a countdown when
 * NextFinished returns an end, or else the progress of the goal that Find puts first. A press runs
 * LeadThere, which asks both again instead of using what the button last showed, since the board
 * may have changed. Show writes Visit::isDone and IsWorkOver reads it in the next round, so each
 * answer depends on the one before. neededEnergy is set by a shortage and lasts until Watch sees
 * that much energy.
 */
#include "tutorial/NextGoal.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BaseAreaUnlocker.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Clock.h"
#include "framework/GameMode.h"
#include "framework/Hud.h"
#include "framework/NumberText.h"
#include "framework/Visit.h"
#include "framework/currency/CurrencyTimeBase.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudEventButton.h"
#include "framework/hud/PointingHand.h"
#include "framework/views/BaseView.h"
#include "framework/views/Localized.h"
#include "production/TimedJob.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "tutorial/TutorialHandPointer.h"

// With those of the lessons.
static constexpr int canvasOrder = 20;
// How long the hand shows something.
static constexpr float handSeconds = 9;
// With so much energy, a visit that was over goes on.
static constexpr int worthwhile = 10;
// And with less, nobody has it in mind while all builders are busy.
static constexpr int scraps = 5;
// Nobody says goodbye for less.
static constexpr TimeSpan aMoment = TimeSpan::FromSeconds(60);

static constexpr const char* farewellTerm = "That's all for now. Put your feet up!";

void NextGoal::OnStart() {
	// Without a Hud nothing is set up: button and hand stay null, and Watch, which needs the
	// button, is not started.
	if (!Hud::Instance())
		return;
	button = Hud::Instance()->Add<HudEventButton>(Hud::Left, "next-goal", -5, "🏁");
	button->Object().SetActive(false);
	button->onClick.Add(this, &NextGoal::LeadThere);
	Object().AddChild("Way", [this](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(canvasOrder);
		hand = Ui(canvas).Add<TutorialHandPointer>("GoalHand").At(Anchor::TopLeft);
	});
	// With 3 energy and 4 missing, neededEnergy becomes 7, the whole price of what was refused.
	if (CurrencyTimeBase* energy = GameMode::Current().energy)
		energy->onShortage.Add(this, [this, energy](int missing) { neededEnergy = energy->Value() + missing; });
	// Find goes through the areas and their unlockers, so watching waits until the items of all
	// areas are loaded.
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] { watching = Watch(); });
}

// Of a castle that doesn't stand yet, the parts that are put in.
static float ProgressOf(const CastleBeauty& castle) {
	// Find begins at -1 and takes only what is greater, so this keeps the castle out.
	if (castle.IsMaxLevel() || !castle.MyCell() || !castle.MyCell()->myArea->IsAreaUnlock())
		return -1;
	// The points may go beyond what the star needs; Show cuts the result off at 1.
	if (castle.IsFirstTimeConstructed())
		return float(castle.CurrentPoint()) / float(std::max(1, castle.Star().upgradePoint));
	const int parts = std::max(1, castle.Config().noOfBuildingForCastle);
	// BuildingCount is what is still missing. With 4 parts and 1 missing this is 0.95 * 3 / 4,
	// about 0.71; with none missing it stops at 0.95, so that a castle that doesn't stand yet is
	// never shown as full.
	return 0.95f * float(parts - castle.BuildingCount()) / float(parts);
}

// Only greater progress replaces the best one. So at a tie the earlier one stays, and land, which
// is looked at first, wins over a castle.
NextGoal::Goal NextGoal::Find() {
	Goal best;
	for (Area* land : AreaManager::Instance()->GetAreas())
		if (const float progress = land->IsAreaUnlock() ? -1 : land->areaUnlocker->Progress(); progress > best.progress)
			best = {progress, land, nullptr};
	if (const auto* castles = CastleAndMineHelper::Instance())
		for (const auto& [id, castle] : castles->Castles())
			if (const float progress = ProgressOf(*castle); progress > best.progress)
				best = {progress, nullptr, castle};
	return best;
}

bool NextGoal::IsWorkOver() const {
	const CurrencyTimeBase* energy = GameMode::Current().energy;
	const WorkerHelper* builders = WorkerHelper::Instance();
	// The limit rises once the visit is over, so that it doesn't flicker. With builders it ends
	// below 5 energy, and 7 that have grown back don't reopen it, but 10 do. A refused job that
	// needs 12 lifts either limit to 12.
	const int enough = std::max(neededEnergy, Visit::isDone ? worthwhile : builders ? scraps : 1);
	return energy && energy->Value() < enough && (!builders || builders->AvailableWorker() == 0);
}

// An end that isn't set means that there is still something to do; Show and LeadThere ask for
// nothing else. Otherwise it is the earliest end of all that is considered.
NextGoal::Work NextGoal::NextFinished() const {
	Work next;
	if (!IsWorkOver())
		return next;
	const WorkerHelper* builders = WorkerHelper::Instance();
	// At 3 energy and a goal of 10, seven units are counted from the last update, not from now,
	// because part of the first one has already passed. IsWorkOver has made sure that the value is
	// below the goal.
	if (const CurrencyTimeBase* energy = GameMode::Current().energy; energy && !builders)
		next.end = energy->LastUpdateTime() + TimeSpan::FromSeconds(energy->unitTimeUpdate * (std::max(neededEnergy, worthwhile) - energy->Value()));
	// With builders only what they work on counts, as the visit goes on when one of them is free.
	// Without them any running job may come before the energy.
	for (const BaseItem* item : builders ? builders->WorkerUseItem() : AreaManager::Instance()->GetAllItems())
		item->Object().ForEachComponent<TimedJob>([&](const TimedJob& job) {
			if (job.IsRunning() && (!next.end.IsSet() || job.EndTime() < next.end))
				next = {item, job.EndTime()};
		});
	// Nobody leaves for a builder who is back in a moment.
	const bool isSoon = builders && next.end - Clock::Now() < aMoment;
	// This only keeps a visit from ending. Once it is over, the countdown also runs through its
	// last minute.
	return isSoon && !Visit::isDone ? Work() : next;
}

Routine NextGoal::Watch() {
	for (;;) {
		// This comes before Show, so that energy which has just reached the goal already counts in
		// the same round.
		if (const CurrencyTimeBase* energy = GameMode::Current().energy; energy && energy->Value() >= neededEnergy)
			neededEnergy = 1;
		Show();
		co_await Seconds(0.5f);
	}
}

void NextGoal::Show() {
	const Work work = NextFinished();
	// NextFinished has to run before this, because it still reads the answer of the last round.
	const bool isDone = Visit::isDone = work.end.IsSet();
	// The exchange stands last, so the farewell is only used up when there is a wait of a minute
	// or more.
	if (isDone && work.end - Clock::Now() >= aMoment && !std::exchange(hasSaidFarewell, true))
		farewell = SayFarewell();
	if (isDone) {
		button->Object().SetActive(true);
		button->icon->SetPicture(work.item ? ResourceManager::Instance()->GetIconRender(work.item->itemID, work.item->level) : "energy");
		// Show comes by every half second; the count is set only when another end is due.
		if (button->End() != work.end)
			button->CountTo(work.end);
		return;
	}
	const Goal goal = Find();
	button->Object().SetActive(goal.progress >= 0);
	if (goal.progress < 0)
		return;
	const float progress = std::min(goal.progress, 1.f);
	button->icon->SetPicture(goal.land ? "new land"
									   : ResourceManager::Instance()->GetIconRender(goal.castle->itemID, goal.castle->level));
	// An end that is still set is left from a visit that was over and now goes on.
	if (button->End().IsSet())
		button->CountTo({});
	button->SetFill(progress);
	// The cast rounds down, so 0.999 shows 99 percent, and 100 appears only when the goal is
	// reached.
	button->SetNote(NumberText::Percent(int(progress * 100)));
}

// Once in each visit, when the player sees it.
Routine NextGoal::SayFarewell() {
	// A view or a tutorial may be open when the visit ends, so the words wait until neither is.
	co_await Until([] { return !BaseView::isViewOpen && !TutorialProgress::IsTutorialRunning(); });
	button->Call(Localized::Translate(farewellTerm));
}

void NextGoal::LeadThere() {
	// The same order as in Show: what is finished next goes before the goal.
	if (const Work work = NextFinished(); work.end.IsSet()) {
		button->Call(Localized::Translate(farewellTerm));
		// Only energy is awaited, and that has no place on the board.
		if (!work.item)
			return;
		CameraMovement::Instance()->SetCameraPosition(work.item->Object().WorldPosition());
		return AreaManager::Instance()->ShowPointerAtCell(work.item->MyCell());
	}
	const Goal goal = Find();
	if (goal.land) {
		button->Call(Localized::Translate(goal.land->areaName));
		CameraMovement::Instance()->SetCameraPosition(goal.land->Position());
		goal.land->LockAreaClick();
	} else if (goal.castle) {
		LeadTo(*goal.castle);
	}
}

static float WayTo(const CastleBeauty& castle, const BaseCell& cell) {
	return Distance(cell.Position(), castle.Object().WorldPosition());
}

// The nearest one that fits.
template <class Fits> static BaseCell* NearestPart(const CastleBeauty& castle, Fits fits) {
	BaseCell* nearest = nullptr;
	// The test for nearest has to come before the distances, which read it. Of two parts equally
	// far away the first stays.
	for (BaseCell* cell : AreaManager::Instance()->GetItemsWithItemId(castle.PutItemID(), false))
		if (fits(*cell->Item()) && (!nearest || WayTo(castle, *cell) < WayTo(castle, *nearest)))
			nearest = cell;
	return nearest;
}

// The nearest part that can go in now. If it lies on another screen, it comes closer first.
static std::optional<Gesture> FindPart(const CastleBeauty& castle) {
	const BaseCell* part = NearestPart(castle, [&castle](const BaseItem& item) { return castle.CanTake(item); });
	// None means either that no part fits or that Carry finds no way; LeadTo then goes on to
	// FindDistantPart.
	return part ? HandWay::Carry(*part, *castle.MyCell()) : std::nullopt;
}

// No room on the way, or it waits for a builder first.
static BaseCell* FindDistantPart(const CastleBeauty& castle) {
	// When all parts are put in, the level no longer matters and any part with that id will do.
	return NearestPart(castle, [&castle](const BaseItem& item) { return castle.IsAllItemPut() || item.level == castle.PutItemLevel(); });
}

// Tries three things in turn: a part that can be carried now, a part that can only be pointed at,
// and at last the castle itself with what it needs. While a tutorial runs only the last is left.
void NextGoal::LeadTo(CastleBeauty& castle) {
	if (!TutorialProgress::IsTutorialRunning()) {
		// This only asks whether there is a way; the hand looks for it anew in ShowHowToPut.
		if (FindPart(castle)) {
			showing = ShowHowToPut(castle);
			return;
		}
		if (BaseCell* part = FindDistantPart(castle)) {
			button->Call(Localized::Translate(ResourceManager::Instance()->GetItemName(castle.itemID, castle.level)));
			CameraMovement::Instance()->SetCameraPosition(part->Position());
			return AreaManager::Instance()->ShowPointerAtCell(part);
		}
	}
	CameraMovement::Instance()->SetCameraPosition(castle.Object().WorldPosition());
	castle.TellWhatItNeeds();
}

Routine NextGoal::ShowHowToPut(CastleBeauty& castle) {
	// The castle may be gone before the time is up, so the guide holds a Ref and checks it at each
	// look. It also finds nothing while the board is blocked, which hides the hand for so long.
	hand->Follow([target = Ref(&castle)] { return target && !InputManager::RaycastBlock() ? FindPart(*target) : std::nullopt; });
	PointingHand::Rest(handSeconds);
	co_await Seconds(handSeconds);
	// Without a guide the pointer looks at once and hides.
	hand->Follow({});
}
