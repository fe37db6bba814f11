/*
 * Connects a landmark object on the map with MetaLandmarkItemHelper: a tap leads through the
 * Change popup to Exchange, and the helper calls back with Stand, Ask and Leave. The object
 * doesn't outlive a swap: it leaves, and another is created in its place.
 */
#include "mapgame/landmarks/MetaLandmarkItem.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseVFX.h"
#include "board/items/ConformationPopup.h"
#include "framework/GameMode.h"
#include "framework/views/Localized.h"
#include "mapgame/landmarks/ChangeLandmarkConfirmationPopUp.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"

static constexpr int size = 2;

void MetaLandmarkItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseBuilding::SetUp(chain, itemLevel);
	isFinalItem = irremovable = true;
	CoverSquare(size);
	top = chain.GetItemConfig(itemLevel)->height * 0.8f;
}

void MetaLandmarkItem::OnItemClicked() {
	BaseBuilding::OnItemClicked();
	MetaLandmarkItemHelper& landmarks = *MetaLandmarkItemHelper::Instance();
	if (GameMode::Current().InTutorial() || landmarks.IsExchanging(*this))
		return;
	if (!changePopup) {
		changePopup = BaseItemPopup::Create<ConformationPopup>(Object(), top);
		changePopup->onConfirm.Add(this, [this, &landmarks] {
			changePopup->Hide();
			landmarks.Exchange(*this);
		});
	}
	changePopup->IsActive() ? changePopup->Hide() : changePopup->Show(Localized::Translate("Change"));
}

// In colour when all its squares are free.
void MetaLandmarkItem::SetGray(bool) {
	// The argument is ignored: the cells decide.
	BaseBuilding::SetGray(IsCellsBlock());
}

void MetaLandmarkItem::Stand(const std::vector<BaseCell*>& place) {
	const BaseCell& own = *place.front();
	Object().position = own.Object().position;
	SetMyCell(place.front());
	Object().SetActive(true);
	InitItem(place.front(), {});
	CoverCells(place);
	// Comes last, when the squares are taken over, since it asks about their state.
	SetGray(false);
}

void MetaLandmarkItem::Leave() {
	// The helper looks for room on the same place right after a landmark leaves, so the squares
	// are emptied here at once.
	for (BaseCell* cell : Cells())
		cell->SetItem(nullptr, true);
	Object().Destroy();
}

void MetaLandmarkItem::Ask() {
	question = BaseItemPopup::Create<ChangeLandmarkConfirmationPopUp>(Object(), top * 1.15f);
	question->Show();
}
