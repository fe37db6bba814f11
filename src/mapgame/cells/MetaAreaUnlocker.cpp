/*
 * Decides when an area opens, from the player's level and, for a habitat, the discovery of its
 * animal. Both signals and the end of loading lead to OnProgress, which looks at the whole state
 * afresh, so the order of events doesn't matter. A habitat that reaches its level goes through
 * GiveKey and ShowReached, which ends in OnProgress again. Once the animal is known too, Open
 * waits for a quiet moment and calls UnlockArea. Build has to come first, as it makes the
 * landscape, clouds and signs that the rest uses.
 */
#include "mapgame/cells/MetaAreaUnlocker.h"

#include "board/cells/AreaManager.h"
#include "board/cells/CloudAnimation.h"
#include "board/cells/LockMarksView.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/hud/TopbarView.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/Saved.h"
#include "mapgame/animals/AnimalCategory.h"
#include "mapgame/cells/MetaAreaUnlockerKey.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/habitats/MetaHabitatInfoView.h"
#include "mapgame/habitats/WildlifeUnlockView.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float cameraSeconds = 0.6f, bloomSeconds = 4.4f;
static constexpr Vec3 aboveHabitat{1.2f, 1.6f, 1.2f};
// Habitats that have brought their key.
static constexpr const char* reachedHabitats = "reachedHabitats";

// The landscape is made for open areas too. Clouds exist just for areas that were locked at this
// point, and signs just for habitats among them, so code that touches them has to check the state
// first.
void MetaAreaUnlocker::Build(Area& newArea) {
	landscape = AreaDecoration::Create(newArea, needs.landscape);
	if (newArea.isUnlocked)
		return;
	clouds = CloudAnimation::Cover(newArea);
	if (!IsHabitat())
		return;
	animal = ResourceManager::Instance()->FindItem(needs.animal).value_or(ItemContainer::Place{});
	const std::string who = ResourceManager::Instance()->GetIconRender(animal.id, animal.level);
	lockedSign = AreaSign::Create<LockMarksView>(newArea.Object(), 0, needs.level, who);
	waitingSign = AreaSign::Create<LockMarksView>(newArea.Object(), 0, 0, who);
	waitingSign->Object().position = aboveHabitat;
}

void MetaAreaUnlocker::Init(Area& newArea) {
	BaseAreaUnlocker::Init(newArea);
	if (area->IsAreaUnlock())
		return;
	// Listens as the area, with which all of this goes.
	MetaDataManager::MetaPlayerLevel().onCurrencyChange.Add(area, [this](int) { OnProgress(); });
	// Other discoveries are passed over; the exact level of the chain counts, not a lower one.
	GameMode::Current().record->discovery.onAddToDiscovery.Add(area, [this](int itemId, int level, Vec3) {
		if (itemId == animal.id && level == animal.level)
			OnProgress();
	});
	// Catches up with a level or an animal reached before the map was loaded, for which neither
	// signal comes any more.
	AreaManager::Instance()->onAllAreaItemLoad.Add(area, [this] { OnProgress(); });
}

bool MetaAreaUnlocker::IsSufficientLevel() const {
	// The stored level counts from zero: a value of 4 is level 5 to the player and is enough for
	// needs.level 5.
	return MetaDataManager::MetaPlayerLevel().Value() + 1 >= needs.level;
}

bool MetaAreaUnlocker::IsItemDiscover() const {
	// An area without an animal counts as discovered, so that its level alone decides.
	return !IsHabitat() || GameMode::Current().record->discovery.IsItemDiscovered(animal.id, animal.level);
}

bool MetaAreaUnlocker::IsAreaUnlockButNotOpen() const {
	return !area->IsAreaUnlock() && IsSufficientLevel();
}

