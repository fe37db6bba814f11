// What a friend has on their mind, over their head: a small sign with the dish they wish for. It grows when that can be
// cooked, and for a moment when the friend is tapped: then it tells the ingredients, too, of which the missing ones are
// pale. In the end it holds the finished dish.
#pragma once

#include "board/items/PendingRewardView.h"

#include <string>

struct RecipeConfig;

class WishBubble : public PendingRewardView {
public:
	void Build() override;
	using BaseItemPopup::Show;
	void ShowWish(const RecipeConfig& recipe);
	// The friend was tapped.
	void Grow();
	// The finished dish.
	void Show(const std::string& picture, bool isHarvestItem) override;
	void Hide(std::function<void()> onHideComplete = {}) override;

private:
	void Open(const std::string& picture);
	void ShowSize();

	Icon* dish = nullptr;
	SceneObject* ingredients = nullptr;
	SceneObject *done = nullptr;
	bool isWish = false, canBeCooked = false, isGrown = false;
	Tween shrinking;
	// What is shown now; empty while it is closed.
	std::string shown;
};
