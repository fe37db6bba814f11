// The station where the treasure train stands. It comes in when the player first sees it, moves on by a wagon after
// each gift, and leaves when all were opened. Things gather in a bubble that floats over the board afterwards.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class CountdownLabel;
class RewardCollector;
class TreasureTrainSlotView;

class TreasureTrainView : public PopupView {
public:
	TreasureTrainView() { manageQueue = true; }

	void Build() override;
	void OnShowStart() override;
	void OnViewShowDone() override;

	// Things from a wagon that was just opened.
	void Keep(const std::vector<RewardConfig>& items);
	// Of the wagon that is open now, on the canvas.
	Vec2 Middle() const;

private:
	void InitSlot();
	void OnClaim(int id);
	// Where the list stands when that wagon is in the middle.
	float FocusOn(int wagon) const;
	Routine Drive(float to, float seconds, std::function<void()> arrived);
	void TurnWheels();
	void Puff();

	ScrollList* scrollRect = nullptr;
	SceneObject* engine = nullptr;
	std::vector<Icon*> trainWheel;
	std::vector<TreasureTrainSlotView*> slots;
	// Which the wagons belong to.
	int shownEvent = -1;
	CountdownLabel* timerText = nullptr;
	RewardCollector* rewardBubbleObject = nullptr;
	Routine driving;
};
