// A wagon of the treasure train: its gifts behind a large window, and below it the button that opens it, a lock, or a
// tick.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/ui/Button.h"

class Icon;

class TreasureTrainSlotView : public Widget {
public:
	static constexpr float width = 408, height = 560;

	TreasureTrainSlotView(int id, std::vector<RewardConfig> rewards) : id(id), rewards(std::move(rewards)) {}

	void OnCreate() override;
	// Claimed, the next one, or still locked.
	void SetView();
	// The lock springs open if it is the next one now.
	void Unlock();
	// How far the train has gone.
	void TurnWheels(float way);
	// The picture of its first gift, and where that stands.
	SceneObject& Gifts() const { return *gifts; }

private:
	void AddGifts(SceneObject& window);

	const int id;
	const std::vector<RewardConfig> rewards;
	SceneObject* gifts = nullptr;
	std::array<Icon*, 2> boxWheel{};
	Icon *rays = nullptr, *lock = nullptr, *claimedMark = nullptr;
	Button* claimButton = nullptr;
	Tween breath;
};
