// A dish in the book; gray and locked until the player's level opens it.
#pragma once

#include "engine/ui/Button.h"

class IngredientsSubPopup;
struct RecipeConfig;

class RecipeViewItem : public Button {
public:
	RecipeViewItem(const ::RecipeConfig& recipe, IngredientsSubPopup& popup);

	const ::RecipeConfig& RecipeConfig() const { return recipe; }
	void OnCreate() override;

private:
	bool IsUnlocked() const;
	void OnItemClick();

	const ::RecipeConfig& recipe;
	IngredientsSubPopup& popup;
};
