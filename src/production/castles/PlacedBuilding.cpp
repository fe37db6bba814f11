/*
 * Finds room for a building and keeps its record. SetUp reads the wanted square and the size
 * first; Init then takes the saved place or else that square, covers the cells and hands the
 * record to Load. GetSaveData asks for the cell it stands on, so it needs an Init that succeeded.
 */
#include "production/castles/PlacedBuilding.h"

#include "board/cells/AreaManager.h"
#include "board/items/BaseVFX.h"
#include "board/items/ItemContainer.h"
#include "engine/core/Log.h"
#include "framework/effects/VFXManager.h"

void PlacedBuilding::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseBuilding::SetUp(chain, itemLevel);
	isFinalItem = irremovable = true;
	const ItemConfig& config = *chain.GetItemConfig(itemLevel);
	at = Member<std::array<int, 2>>(config.settings, "at");
	CoverSquare(Member(config.settings, "size", 2));
}

bool PlacedBuilding::Init() {
	const Json record = Record();
	const AreaManager& board = *AreaManager::Instance();
	// Rows run along negative z: [22, 16] starts at x 22, z -16.
	const Vec3 start{float(at[0]), 0, -float(at[1])};
	std::vector<BaseCell*> place;
	// Older mines have another key.
	for (const Vec3 where : {Member(record, PositionKey(), Member(record, "Position", start)), start})
		if (const BaseCell* cell = board.CellAt(where); cell && place.empty())
			place = FindPlace(*cell, true);
	if (place.empty()) {
		LogError("There is no place for building {} {}", itemID, level);
		return false;
	}
	Object().position = place.front()->Position();
	SetMyCell(place.front());
	Object().SetActive(true);
	InitItem(place.front(), record);
	Object().SetParent(place.front()->Object().Parent(), true);
	CoverCells(place);
	Load(record);
	SetGray(false);
	return true;
}

Json PlacedBuilding::GetSaveData() const {
	return {{PositionKey(), ToJson(MyCell()->Position())}};
}

void PlacedBuilding::SaveData() {
	SaveRecord(GetSaveData());
}

void PlacedBuilding::SetGray(bool) {
	// The argument is ignored: the covered squares decide, so one freed square doesn't bring the
	// colour back while others still block.
	BaseBuilding::SetGray(IsCellsBlock());
	UpdateLook();
	if (!IsCellsBlock())
		AddToDiscovery();
}

void PlacedBuilding::Cheer() {
	vfx->PlayOnclickAnimation();
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlaySpwanParticle(Cells());
}
