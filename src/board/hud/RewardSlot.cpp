/*
 * Draws a reward's picture with its amount in a slot whose parts scale with its size.
 */
#include "board/hud/RewardSlot.h"

#include "board/items/RewardConfig.h"
#include "engine/ui/Ui.h"

void RewardSlot::OnCreate() {
	Panel::OnCreate();
	SetSize({size, size});
	Ui ui(*this);
	icon = ui.Icon(picture).Size(size * 0.7f, size * 0.7f).At(Anchor::Center, {0, -size * 0.05f});
	amount = ui.Text(text, TextRole::Amount).Size(size * 0.86f, size * 0.28f).At(Anchor::Bottom, {0, -size * 0.04f});
}

void RewardSlot::Show(const RewardConfig& reward, int count) {
	// A currency shows its value and ignores count. Three of an item give "x3", a single one no
	// text.
	Show(reward.GetRewardSprite(), reward.isCurruncyReward ? std::to_string(reward.curruncyValue)
								   : count > 1			   ? "x" + std::to_string(count)
														   : "");
}

void RewardSlot::Show(const std::string& newPicture, const std::string& newText) {
	picture = newPicture;
	text = newText;
	// Before OnCreate there is nothing to set yet; it takes the two stored strings instead.
	if (!icon)
		return;
	icon->SetPicture(picture);
	amount->SetText(text);
}
