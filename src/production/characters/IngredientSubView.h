// The pantry: all ingredients that the player has.
#pragma once

#include "framework/views/SubView.h"

class IngredientSubView : public SubView {
public:
	void Build() override;
	void Show() override;

private:
	SceneObject *ingredientItems = nullptr, *emptyMessage = nullptr, *hint = nullptr;
};
