// What a dish of the book needs, in a bubble beside it: above, or below where there is no room above.
#pragma once

#include "framework/views/SubView.h"

class Panel;
class RecipeViewItem;

class IngredientsSubPopup : public SubView {
public:
	void Build() override;
	// A second call for the same dish closes it.
	void EnablePopup(const RecipeViewItem& item);
	void DisablePopup();

private:
	Panel* popup = nullptr;
	SceneObject *ingredientItems = nullptr, *upArrow = nullptr, *downArrow = nullptr;
	Ref<const RecipeViewItem> shown;
};
