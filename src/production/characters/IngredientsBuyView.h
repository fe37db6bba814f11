// Opens when a dish shall be cooked before all its ingredients are there: sells those that are missing.
#pragma once

#include "engine/store/OrderedMap.h"
#include "framework/views/PopupView.h"

class PriceButton;
struct RecipeConfig;

class IngredientsBuyView : public PopupView {
public:
	static constexpr int gemsPerIngredient = 3;

	IngredientsBuyView() { blockRayCast = true; }

	void Build() override;
	using BaseView::Show;
	// The action runs once everything is there.
	void Show(const RecipeConfig& recipe, std::function<void()> onGemsSpendSuccess);
	void Hide() override;

	void OnGemsButtonClick();
	void OnAdButtonClick();

private:
	void GiveIngredients();

	// Item id -> how many are missing.
	OrderedMap<int, int> ingredients;
	int gemsCount = 0;
	std::function<void()> onSuccess;
	std::string recipeName;

	SceneObject* itemParent = nullptr;
	PriceButton* gemsButton = nullptr;
	Button* adButton = nullptr;
};
