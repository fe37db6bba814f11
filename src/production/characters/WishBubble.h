// What a friend has on their mind, over their head: the dish they wish for, with its ingredients, of which the missing ones
// are pale; then the finished dish.
#pragma once

#include "board/items/PendingRewardView.h"

#include <string>

class ExclamationMarkAnimationView;
struct RecipeConfig;

class WishBubble : public PendingRewardView {
public:
	void Build() override;
	using BaseItemPopup::Show;
	void ShowWish(const RecipeConfig& recipe);
	// The finished dish.
	void Show(const std::string& picture, bool isHarvestItem) override;
	void Hide(std::function<void()> onHideComplete = {}) override;

private:
	void Open(const std::string& picture);

	Icon* dish = nullptr;
	SceneObject* ingredients = nullptr;
	ExclamationMarkAnimationView* mark = nullptr;
	// What is shown now; empty while it is closed.
	std::string shown;
};
