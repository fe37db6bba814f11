/*
 * Reads the places from the config, puts landmarks into those areas that are unlocked or seen, and
 * runs one exchange at a time. Exchange notes the area, what stood there (mainItem) and what
 * stands there now (shown). Try swaps the object on the map and leaves the store and the saved
 * choice alone; Settle ends the exchange and writes both if the new one is kept. Since a swap
 * replaces the object, it is looked up by area through Find and no pointer to it is stored.
 */
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"

#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/effects/VFXManager.h"
#include "mapgame/landmarks/MetaLandmarkExchangeView.h"
#include "mapgame/landmarks/MetaLandmarkItem.h"
#include "mapgame/landmarks/MetaLandmarkStorageManager.h"

// The landmark stands above the view.
static constexpr Vec3 belowLandmark{-1.6f, 0, -1.6f};

void MetaLandmarkItemHelper::OnCreate() {
	Manager::OnCreate();
	ContentFile file("mapgame/landmarks.json");
	const auto config = file.Read<LandmarkConfig>();
	// A name that isn't found is reported through Expect and gives itemId -1.
	const auto find = [&file](const std::string& name, const std::string& place) {
		const auto found = ResourceManager::Instance()->FindItem(name);
		file.Expect(found.has_value(), place, "name and level of a chain, not " + name);
		return found ? ItemIdAndLevelConfig{found->id, found->level} : ItemIdAndLevelConfig();
	};
	for (const auto& [kind, chains] : config.kinds)
		for (const std::string& chain : chains)
			landmarkMapping[kind].push_back(find(chain + " 0", "kinds").itemId);
	for (const LandmarkPlace& place : config.places)
		spots.push_back({place.area, place.cell, find(place.landmark, "places.landmark"),
						 place.gift.empty() ? ItemIdAndLevelConfig() : find(place.gift, "places.gift")});
}

void MetaLandmarkItemHelper::OnStart() {
	AreaManager& board = *AreaManager::Instance();
	board.onCellsLoaded.Add(this, [this, &board] {
		for (Area* area : board.GetAreas())
			if (area->IsAreaUnlock() || area->isSeen)
				Place(*area);
	});
	board.onAreaUnlock.Add(this, [this, &board](int areaId) { Place(*board.GetArea(areaId)); });
}

// ---- On the map ----

const MetaLandmarkItemHelper::Spot* MetaLandmarkItemHelper::SpotOf(int areaId) const {
	const auto found = std::ranges::find(spots, areaId, &Spot::areaId);
	return found == spots.end() ? nullptr : &*found;
}

LandmarkStorageContainerType MetaLandmarkItemHelper::GetLandmarkTypeById(int itemId) const {
	for (const auto& [kind, ids] : landmarkMapping)
		if (std::ranges::count(ids, itemId))
			return kind;
	return LandmarkStorageContainerType::Standard;
}

// A saved choice counts when its area is unlocked and the item still exists; otherwise the first
// landmark from the config is used. Call it for an area that has a spot.
ItemIdAndLevelConfig MetaLandmarkItemHelper::GetLandmarkFromAreaId(int areaId) const {
	const ItemIdAndLevelConfig* chosen = data->landmarkData.Get(areaId);
	const bool isThere = chosen && AreaManager::Instance()->IsUNlockArea(areaId) && ResourceManager::Instance()->HasItem(chosen->itemId, chosen->level);
	return isThere ? *chosen : SpotOf(areaId)->first;
}

MetaLandmarkItem* MetaLandmarkItemHelper::Find(int areaId) const {
	const Spot* spot = SpotOf(areaId);
	const BaseCell* cell = spot ? AreaManager::Instance()->FindCell(areaId, spot->cellId) : nullptr;
	return cell ? dynamic_cast<MetaLandmarkItem*>(cell->Item()) : nullptr;
}

// Can run twice for one area, when it is merely seen and again when it is unlocked. The gift waits
// for the unlocking, and Give hands it out once; a landmark that already stands there is left as
// it is.
void MetaLandmarkItemHelper::Place(Area& area) {
	const Spot* spot = SpotOf(area.AreaId());
	if (!spot)
		return;
	if (area.IsAreaUnlock() && spot->gift.itemId >= 0)
		MetaLandmarkStorageManager::Instance()->Give(area.AreaId(), spot->gift.itemId, spot->gift.level);
	if (!Find(area.AreaId()))
		Create(area.AreaId(), GetLandmarkFromAreaId(area.AreaId()));
}

