// Floats over the board with rewards that wait for the player: a tap puts the items on free cells around it and pays the
// currencies; what finds no room stays in it. It can be moved out of the way. Bubbles are saved with their board and come
// back with it.
#pragma once

#include "board/hands/TouchObject.h"
#include "board/items/RewardConfig.h"

class Label;
class Sprite;

class RewardBubble : public TouchObject {
public:
	std::vector<RewardConfig> pendingRewards;

	// From what was saved of it.
	void Init(const Json& data);
	// Adds to what it holds.
	void InitWithReward(const std::vector<RewardConfig>& rewards);
	bool HasPanddingReward() const { return !pendingRewards.empty(); }
	Json GetSaveData() const;

	void SyncPosition(Vec3 position) override;
	void OnPointerUp() override;
	void OnClick() override;

	void OnCreate() override;
	void OnEnable() override;

	// Called when a character was found: what led to it gets another use.
	void ChangeCurruntCharaterItemToNext();

private:
	void GivePendingReward();
	// True if the reward found its place.
	bool Give(RewardConfig reward);
	void SetRender();

	SceneObject* body = nullptr;
	std::vector<Sprite*> render;
	// Only on the map, where bubbles are full.
	Label* rewardCountText = nullptr;
};
