/*
 * Shows one reward picture in a bubble, which each Show puts back to its plain colour and to 0.66
 * of its size; SetRedBG therefore has to come after Show, or its red is lost.
 */
#include "board/items/PendingRewardView.h"

#include "engine/ui/Ui.h"
#include "framework/Boosts.h"
#include "framework/GameMode.h"

void PendingRewardView::Build() {
	Ui bubble(AddBubble({96, 90}));
	rewardImage = bubble.Icon("gem").Size(66, 66);
	keyImage = bubble.Icon("magic wand").Size(44, 44).At(Anchor::TopRight, {12, -12}).Hidden();
}

void PendingRewardView::Show(const std::string& picture, bool isHarvestItem) {
	rewardImage->SetPicture(picture);
	keyImage->Object().SetActive(isHarvestItem && !GameMode::Current().InMainTutorial() &&
								 Boosts::IsRunning(Boosts::HarvestBoost));
	SetBubbleColor({});
	SetScale(0.66f);
	Show();
}

void PendingRewardView::SetRedBG() {
	SetBubbleColor(Color::Hex(0xff6a55));
	SetScale(1);
}
