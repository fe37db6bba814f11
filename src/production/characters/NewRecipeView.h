// Tells which dishes a new level has brought.
#pragma once

#include "framework/views/PopupView.h"

struct RecipeConfig;

class NewRecipeView : public PopupView {
public:
	NewRecipeView() { manageQueue = true; }

	void Build() override;
	using BaseView::Show;
	void Show(const std::vector<const RecipeConfig*>& newRecipes);

private:
	SceneObject* recipeCards = nullptr;
};
