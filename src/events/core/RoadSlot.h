// A reward at a road: a large picture on its plate, how many of it, and whether it is still ahead, can be taken or was taken.
// A pass's own rewards stand on a violet plate, with a lock while the player has no pass. Roads, lists of ranks and boxes
// use it:
//
//	auto* slot = ui.Add<RoadSlot>("Reward");
//	slot->Show({reward.GetRewardSprite(), "x2", RoadPrize::Claimable});
//	slot->onClick.Add(this, ...);		// whatever its state: every press gets an answer
#pragma once

#include "engine/ui/Button.h"

class Icon;
class Panel;
class ScaleWithCurve;

struct RoadPrize {
	enum State { Ahead, Claimable, Claimed };

	std::string picture, count;
	State state = Ahead;
	// It belongs to a pass; the player has none.
	bool needsPass = false;
};

class RoadSlot : public Button {
public:
	explicit RoadSlot(bool isOfPass = false, float size = 210) : Button(ButtonRole::Ghost), isOfPass(isOfPass), size(size) {}

	void Show(const RoadPrize& prize);
	bool IsClaimable() const { return prize.state == RoadPrize::Claimable; }

	void OnCreate() override;
	void Draw(DrawList& list) override;

private:
	const bool isOfPass;
	const float size;
	RoadPrize prize;
	Panel* plate = nullptr;
	Button* claim = nullptr;
	Icon *rays = nullptr, *picture = nullptr, *tick = nullptr, *lock = nullptr;
	Label* count = nullptr;
	ScaleWithCurve* breath = nullptr;
};