// Needs an area that has a spot. Gives null when the cell isn't found, the item is no landmark or
// there is no room; in the last case the new object is destroyed again.
MetaLandmarkItem* MetaLandmarkItemHelper::Create(int areaId, const ItemIdAndLevelConfig& which) {
	BaseCell* own = AreaManager::Instance()->FindCell(areaId, SpotOf(areaId)->cellId);
	auto* landmark = own ? dynamic_cast<MetaLandmarkItem*>(BaseItem::Create(which.itemId, which.level, *own->Object().Parent())) : nullptr;
	if (!landmark)
		return nullptr;
	const std::vector<BaseCell*> place = landmark->FindPlace(*own, true);
	if (place.empty()) {
		LogError("Area {} has no room for its landmark", areaId);
		landmark->Object().Destroy();
		return nullptr;
	}
	landmark->Stand(place);
	return landmark;
}

// ---- The exchange ----

bool MetaLandmarkItemHelper::IsExchanging(const MetaLandmarkItem& landmark) const {
	return exchangedArea >= 0 && Find(exchangedArea) == &landmark;
}

// What was tried elsewhere is noted first, because shown is about to be overwritten. Say B is on
// trial in area 1 and the landmark of area 2 is to be changed: Settle brings back the old one in
// area 1, area 2 starts with its own landmark as mainItem, and Try puts B there. The store still
// has B, as trying takes nothing out.
void MetaLandmarkItemHelper::Exchange(MetaLandmarkItem& landmark) {
	const std::optional<ItemIdAndLevelConfig> tried = exchangedArea >= 0 && shown != mainItem ? std::optional(shown) : std::nullopt;
	Settle(false);
	exchangedArea = landmark.MyCell()->myArea->AreaId();
	mainItem = shown = {landmark.itemID, landmark.level};
	if (CameraMovement* camera = CameraMovement::Instance()) {
		camera->SetCameraPosition(landmark.MyCell()->Position() + belowLandmark);
		camera->SetMinZoom();
	}
	if (auto* view = GameplayUIManager::GetView<MetaLandmarkExchangeView>())
		view->IsActive() ? view->Refresh() : view->Show();
	if (tried)
		Try(*tried);
}

void MetaLandmarkItemHelper::Try(const ItemIdAndLevelConfig& which) {
	MetaLandmarkItem* old = Find(exchangedArea);
	// The main one is exempt from the count: it stood on the map and needn't be in the store, yet
	// the player may go back to it.
	if (!old || which == shown || (which != mainItem && MetaLandmarkStorageManager::Instance()->GetItemCount(which.itemId, which.level) <= 0))
		return;
	old->Leave();
	shown = which;
	MetaLandmarkItem* landmark = Create(exchangedArea, which);
	if (!landmark)
		return;
	landmark->PlayInitAnimation();
	SoundManager::PlaySfx(SFXType::ObjectSnap);
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlaySpwanParticle(landmark->Cells());
	if (shown != mainItem)
		landmark->Ask();
}

// Settles before it hides: the view settles with false as it closes, which would undo an OK if it
// came first.
void MetaLandmarkItemHelper::End(bool isKept) {
	Settle(isKept);
	if (auto* view = GameplayUIManager::GetView<MetaLandmarkExchangeView>())
		view->Hide();
}

// The area is cleared at once, so a second call returns early. Keeping B in place of A takes one B
// from the store, adds one A and saves B for the area. The object on the map is replaced even when
// its landmark is kept.
void MetaLandmarkItemHelper::Settle(bool isKept) {
	const int areaId = std::exchange(exchangedArea, -1);
	if (areaId < 0 || shown == mainItem)
		return;
	MetaLandmarkItem* landmark = Find(areaId);
	if (landmark)
		landmark->Leave();
	if (isKept) {
		MetaLandmarkStorageManager& store = *MetaLandmarkStorageManager::Instance();
		store.RemoveItem(shown.itemId, shown.level);
		store.AddItem(mainItem.itemId, mainItem.level);
		data.Change([&](MetaLandmarkDataConfig& choice) { choice.landmarkData[areaId] = shown; });
		SoundManager::PlaySfx(SFXType::Reward);
	}
	if (MetaLandmarkItem* stays = Create(areaId, isKept ? shown : mainItem))
		stays->PlayInitAnimation();
}