// A habitat's animal is as much of the way as its level.
float MetaAreaUnlocker::Progress() const {
	const XP& experience = MetaDataManager::MetaXP();
	const float begun = float(experience.Value()) / float(std::max(1, experience.TergetXp()));
	// With level 10 needed, a stored 3 and half of the experience for the next level, this is (4 +
	// 0.5) / 10 = 0.45. A habitat whose animal isn't begun shows half of that.
	const float reached = std::min(1.f, (float(MetaDataManager::MetaPlayerLevel().Value() + 1) + begun) / float(needs.level));
	return IsHabitat() ? (reached + PartFound(animal.id, animal.level)) / 2 : reached;
}

// ---- What is seen ----

void MetaAreaUnlocker::OnAreaLoad() {
	if (area->IsAreaUnlock()) {
		landscape->Object().SetActive(true);
		return LoadArea();
	}
	// Just habitats have a state between locked and open. A plain area whose level is reached
	// stays under its clouds here until OnProgress opens it.
	if (IsHabitat() && IsSufficientLevel())
		return ShowWaiting();
	clouds->Object().SetActive(true);
	ShowNext();
	if (IsHabitat())
		lockedSign->Show(false, IsItemDiscover());
}

// The clouds that the next level lifts shine.
void MetaAreaUnlocker::ShowNext() {
	// One more than the comparison in IsSufficientLevel: a stored 3 is level 4 to the player, so
	// areas that need 5 shine.
	clouds->SetShining(MetaDataManager::MetaPlayerLevel().Value() + 2 == needs.level);
}

void MetaAreaUnlocker::ShowWaiting() {
	// Tells UnlockArea later that the clouds are gone already and need no second fading.
	area->isSeen = true;
	LoadArea();
	for (BaseCell* cell : area->Cells())
		cell->SetCellGraphics();
	landscape->SetGray(true);
	landscape->Object().SetActive(true);
	MetaLandmarkItemHelper::Instance()->Place(*area);
	lockedSign->Hide();
	waitingSign->Show(true, IsItemDiscover());
}

// ---- Progress ----

void MetaAreaUnlocker::OnProgress() {
	// The listeners stay after the opening, so later levels still arrive here.
	if (area->IsAreaUnlock())
		return;
	if (!IsSufficientLevel())
		return ShowNext();
	// The key goes first. GiveKey returns one a single time for each habitat, so the call at the
	// end of ShowReached finds none and can go on to Open. The flag isOpening keeps further
	// signals from starting a second Open while the first one waits.
	MetaAreaUnlockerKey* key = IsHabitat() ? GiveKey() : nullptr;
	if (key)
		ShowReached(*area, *this, key);
	else if (IsItemDiscover() && !std::exchange(isOpening, true))
		Open(*area, *this);
}

MetaAreaUnlockerKey* MetaAreaUnlocker::GiveKey() const {
	Saved<std::vector<int>> reached(reachedHabitats);
	if (std::ranges::count(*reached, area->AreaId()))
		return nullptr;
	// Noted before the key is made, and kept in the save, so that loading the map again brings no
	// second key.
	reached.Change([this](std::vector<int>& areas) { areas.push_back(area->AreaId()); });
	return MetaAreaUnlockerKeyHelper::Instance()->GetEmptyKeyObject(area->Position() - Vec3{1, 0, 1});
}

// Busy while a view is open, a finger or button is down, or the top bar celebrates; the camera
// shouldn't be pulled away during these.
static bool IsBusy() {
	const InputManager* input = InputManager::Instance();
	return !BaseView::IsQuiet() || (input && input->IsMouseDown()) ||
		   (TopbarView::Instance() && TopbarView::Instance()->IsCelebrating());
}

Routine MetaAreaUnlocker::ShowReached(Area& area, MetaAreaUnlocker& self, MetaAreaUnlockerKey* newKey) {
	// Held as a Ref because the key could be gone after the waits; it is tested before it is
	// shown.
	const Ref<MetaAreaUnlockerKey> key = newKey;
	do
		co_await NextFrame();
	while (IsBusy());
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(area.Position());
	co_await Seconds(cameraSeconds);
	// Unless its animal came meanwhile.
	if (!area.IsAreaUnlock()) {
		self.clouds->StartCloudFadeOutAnimation();
		self.ShowWaiting();
		co_await Seconds(cameraSeconds);
	}
	if (key)
		key->Object().SetActive(true);
	// The animal may have been there before the level.
	self.OnProgress();
}

