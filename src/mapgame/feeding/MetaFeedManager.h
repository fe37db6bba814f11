// The water that the player has collected, and what it is good for: each drink fills a bar, and a full bar is a basket with
// animals. The first one comes soon.
#pragma once

#include "board/items/ItemContainer.h"
#include "engine/core/Routine.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class HudEventButton;
class MetaFeedItem;

struct MetaFeedSystemSaveConfig {
	int currentPoint = 0, rewardCount = 0;
};
JSON_FIELDS(MetaFeedSystemSaveConfig, currentPoint, rewardCount)

// content/mapgame/feeding.json
struct FeedConfig {
	// Name and level of chains.
	std::string feedItem, rewardItem;
	int firstPoint = 6, maxPoint = 10;
	// Between two looks at who is thirsty, and how long a drink lasts.
	int waitTimeForCheckFeeding = 5, thirstSeconds = 8;
};
JSON_FIELDS(FeedConfig, feedItem, rewardItem, firstPoint, maxPoint, waitTimeForCheckFeeding, thirstSeconds)

class MetaFeedManager : public Manager<MetaFeedManager> {
public:
	FeedConfig config;

	int CurrentPoint() const { return data->currentPoint; }
	int MaxPoint() const;
	bool IsRewardAvalible() const { return data->rewardCount > 0; }
	int GetIngredientSize() const;
	std::string GetFeedItemSprite() const;

	// Takes one portion of water, and counts it. False, and the player is told, if there is none.
	bool FeedItem(int point);
	// Water flies to whoever drinks.
	void ShowDrink(const MetaFeedItem& item);
	// All baskets that wait.
	void GiveReward();

	void OnCreate() override;
	void OnStart() override;

private:
	Routine Check();
	void OnFeedButtonClick();
	void ShowFeedButton();
	void ShowWater();

	Saved<MetaFeedSystemSaveConfig> data{"metaFeedData"};
	ItemContainer::Place feedItem, rewardItem;
	HudEventButton *feedButton = nullptr, *waterButton = nullptr;
};
