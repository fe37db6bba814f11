/*
 * Gathers what was bought while a shop window is open. Keep does the real work and sorts rewards
 * into those for other boards and those for one bubble on this board; Fly only shows pictures
 * moving into the window's own bubble. OnDisable releases both groups and resets the widget for
 * the next opening.
 */
#include "economy/RewardCollector.h"

#include "board/hud/ItemRewardseparateHelper.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "engine/ui/Ui.h"
#include "framework/effects/ObjectMoveAnimation.h"
#include "framework/widgets/UIRewardBubble.h"

void RewardCollector::OnCreate() {
	Widget::OnCreate();
	SetSize({300, 300});
	GetFrame().blocksTouch = false;
	shown = Ui(*this).Add<UIRewardBubble>("Bubble").Size(300, 300).Hidden();
}

void RewardCollector::OnDisable() {
	shown->Object().SetActive(false);
	if (bubble)
		bubble->Object().SetActive(true);
	// Forgetting the bubble makes the next Keep fetch a new one instead of filling the one just
	// released.
	bubble = {};
	if (!parked.empty())
		ItemRewardseparateHelper::ShowParking(std::exchange(parked, {}));
}

void RewardCollector::Keep(std::vector<RewardConfig> rewards) {
	const ParkedRewards::Rewards others = ParkedRewards::ParkOthers(rewards);
	parked.insert(parked.end(), others.begin(), others.end());
	// If all rewards belong to other boards, no bubble is taken from the helper.
	if (rewards.empty())
		return;
	if (!bubble)
		bubble = RewardBubbleHelper::Instance()->GetEmptyBubble();
	bubble->InitWithReward(rewards);
}

void RewardCollector::Fly(SceneObject& from, const std::string& picture) {
	// Only the first flight after opening sets the bubble up; later ones find it active and leave
	// it as it is.
	if (!shown->Object().IsActiveSelf())
		shown->InitRewardBubble();
	auto* flight = Object().GetComponent<ObjectMoveAnimation>();
	if (!flight)
		flight = Object().AddComponent<ObjectMoveAnimation>("Bubble");
	flight->objectToAnimate = [picture](SceneObject& copy) {
		copy.AddComponent<Icon>(picture)->SetSize({170, 170});
	};
	flight->startPoss = &from;
	flight->endPos = &shown->Object();
	// The bubble changes its picture on arrival, not at the start.
	flight->DefaultAnimation([this, picture] { shown->SetSprite(picture); });
}
