// An animal or a plant of the map that is given water. While there is some, it shows that it is thirsty; a tap quenches its
// thirst for a while.
#pragma once

#include "board/items/BaseItem.h"

class MetaSendToStorageItemView;
class PendingRewardView;

class MetaFeedItem : public BaseItem {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

	bool CanBeFed() const;
	// It shows that it would like to. The player of bench/ asks.
	bool IsFeedAvalible() const { return isFeedAvalible; }
	void OnFeedItemAvalible(bool isAvalible);

private:
	void Drink();

	float top = 1;
	// Running time from which on it is thirsty again.
	double thirstyAt = 0;
	bool isFeedAvalible = false;
	PendingRewardView* feedBubble = nullptr;
	MetaSendToStorageItemView* sendView = nullptr;
};
