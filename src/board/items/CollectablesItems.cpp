/*
 * Decides what a tap on something collectable does: ingredients go to the inventory at once, while
 * currencies lead to a merge hint, a question or direct payment. CollectItem is the one place that
 * pays currencies, reached from the tap and from the button of the popup. Both ways of collecting
 * book the amount before they take the item off its cell; the flying pictures are only for show.
 */
#include "board/items/CollectablesItems.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/ConformationPopup.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// From this level on, as it is stored, the game asks before it collects.
static constexpr int questionLevel = 3;

void CollectablesItems::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	size = chain.GetItemConfig(itemLevel)->size;
	isIngredient = chain.isIngredient;
}

bool CollectablesItems::MustBeMerged() const {
	// Keys are worth something from the lowest level on; coins and gems only from the second.
	return level == 0 && (itemID == ItemIDConstant::Coin || itemID == ItemIDConstant::Gems);
}

void CollectablesItems::ShowMergeHint() const {
	ToastMessageView::Tell(itemID == ItemIDConstant::Coin ? "Merge this item to collect <sprite=4>"
														  : "Merge this item to collect <sprite=13>");
}

void CollectablesItems::OnItemPut(BaseCell* putCell) {
	BaseItem::OnItemPut(putCell);
	// Dropping an ingredient on another cell that holds the same kind brings up the hint that a
	// tap collects it.
	if (isIngredient && putCell && !IsMyCell(putCell) && putCell->HasItem() && putCell->Item()->itemID == itemID)
		GlobalUIManager::Instance()->GetView<ToastMessageView>()->Show(ToastMessageConstant::TapToCollect, ResourceManager::Instance()->GetItemRender(itemID, level), 1);
}

void CollectablesItems::OnItemClicked() {
	BaseItem::OnItemClicked();
	if (isIngredient)
		return CollectIngredient();
	if (MustBeMerged())
		return ShowMergeHint();
	const bool asksFirst = PlayerPrefbsHelper::GetInt("CurrencyCollect", 1) == 1;
	const bool isTopLevel = level == ResourceManager::Instance()->GetItemMaxLevel(itemID);
	// No question below stored level 3, when the setting is off, or at the top level, where no
	// further merge could raise the worth.
	if (DataManager::Level().Value() < questionLevel || !asksFirst || isTopLevel)
		return CollectItem();

	// Made at the first question and kept, so that onConfirm is connected just once; connecting at
	// each tap would call CollectItem several times for one press.
	if (!conformationPopup) {
		conformationPopup = BaseItemPopup::Create<ConformationPopup>(Object());
		conformationPopup->onConfirm.Add(this, &CollectablesItems::CollectItem);
	}
	static constexpr const char* icons[] = {Constant::CoinIcon, Constant::GemsIcon, Constant::KeyIcon};
	// The ID serves as the index, so coins, gems and keys must have the IDs 0, 1 and 2 in this
	// order, and no other currency may get here.
	conformationPopup->Show(fmt::format("{} {}", icons[itemID], size));
}

void CollectablesItems::CollectItem() {
	// A second tap while it goes.
	if (MyCell()->Item() != this)
		return;
	// Asked again because CollectItem is public and can be called without passing through
	// OnItemClicked.
	if (MustBeMerged())
		return ShowMergeHint();
	VFXView* effects = VFXView::Instance();
	CurrencyAnimation* flight = nullptr;
	if (itemID == ItemIDConstant::Key) {
		DataManager::Keys().Add(size);
		SoundManager::PlaySfx(SFXType::Key);
		flight = effects ? &effects->KeysAnimation() : nullptr;
	} else if (itemID == ItemIDConstant::Gems) {
		DataManager::Gems().Add(size);
		SoundManager::PlaySfx(SFXType::Gem);
		flight = effects ? &effects->GemsAnimation() : nullptr;
		AnalyticsEventManager::LogGemsHere(true, size, "collect", "mapItem");
	} else {
		DataManager::Coin().Add(size);
		SoundManager::PlaySfx(SFXType::Coin);
		flight = effects ? &effects->CoinAnimation() : nullptr;
	}
	// The amount is already booked, so without a VFXView only the animation is missing.
	if (flight)
		flight->StartAnimation(Object().WorldPosition(), size);
	MyCell()->RemoveItem();
}

void CollectablesItems::CollectIngredient() {
	if (VFXView* effects = VFXView::Instance())
		effects->To("collectableItem").StartAnimation(Object().WorldPosition(), 1,
														   ResourceManager::Instance()->GetItemRender(itemID, level));
	GameMode::Current().record->AddInventory(itemID, size);
	// Filled in while the item still lies on its cell, but sent after the removal, so that
	// listeners hear of it when the item has been taken off.
	const Deed deed{Deed::IngredientCollected, itemID, level, size, MyCell()};
	MyCell()->RemoveItem();
	Deeds::onDeed(deed);
}