Routine MetaAreaUnlocker::Open(Area&, MetaAreaUnlocker& self) {
	// The merge that made the animal ends first.
	do
		co_await NextFrame();
	while (IsBusy());
	// The conditions are checked again inside, since frames have passed since OnProgress.
	self.UnlockArea(false);
	if (!self.IsHabitat())
		co_return;
	co_await Seconds(bloomSeconds);
	if (WildlifeUnlockView* view = GameplayUIManager::GetView<WildlifeUnlockView>())
		view->Show(self.animal.id, self.animal.level, self.needs.reward);
}

// All that is saved of it happens here, at once.
void MetaAreaUnlocker::UnlockArea(bool) {
	// Also keeps a repeated call from giving the reward twice.
	if (area->IsAreaUnlock() || !IsSufficientLevel() || !IsItemDiscover())
		return;
	if (!area->isSeen)
		clouds->StartCloudFadeOutAnimation();
	if (IsHabitat())
		waitingSign->Hide();
	OpenArea();
	landscape->Object().SetActive(true);
	landscape->Bloom(area->Position());
	if (IsHabitat())
		GiveHome();
	// Given here and not when the view appears seconds later, so that leaving the game during the
	// bloom doesn't lose it.
	needs.reward.GiveReward();
	if (IsHabitat())
		AnalyticsEventManager::LogEvent("ZivedeRuzizad_HabitatUnlocked",
										{{"Tutorial", fmt::format("Tutorial_{}_{}_{}", EnumName(AnimalCategoryHelper::GetCatagaryById(animal.id)),
																  ResourceManager::Instance()->GetReportName(animal.id, animal.level),
																  MetaDataManager::MetaPlayerLevel().Value())}});
}

void MetaAreaUnlocker::GiveHome() const {
	AreaManager& board = *AreaManager::Instance();
	// The cell named in the settings comes first, then any empty one. Without room the animal
	// stays where it is, and the area is open all the same.
	BaseCell* home = board.FindCell(area->AreaId(), needs.animalCell);
	if (!home || !home->IsEmpty())
		home = area->FindEmptyCell();
	if (!home)
		return;
	const std::vector<BaseCell*> all = board.FindItemCell(animal.id, animal.level);
	// An animal in a blocked cell can't move out. If there is no other, because it was sold or
	// merged on, a new one is made.
	const auto found = std::ranges::find_if(all, [](const BaseCell* cell) { return !cell->IsBlock(); });
	if (found == all.end()) {
		home->AddItem(animal.id, animal.level);
		return;
	}
	BaseItem* item = (*found)->Item();
	// Read before the item changes cells, as the flight starts from its old place.
	const Vec3 from = (*found)->Position();
	(*found)->SetItem(nullptr);
	home->SetItem(item);
	item->Object().SetParent(home->Object().Parent(), true);
	item->PlayRewardAnimation(from, cameraSeconds);
}

void MetaAreaUnlocker::LockAreaClick() {
	if (MetaStorageManager::Instance()->IsStorageViewActive())
		return;
	// Below the level the clouds blink and a toast names the level. Above it just a habitat
	// outside the tutorial answers, with its information view.
	if (!IsSufficientLevel()) {
		clouds->PlayBlinkAnimation();
		return Toast(ToastMessageConstant::UnlockAtLevel, std::to_string(needs.level));
	}
	if (IsHabitat() && !GameMode::Current().InTutorial())
		if (MetaHabitatInfoView* view = GameplayUIManager::GetView<MetaHabitatInfoView>())
			view->Show(animal.id, animal.level, *area);
}
