#include "economy/RewardCollector.h"

#include "engine/ui/Ui.h"
#include "framework/effects/ObjectMoveAnimation.h"
#include "framework/widgets/UIRewardBubble.h"

void RewardCollector::OnCreate() {
	Widget::OnCreate();
	SetSize({300, 300});
	GetFrame().blocksTouch = false;
	bubble = Ui(*this).Add<UIRewardBubble>("Bubble").Size(300, 300).Hidden();
}

void RewardCollector::OnDisable() {
	bubble->Object().SetActive(false);
}

void RewardCollector::Collect(SceneObject& from, const std::string& picture) {
	if (!bubble->Object().IsActiveSelf())
		bubble->InitRewardBubble();
	auto* flight = Object().GetComponent<ObjectMoveAnimation>();
	if (!flight)
		flight = Object().AddComponent<ObjectMoveAnimation>("Bubble");
	flight->objectToAnimate = [picture](SceneObject& copy) {
		copy.AddComponent<Icon>(picture)->SetSize({170, 170});
	};
	flight->startPoss = &from;
	flight->endPos = &bubble->Object();
	flight->DefaultAnimation([this, picture] { bubble->SetSprite(picture); });
}
