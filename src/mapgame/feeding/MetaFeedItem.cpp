/*
 * Lets an item of the map ask for water and drink it. MetaFeedManager calls OnFeedItemAvalible()
 * regularly, which shows or hides the bubble; a tap while it shows leads to Drink(), which takes
 * the water, starts the rest period and plays the effects. Without the bubble, a tap offers to
 * send the item to storage instead.
 */
#include "mapgame/feeding/MetaFeedItem.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/ItemContainer.h"
#include "board/items/PendingRewardView.h"
#include "engine/core/Clock.h"
#include "engine/draw/PartAnimator.h"
#include "framework/SoundManager.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "mapgame/feeding/MetaFeedManager.h"
#include "mapgame/storage/MetaSendToStorageItemView.h"
#include "mapgame/storage/MetaStorageManager.h"

static constexpr int points = 2;
// Until the water is there, and until the hearts fly.
static constexpr float drinkWait = 0.7f, heartWait = 1.5f;

void MetaFeedItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	top = chain.GetItemConfig(itemLevel)->height * 0.8f;
}

bool MetaFeedItem::CanBeFed() const {
	// Level 0 never drinks, nor does an item without a cell or on a blocked one.
	return level > 0 && MyCell() && !MyCell()->IsBlock() && Clock::RunningTime() >= thirstyAt;
}

void MetaFeedItem::OnFeedItemAvalible(bool isAvalible) {
	// The manager repeats its call at each look, so an unchanged state must not show the bubble
	// again.
	if (isAvalible == isFeedAvalible)
		return;
	isFeedAvalible = isAvalible;
	// The bubble exists by now: the flag starts as false, so it can only turn false after a call
	// that created the bubble.
	if (!isAvalible)
		return feedBubble->Hide();
	if (!feedBubble)
		feedBubble = BaseItemPopup::Create<PendingRewardView>(Object(), top);
	feedBubble->Show(MetaFeedManager::Instance()->GetFeedItemSprite());
}

void MetaFeedItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	if (isGray)
		OnFeedItemAvalible(false);
}

void MetaFeedItem::OnItemClicked() {
	BaseItem::OnItemClicked();
	// Nobody sees them drink behind the open barn.
	if (MetaStorageManager::Instance()->IsStorageViewActive())
		return ToastMessageView::Tell("Drag it into the barn!");
	if (isFeedAvalible)
		return Drink();
	if (!MetaStorageManager::IsEnableStorage())
		return;
	if (!sendView)
		sendView = BaseItemPopup::Create<MetaSendToStorageItemView>(Object(), top);
	// A second tap closes the question again.
	sendView->IsActive() ? sendView->Hide() : sendView->ConformationPopup::Show(Localized::Translate("To the barn"));
}

void MetaFeedItem::Drink() {
	MetaFeedManager& feeding = *MetaFeedManager::Instance();
	// The water may have gone to another item since the last look. The manager has told the player
	// by then, and only the bubble is left to remove.
	if (!feeding.FeedItem(points))
		return OnFeedItemAvalible(false);
	Deeds::onDeed({Deed::AnimalFed, itemID, level, 1, MyCell()});
	// With thirstSeconds at 8, a drink at running time 100 keeps CanBeFed() false until 108.
	thirstyAt = Clock::RunningTime() + feeding.config.thirstSeconds;
	OnFeedItemAvalible(false);
	feeding.ShowDrink(*this);
	// Both waits start now, so the hearts come 0.8 seconds after the eating, not 1.5.
	After(Object(), drinkWait, [this] {
		if (auto* figure = Object().GetComponentInChildren<PartAnimator>())
			figure->Play("eat");
		SoundManager::PlaySfx(SFXType::FoodCollect);
	});
	After(Object(), heartWait, [this] {
		if (VFXManager* effects = VFXManager::Instance())
			effects->PlayHeartFeedBackParticles(Object().WorldPosition());
		if (VFXView* flights = VFXView::Instance())
			flights->To("animalPoint").StartAnimation(Object().WorldPosition(), points);
	});
}
