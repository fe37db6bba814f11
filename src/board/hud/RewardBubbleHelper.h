// Has the reward bubbles of the open board and keeps them saved. Whoever gives items that the player can place later puts
// them into one:
//
//	RewardBubbleHelper::Instance()->AddNewBubble(rewards);
#pragma once

#include "board/items/RewardConfig.h"
#include "framework/Manager.h"

class RewardBubble;

class RewardBubbleHelper : public Manager<RewardBubbleHelper> {
public:
	// Empty and hidden, in the middle of the screen. The caller fills it, which saves it, and shows it by switching its
	// object on.
	RewardBubble* GetEmptyBubble();
	void AddNewBubble(const std::vector<RewardConfig>& rewards);
	void RemoveFromList(RewardBubble& bubble);
	// All that hold something.
	void Save() const;

	const std::vector<RewardBubble*>& Bubbles() const { return bubbles; }

	void OnCreate() override;
	void OnStart() override;

private:
	// What was won on another board for this one, or lay under one of its buildings.
	void TakeParkedRewards();
	RewardBubble* Create();

	std::vector<RewardBubble*> bubbles;
};
